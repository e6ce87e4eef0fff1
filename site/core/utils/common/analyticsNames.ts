interface NamedGame {
  analyticsName?: string;
  displayName?: string;
  apiName?: string;
}

let findGame: (name: string) => NamedGame | undefined = () => undefined;

/** The games stand above the core, so their registry hands over its look-up. */
export function setGameLookup(lookup: typeof findGame) {
  findGame = lookup;
}

/** The name under which a game is counted. */
export function getGameAnanyticsTag(name: string) {
  const game = findGame(name);
  return game?.analyticsName || game?.displayName || game?.apiName || name;
}

/** The letters and digits of a label, without its markup. A message may name the player's address, which is nobody's business. */
export function parseAnalyticsLabel(text: string | null | undefined, keepSpaces = false) {
  const plain = (text ?? '')
    .replace(/<.*?>/g, '')
    .replace(/[^\s@]+@[^\s@]+/g, 'email')
    .toLowerCase();
  if (!keepSpaces) return plain.replace(/[^a-z\d]/g, '');
  return plain
    .replace(/[^a-z\d\s]/g, '')
    .replace(/\s+/g, ' ')
    .trim();
}

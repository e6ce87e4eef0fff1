/** A game's odds and prizes as its own package tells them. All texts are markup. */
export interface OddsPage {
  /** What the tabs let the player choose; where they have tables of their own, what those do. */
  choice?: string;
  /** With more than one, each is under a tab. */
  panels: (OddsTable | { name: string; tables: OddsTable[] })[];
  notes?: string;
}

interface OddsTable {
  name: string;
  content: string;
}

/** Matched numbers as small balls; `extra` names the extra ball when it is among them. */
export function matchedBalls(count: number, extra?: string) {
  const numbers = count && `${count} number${count === 1 ? '' : 's'}`;
  const name = `Match ${[numbers, extra].filter(Boolean).join(' + ')}`;
  const balls = '<i></i>'.repeat(count) + (extra ? '<i class="is-extra"></i>' : '');
  return `<span class="sr-only">${name}</span><span class="matches">${balls}</span>`;
}

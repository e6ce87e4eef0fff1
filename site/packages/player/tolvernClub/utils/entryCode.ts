import { MobileConfig } from 'site/config/MobileConfig';

/** The code under the latex of a scratch ticket. */
export interface EntryCode {
  entryRaw: string;
  /** As the platform numbers its games. */
  gameNumberParsed: string;
  serial: string;
  /** Tells tickets apart, whatever their pack and their place in it; the platform names a refused ticket by it. */
  field: string;
}

/** Five characters for the game, six for the pack, three for the ticket, fourteen for the serial number. */
export function parseEntry(code: string): EntryCode | undefined {
  const entryRaw = code.trim();
  if (entryRaw.length !== 28) return undefined;
  const game = entryRaw.slice(0, 5);
  const serial = entryRaw.slice(14);
  return { entryRaw, gameNumberParsed: game.replace(/^0/, ''), serial, field: game + serial };
}

/** The outside service wants a long code without its fifth character and its end, and with the lottery's number. */
export function codeForPromotionService(code: string) {
  if (code.length < 18) return code;
  const site = String(MobileConfig.siteId);
  return code.slice(0, 4) + code.slice(5, 18) + (site.length === 1 ? `0${site}` : site);
}

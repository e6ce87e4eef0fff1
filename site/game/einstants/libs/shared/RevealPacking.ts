import { parseRecord } from '../../frame/json';
import type { Progress, Wager } from './records';
import { byteLength } from './utilities';

const REVEAL_DATA_MAX_SIZE = 1024;

/** "hW" is the game's reveal data; every other member is the wager data of the ticket that it is named after. */
type Packed = Record<string, string | undefined>;

/** Nothing where the wager's reveal data is the game's own text. */
export function unpack({ revealData, externalTransactionId }: Wager): Progress | undefined {
  const packed = parseRecord(revealData) as Packed | undefined;
  return packed && 'hW' in packed ? { revealData: packed.hW, wagerData: packed[externalTransactionId] } : undefined;
}

/** A game saves two texts. Where the server keeps only one for each wager, both travel in that one. */
export class RevealPacking {
  parsedInfo: Packed | undefined;

  /** Completes a wager as it came from the server, and remembers its packing. */
  read(wager: Wager): Wager {
    if (wager.amount) {
      wager.price = wager.amount;
      delete wager.amount;
    }
    wager.prizeStructure ??= wager.prizeTable ?? [];
    // The division of a losing ticket lies one past the last.
    wager.prizeDivision ||= wager.prizeStructure.length + 1;
    if ('wagerData' in wager) return wager;
    this.parsedInfo = (parseRecord(wager.revealData) as Packed | undefined) ?? { hW: wager.revealData ?? '' };
    return Object.assign(wager, unpack(wager));
  }

  /** The text of a save during play. Where both don't fit, the wager data waits for the next save. */
  pack(ticketId: string, { revealData, wagerData }: Progress): string {
    const hW = revealData && byteLength(revealData) < REVEAL_DATA_MAX_SIZE ? revealData : '';
    this.parsedInfo = { ...this.parsedInfo, [ticketId]: wagerData, hW };
    const text = JSON.stringify(this.parsedInfo);
    return text.length > REVEAL_DATA_MAX_SIZE ? hW : text;
  }

  /** What is left when a ticket has ended; nothing without reveal data. */
  finish(ticketId: string, revealData?: string | null): Packed | undefined {
    this.parsedInfo = revealData
      ? { ...this.parsedInfo, hW: byteLength(revealData) > REVEAL_DATA_MAX_SIZE ? '' : revealData }
      : undefined;
    delete this.parsedInfo?.[ticketId];
    return this.parsedInfo;
  }
}

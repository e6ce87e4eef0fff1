import type { ScratchGame } from 'site/externalServices/qz/models/InstantTicketCatalogCollection';
import { DAY } from './durations';
import { seededRandom } from './random';

type Row = [gameId: number, name: string, dollars: number, motif: string];
type Dates = 'launchDate' | 'startDistributionDate' | 'endDistributionDate' | 'disableDate';
type PicturedGame = Omit<ScratchGame, Dates> & { ticketPrice: number; motif: string };

/** Newest first. The content site has their pictures, the platform their prizes. */
export const scratchGames: PicturedGame[] = (
  [
    [1712, 'Ember Gold', 10, 'ember'],
    [1711, 'Night Fern', 3, 'fern'],
    [1710, 'Tide Pool', 5, 'tide'],
    [1709, 'Lantern Lane', 2, 'lantern'],
    [1708, 'First Frost', 5, 'frost'],
    [1707, 'Kite Day', 1, 'kite'],
    [1706, 'Golden Embers', 20, 'ember'],
    [1705, 'Fern Fortune', 5, 'fern'],
    [1704, 'High Tide', 10, 'tide'],
    [1703, 'Lucky Lantern', 3, 'lantern'],
    [1702, 'Frosty Five', 5, 'frost'],
    [1701, 'Double Kite', 2, 'kite'],
  ] satisfies Row[] as Row[]
).map(([gameId, gameName, dollars, motif], index) => ({
  gameId: String(gameId),
  gameName,
  ticketPrice: 100 * dollars,
  motif,
  validationStatus: 'ACTIVE',
  totalTicketsPrinted: 3_120_000 - 24_000 * dollars,
  prizeTiers: tiersOf(gameName, dollars, index / 12),
}));

const ENDING_SOON = ['1708', '1707'];

/** Every start shows the games at the same age. */
export function datesOf(game: PicturedGame, startedAt: number) {
  const launchDate = startedAt - (6 + 19 * scratchGames.indexOf(game)) * DAY;
  return {
    launchDate,
    startDistributionDate: launchDate,
    endDistributionDate: ENDING_SOON.includes(game.gameId) ? startedAt + 3 * DAY : launchDate + 240 * DAY,
    disableDate: launchDate + 640 * DAY,
  };
}

/** The top prize last. `sold` is the part of the tickets that has been scratched. */
function tiersOf(name: string, dollars: number, sold: number): ScratchGame['prizeTiers'] {
  const random = seededRandom(name);
  const prizes: [timesPrice: number, winners: number][] = [
    [1, 420_000],
    [2, 260_000],
    [5, 74_000],
    [10, 21_000],
    [50, 1900],
    [1000, 48],
    [dollars < 20 ? 25_000 : 125_000, 4],
  ];
  return prizes.map(([times, winners], index) => {
    const claimed = Math.min(winners, Math.round(winners * sold * (0.8 + 0.4 * random())));
    const amount = times * dollars;
    const isTicket = times === 1;
    return {
      tierNumber: prizes.length - index,
      tierType: isTicket ? 2 : 1,
      prizeAmount: 100 * amount,
      prizeDescription: isTicket ? `Free $${dollars} ticket` : `$${amount.toLocaleString('en-US')}`,
      winningTickets: winners,
      // Shops pay small prizes without a claim; a large one is paid some time after it was claimed.
      claimedTickets: amount < 600 ? 0 : claimed,
      paidTickets: amount < 600 ? claimed : Math.floor(claimed * 0.8),
    };
  });
}

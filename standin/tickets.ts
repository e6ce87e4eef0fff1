/*
 * Finds tickets by the code printed on them and tells what they have won. Draw-game tickets come
 * from the world's paper tickets or from the players' purchases, and both are brought into one
 * shape, so that the later steps needn't know the difference. Whether a draw has been held is
 * judged by its results at the time of the world's clock, so the same ticket can give another
 * answer once time has passed. Scratch tickets are read from their code instead, and both kinds of
 * inquiry end in the same form of reply. Amounts are in cents.
 */
import type { PlayerTicket } from 'site/externalServices/qz/models/PlayerTicketModel';
import { drawOf } from './data/draws';
import { findGame } from './data/games';
import type { PaperTicket } from './data/paperTickets';
import { datesOf } from './data/scratchGames';
import { readScratchCode, winningScratchTickets } from './data/scratchTickets';
import { printedDigits } from './data/serialNumber';
import { refuse } from './refuse';
import type { World } from './world';

/** Shops pay up to this amount, in cents; above it a prize is claimed from the lottery. */
const PAID_BY_SHOPS = 60_000;

/** A ticket of a draw game, whether it was bought in a shop or in the app. */
export function findTicket(world: World, code: string): PaperTicket | undefined {
  // Both sides are reduced by `printedDigits` before they are compared, so the two needn't be
  // written alike.
  const wanted = printedDigits(code);
  const isWanted = ({ serialNumber = '' }) => printedDigits(serialNumber) === wanted;
  // A function, so that the players' purchases are searched only if no paper ticket matches.
  const bought = () => {
    for (const { purchases } of world.players) {
      const wager = purchases.wagers.find(isWanted);
      if (!wager) continue;
      // Winnings point back to their wager by "G" and its id: those of wager 12 have `wonBy`
      // "G12". They are all put down to the wager's one `drawId`.
      const won = purchases.tickets.filter(({ wonBy }) => wonBy === `G${wager.id}`);
      const prizes = won.map(({ transactionAmount }) => ({ drawId: wager.drawId ?? 0, amount: transactionAmount }));
      const { rows: _rows, ...record } = wager;
      return { serialNumber: wager.serialNumber ?? '', wager: { ...record, id: wager.id ?? 0, prizes } };
    }
    return undefined;
  };
  // Without this check an empty code could match a wager that has no serial number, since that is
  // compared as an empty text.
  return wanted ? (world.paperTickets.find(isWanted) ?? bought()) : undefined;
}

/**
 * A wager for several draws lists them in `drawIds`; otherwise its single `drawId` counts.
 */
const drawsOfTicket = ({ wager }: PaperTicket) => wager.drawIds ?? [wager.drawId ?? 0];

/** As the store tells it: with an entry for every draw that has been, of no amount where nothing was won. */
export function withPrizes(world: World, stored: PlayerTicket): PlayerTicket {
  const ticket = findTicket(world, stored.serialNumber);
  const game = findGame(stored.wager.gameName ?? '');
  if (!ticket || !game || ticket.isUnprocessed) return stored;
  const won = ticket.wager.prizes ?? [];
  const moment = { now: world.clock.now(), startedAt: world.startedAt };
  // Draws without results get no entry, so that they don't look lost. If draw 7 won 400, draw 8
  // won nothing and draw 9 is still to come, the prizes are 400 for 7 and 0 for 8.
  const lost = drawsOfTicket(ticket)
    .filter((id) => drawOf(game, id, moment).results.length && !won.some(({ drawId }) => drawId === id))
    .map((drawId) => ({ drawId, amount: 0 }));
  return { ...stored, wager: { ...stored.wager, prizes: [...won, ...lost] } };
}

/** What a draw-game ticket has won so far. */
export function inquire(world: World, code: string) {
  // `refuse` throws, so what follows can count on a ticket and a game.
  const ticket = findTicket(world, code) ?? refuse(404, 'TICKET_NOT_FOUND');
  const game = findGame(ticket.wager.gameName ?? '') ?? refuse(400, 'GAME_NOT_ACTIVE');
  const moment = { now: world.clock.now(), startedAt: world.startedAt };
  const draws = drawsOfTicket(ticket).map((id) => drawOf(game, id, moment));
  const drawnCount = draws.filter(({ results }) => results.length).length;
  if (!drawnCount) refuse(400, 'DRAW_NOT_CLOSED');
  const amount = (ticket.wager.prizes ?? []).reduce((sum, prize) => sum + prize.amount, 0);
  // Used only if nothing was won: a prize from an early draw makes the ticket a winner even while
  // other draws remain.
  const lost = drawnCount < draws.length ? 'NOT_A_WINNER_DRAWS_REMAINING' : 'NOT_A_WINNER';
  return outcome(amount, amount ? undefined : lost);
}

/** What a scratch ticket has won. */
export function inquireScratch(world: World, code: string) {
  const ticket = readScratchCode(code) ?? refuse(400, 'INVALID_BARCODE');
  const { amount = 0, merchandise } = winningScratchTickets[ticket.code] ?? {};
  // Merchandise has no amount, so one cent above the shops' limit is passed to get the status
  // "CLAIM_AT_LOTTERY". The reply below sets `claimAmount` back to null, so that this made-up
  // amount doesn't show.
  const result = merchandise ? outcome(PAID_BY_SHOPS + 1) : outcome(amount, amount ? undefined : 'NOT_A_WINNER');
  return {
    ...result,
    ...(merchandise && { claimAmount: null }),
    merchandise: !!merchandise,
    merchandiseDescription: merchandise ?? null,
    prizeTypes: merchandise ? ['MERCHANDISE'] : result.prizeTypes,
    prizes: merchandise
      ? [{ type: 'MERCHANDISE', description: merchandise, gameName: ticket.game.gameName, valueAmount: -1 }]
      : [],
    barcode: ticket.code,
    gameId: ticket.game.gameId,
    packId: ticket.packId,
    ticketId: ticket.ticketId,
    virn: ticket.virn,
    pin: null,
    prizeValueAmount: amount || null,
    wonCashAmount: amount || null,
    wonAmountOther: null,
    prizePaidDate: null,
    redeemByDate: datesOf(ticket.game, world.startedAt).disableDate,
  };
}

/**
 * At 60000 the status is "WINNER" with a `cashAmount`; at 60001 it is "CLAIM_AT_LOTTERY" with a
 * `claimAmount`. With `lost` both amounts are null. A caller must give `lost` when the amount is
 * 0, or the ticket would count as a winner of nothing.
 */
function outcome(amount: number, lost?: string) {
  const byShop = amount <= PAID_BY_SHOPS;
  const ticketStatus = lost ?? (byShop ? 'WINNER' : 'CLAIM_AT_LOTTERY');
  return {
    status: lost ? 'ACCEPTED' : 'CONFIRM_PAYMENT',
    ticketStatus,
    winStatus: ticketStatus,
    resultCode: 'ACCEPTED',
    rejectReason: null,
    error: null,
    cashAmount: !lost && byShop ? amount : null,
    claimAmount: !lost && !byShop ? amount : null,
    jackpot: false,
    freeTicket: false,
    exchangeTicket: false,
    merchandise: false,
    prizeTypes: lost ? [] : ['CASH'],
  };
}

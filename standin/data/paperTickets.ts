/*
 * Makes a fixed set of shop tickets whose outcomes fit the draws around the start time. It first
 * reads the latest known results, then picks numbers that match or miss them on purpose, and
 * finally turns each row of a table into a ticket with its serial number, draws and prizes. A
 * row's position gives the ticket its id, and the constants for special tickets rely on that.
 */
import type { TicketWager } from 'site/externalServices/qz/models/PlayerTicketModel';
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';
import { draftWager } from './draftWager';
import { drawOf, lastClosedNumber } from './draws';
import { findGame, type Game } from './games';
import { serialNumberOf } from './serialNumber';

export interface PaperTicket {
  serialNumber: string;
  wager: TicketWager;
  /** The platform never gets round to its prizes. */
  isUnprocessed?: boolean;
}

/**
 * Ids count up from here in the order of the rows below, so the tenth row is the unprocessed
 * ticket and the eleventh the cancelled one. Inserting a row shifts these roles and the list of
 * kept tickets.
 */
const FIRST_ID = 310_000_001;
const UNPROCESSED = 310_000_010;
const CANCELLED = 310_000_011;
/** The others lie about, for anybody to scan. */
export const KEPT_BY_SAM = [310_000_004, 310_000_005, 310_000_007, 310_000_008, 310_000_009, UNPROCESSED, CANCELLED];

/** Tickets that were sold in shops; whoever has one may look it up, keep it or claim its prize. */
export function createPaperTickets(startedAt: number): PaperTicket[] {
  const gameCalled = (name: string) => findGame(name) as Game;
  const draw = (game: Game, number: number) => drawOf(game, number, { now: startedAt, startedAt });
  /** The last draws whose numbers are sure to be known. */
  const lastDraw = (game: Game) => {
    // A draw can be closed while its results are still empty; then the one before it is used.
    const number = lastClosedNumber(game, startedAt);
    return draw(game, number).results.length ? number : number - 1;
  };
  const drawn = (game: Game) => draw(game, lastDraw(game)).results[0]?.primary ?? [];
  // The digits come from the first result string, one per character: '407' gives 4, 0, 7.
  const digits = (game: Game) => [...(drawn(game)[0] ?? '')].map(Number);
  // Looks only in the game's first prize table; a tier that isn't there counts as 0.
  const prize = (game: Game, tier: string) => Object.values(game.prizes)[0]?.find(([name]) => name === tier)?.[1] ?? 0;

  const names = ['Pick 3', 'Pick 4', 'Cash 5', 'Powerball', 'Mega Millions', 'KENO'];
  const [pick3, pick4, cash5, powerball, mega, keno] = names.map(gameCalled) as [Game, Game, Game, Game, Game, Game];
  const almost = drawn(cash5).slice(0, 5).map(Number);
  // The smallest number from 1 to 45 that wasn't drawn. If 1, 2 and 5 were drawn, it is 3. With
  // four drawn numbers it makes a 4/5 ticket.
  const miss = [...Array(45).keys()].map((index) => index + 1).find((number) => !almost.includes(number)) as number;
  const balls = drawn(powerball).slice(0, 5).map(Number);
  const misses = [...Array(69).keys()].map((index) => index + 1).filter((number) => !balls.includes(number));
  // Never the ball that was drawn, so neither board can match it.
  const otherBall = drawn(powerball).includes('PB-07') ? 8 : 7;
  // Three drawn numbers and two that weren't, in rising order. The filter below takes every
  // thirteenth miss from index 3, that is 3, 16, 29, 42 and 55, for a second board without a
  // match.
  const threeOfFive = [...balls.slice(0, 3), ...misses.slice(40, 42)].sort((a, b) => a - b);
  const powerPlay = draftWager('Powerball', [], {
    price: 600,
    boards: [threeOfFive, misses.filter((_, index) => index % 13 === 3)].map((primarySelections, index) => ({
      primarySelections,
      secondarySelections: [otherBall],
      multiplier: true,
      primarySelectionsQuickpicked: index > 0,
    })),
  });
  const times = draw(powerball, lastDraw(powerball)).results[0]?.multiplier;
  // Only the first digit moves on by one, and 9 becomes 0, so 407 turns into 507 and misses a
  // straight win.
  const turned = digits(pick3).map((digit, place) => (place ? digit : (digit + 1) % 10));

  // The amount is what the ticket wins in its first draw; 0 leaves it without prizes. The Mega
  // Millions tickets begin after the last closed draw, so theirs is still to come at the start.
  const sold: [game: Game, firstDraw: number, wager: WagerRecord, amount: number][] = [
    [pick3, lastDraw(pick3), draftWager('Pick 3', [[digits(pick3)]], { stake: 50 }), prize(pick3, 'Straight')],
    [pick4, lastDraw(pick4), draftWager('Pick 4', [[digits(pick4)]], { stake: 50 }), prize(pick4, 'Straight')],
    [cash5, lastDraw(cash5), draftWager('Cash 5', [[[...almost.slice(1), miss]]]), prize(cash5, '4/5')],
    [powerball, lastDraw(powerball), draftWager('Powerball', [[[1, 2, 3, 4, 5], [26]]]), 0],
    [powerball, lastDraw(powerball), draftWager('Powerball', [[[8, 16, 24, 32, 40], [8]]], { duration: 4 }), 0],
    [mega, lastClosedNumber(mega, startedAt) + 1, draftWager('Mega Millions', [[[9, 18, 27, 36, 45], [9]]]), 0],
    [powerball, lastDraw(powerball), powerPlay, prize(powerball, '3/5') * Number(times)],
    [pick3, lastDraw(pick3), draftWager('Pick 3', [[turned]], { stake: 100, duration: 2 }), 0],
    [keno, lastDraw(keno), draftWager('KENO', [[[4, 17, 33, 58]]], { stake: 100, duration: 20 }), 0],
    [cash5, lastDraw(cash5), draftWager('Cash 5', [[[2, 11, 23, 29, 40]]]), 0],
    [mega, lastClosedNumber(mega, startedAt) + 1, draftWager('Mega Millions', [[[1, 7, 20, 41, 60], [3]]]), 0],
  ];
  return sold.map(([game, firstDraw, wager, amount], index) => {
    const id = FIRST_ID + index;
    // One id for each draw played: a duration of 4 from draw 120 gives 120 to 123. A single draw
    // is stored as one id instead of a list.
    const drawIds = Array.from({ length: wager.duration }, (_, next) => firstDraw + next);
    const [first, last] = [firstDraw, firstDraw + wager.duration - 1].map((number) => draw(game, number).drawTime);
    const serialNumber = serialNumberOf(game.productId, id);
    return {
      serialNumber,
      ...(id === UNPROCESSED && { isUnprocessed: true }),
      wager: {
        ...wager,
        id,
        serialNumber,
        status: id === CANCELLED ? 'CANCELLED' : 'PLACED',
        correlationId: `C${id}`,
        ...(drawIds.length > 1 ? { drawIds } : { drawId: firstDraw }),
        drawStartDate: first,
        drawEndDate: last,
        prizes: amount ? [{ drawId: firstDraw, amount }] : [],
        webCode: `KV${String(id * 104_729).slice(-10)}`,
      },
    };
  });
}

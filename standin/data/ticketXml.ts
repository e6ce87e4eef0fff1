/*
 * Writes a wager as the XML text that ticket histories hold, and a win as a shorter one. Each
 * board becomes its own element, with its numbers and bet type written in the manner of its game,
 * and the parts are joined without spaces or line breaks.
 */
import type { Board, WagerRecord } from 'site/externalServices/qz/models/Wager';
import { newYorkOffset } from './newYork';

/** Histories name the bet types of the digit games by number. */
const BET_TYPES: Record<string, Record<string, number>> = {
  'Pick 3': { FRT2: 0, BCK2: 1, STR: 3, BOX6: 4, BOX3: 5, EA6: 6, EA3: 7, CMB6: 8, CMB3: 9, SPL2: 11 },
  'Pick 4': {
    FRT2: 0,
    BCK2: 1,
    STR: 5,
    BX24: 6,
    BX12: 7,
    BOX6: 8,
    BOX4: 9,
    EA24: 10,
    EA12: 11,
    EA6: 12,
    EA4: 13,
    CB24: 14,
    CB12: 15,
    CMB6: 16,
    CMB4: 17,
  },
};

interface Span {
  firstDraw: number;
  lastDraw: number;
  draws: number;
}

/**
 * The shift comes before the formatting, so the text reads as New York time although it still ends
 * in Z.
 */
const dayOf = (time: number) => new Date(time + newYorkOffset(time)).toISOString();

/** A ticket as histories keep it. Some elements carry a prefix. */
export function ticketXml(wager: WagerRecord, serialNumber: string, { firstDraw, lastDraw, draws }: Span): string {
  const boards = wager.boards.map((board) => boardXml(wager.gameName ?? '', board));
  // The multiplier is written as 1 or 0, not as its value, and the first board alone decides it.
  return [
    '<bt:ticket xmlns:bt="urn:ticket">',
    `<bt:wager-detail addon="${!!wager.addonPlayed}"/>`,
    ...boards,
    `<start-draw-date>${dayOf(firstDraw)}</start-draw-date><end-draw-date>${dayOf(lastDraw)}</end-draw-date>`,
    `<bt:multiplier>${wager.boards[0]?.multiplier ? 1 : 0}</bt:multiplier>`,
    `<number-of-draws>${draws}</number-of-draws><external-id>${serialNumber}</external-id>`,
    '</bt:ticket>',
  ].join('');
}

function boardXml(game: string, board: Board) {
  const { primarySelections = [], secondarySelections = [], quickPickCount = 0, secondaryQuickPickCount = 0 } = board;
  const isKeno = game === 'KENO';
  const isDigits = game in BET_TYPES;
  const write = (numbers: (number | string)[]) => numbers.map((number) => String(number).padStart(2, '0')).join(' ');
  // Digit games run together, so 1, 2, 3 becomes "123". Other games pad to two digits, as in "05
  // 12 - 07"; without secondary numbers the filter drops the empty part and its dash.
  const numbers = isDigits
    ? primarySelections.join('')
    : [write(primarySelections), write(secondarySelections)].filter(Boolean).join(' - ');
  // The same bet has another number in each game: BOX6 is 4 in Pick 3 but 8 in Pick 4. A digit
  // game without a bet type counts as STR, and other games get 0.
  const type = BET_TYPES[game]?.[board.betType ?? 'STR'] ?? 0;
  // For KENO qp is "true" or "false"; elsewhere it is a count.
  const picked = isKeno ? !!board.quickpick : quickPickCount;
  return `<board-data qp="${picked}" pwrqp="${secondaryQuickPickCount}" type="${type}">${numbers}</board-data>`;
}

export const winXml = (division: string, draw: number) =>
  `<ticket><win-detail><win-division>${division}</win-division><win-draw>${draw}</win-draw></win-detail></ticket>`;

import { DAY } from 'site/config/durations';
import { currencyCentsToDollarsFormatted } from 'site/core/utils/common/money';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import type { PlayerTicketModel } from 'site/externalServices/qz/models/PlayerTicketModel';
import WagerDetailsTmpl from 'site/game/common/templates/WagerDetailsTmpl.html';
import { getDrawnRuns } from 'site/game/common/utils/draws/drawnNumbers';
import { generateBoards } from 'site/game/common/utils/wager/boardRows';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { formatPoints } from 'site/game/common/utils/wager/wagerCard';
import { addOnsOf, type WagerDetail } from 'site/game/common/utils/wager/wagerDetails';
import { texts } from 'site/nls/i18n';
import { isUpcoming, type TicketInDraw } from './ScanStoreNotifyManager';
import { asPlayed } from './storedWager';

// What the list, a ticket's page and the review of scanned tickets say of a ticket.

export type Face = 'upcoming' | 'pending' | 'won' | 'lost';

/**
 * A ticket has lost only once the numbers are drawn and the platform has worked its prizes out. For a draw without an
 * entry of its own among them that takes a day at most.
 */
export function faceOf({ ticket, draw }: TicketInDraw): Face {
  if (isUpcoming(draw)) return 'upcoming';
  const isWorkedOut = ticket.hasPrizeOf(recordOf(draw)) || Date.now() - Number(draw.get('drawTime')) > DAY;
  if (!draw.hasWinningNumbers() || !ticket.hasPrizes() || !isWorkedOut) return 'pending';
  return ticket.isWinner(recordOf(draw)) ? 'won' : 'lost';
}

export const recordOf = (draw: DrawInfoModel) => draw.attributes as Draw;

/** None while there is nothing to tell. */
export function addressOf(item: TicketInDraw): string | undefined {
  const page = { upcoming: 'upcoming', won: 'past-won', lost: 'past-lost', pending: '' }[faceOf(item)];
  const ids = [item.draw.get('id'), item.ticket.get('wager').id].map(encodeURIComponent);
  return page ? ['#myTickets', page, ...ids].join('/') : undefined;
}

/** "$ 1,234.56" */
export const amountOf = (cents: number | null | undefined) =>
  `${texts.currencySymbol} ${currencyCentsToDollarsFormatted(cents)}`;

/** What the ticket cost, in the currency that paid for it. */
export function priceOf(ticket: PlayerTicketModel) {
  const { price, paymentType, paymentAmount } = ticket.get('wager');
  return paymentType === 'POINTS' ? formatPoints(paymentAmount ?? price ?? 0) : amountOf(price);
}

/** Keno has more than one, each with a name of its own. */
export function multipliersOf(ticket: PlayerTicketModel) {
  const wager = asPlayed(ticket.get('wager'));
  if (gameOf(wager).isKeno) return addOnsOf(wager);
  return [{ label: ticket.getMultiplierName(), isOn: ticket.hasMultiplier() }];
}

/** Of the draw's regular run. */
function getWinningNumbers(draw: DrawInfoModel) {
  const numbers = getDrawnRuns(draw).find(({ kind }) => kind === 'regular')?.numbers ?? [];
  const those = (areExtra: boolean) =>
    numbers.filter(({ kind }) => (kind === 'extra') === areExtra).map(({ text }) => Number(text));
  return { primary: those(false), secondary: those(true) };
}

/** The rows of the ticket's boards; with a draw, its numbers are marked in them. */
export const boardsOf = (ticket: PlayerTicketModel, draw?: DrawInfoModel) =>
  generateBoards(asPlayed(ticket.get('wager')), { marks: 'board', drawn: draw && getWinningNumbers(draw) });

/** What was played besides the numbers, in plain words. */
export function optionsOf({ ticket, draw }: TicketInDraw): string[] {
  const options = [
    ticket.getBetType(recordOf(draw)),
    ticket.hasFendrel() && texts.fendrel,
    ...multipliersOf(ticket).map(({ label, isOn }) => isOn && label),
  ];
  return options.filter((option): option is string => Boolean(option));
}

const allDrawsOf = (ticket: PlayerTicketModel): WagerDetail => ({
  label: texts.numberOfDraws,
  value: ticket.getDrawCount(),
});

/** The list "Ticket Details". */
export function factsOf(ticket: PlayerTicketModel, number = '', draws = allDrawsOf(ticket)): string {
  const { wager, ticketType } = ticket.attributes;
  const details: WagerDetail[] = [
    { label: texts.ticketType, value: { PAPER: texts.paper, DIGITAL: texts.digital }[ticketType] ?? '' },
    { label: texts.ticketNumber, value: number },
    { label: texts.gameName, value: wager.gameName ?? '' },
    draws,
    { label: texts.numberOfPlays, value: wager.boards?.length ?? 0 },
    ...multipliersOf(ticket).map(({ label, isOn }) => ({ label, value: isOn ? texts.yes : texts.no })),
    { label: texts.betAmount, value: amountOf(wager.stake) },
    { label: texts.totalPrice, value: priceOf(ticket) },
  ];
  return WagerDetailsTmpl({ details });
}

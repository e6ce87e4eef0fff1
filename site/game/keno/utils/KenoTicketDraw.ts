import { dayjs } from 'site/core/utils/common/dayjs';
import type { KenoDrawTicketModel } from 'site/externalServices/qz/models/PlayerWagerModel';
import {
  type KenoTicketSummary,
  TransactionsServiceManager,
} from 'site/externalServices/qz/services/v1/TransactionsServiceManager';
import { kenoGame } from './kenoGame';

/** Where the game's rules don't tell its durations. */
const MOST_DRAWS = 20;
const DAYS_BACK = 6;

/** One ticket in one of its draws. Amounts are in cents. */
export interface KenoTicket {
  drawId: number;
  numbers: number[];
  /** The multiplier was bought, which doubles the price. */
  multi: boolean;
  qp: boolean;
  /** Without the multiplier. */
  amountPerDraw: number;
  /** For how many draws it is bought again. */
  duration: number;
  prize?: { amount: number; isToClaim: boolean };
}

export interface KenoTickets {
  tickets: KenoTicket[];
  /** There are more, which the history of transactions shows. */
  isCut?: boolean;
}

/** The tickets of the player who is signed in. */
export const KenoTicketDraw = {
  async getMyTickets(drawId: number): Promise<KenoTickets> {
    const { model } = await TransactionsServiceManager.getKenoWagersByDrawId(drawId, true);
    return { tickets: (model.models as KenoDrawTicketModel[]).map((wager) => ticketOf(wager, drawId)) };
  },

  /** Each once for every draw that it has from that one on; the next draw first. */
  async getPendingTickets(firstDrawId: number): Promise<KenoTickets> {
    const { durations } = kenoGame();
    const lastDrawId = firstDrawId + (durations?.length ? Math.max(...durations) : MOST_DRAWS);
    const { model } = await TransactionsServiceManager.getKenoWagersByDrawRange(firstDrawId, lastDrawId, true);
    const tickets = (model.models as KenoDrawTicketModel[]).flatMap((wager) => {
      const { startDrawNumber = 0, endDrawNumber = 0 } = wager.attributes;
      return span(Math.max(startDrawNumber, firstDrawId), endDrawNumber).map((drawId) => ticketOf(wager, drawId));
    });
    return { tickets: tickets.sort((a, b) => a.drawId - b.drawId) };
  },

  /** Of the last week, up to that draw; the latest draw first. Each costs a request, so there is a limit. */
  async getPreviousTickets(pastDrawId: number): Promise<KenoTickets> {
    const { productId, maxPastDrawsInCarousel: most = 10 } = kenoGame();
    const from = dayjs().subtract(DAYS_BACK, 'day').startOf('day').toDate();
    const { model } = await TransactionsServiceManager.getPlayerWagerHistory(
      from,
      new Date(),
      true,
      {},
      'kenopreviousdraw',
    );
    const tickets: KenoTicket[] = [];
    let hasFailed = false;
    for (const { product, startDrawNumber = 0, globalTransId } of model.models.map(({ attributes }) => attributes)) {
      if (String(product) !== productId || startDrawNumber > pastDrawId) continue;
      try {
        tickets.push(...playedOf(await TransactionsServiceManager.getPlayerTransactionItem(globalTransId), pastDrawId));
      } catch (error) {
        if (!tickets.length) throw error;
        hasFailed = true;
      }
      if (hasFailed || tickets.length >= most) break;
    }
    return {
      tickets: tickets.slice(0, most).sort((a, b) => b.drawId - a.drawId),
      isCut: hasFailed || tickets.length > most,
    };
  },
};

const span = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, index) => first + index);

const ticketOf = (wager: KenoDrawTicketModel, drawId: number): KenoTicket => ({
  drawId,
  numbers: wager.getPrimarySelections().map(Number),
  multi: wager.hasMultiplier(),
  qp: wager.isQuickPick(),
  amountPerDraw: wager.getAmountPerDraw(),
  duration: 1,
});

function playedOf({ ticketDetails, drawNumbers, multiplay, noOfDraws }: KenoTicketSummary, pastDrawId: number) {
  const wager = ticketDetails.find(({ lotteryTransactionType }) => lotteryTransactionType === 'WAGER');
  if (!wager) return [];
  const prizes = ticketDetails.filter(({ lotteryTransactionType }) =>
    /^(VALIDATION|CLAIM)$/.test(lotteryTransactionType),
  );
  const { startDrawNumber = 0, endDrawNumber = 0, transactionAmount } = wager;
  const [multi, duration] = [multiplay === '1', Number.parseInt(noOfDraws, 10) || 1];
  return span(startDrawNumber, Math.min(endDrawNumber, pastDrawId)).map((drawId): KenoTicket => {
    const won = prizes.find((prize) => prize.startDrawNumber === drawId && prize.transactionAmount > 0);
    return {
      drawId,
      numbers: drawNumbers.map(Number),
      multi,
      qp: false,
      amountPerDraw: transactionAmount / duration / (multi ? 2 : 1),
      duration,
      prize: won && { amount: won.transactionAmount, isToClaim: won.lotteryTransactionType === 'CLAIM' },
    };
  });
}

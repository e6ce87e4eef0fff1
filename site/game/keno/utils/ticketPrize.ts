import { currencyCentsToDollarsFormatted, inDollars, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import { AMOUNT, type PayTableRow, prizeOf } from '../payTable';
import type { KenoTicket } from './KenoTicketDraw';

/** The top prize of a ticket, in the pay table's own words. The draw's multiplier counts where it was bought. */
export function getTicketPrizePool({ numbers, amountPerDraw, multi }: KenoTicket, odds: PayTableRow[], multiplier = 1) {
  const text = odds.find(({ spots }) => Number(spots) === numbers.length)?.winningValues[0];
  if (text === undefined) return inDollars(0, 0);
  const prize = prizeOf(text, amountPerDraw * (multi ? multiplier : 1));
  return text.replace(AMOUNT, stripDecimalsIfZeros(currencyCentsToDollarsFormatted(prize)));
}

import { currencyCentsToDollarsFormatted, inDollars, stripDecimalsIfZeros } from 'site/core/utils/common/money';
import { AMOUNT, type PayTableRow, prizeOf } from '../payTable';
import type { KenoTicket } from './KenoTicketDraw';

/** The top prize of a ticket, in the pay table's own words. */
export function getTicketPrizePool({ numbers, amountPerDraw }: KenoTicket, odds: PayTableRow[]) {
  const text = odds.find(({ spots }) => Number(spots) === numbers.length)?.winningValues[0];
  if (text === undefined) return inDollars(0, 0);
  return text.replace(AMOUNT, stripDecimalsIfZeros(currencyCentsToDollarsFormatted(prizeOf(text, amountPerDraw))));
}

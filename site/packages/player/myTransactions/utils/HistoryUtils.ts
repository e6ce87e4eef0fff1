/*
 * Holds the wording shared by the history's tabs and detail pages: amounts, days and times, and
 * the look that goes with a transaction type. The functions keep no state and take their labels
 * and formats from texts.
 */
import { formatDate } from 'site/core/utils/common/dates';
import { currencyHistoryFormatted } from 'site/core/utils/common/money';
import { asWord } from 'site/core/utils/common/words';
import { texts } from 'site/nls/i18n';

export const HISTORY = '#player/mytransactions';

/** Without its sign: the look of an amount tells which way it went. */
export const inMoney = (cents: number | string | undefined) =>
  texts.currencySymbol + currencyHistoryFormatted(cents, true);

/**
 * A missing amount reads as 0 points.
 */
export const inPoints = (points: number | null | undefined) => `${points ?? 0} ${texts.pointSymbol}`;

export const yesOrNo = (isSo: unknown) => (isSo ? texts.yes : texts.no);

export const dayOf = (time: number | undefined) =>
  formatDate(time, texts.dateFormats.myTransactionsTransactionDetailDateFormat);

/**
 * The brackets keep the letters of "at" from being taken for parts of the format.
 */
export const dayAndTimeOf = (time: number) =>
  formatDate(time, `${texts.dateFormats.myTransactionsGroupHeaderDateFormat} [at] HH:mm:ss`);

/** Paid, or waiting to be claimed. */
export const isPrize = (type: string | undefined) => ['Validation', 'Claim'].includes(asWord(type));

/**
 * Prizes are tested first; whatever is neither a prize nor a cancellation counts as an expense.
 */
export const getTransactionTypeClass = (type: string | undefined) =>
  isPrize(type) ? 'amount-credit' : asWord(type) === 'Cancellation' ? 'amount-cancel' : 'amount-debit';

import { formatDate, getDateObject } from 'site/core/utils/common/dates';
import { dayjs } from 'site/core/utils/common/dayjs';
import type { LoyaltyTransaction } from 'site/externalServices/qz/services/v2/LoyaltyServiceManager';
import type { Days } from 'site/packages/player/myTransactions/filter/MyTransactionsFilterManager';

const DAY_FORMAT = 'YYYY-MM-DD';

/** Today is one of them. */
export function lastDays(count: number): Days {
  const to = formatDate(Date.now(), DAY_FORMAT);
  return {
    from: dayjs
      .utc(to)
      .subtract(count - 1, 'day')
      .format(DAY_FORMAT),
    to,
  };
}

/** From the first second of the first day to the last of the last. */
export const spanOf = ({ from, to }: Days) =>
  [`${from}T00:00:00`, `${to}T23:59:59`].map((time) => new Date(Number(getDateObject(time)))) as [Date, Date];

/** Latest first. "All" are the points that were earned or redeemed, not the platform's other bookings. */
export function listedTransactions(transactions: LoyaltyTransaction[], transactionType = 'All') {
  const types = transactionType === 'All' ? ['EARNED', 'REDEEMED'] : [transactionType];
  return transactions.filter(({ type }) => types.includes(type)).sort((a, b) => b.transactionDate - a.transactionDate);
}

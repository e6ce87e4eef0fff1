import { dayjs } from 'site/core/utils/common/dayjs';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';

export type DateRange = 'last7Days' | 'last30Days' | 'customDate';
export type DateOrder = 'filterDateLatestFirst' | 'filterDateOldestFirst';

/** As date fields give them: "2026-07-04". */
export interface Days {
  from: string;
  to: string;
}

/** The days and the order that the player chose, for every tab and visit. */
export const MyTransactionsFilterManager = ofPlayer(() => ({
  dateRange: 'last7Days' as DateRange,
  customDays: undefined as Days | undefined,
  sort: 'filterDateLatestFirst' as DateOrder,
}));

/** The first and the last instant of the chosen days, which are those of the phone. */
export function chosenSpan(): { from: Date; to: Date } {
  const { dateRange, customDays } = MyTransactionsFilterManager;
  const [first, last] =
    dateRange === 'customDate' && customDays
      ? [dayjs(customDays.from), dayjs(customDays.to)]
      : [dayjs().subtract(dateRange === 'last30Days' ? 29 : 6, 'day'), dayjs()];
  return { from: first.startOf('day').toDate(), to: last.endOf('day').toDate() };
}

export function inChosenOrder<Item extends { date: number }>(items: Item[]): Item[] {
  const sign = MyTransactionsFilterManager.sort === 'filterDateLatestFirst' ? -1 : 1;
  return [...items].sort((one, other) => sign * (one.date - other.date));
}

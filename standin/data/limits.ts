import { DAY, HOUR } from './durations';

/** Spending limits in cents, each kind with the most that the platform allows. */
const SPENDING = {
  'Reserve Daily Game': [10_000, 6400, 'Reserve Daily Game Max', 50_000],
  'Reserve Weekly Game': [40_000, 31_200, 'Reserve Weekly Game Max', 200_000],
  'Reserve Monthly Game': [120_000, 98_800, 'Reserve Monthly Game Max', 600_000],
  'Daily Deposit': [20_000, 20_000, 'Max Daily Deposit', 50_000],
  'Weekly Deposit': [50_000, 45_000, 'Max Weekly Deposit', 200_000],
  'Monthly Deposit': [150_000, 145_000, 'Max Monthly Deposit', 600_000],
} as const;

export interface SpendingLimit {
  id: string;
  type: string;
  status: 'ACTIVE' | 'INACTIVE';
  value: number;
  valueLeft: number | null;
  beginTime: number | null;
}

export function createSpendingLimits(): SpendingLimit[] {
  const limit = (type: string, value: number, valueLeft: number | null, id: number): SpendingLimit => ({
    id: String(id),
    type,
    status: 'ACTIVE',
    value,
    valueLeft,
    beginTime: null,
  });
  return Object.entries(SPENDING).flatMap(([type, [value, left, maximumType, maximum]], index) => [
    limit(type, value, left, 2 * index + 1),
    limit(maximumType, maximum, null, 2 * index + 2),
  ]);
}

/** A lower limit holds at once and ends a raise that waits; a higher one waits for a day, however often it is sent. */
export function changeLimit(limits: SpendingLimit[], { type, value }: SpendingLimit, now: number): SpendingLimit[] {
  const own = limits.filter((limit) => limit.type === type);
  const active = own.find(({ status }) => status === 'ACTIVE');
  if (!active || own.some((limit) => limit !== active && limit.value === value)) return limits;
  const others = limits.filter((limit) => limit.type !== type);
  if (value <= active.value) return [...others, withValue(active, value)];
  return [...others, active, { ...active, id: `${active.id}w`, status: 'INACTIVE', value, beginTime: now + DAY }];
}

/** Puts the raises whose time has come in force. */
export function applyDueRaises(limits: SpendingLimit[], now: number): SpendingLimit[] {
  const due = limits.filter(({ status, beginTime }) => status === 'INACTIVE' && (beginTime ?? 0) <= now);
  return limits.flatMap((limit) => {
    const raise = due.find(({ type }) => type === limit.type);
    if (!raise) return limit;
    return limit === raise ? [] : withValue(limit, raise.value);
  });
}

/** What was spent stays spent, so a limit can be overdrawn by lowering it. */
const withValue = (limit: SpendingLimit, value: number): SpendingLimit => ({
  ...limit,
  value,
  valueLeft: limit.valueLeft === null ? null : limit.valueLeft + value - limit.value,
});

export const createSessionLimits = () => ({
  singleSessionLimit: 2 * HOUR,
  dailyLimit: 4 * HOUR,
  weeklyLimit: 20 * HOUR,
  monthlyLimit: 80 * HOUR,
  maxSingleSessionLimit: 12 * HOUR,
  maxDailyLimit: 24 * HOUR,
  maxWeeklyLimit: 168 * HOUR,
  maxMonthlyLimit: 744 * HOUR,
});

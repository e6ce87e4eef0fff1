import { MobileConfig } from 'site/config/MobileConfig';
import { currencyDollarToCentDeformatted } from 'site/core/utils/common/money';
import type { WagerLimit, WagerLimitsCollection } from 'site/externalServices/qz/models/WagerLimitsCollection';
import { texts } from 'site/nls/i18n';

export type LimitKind = keyof typeof MobileConfig.wagerLimitsType;
const PERIODS = ['daily', 'weekly', 'monthly'] as const;
type Period = (typeof PERIODS)[number];

/** How one period's limit stands; amounts are in cents, here as everywhere in this module. */
export interface PeriodLimit {
  period: Period;
  record: WagerLimit | undefined;
  /** The maximum, for a player who has set no limit. */
  inForce: number | undefined;
  maximum: number | undefined;
  pending: WagerLimit | undefined;
}

export type Entered = Partial<Record<Period, number>>;

export function periodLimits(limits: WagerLimitsCollection, kind: LimitKind): PeriodLimit[] {
  const types = MobileConfig.wagerLimitsType[kind];
  return PERIODS.map((period) => {
    const [limit, maximum] = [limits.getModel(types[period]), limits.getModel(types[`${period}Max`])];
    return {
      period,
      record: limit?.attributes,
      inForce: limit && currencyDollarToCentDeformatted(limit.getLimit(maximum)),
      maximum: maximum?.get('value'),
      pending: limits.getInactiveModel(types[period])?.attributes,
    };
  });
}

/** What is wrong with the order of the amounts, if anything. */
export function findDisorder({ daily = 0, weekly, monthly = Number.POSITIVE_INFINITY }: Entered) {
  if (weekly === undefined) return undefined;
  if (daily > weekly) return texts.wagerLimitsLimitWeeklyGreaterThan;
  return weekly > monthly ? texts.wagerLimitsLimitMonthlyGreaterThan : undefined;
}

/** The list that a save sends, with the amounts that the player typed: copies, without the other kind's limits and maxima. */
export function limitsToSend(limits: WagerLimitsCollection, kind: LimitKind, entered: Entered): WagerLimit[] {
  const otherTypes: string[] = Object.values(MobileConfig.wagerLimitsType[kind === 'deposit' ? 'purchase' : 'deposit']);
  const amounts = amountsByType(periodLimits(limits, kind), entered);
  return limits.models.flatMap(({ attributes: record }) => {
    const value = amounts.get(record.type) ?? record.value;
    // A waiting change that was overruled stays behind, or it would be asked for again.
    if (record.status !== 'ACTIVE') return value === record.value ? { ...record } : [];
    return otherTypes.includes(record.type) ? [] : { ...record, value };
  });
}

/**
 * A change that waits is repeated, or the platform would drop it. But never over what the player has just typed, nor
 * above a longer period's limit: the platform would refuse the whole save, and with it the lowering.
 */
function amountsByType(periods: PeriodLimit[], entered: Entered) {
  const amounts = new Map<string, number>();
  let ceiling = Number.POSITIVE_INFINITY;
  for (const { period, record, inForce, pending } of [...periods].reverse()) {
    if (!record) continue;
    const unchanged = pending && pending.value <= ceiling ? pending.value : record.value;
    const amount = entered[period] ?? unchanged;
    amounts.set(record.type, amount);
    ceiling = amount || (inForce ?? ceiling);
  }
  return amounts;
}

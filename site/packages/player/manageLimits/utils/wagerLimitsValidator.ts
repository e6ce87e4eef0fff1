import type { ValidationSettings } from 'site/core/utils/forms/validateForm';
import { texts } from 'site/nls/i18n';
import type { PeriodLimit } from './moneyLimits';

/** What every amount field begins with. */
export const prefix = () => `${texts.currencySymbol} `;

/** "$ 1,250.00" becomes "1250.00". In "1,50" the comma stays, and is refused: some keypads have it in place of the point. */
export const normalizer = (text: string) =>
  text
    .replace(prefix(), '')
    .replace(/(\d),(?=\d{3}(?!\d))/g, '$1')
    .trim();

/** The rules of the amount fields, which are named after their periods. */
export const wagerLimitsValidator = (limits: PeriodLimit[]): ValidationSettings => ({
  normalizer,
  rules: Object.fromEntries(
    limits.map(({ period, maximum }) => [
      period,
      { required: true, currency: true, min: 1, max: maximum !== undefined && maximum / 100 },
    ]),
  ),
  messages: {
    daily: { required: texts.purchaseLimitsDailyRequired },
    weekly: { required: texts.purchaseLimitsWeeklyRequired },
    monthly: { required: texts.purchaseLimitsMonthlyRequired },
  },
});

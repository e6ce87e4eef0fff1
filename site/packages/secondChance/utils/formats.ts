import { formatDate } from 'site/core/utils/common/dates';
import { currencyFormatted } from 'site/core/utils/common/money';
import { texts } from 'site/nls/i18n';

/** A label as markup, and its value as text. */
export type Fact = [label: string, value: unknown];

/** Unlike all other amounts, these come in dollars. */
export const formatPrize = (dollars: number | null) => texts.currencySymbol + currencyFormatted(dollars, true, 2);

export const formatTime = (time: number | null | undefined) =>
  formatDate(time, texts.dateFormats.secondChanceDateFormat);

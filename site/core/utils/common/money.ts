import { texts } from 'site/nls/firstTexts';

// But for `inDollars`, results carry no currency symbol: the caller puts it in front.

type Amount = number | string | null | undefined;
type Unit = 'K' | 'M' | 'B';

const SIZES: Record<Unit, number> = { K: 1e3, M: 1e6, B: 1e9 };

/** Rounds halves away from zero, also where the binary value lies a trace below the half. */
function round(amount: number, decimals: number) {
  const scale = 10 ** decimals;
  return (Math.sign(amount) * Math.round(Number((Math.abs(amount) * scale).toPrecision(15)))) / scale;
}

const write = (amount: number, decimals: number) => round(amount, decimals).toFixed(decimals);

const groupThousands = (text: string) => text.replace(/^-?\d+/, (whole) => whole.replace(/\B(?=(?:\d{3})+$)/g, ','));

const unitLabel = (unit: Unit, inWords?: boolean) =>
  inWords ? texts[unit] : { K: texts.shortThousand, M: texts.shortMillion, B: texts.shortBillion }[unit];

function shortUnit(amount: number, largestUnit: Unit): Unit | undefined {
  if (amount >= SIZES.B) return 'B';
  if (amount >= SIZES.M && largestUnit !== 'B') return 'M';
  return amount >= SIZES.K && largestUnit === 'K' ? 'K' : undefined;
}

/** Dollars, in full or, with `shorten`, as "1.5 M" or "1.5 Million"; thousands are shortened only for "K". */
export function currencyFormatted(
  dollars: Amount,
  grouped?: boolean,
  decimals = 0,
  shorten?: boolean,
  wordLabels?: boolean,
  largestUnit: Unit = 'M',
) {
  const amount = Number(dollars) || 0;
  const unit = shorten ? shortUnit(amount, largestUnit) : undefined;
  if (unit) return `${write(amount / SIZES[unit], decimals)} ${unitLabel(unit, wordLabels)}`;
  const full = write(round(amount, 2), decimals);
  return grouped ? groupThousands(full) : full;
}

/** Cents as dollars, always with commas; `_separator` is there for its place in the list alone. */
export function currencyCentsToDollarsFormatted(
  cents: Amount,
  _separator?: string,
  decimals?: number | null,
  shorten?: boolean,
  wordLabels?: boolean,
) {
  const places = decimals ?? 2;
  const dollars = round((Number(cents) || 0) / 100, places);
  return currencyFormatted(dollars, true, places, shorten, wordLabels);
}

/** "$5.00" */
export const inDollars = (cents: Amount, decimals?: number) =>
  texts.currencySymbol + currencyCentsToDollarsFormatted(cents, undefined, decimals);

/** Cents as dollars for the histories: grouped without a sign, or signed without groups. */
export function currencyHistoryFormatted(cents: Amount, grouped?: boolean) {
  const dollars = write((Number(cents) || 0) / 100, 2);
  return grouped ? groupThousands(dollars.replace('-', '')) : dollars;
}

/** A jackpot in dollars: "1.5 Million", if it is exact "1.56 Million", or in full below a million. */
export function formattedAmountWithLabel(dollars: Amount, isExact = false) {
  const amount = Number(dollars) || 0;
  const unit = shortUnit(amount, 'M');
  if (!unit) return currencyFormatted(round(amount, 0), true);
  const size = SIZES[unit];
  const shown = isExact ? removeTrailingZeros(write(amount / size, 2)) : Math.floor(amount / (size / 10)) / 10;
  return `${shown} ${unitLabel(unit, true)}`;
}

/** "1.50" becomes "1.5", "2.00" becomes "2". */
export const removeTrailingZeros = (value: number | string) =>
  String(value)
    .replace(/(\.\d*?)0+$/, '$1')
    .replace(/\.$/, '');

/** "5.00" becomes "5"; "5.50" stays. */
export const stripDecimalsIfZeros = (text: string) => text.replace(/\.0*$/, '');

/** Reads dollars as typed, with commas and blanks, as whole cents. */
export const currencyDollarToCentDeformatted = (dollars: number | string) =>
  round(Number(String(dollars).replace(/[,\s]/g, '')) * 100, 0);

/** A whole number with its commas. */
export const formatNumber = (value: number | string) => groupThousands(String(value));

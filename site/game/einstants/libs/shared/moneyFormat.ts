/**
 * Turns cents into a price text, with a comma and a point where the format names no separators.
 */
export interface MoneyFormat {
  decimalSeparator?: string;
  thousandsSeparator?: string;
  currencySymbol?: string;
  currencySymbolBeforeAmount?: boolean;
  defaultWinsValue?: unknown;
}

/** Whole amounts have no decimals unless they are asked for. */
export function formatMoney(cents: number, wantedDecimals: number, format: MoneyFormat) {
  const decimals = Math.max(0, Math.trunc(wantedDecimals)) || (cents % 100 > 0 ? 2 : 0);
  const [whole = '', fraction] = (cents / 100).toFixed(decimals).split('.');
  // The separator comes from a function because `replace` would read a "$" in a plain string as a
  // pattern.
  const grouped = whole.replace(/\B(?=(?:\d{3})+$)/g, () => format.thousandsSeparator || ',');
  const number = fraction ? grouped + (format.decimalSeparator || '.') + fraction : grouped;
  const symbol = format.currencySymbol ?? '';
  return format.currencySymbolBeforeAmount ? symbol + number : number + symbol;
}

/*
 * Checks the formatting of cents: grouping, decimals that appear only for broken amounts or on
 * request, and the symbol on either side.
 */
import { expect, test } from 'vitest';
import { formatMoney } from './moneyFormat';

/**
 * Names no separators, so these cases also cover the defaults.
 */
const dollars = { currencySymbol: '$', currencySymbolBeforeAmount: true };

test.each([
  [123_456, 0, dollars, '$1,234.56'],
  [100_000_000, 0, dollars, '$1,000,000'],
  [100_000, 2, dollars, '$1,000.00'],
  [5, 0, dollars, '$0.05'],
  [123_456, 0, { currencySymbol: '€', decimalSeparator: ',', thousandsSeparator: '.' }, '1.234,56€'],
])('%i cents with %i decimals asked for', (cents, decimals, format, expected) => {
  expect(formatMoney(cents, decimals, format)).toBe(expected);
});

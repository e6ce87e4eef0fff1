/*
 * Pins down how amounts in cents or dollars become text and how typed dollars become cents. Most
 * rows guard a rounding or shortening rule where plain floating-point arithmetic or another
 * default would give a different result.
 */
import { expect, test } from 'vitest';
import * as money from './money';

// 1.005 * 100 is 100.49999999999999 in binary; cutting it to 15 significant digits first gives
// 100.5, which rounds to 101 and so 1.01. The jackpot of 1,560,000 is floored to tenths of a
// million, hence 1.5, unless the exact form is asked for.
test.each([
  ['whole cents', money.currencyCentsToDollarsFormatted(123_456_789), '1,234,567.89'],
  ['no decimals, halves up', money.currencyCentsToDollarsFormatted(250, ',', 0), '3'],
  ['a half that binary numbers miss', money.currencyFormatted(1.005, false, 2), '1.01'],
  ['a loss', money.currencyCentsToDollarsFormatted(-123_456_78), '-123,456.78'],
  ['nothing', money.currencyCentsToDollarsFormatted(undefined), '0.00'],
  ['short, in words', money.currencyCentsToDollarsFormatted(150_000_000, ',', 0, true, true), '2 Million'],
  ['short, two decimals', money.currencyCentsToDollarsFormatted(150_000_000, ',', 2, true, true), '1.50 Million'],
  ['thousands stay long', money.currencyFormatted(2500, true, 0, true), '2,500'],
  ['thousands on request', money.currencyFormatted(2500, false, 1, true, false, 'K'), '2.5 K'],
  ['a history row', money.currencyHistoryFormatted(-123_456, true), '1,234.56'],
  ['a signed history row', money.currencyHistoryFormatted(-123_456), '-1234.56'],
  ['an exact jackpot', money.formattedAmountWithLabel(1_560_000, true), '1.56 Million'],
  ['a cut jackpot', money.formattedAmountWithLabel(1_560_000), '1.5 Million'],
  ['billions', money.formattedAmountWithLabel(2_000_000_000, true), '2 Billion'],
  ['a small jackpot', money.formattedAmountWithLabel(950_000.4), '950,000'],
  ['typed dollars', money.currencyDollarToCentDeformatted(' 1,234.56 '), 123_456],
  ['typed cents that binary numbers miss', money.currencyDollarToCentDeformatted('1.15'), 115],
])('money: %s', (_what, result, expected) => expect(result).toBe(expected));

// "100" has no point, so neither pattern may touch its zeros.
test.each([
  ['1.50', '1.5', '1.50'],
  ['2.00', '2', '2'],
  ['100', '100', '100'],
])('drops zeros of %s only behind the point', (text, trimmed, stripped) => {
  // "2.00" first loses its zeros and then the point left behind.
  expect(money.removeTrailingZeros(text)).toBe(trimmed);
  // Only zeros may follow the point here, so the 5 in "1.50" keeps the whole fraction.
  expect(money.stripDecimalsIfZeros(text)).toBe(stripped);
});

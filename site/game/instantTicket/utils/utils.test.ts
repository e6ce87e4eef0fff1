/*
 * Checks how a game number is read from a barcode and how prize rows are sorted, worded and
 * counted.
 */
import { expect, test } from 'vitest';
import { gameNumberOf } from './gameNumber';
import { prizeRowsOf } from './prizeRows';

test.each([
  ['0171200421', '1712'],
  ['00056999', '56'],
  [1020399, '10203'],
  ['A-12x99', '12'],
  ['1712', undefined],
  ['00000171', undefined],
])('the barcode %s is of the game %s', (barcode, game) => {
  expect(gameNumberOf(barcode)).toBe(game);
});

test('prizes stand highest first, and from $600 on those remain that are not claimed', () => {
  const counts = { tierNumber: 1, winningTickets: 1010, claimedTickets: 4, paidTickets: 16 };
  const tier = (prizeAmount: number, tierType = 1) => ({
    ...counts,
    prizeAmount,
    tierType,
    prizeDescription: 'A trip',
  });
  // At 59,999 cents the paid tickets count: 1010 - 16 = 994. From 60,000 the claimed ones do: 1010
  // - 4 = 1,006. Of the two equal prizes, the later one comes first, as the sorted list is
  // reversed.
  const rows = prizeRowsOf([tier(59_999), tier(1_000_000_000), tier(60_000), tier(60_000, 2), tier(250_000_000)]);
  expect(rows.map((row) => [row.prizeAmountFormatted, row.prizesRemaining])).toEqual([
    ['$10 M', '1,006'],
    ['$2.5 M', '1,006'],
    ['A trip', '1,006'],
    ['$600', '1,006'],
    ['$600', '994'],
  ]);
});

/*
 * Pins how `prizeOf` scales a prize to the stake: $2.50 is 250 cents, and 300 cents played make it
 * 750.
 */
import { expect, test } from 'vitest';
import { prizeOf } from './payTable';

test.each([
  ['$100,000', 1000, 100_000_000],
  ['$2.50', 300, 750],
  ['Free play', 100, undefined],
])('a prize of %s, played for %i cents', (text, amount, cents) => {
  expect(prizeOf(text, amount)).toBe(cents);
});

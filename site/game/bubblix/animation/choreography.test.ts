/*
 * Checks the timeline at chosen moments, without a page or a clock.
 */
import { expect, test } from 'vitest';
import { bubbleAt, finaleAt, makePlan, NUMBERS } from './choreography';

// Twelve losers pop from 2000 to 9150 ms, 650 apart, and each takes 200 ms to fade: 14 bubbles are
// left at 2200 and three at 9400.
test.each([1, 8, 15])('all bubbles but %i and one decoy pop, in a new order each time', (winner) => {
  const plan = makePlan(winner);
  const leftAt = (time: number) => NUMBERS.filter((number) => bubbleAt(plan, number, time).tile.opacity > 0);
  expect([1999, 2200, 9400, 11_400, 12_450].map((time) => leftAt(time).length)).toEqual([15, 14, 3, 2, 0]);
  expect(leftAt(12_400)).toContain(winner);
  expect(makePlan(winner).popOrder).not.toEqual(plan.popOrder);
});

// The reveal starts at 12,700 ms. At 16,750 the book is halfway from page 3 to page 4, which is
// page 0 again, so the first and last share the opacity.
test.each([
  [13_600, [1, 0, 0, 0]],
  [13_750, [0.5, 0.5, 0, 0]],
  [16_750, [0.5, 0, 0, 0.5]],
  [17_900, [0, 1, 0, 0]],
])('the flip-book at %i ms', (time, shares) => {
  expect(finaleAt(time).pages.map(({ opacity }) => opacity)).toEqual(shares);
});

/*
 * Checks that a range of days becomes the right two instants.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { lastDays, spanOf } from './loyaltyHistory';

afterEach(() => vi.useRealTimers());

test("a span holds its whole first and last day in the draws' time zone, also over a change of the clocks", () => {
  // Late evening, when the date in UTC is already 11 March.
  vi.setSystemTime('2026-03-10T22:00:00-04:00');
  expect(spanOf(lastDays(7))).toEqual([new Date('2026-03-04T00:00:00-05:00'), new Date('2026-03-10T23:59:59-04:00')]);
});

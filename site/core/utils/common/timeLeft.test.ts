/*
 * Checks that countdown patterns are filled with padded, rounded-down units.
 */
import { DAY, HOUR, MINUTE } from 'site/config/durations';
import { expect, test } from 'vitest';
import { formatCountdown } from './timeLeft';

// The 3999 ms count as 3 seconds, and a time already past shows zeros.
test.each([
  [10 * DAY + 3 * HOUR + 59 * MINUTE, '%d days %H hrs', '10 days 03 hrs'],
  [5 * HOUR + 4 * MINUTE + 3999, '%H:%M:%S', '05:04:03'],
  [-1500, '%H:%M:%S', '00:00:00'],
])('%d ms in "%s" read "%s"', (left, pattern, text) => {
  expect(formatCountdown(left, pattern)).toBe(text);
});

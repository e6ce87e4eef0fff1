/*
 * Checks by made-up time stamps which taps `placeCallOnce` refuses.
 */
import type { DomEvent } from 'site/core/framework';
import { expect, test } from 'vitest';
import { placeCallOnce } from './contactLinks';

test('a phone link takes the tap that comes right after its screen was loaded, but not a second one', () => {
  const now = performance.now();
  const isIgnored = (after: number) => placeCallOnce({ timeStamp: now + after } as DomEvent) === false;
  // 1000 falls within 3000 ms of the first tap, 5000 doesn't.
  expect([0, 1000, 5000].map(isIgnored)).toEqual([false, true, false]);
});

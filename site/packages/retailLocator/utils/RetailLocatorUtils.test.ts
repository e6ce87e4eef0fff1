/*
 * Checks how distances read: numbers count as metres, so 8047 × 0.000621371192 gives 5.00 miles,
 * while absent ones get a fixed text.
 */
import { expect, test } from 'vitest';
import { RetailLocatorUtils } from './RetailLocatorUtils';

test.each([
  [8047, '5.00\u00a0miles'],
  [0, '0.00\u00a0miles'],
  ['3.2 MILES', '3.2 miles'],
  ['null km', 'Distance Not Available'],
  ['', 'Distance Not Available'],
  [null as never, 'Distance Not Available'],
])('the distance %j reads "%s"', (distance, text) => {
  expect(RetailLocatorUtils.getLocationDisplayText({ distance })).toBe(text);
});

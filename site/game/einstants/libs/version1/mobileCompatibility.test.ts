/*
 * Checks objectionToSystem against user agents and page addresses, where undefined means that the
 * phone will do and an empty text that it is refused without details.
 */
import { expect, test } from 'vitest';
import { objectionToSystem } from './mobileCompatibility';

// 7_1_2 becomes 7.12 since only the first underscore turns into a point.
test.each([
  ['iPhone; CPU iPhone OS 16_5 like Mac OS X', 'https://app', undefined],
  ['iPad; CPU OS 7_1_2 like Mac OS X', 'https://app', '\n\nDetected: iOS 7.12\nMinimum required: iOS 8'],
  ['Linux; Android 10; K', 'https://app', undefined],
  ['Linux; Android 2.3.6', 'https://app', '\n\nDetected: Android 2.3\nMinimum required: Android 4'],
  ['Linux; Android 2.3.6', 'file:///app', undefined],
  ['IEMobile/11.0', 'https://app', ''],
])('%s at %s', (userAgent, address, expected) => {
  expect(objectionToSystem(userAgent, address)).toBe(expected);
});

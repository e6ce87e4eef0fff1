/*
 * Pins down that a contact's number loses +1 or 001 while another country's code stays, and that a
 * copied number ends up with plain blanks and dashes.
 */
import { expect, test } from 'vitest';
import { nationalNumber, withUsualSigns } from './receiver';

test.each([
  ['+1 (312) 555-0123', '3125550123'],
  ['0013125550123', '3125550123'],
  ['+7 912 345 6789', '+79123456789'],
  ['007 912 345 6789', '0079123456789'],
])("a contact's number %s becomes %s", (number, national) => {
  expect(nationalNumber(number)).toBe(national);
});

test('a number that was copied with marks nobody sees stands as it is read', () => {
  expect(withUsualSigns('\u202d(312)\u00a0555\u20110123\u202c')).toBe('(312) 555-0123');
});

/*
 * Compares whole markup, because the same number must stay bare in a link's address and be wrapped
 * in its text.
 */
import { expect, test } from 'vitest';
import { keepPhonesWhole } from './keepPhonesWhole';

// The ticket contains 412-310-1679, but with digits on both sides there is no word boundary to
// match.
test.each([
  ['Call 1-877-555-0142.', 'Call <span class="unbroken">1-877-555-0142</span>.'],
  [
    '<a href="tel:877-555-0142">877-555-0142</a>',
    '<a href="tel:877-555-0142"><span class="unbroken">877-555-0142</span></a>',
  ],
  ['Ticket 0412-310-167919', 'Ticket 0412-310-167919'],
])('only a phone number that can be read is kept whole: %s', (markup, expected) => {
  expect(keepPhonesWhole(markup)).toBe(expected);
});

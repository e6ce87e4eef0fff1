/*
 * Checks the masking and formatting of personal data and of wager identifiers against tables of
 * input and expected text. The first table calls the functions while it is being built, so an
 * exception there stops the whole file from loading instead of failing one row.
 */
import { expect, test } from 'vitest';
import { CloakTools } from './CloakTools';
import * as masks from './masks';

// A country code is cut only from eleven digits or when it stands alone: 5551550142 has ten, so
// the 1 inside it stays, as does the leading 1 of 155 555 0142.
test.each([
  ['a tax number', masks.maskAndFormatSSN('123456789'), '*****6789'],
  ['a short tax number', masks.maskAndFormatSSN('12345'), ''],
  ['a tax number, grouped', masks.formatSSN(123456789), '123-45-6789'],
  ['a phone number', masks.maskAndFormatPhone('(555) 555-0142'), '***-***-0142'],
  ['eleven digits', masks.maskAndFormatPhone('15555550142'), ''],
  ['a phone number with its code', masks.formatPhone('1 555 555 0142', '1'), '+1 (555) 555-0142'],
  ['one that holds the code inside', masks.formatPhone('5551550142', '1'), '+1 (555) 155-0142'],
  ['ten digits that begin with the code', masks._stripCountryCode('155 555 0142', '1'), '1555550142'],
  ['the code alone', masks._stripCountryCode('1', '1'), ''],
  ['dashes', masks.phoneNumberSpaceWithDash('5555550142', [3, 7], '-'), '555-555-0142'],
  ['a card', masks.maskCards('4111 1111 1111 1234'), 'XXXX XXXX XXXX 1234'],
])('personal data: %s', (_what, result, expected) => expect(result).toBe(expected));

// "Rue" lacks a digit, "12" lacks a letter, and the angle brackets of the last one lie outside the
// permitted characters.
test('an address abroad has letters, a digit and no odd signs', () => {
  expect(['12 Rue d’Or', 'Rue', '12', '1 Rue <b>'].map(masks.isInternationalAddressValid)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

// Identifiers with too few groups (I1-22), with the prefix T1 or without any text must come back
// unchanged.
test.each([
  ['I1-345-678-12', 'I1-xx45-xx12'],
  ['S7-567-89', 'S7-xx567-xx89'],
  ['I1-22-333-444-55', 'I1-xx444-xx55'],
  ['I1-22-333-44-55', 'I1-xx333-xx55'],
  ['I1-22', 'I1-22'],
  ['T1-22-33-44', 'T1-22-33-44'],
  ['', ''],
])('shows the wager %s as %s', (id, shown) => expect(CloakTools.formatWagerID(id)).toBe(shown));

test('hides the middle of other identifiers when there is one', () => {
  expect(CloakTools.maskIWId('I1-345-67812345')).toBe('I1-xxxx2345');
  // The last group has just the four digits that would stay visible, so nothing is left to hide.
  expect(CloakTools.maskIWId('I1-345-6781')).toBe('I1-345-6781');
  expect(CloakTools.maskSubId('S1-345-67')).toBe('S1-xxxx-67');
  // Numbers are accepted as well as strings. Eight characters are used up by the four shown at
  // either end, so ABCD1234 stays whole.
  expect([1234567890, 'ABCD1234'].map(CloakTools.getMaskedId)).toEqual(['1234-xxxx-7890', 'ABCD1234']);
});

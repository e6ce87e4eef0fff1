import { texts } from 'site/nls/i18n';

type Value = number | string | null | undefined;

const digitsOf = (value: Value) => String(value ?? '').replace(/\D/g, '');

// Tax numbers

export const isValidSSN = (value: Value) => /^\d{9}$/.test(String(value ?? ''));

export const isValidNonUSSSN = (value: Value, { required = false } = {}) =>
  required ? isValidSSN(value) : /^\d{0,9}$/.test(String(value ?? ''));

export const maskAndFormatSSN = (value: Value) => (isValidSSN(value) ? `*****${String(value).slice(-4)}` : '');

export const removeSSNFormatting = (value: Value) => (value ? digitsOf(value) : value);

/** "123-45-6789"; anything but nine digits stays ungrouped. */
export const formatSSN = (value: Value) => digitsOf(value).replace(/^(\d{3})(\d{2})(\d{4})$/, '$1-$2-$3');

// Phone numbers

export const isPhoneNumberValid = (value: Value) => digitsOf(value).length === 10;
/** No area code begins with 1: that is the country's, before a number that isn't finished. */
export const isValidUSPhoneNumber = (value: Value) => /^[^1]\d{9}$/.test(digitsOf(value));

export const isValidInternationalPhoneNumber = (value: Value) => /^(?=.{7,18}$)\+?\d+$/.test(String(value ?? ''));

export const maskAndFormatPhone = (value: Value) =>
  isPhoneNumberValid(value) ? `***-***-${digitsOf(value).slice(-4)}` : '';

export const removePhoneNumberFormatting = digitsOf;
export const formatPhoneNumberOnFocus = digitsOf;

const groupPhoneNumber = (digits: string) => digits.replace(/^(\d{3})(\d{3})(\d{4})$/, '$1-$2-$3');

export const formatPhoneNumber = (value: Value, countryCode: Value) =>
  String(countryCode) === '1' ? groupPhoneNumber(digitsOf(value)) : digitsOf(value);

export const formatPhoneNumberOnBlur = (value: Value) =>
  isPhoneNumberValid(value) ? groupPhoneNumber(digitsOf(value)) : undefined;

/** "+1 (555) 555-0142". */
export function formatPhone(value: Value, countryCode: Value) {
  const number = digitsOf(_stripCountryCode(value, countryCode));
  return `${texts.plusSign}${countryCode} (${number.slice(0, 3)}) ${number.slice(3, 6)}-${number.slice(6)}`;
}

/** Without blanks and the country code, which a ten-digit number doesn't carry, whatever it begins with. */
export function _stripCountryCode(value: Value, countryCode: Value) {
  const [digits, code] = [digitsOf(value), digitsOf(countryCode)];
  const carriesCode = digits === code || (digits.length === 11 && digits.startsWith(code));
  return carriesCode ? digits.slice(code.length) : String(value ?? '').replace(/\s/g, '');
}

/** Inserts the separator at each position, counted in the text that the earlier ones produced. */
export const phoneNumberSpaceWithDash = (text: string, positions: number[], separator: string) =>
  positions.length
    ? positions.reduce((spaced, position) => spaced.slice(0, position) + separator + spaced.slice(position), text)
    : '';

// Addresses and cards

export const isValidZipCode = (value: Value) => digitsOf(value).length === 5;

export const maskZipCode = (value: Value) => (isValidZipCode(value) ? '*****' : '');

/** Letters, digits and the marks of a written address, with at least one letter and one digit. */
export const isInternationalAddressValid = (text: string) =>
  /^(?=.*[a-z])(?=.*\d)[a-z\d .,*\-"'“”‘’:;@&#/]+$/i.test(text);

/** Hides every digit but those of the last four characters. */
export const maskCards = (text: string) => text.slice(0, -4).replace(/\d/g, 'X') + text.slice(-4);

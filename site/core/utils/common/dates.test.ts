/*
 * Checks the date helpers against fixed moments while the process runs in a zone other than the
 * draws', and sometimes with a faked clock. Both are set per test and put back afterwards, so no
 * test depends on the one before it.
 */
import { texts } from 'site/nls/i18n';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as dates from './dates';

/**
 * This is 22:13:20 UTC on 14 November 2023: 17:13 that day in New York, 07:13 the next day in
 * Tokyo.
 */
const DRAW = 1_700_000_000_000;
const MINUTES = 'MM/DD/YYYY HH:mm';

// Far from the draws, so that a date in the phone's own zone shows.
beforeEach(() => void vi.stubEnv('TZ', 'Asia/Tokyo'));
afterEach(() => {
  vi.unstubAllEnvs();
  vi.useRealTimers();
});

test('draw dates read as in New York wherever the phone is', () => {
  // Proves that the stubbed zone has taken hold; otherwise the check below could pass merely
  // because the machine runs on New York time.
  expect(new Date(DRAW).getHours()).toBe(7);
  const pattern = texts.dateFormats.winningNumbersDateFormatHandfortHome;
  expect(dates.formatDate(DRAW, pattern)).toBe('Tue, 11/14/2023 05:13 PM');
});

// Each moment and its New York reading lie on opposite sides of the local clock change. In Berlin,
// 03:30 UTC comes after the change on 29 March, but 23:30 on the 28th comes before it.
test.each([
  ['America/Los_Angeles', '2026-11-01T07:08:00Z', '11/01/2026 02:08'],
  ['Europe/Berlin', '2026-03-29T03:30:00Z', '03/28/2026 23:30'],
])('a clock that changes in %s changes no draw date', (zone, time, expected) => {
  vi.stubEnv('TZ', zone);
  expect(dates.formatDate(time, MINUTES)).toBe(expected);
});

test.each([
  ['milliseconds as text', String(DRAW), '11/14/2023 17:13'],
  ['a text with its zone', '2023-11-14T22:13:20Z', '11/14/2023 17:13'],
  ['a text without one', '2023-11-14 17:13', '11/14/2023 17:13'],
  ['a day', '2023-11-14', '11/14/2023 00:00'],
  ['no value', undefined, 'invalid date'],
  ['zero', 0, 'invalid date'],
  ['no date', 'N/A', 'invalid date'],
])('formats %s', (_what, value, expected) => expect(dates.formatDate(value, MINUTES)).toBe(expected));

test('keeps the calendar day of a UTC time', () => {
  // Already 08:30 on the 15th in Tokyo, so a day taken from local fields would be one too late.
  const lateEvening = Date.UTC(2023, 10, 14, 23, 30);
  expect(dates.formatDate(dates.getUTCDateObject(lateEvening), MINUTES)).toBe('11/14/2023 00:00');
  expect(dates.getUTCDate(new Date(lateEvening)).getHours()).toBe(23);
});

test('reads and writes birth dates as calendar days', () => {
  const day = Date.UTC(1980, 1, 9);
  expect(dates._dobCustomStringToTimeStamp('02-09-1980')).toBe(day);
  // Date.UTC rolls 31 February over to 2 March, and the month that no longer matches gives the
  // text away.
  expect(dates._dobCustomStringToTimeStamp('2-31-1980')).toBeUndefined();
  expect(dates._dobCustomStringToTimeStamp('')).toBeUndefined();
  expect([day, 0, '', undefined].map(dates._dobTimeStampToCustomString)).toEqual(['2-9-1980', '1-1-1970', '', '']);
});

test('counts years up to the birthday itself', () => {
  // Months count from 0 here, so today is 15 June 2026; a birthday on the 16th is still ahead and
  // gives 2026 - 2008 - 1 = 17.
  vi.useFakeTimers({ now: new Date(2026, 5, 15, 9) });
  expect(dates.calculateAge('6', '15', '2008')).toBe(18);
  expect(dates.calculateAge('6', '16', '2008')).toBe(17);
  expect(dates.calculateAge('7', '1', '2008')).toBe(17);
  expect(dates.calculateAge('', '1', '2008')).toBeUndefined();
});

test.each([
  [2, 29, 2000, true],
  [2, 29, 1900, false],
  [2, 29, undefined, true],
  [4, 31, 1980, false],
  [12, 31, 1980, true],
  [0, 1, 1980, false],
  [1, 0, 1980, false],
  [13, 1, 1980, false],
  [1, 1, 1899, false],
  [1, 1, new Date().getFullYear(), false],
])('month %s, day %s, year %s: a possible birth date is %s', (month, day, year, expected) =>
  expect(dates.isDoBValid(month, day, year)).toBe(expected),
);

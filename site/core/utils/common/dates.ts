import type { Dayjs } from 'dayjs';
import { DAY, MINUTE } from 'site/config/durations';
import { texts } from 'site/nls/firstTexts';
import { dayjs } from './dayjs';
import { zoneOffset } from './zoneOffset';

/** Milliseconds, a date object or a date text. */
export type DateValue = number | string | Date | Dayjs | null | undefined;

const INVALID = 'invalid date';

const drawZone = () => texts.dateFormats.timeZone;

/** The date in the draws' time zone or another one; nothing for a value that is missing, zero or no date. */
export function getDateObject(value: DateValue, zone = drawZone()): Dayjs | undefined {
  const moment = readDate(value, zone);
  return moment.isValid() ? moment.tz(zone) : undefined;
}

const readDate = (value: DateValue, zone: string) =>
  typeof value === 'string' ? readDateText(value, zone) : dayjs(value || Number.NaN);

function readDateText(text: string, zone: string) {
  if (/^\d{9,}$/.test(text)) return dayjs(Number(text));
  const namesItsZone = /:\d.*(?:Z|[+-]\d\d:?\d\d)$|GMT|UTC/i.test(text);
  const date = dayjs(text);
  if (namesItsZone || !date.isValid()) return date;
  const asUtc = date.utc(true).valueOf();
  const nearly = asUtc - zoneOffset(asUtc, zone) * MINUTE;
  return dayjs(asUtc - zoneOffset(nearly, zone) * MINUTE);
}

export function formatDate(value: DateValue, pattern: string, zone = drawZone()) {
  const moment = readDate(value, zone);
  if (!moment.isValid()) return INVALID;
  const time = moment.valueOf();
  // As if the zone were UTC: the phone's own clock may change between the two.
  return dayjs.utc(time + zoneOffset(time, zone) * MINUTE).format(pattern);
}

/** "in 5 minutes", "3 days ago". */
export function timeToNow(value: DateValue, zone = drawZone()) {
  const moment = readDate(value, zone);
  return moment.isValid() ? moment.fromNow() : INVALID;
}

/** The calendar date that the value has in UTC, at the start of that day in the draws' time zone. */
export const getUTCDateObject = (value: DateValue) =>
  dayjs
    .utc(value ?? Number.NaN)
    .startOf('day')
    .tz(drawZone(), true);

/** A date whose local fields read as the UTC fields of the given one. */
export const getUTCDate = (date: Date) =>
  new Date(
    date.getUTCFullYear(),
    date.getUTCMonth(),
    date.getUTCDate(),
    date.getUTCHours(),
    date.getUTCMinutes(),
    date.getUTCSeconds(),
  );

/** Seconds since the epoch. */
export const getDateUnixTimeStamp = (value: DateValue) => dayjs(value).unix();

/** Writes "2023-11-14-17:13" in another pattern. */
export function formatDashedDate(text: string, pattern: string) {
  const date = dayjs(text, 'YYYY-MM-DD-HH:mm', true);
  return date.isValid() ? date.format(pattern) : INVALID;
}

/** The countdown pattern for the time left until the date. */
export function getTimerFormat(date: number | Date) {
  const { myTicketsDays, myTicketsDay, myTicketsHours } = texts.ssnDateFormats;
  const left = Number(date) - Date.now();
  if (left > 2 * DAY) return myTicketsDays;
  return left > DAY ? myTicketsDay : myTicketsHours;
}

/** Reads a birth date written as month-day-year. */
export function _dobCustomStringToTimeStamp(text: string | undefined) {
  const [month, day, year] = (text || '').split('-').map(Number) as [number, number, number];
  const date = new Date(Date.UTC(year, month - 1, day));
  return date.getUTCMonth() === month - 1 && date.getUTCDate() === day ? date.getTime() : undefined;
}

/** Writes a birth date as month-day-year, without leading zeros. */
export function _dobTimeStampToCustomString(milliseconds: number | string | null | undefined) {
  if (milliseconds === '' || milliseconds === null || milliseconds === undefined) return '';
  const date = dayjs.utc(Number(milliseconds));
  return date.isValid() && date.year() >= 0 && date.year() <= 9999 ? date.format('M-D-YYYY') : '';
}

type DatePart = number | string | undefined;

/** Whole years from the birth date to today. */
export function calculateAge(month: DatePart, day: DatePart, year: DatePart) {
  if (!month || !day || !year) return undefined;
  const today = new Date();
  const monthsSince = today.getMonth() + 1 - Number(month);
  const birthdayIsAhead = monthsSince < 0 || (monthsSince === 0 && today.getDate() < Number(day));
  return today.getFullYear() - Number(year) - (birthdayIsAhead ? 1 : 0);
}

/** Whether the parts make a possible date of birth; without a year, February may have 29 days. */
export function isDoBValid(monthPart: DatePart, dayPart: DatePart, yearPart?: DatePart) {
  const [month, day] = [Number(monthPart), Number(dayPart)];
  const year = yearPart === undefined || yearPart === '' ? undefined : Number(yearPart);
  if (!(month >= 1 && month <= 12 && day >= 1)) return false;
  if (day > new Date(Date.UTC(year ?? 2000, month, 0)).getUTCDate()) return false;
  return year === undefined || (year >= 1900 && year < new Date().getFullYear());
}

import { DAY, HOUR } from 'site/config/durations';

const WEEK = 7 * DAY;
/** The year of the rule below; earlier summers were shorter. */
const FIRST_YEAR = 2007;
const EASTERN = 'America/New_York';

const clocks = new Map<string, Intl.DateTimeFormat>();

/**
 * What a zone adds to UTC at a time, in minutes. The browser's first clock takes a phone a tenth of a second, while the
 * player waits for the jackpots; so the zone of the draws goes by its rule.
 */
export function zoneOffset(time: number, zone: string): number {
  const year = new Date(time).getUTCFullYear();
  if (zone === EASTERN && year >= FIRST_YEAR) return isEasternSummer(time, year) ? -240 : -300;
  const clock = clocks.get(zone) ?? new Intl.DateTimeFormat('en-US', { timeZone: zone, timeZoneName: 'longOffset' });
  clocks.set(zone, clock);
  const [, sign, hours = 0, minutes = 0] = /GMT([+-])(\d+):(\d+)/.exec(clock.format(time)) ?? [];
  return (Number(hours) * 60 + Number(minutes)) * (sign === '-' ? -1 : 1);
}

/** From the second Sunday in March to the first in November, each at two o'clock by the clock that ends. */
const isEasternSummer = (time: number, year: number) =>
  time >= firstSunday(year, 2) + WEEK + 7 * HOUR && time < firstSunday(year, 10) + 6 * HOUR;

function firstSunday(year: number, month: number) {
  const start = Date.UTC(year, month);
  return start + ((7 - new Date(start).getUTCDay()) % 7) * DAY;
}

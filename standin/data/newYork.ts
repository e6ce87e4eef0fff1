import { HOUR } from './durations';

const clock = new Intl.DateTimeFormat('en-US', { timeZone: 'America/New_York', timeZoneName: 'shortOffset' });

/** What New York adds to UTC at a time, in milliseconds; below zero. */
export const newYorkOffset = (time: number) => Number(/GMT(-\d+)/.exec(clock.format(time))?.[1]) * HOUR;

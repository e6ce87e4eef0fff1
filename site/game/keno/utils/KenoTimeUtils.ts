import { DAY, HOUR, MINUTE, SECOND } from 'site/config/durations';

// Times of day on the lottery's clock: texts as "3:05:00" in the configuration, else milliseconds since midnight.

function timeToNumber(time = ''): number {
  const [hours = 0, minutes = 0, seconds = 0] = time.split(':').map(Number);
  return hours * HOUR + minutes * MINUTE + seconds * SECOND;
}

/** How long it is until the clock next shows that time. */
export const timeUntil = (time: string | undefined, now: number) => (timeToNumber(time) - now + DAY) % DAY;

/** Strictly between the two, which may have midnight between them. */
export function isTimeInRange(start: string | undefined, end: string | undefined, now: number) {
  const left = timeUntil(end, now);
  return left > 0 && left < timeUntil(end, timeToNumber(start));
}

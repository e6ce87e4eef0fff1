import { DAY, HOUR, MINUTE, SECOND } from 'site/config/durations';
import { twoDigits } from './words';

/** "04:09", or "01:04:09" for more than an hour. */
export function formatTimeLeft(milliseconds: number) {
  const parts = [Math.floor((milliseconds % HOUR) / MINUTE), Math.floor((milliseconds % MINUTE) / SECOND)];
  if (milliseconds > HOUR) parts.unshift(Math.floor(milliseconds / HOUR));
  return parts.map(twoDigits).join(':');
}

/** Fills "%d", "%H", "%M" and "%S" with the days, hours, minutes and seconds left, two digits each. */
export function formatCountdown(milliseconds: number, pattern: string) {
  const left = Math.max(0, milliseconds);
  const parts = { d: left / DAY, H: (left % DAY) / HOUR, M: (left % HOUR) / MINUTE, S: (left % MINUTE) / SECOND };
  return pattern.replace(/%([dHMS])/g, (_, unit: keyof typeof parts) => twoDigits(Math.floor(parts[unit])));
}

import { HOUR, MINUTE, SECOND } from 'site/config/durations';

/** "04:09", or "01:04:09" for more than an hour. */
export function formatTimeLeft(milliseconds: number) {
  const parts = [Math.floor((milliseconds % HOUR) / MINUTE), Math.floor((milliseconds % MINUTE) / SECOND)];
  if (milliseconds > HOUR) parts.unshift(Math.floor(milliseconds / HOUR));
  return parts.map((part) => String(part).padStart(2, '0')).join(':');
}

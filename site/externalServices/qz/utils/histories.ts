import { DAY } from 'site/config/durations';
import type { StoredCopy } from 'site/core/models/storedCopies';

/** The platform takes the times of a history to the second. */
export const spanQuery = (from: Date, to: Date) => {
  const toSecond = (time: Date) => Math.floor(time.getTime() / 1000) * 1000;
  return { 'date-from': toSecond(from), 'date-to': toSecond(to) };
};

/** A player's history has a copy for each span, and for each filter and page. */
export function historyCopy(kind: string, from: Date, to: Date, ...filters: (string | number)[]): StoredCopy {
  const days = Math.floor((to.getTime() - from.getTime()) / DAY);
  const firstDay = from.toISOString().slice(0, 10);
  return { key: [`player-mytransactions-${kind}`, days, 'days', firstDay, ...filters].join('_'), personal: true };
}

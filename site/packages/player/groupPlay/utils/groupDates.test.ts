/*
 * Checks, against a set clock, when a start day counts as past and which draws a group still has
 * ahead.
 */
import { DAY } from 'site/config/durations';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import { afterEach, expect, test, vi } from 'vitest';
import { isPastStart } from './groupDraft';

// Otherwise a set clock or time zone would leak into the next case.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

// The deadline falls at 20:00 in New York. The Tokyo case is only noon there, but the phone's own
// 4th of July is over, and the earlier end decides.
test.each([
  ['America/New_York', '2026-07-04T19:59:00-04:00', false],
  ['America/New_York', '2026-07-04T20:00:00-04:00', true],
  ['Asia/Tokyo', '2026-07-05T01:00:00+09:00', true],
])('in %s at %s the 4th of July is past: %s', (zone, now, isPast) => {
  vi.stubEnv('TZ', zone);
  vi.setSystemTime(now);
  expect(isPastStart('2026-07-04')).toBe(isPast);
});

// The group starts at day 1.2 and lasts two draws, hence 2 and 3. On day 2.5 draw 2 is over, which
// leaves one, draw 3.
test.each([
  { today: 1.5, left: 2, next: 2 },
  { today: 2.5, left: 1, next: 3 },
  { today: 5.5, left: 0, next: undefined },
])('on day $today a group of the draws 2 and 3 has $left left', ({ today, left, next }) => {
  vi.setSystemTime(today * DAY);
  const draw = (id: number) =>
    ({
      id,
      gameName: 'Powerball',
      drawTime: id * DAY,
      closeTime: id * DAY,
      status: id > today ? 'OPEN' : 'PAYABLE',
    }) as Draw;
  const draws = new DrawInfoCollection([6, 5, 4, 3, 2, 1].map(draw));
  const group = { getGameName: () => 'Powerball', getDuration: () => 2, get: () => 1.2 * DAY };
  expect([draws.getRemainingDrawsForGroup(group), draws.getNextDrawForGroup(group)?.get('id')]).toEqual([left, next]);
});

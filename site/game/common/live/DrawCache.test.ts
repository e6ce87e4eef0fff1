/*
 * Checks DrawCache's countdown, time of day, sharing of requests and second attempt at an overdue
 * draw. Each test builds its cache through cacheWith, whose counted read replies with one open and
 * one closed draw. The phone's fake clock runs ten minutes ahead of the platform's, so a result
 * taken from the wrong clock would be off by that much.
 */
import { HOUR, MINUTE, SECOND } from 'site/config/durations';
import type { Reply } from 'site/core/utils/http/requests';
import { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import { keno } from 'site/game/keno/config';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DrawCache, NoOpenDraw } from './DrawCache';

/**
 * At four hours behind UTC this is 00:07:30, the 7.5 minutes from which the lottery's time of day
 * starts.
 */
const SERVER_TIME = Date.parse('2026-07-04T04:07:30Z');
const HEADERS = { 'X-System-Date': new Date(SERVER_TIME).toISOString(), 'X-System-GMT-Offset': String(-4 * HOUR) };

beforeEach(() => void vi.useFakeTimers({ now: SERVER_TIME + 10 * MINUTE }));
afterEach(() => void vi.useRealTimers());

function cacheWith(closesIn: number, headers: Record<string, string> = HEADERS) {
  const read = vi.fn(async () => ({
    model: new DrawInfoCollection([
      { id: 8, status: 'OPEN', closeTime: SERVER_TIME + closesIn },
      { id: 7, status: 'CLOSED' },
    ]),
    options: { reply: { headers: new Headers(headers) } as Reply },
  }));
  return { read, cache: new DrawCache(read) };
}

// The cache adds 15 seconds to the time left, cuts to whole seconds, takes off 7.5 and rounds: 100
// gives 107.5, so 108, and -20 gives -12.5, which Math.round takes up to -12. Without headers the
// lead is 0, and the phone has used up 10 of the 12 minutes: 120 gives 127.5, so 128.
test.each([
  ["the platform's clock", 100 * SECOND, HEADERS, 108 * SECOND],
  ['a draw that has closed', -20 * SECOND, HEADERS, -12 * SECOND],
  ["the phone's clock, where the reply tells none", 12 * MINUTE, {}, 128 * SECOND],
])('the time to the next draw, by %s', async (_case, closesIn, headers, expected) => {
  const { cache } = cacheWith(closesIn, headers);
  await cache.getPreviousAndOpenDraw();
  expect(cache.getTimeToNextDraw()).toBe(expected);
});

test("the lottery's clock goes on after the reply", async () => {
  const { cache } = cacheWith(3 * HOUR);
  await cache.getPreviousAndOpenDraw();
  vi.advanceTimersByTime(2 * HOUR);
  expect(cache.getTimeOfDay()).toBe(2 * HOUR + 7.5 * MINUTE);
});

test('callers share a request, whose draws serve until shortly before the next', async () => {
  const { cache, read } = cacheWith(100 * SECOND);
  const [, second] = await Promise.all([cache.getPreviousAndOpenDraw(), cache.getPreviousAndOpenDraw()]);
  expect(second).toMatchObject({ open: { id: 8 }, previous: { id: 7 } });
  // The next draw is held as 107.5 seconds away and serves while at least 15 are left: after 92.5
  // it just does, a millisecond later it doesn't.
  vi.advanceTimersByTime(92_500);
  await cache.getPreviousAndOpenDraw();
  expect(read).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(1);
  await cache.getPreviousAndOpenDraw();
  expect(read).toHaveBeenCalledTimes(2);
});

test.each([
  [false, expect.any(NoOpenDraw)],
  [true, expect.objectContaining({ previous: expect.objectContaining({ id: 7 }) })],
])('an open draw whose time is over is asked for once more (then accepted: %s)', async (acceptStale, expected) => {
  const { cache, read } = cacheWith(-20 * SECOND);
  // The catch turns a rejection into a value, so one comparison serves both outcomes.
  const outcome = cache.getCurrentDraws(keno, { acceptStale }).catch((error) => error);
  await vi.advanceTimersByTimeAsync(2 * SECOND);
  expect(await outcome).toEqual(expected);
  expect(read).toHaveBeenCalledTimes(2);
});

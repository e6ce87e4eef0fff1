import { HOUR, MINUTE, SECOND } from 'site/config/durations';
import { useStandIn } from 'standin/testing';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { DrawLoop } from './DrawLoop';
import { KenoDrawCache } from './KenoDrawCache';
import { kenoGame } from './kenoGame';

const standIn = useStandIn();
afterEach(() => void vi.useRealTimers());

async function followFrom(time: string) {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] });
  await standIn.setClock(`2026-07-04T${time}-04:00`);
  const draws = await KenoDrawCache.clearCache().getCurrentDraws(kenoGame());
  const follower = { awaits: vi.fn(), closed: vi.fn(), stopped: vi.fn() };
  const loop = new DrawLoop(draws, follower);
  loop.start();
  onTestFinished(() => loop.stop());
  return { ...follower, first: draws.open.id };
}

test('a visit after the last draw of the day lasts until the first of the next', async () => {
  const { awaits, closed, stopped, first } = await followFrom('23:57:00');
  await vi.advanceTimersByTimeAsync(3 * HOUR + 8 * MINUTE + 35 * SECOND);
  await vi.waitFor(() => expect(closed).toHaveBeenCalledWith(expect.objectContaining({ id: first })));
  expect(awaits.mock.calls.map(([id]) => id - first)).toEqual([0, 0, 0, 1]);
  expect(stopped).not.toHaveBeenCalled();
});

test('a phone that slept through some draws goes on with the open one', async () => {
  const { awaits, closed, stopped, first } = await followFrom('12:02:00');
  vi.setSystemTime(Date.now() + 20 * MINUTE);
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.waitFor(() => expect(awaits).toHaveBeenLastCalledWith(first + 5, expect.any(Number)));
  expect([...closed.mock.calls, ...stopped.mock.calls]).toEqual([]);
});

test.each([
  ['is behind', () => fetch('/stand-in/keno/behind', { method: 'POST' }), 'out of sync'],
  ['fails', () => standIn.refuse({ kind: 'error' }), 'currently unavailable'],
])('when the platform %s the loop ends, and says so', async (_case, order, words) => {
  const { awaits, stopped } = await followFrom('12:02:00');
  await order();
  await vi.advanceTimersByTimeAsync(4 * MINUTE);
  await vi.waitFor(() => expect(stopped).toHaveBeenCalledWith(expect.stringContaining(words)), 10_000);
  expect(awaits).toHaveBeenCalledTimes(1);
});

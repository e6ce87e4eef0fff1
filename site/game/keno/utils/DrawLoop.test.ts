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
  // The cache is shared by the whole module, so it is emptied first; otherwise draws read under an
  // earlier test's clock could be used.
  const draws = await KenoDrawCache.clearCache().getCurrentDraws(kenoGame());
  const follower = { awaits: vi.fn(), failed: vi.fn() };
  const loop = new DrawLoop(draws, follower);
  loop.start();
  onTestFinished(() => loop.stop());
  return { ...follower, first: draws.open.id };
}

test('a visit after the last draw of the day lasts until the first of the next', async () => {
  const { awaits, failed, first } = await followFrom('23:57:00');
  await vi.advanceTimersByTimeAsync(3 * HOUR + 8 * MINUTE + 35 * SECOND);
  await vi.waitFor(() => expect(awaits).toHaveBeenLastCalledWith(first + 1, expect.any(Number)));
  // The loop waits for draw 0 on entry, again when sales end and again when they begin, and moves
  // on to draw 1 once the morning's first draw is due.
  expect(awaits.mock.calls.map(([id]) => id - first)).toEqual([0, 0, 0, 1]);
  expect(failed).not.toHaveBeenCalled();
});

test('a phone that slept through some draws goes on with the open one', async () => {
  const { awaits, failed, first } = await followFrom('12:02:00');
  // This moves the date without firing timers, as sleep does; the event below then stands for the
  // phone waking.
  vi.setSystemTime(Date.now() + 20 * MINUTE);
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.waitFor(() => expect(awaits).toHaveBeenLastCalledWith(first + 5, expect.any(Number)));
  expect(failed).not.toHaveBeenCalled();
});

test('when the platform is behind the loop ends, and says so', async () => {
  const { awaits, failed } = await followFrom('12:02:00');
  await fetch('/stand-in/keno/behind', { method: 'POST' });
  await vi.advanceTimersByTimeAsync(4 * MINUTE);
  await vi.waitFor(() => expect(failed).toHaveBeenCalledWith(expect.stringContaining('out of sync')), 10_000);
  expect(awaits).toHaveBeenCalledTimes(1);
});

test('while the draws can’t be read the loop says so once, and goes on when they can', async () => {
  const { awaits, failed, first } = await followFrom('12:02:00');
  await standIn.refuse({ kind: 'error', times: 4 });
  await vi.advanceTimersByTimeAsync(3 * MINUTE);
  // Each try moves the fake clock on by a second, so the loop's ten-second pauses between reads go
  // by.
  const until = (isDone: () => void) =>
    vi.waitFor(async () => {
      await vi.advanceTimersByTimeAsync(SECOND);
      isDone();
    }, 20_000);
  await until(() => expect(failed).toHaveBeenCalledWith(expect.stringContaining('currently unavailable')));
  await until(() => expect(awaits).toHaveBeenLastCalledWith(first + 1, expect.any(Number)));
  expect(failed).toHaveBeenCalledTimes(1);
});

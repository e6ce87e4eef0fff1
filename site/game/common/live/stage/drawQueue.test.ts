/*
 * Runs the draw queue on fake time, with shows that stand still from 1000 ms and give way at 3000.
 * play sets up the app's side of the bridge, hands over draws by id and returns the spies that
 * record reports and paintings.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createDrawQueue } from './drawQueue';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

function play(...ids: number[]) {
  const [event, paint] = [vi.fn(), vi.fn()];
  // In a window without a frame around it, window.parent is the window itself, so the queue finds
  // the bridge here.
  Object.assign(window, { tessaloom: { QuavellAPI: { event } } });
  const queue = createDrawQueue('QuavellAPI', document.createElement('div'), ({ id }) => ({
    description: '',
    resultsAt: 1000,
    advanceAt: 3000,
    paint: (time) => paint(id, time),
  }));
  queue.drawDataReady({ draws: ids.map((id) => ({ id })) });
  return { queue, event, paint };
}

test('draws follow each other, and on the last results nothing runs any more', () => {
  const { event } = play(1, 2);
  // Draw 1 has started and ended by now, but gives way only at 3000; the next 1300 ms lead past
  // the results of draw 2 at about 4000.
  vi.advanceTimersByTime(2900);
  expect(event).toHaveBeenCalledTimes(2);
  vi.advanceTimersByTime(1300);
  expect(event.mock.calls).toEqual([
    ['DRAW_START', { currDraw: 1, nextDraw: 2 }],
    ['DRAW_END', { currDraw: 1, nextDraw: 2 }],
    ['DRAW_START', { currDraw: 2, prevDraw: 1 }],
    ['DRAW_END', { currDraw: 2, prevDraw: 1 }],
  ]);
  expect(vi.getTimerCount()).toBe(0);
});

test('a step ends the draw before it with its advance, and one beyond the end changes nothing', () => {
  const { queue, paint } = play(1, 2, 3);
  vi.advanceTimersByTime(2000);
  queue.prevDraw();
  paint.mockClear();
  queue.nextDraw();
  vi.advanceTimersByTime(2900);
  expect(new Set(paint.mock.calls.map(([id]) => id))).toEqual(new Set([2]));
  // A single pending frame shows that the step cancelled the one of draw 1 instead of starting a
  // second loop.
  expect(vi.getTimerCount()).toBe(1);
});

test('a hidden page paints nothing, and goes on where it was', () => {
  const { paint } = play(1);
  const hide = (isHidden: boolean) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(isHidden);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  // Fake frames come every 16 ms, so the thirtieth falls on 480 exactly.
  vi.advanceTimersByTime(480);
  hide(true);
  paint.mockClear();
  vi.advanceTimersByTime(60_000);
  expect(paint).not.toHaveBeenCalled();
  hide(false);
  expect(paint).toHaveBeenLastCalledWith(1, 480);
});

/*
 * Runs `startNativeTransition` against a fake phone plugin and fake timers, and checks the
 * direction, the waiting time and the fixed height it arrives at. Settings on `mobileapp` outlast
 * a call only as the previous direction, so the order of moves matters.
 */
import { mobileapp } from 'site/core/mobileapp';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startNativeTransition } from './pageTransition';

const slide = vi.fn();
const fade = vi.fn();
const usual = { direction: 'left', duration: 300, iosdelay: 50, androiddelay: 100 } as const;
const move = async (name = 'slide') => {
  // Not awaited at once: its wait ends only when the fake timers are run.
  const arrived = startNativeTransition(name, usual);
  await vi.runAllTimersAsync();
  await arrived;
};
const directions = () => slide.mock.calls.map(([{ direction }]) => direction);

beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  window.plugins = { pageTransitions: { slide, fade } };
  slide.mockReset();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  window.platform = '';
  delete window.plugins;
  document.body.innerHTML = '';
});

// The back button turns the previous "down" into "up". The fade doesn't reach `slide`, and an
// unknown name falls back to it with the usual "left".
test('pages move as the player goes; what was set for one change is gone with it', async () => {
  await move();
  mobileapp.direction = 'down';
  await move();
  document.dispatchEvent(new Event('backbutton'));
  await move();
  mobileapp.transition = 'fade';
  await move();
  await move('unknown');
  expect(directions()).toEqual(['left', 'down', 'up', 'left']);
  expect(fade).toHaveBeenCalledOnce();
});

// Ten milliseconds less than the platform's delay: 100 gives 90, 50 gives 40, and the default of
// 10 gives 0.
test.each([
  ['Android', 90],
  ['iOS', 40],
  ['', 0],
])('the new page takes its place just before the phone moves: %s', async (platform, delay) => {
  window.platform = platform;
  await move();
  expect(Date.now()).toBe(delay);
});

// The limit is 844 / 1.75, about 482 pixels: 150 stays fixed, 600 moves along and counts as 0.
test.each([
  [150, 150],
  [600, 0],
])('a part of %i pixels that stays above the pages', async (height, kept) => {
  document.body.innerHTML = '<header data-qz-selector="fixed-transition-part"></header>';
  Object.defineProperty(document.documentElement, 'clientHeight', { configurable: true, value: 844 });
  vi.spyOn(document.querySelector('header')!, 'getBoundingClientRect').mockReturnValue({ bottom: height } as DOMRect);
  await move();
  expect(slide.mock.calls[0]?.[0].fixedPixelsTop).toBe(kept);
});

/*
 * Checks that repeated taps are held back, with handlers that fail and with event times set by
 * hand instead of real waiting. Those times build on performance.now(), the clock from which the
 * guards start counting.
 */
import { expect, test, vi } from 'vitest';
import { dclick, dclickOnEl, dclickTimeout } from './guards';

test('a second tap does nothing until the first has come to its end, good or bad', async () => {
  const buy = vi.fn(() => Promise.reject(new Error('no funds')));
  const tap = dclick(buy);
  const first = tap();
  expect(tap()).toBeUndefined();
  // The guard attached its release to this promise first, so it is free again once the await goes
  // on.
  await expect(first).rejects.toThrow('no funds');
  await expect(tap()).rejects.toThrow('no funds');
  expect(buy).toHaveBeenCalledTimes(2);
});

test('a handler that throws lets the next tap through', () => {
  const tap = dclick(() => {
    throw new Error('broken');
  });
  expect(tap).toThrow('broken');
  expect(tap).toThrow('broken');
});

test('taps faster than the wait are ignored for as long as they go on', () => {
  const call = vi.fn(() => 'called');
  const start = performance.now();
  const tap = dclickTimeout(call, 3000);
  // The gaps are 3500, 1500, 2000 and 4000. The third tap fails although 3500 have passed since
  // the accepted one, because the refused tap restarted the wait.
  const outcomes = [3500, 5000, 7000, 11_000].map((after) => tap({ timeStamp: start + after }));
  expect(outcomes).toEqual(['called', false, false, 'called']);
});

test('no other listener hears a repeated event', () => {
  const button = document.createElement('button');
  dclickOnEl(button, 0.001);
  const heard = vi.fn();
  button.addEventListener('click', heard);
  // An event's own timeStamp is read-only, so a property on the object itself has to cover it.
  const event = (timeStamp: number) => Object.defineProperty(new Event('click'), 'timeStamp', { value: timeStamp });
  const start = performance.now() + 1000;
  button.dispatchEvent(event(start));
  button.dispatchEvent(event(start));
  button.dispatchEvent(event(start + 1));
  expect(heard).toHaveBeenCalledTimes(2);
});

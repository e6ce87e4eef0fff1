/*
 * Plays taps, clicks and arrivals against one `holdSecondTaps` on a fake clock, and counts the
 * clicks that reach the button. The listeners on the document stay for the whole run, and with
 * them what they remember of earlier taps, so each test starts with a new button and a clock moved
 * well past the last arrival.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { holdSecondTaps } from './secondTaps';

function press(clientX: number, { pointerType = 'touch', heardAfter = 0 } = {}) {
  const event = new PointerEvent('pointerdown', { bubbles: true, clientX, clientY: 800, pointerType });
  // `timeStamp` can only be read on an event, so a property of its own hides it. `heardAfter` sets
  // it back, as if the page had been busy.
  button.dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: performance.now() - heardAfter }));
}
const tap = (clientX = 200) => {
  press(clientX);
  button.click();
};
let button: HTMLElement;
let taps: number;
let noteArrival: () => void;

beforeAll(() => {
  vi.useFakeTimers();
  // Once for all tests, since each call would add another set of listeners to the document.
  noteArrival = holdSecondTaps();
});
afterAll(() => vi.useRealTimers());
beforeEach(() => {
  // Longer than the 400 ms in which an arrival can swallow a tap.
  vi.advanceTimersByTime(1000);
  document.body.innerHTML = '<dialog></dialog><button></button>';
  button = document.querySelector('button') as HTMLElement;
  taps = 0;
  button.addEventListener('click', () => taps++);
});

function goBack() {
  document.dispatchEvent(new Event('backbutton'));
  noteArrival();
}
const openDialog = () => document.querySelector('dialog')?.setAttribute('open', '');

// First taps are at x = 200. A tap at 165 is 35 px away: within the 48 px that count while a
// dialog is open, but beyond the 30 px of a page. A pause of 390 ms is still inside the moment of
// 400, a pause of 400 is not.
test.each([
  ['a page that has come up meanwhile gets nothing of it', () => noteArrival(), 210, 390, 1],
  ['a dialog gets nothing of it, even a little beside it', openDialog, 165, 390, 1],
  ['the button beside it is reached', () => noteArrival(), 165, 100, 2],
  ['a moment later everything is', () => noteArrival(), 200, 400, 2],
  ['where nothing has come up it counts', () => {}, 200, 50, 2],
  ["what the phone's back has closed takes it", goBack, 200, 50, 2],
])('after a tap on the same spot: %s', async (_, happen, clientX, pause, expected) => {
  tap();
  vi.advanceTimersByTime(500);
  // A `MutationObserver` reports in a microtask; the wait lets it note the open dialog before the
  // clock moves on.
  await Promise.resolve(happen());
  vi.advanceTimersByTime(pause);
  tap(clientX);
  expect(taps).toBe(expected);
});

test('a busy page that hears late of a second tap gets nothing of it either', () => {
  tap();
  noteArrival();
  vi.advanceTimersByTime(1000);
  // The finger went down 100 ms after the arrival, though the page hears of it after 1000.
  press(200, { heardAfter: 900 });
  button.click();
  expect(taps).toBe(1);
});

test('what comes up under a finger that is down already gets nothing of it, and a key is no finger', () => {
  press(200);
  vi.advanceTimersByTime(20);
  noteArrival();
  button.click();
  expect(taps).toBe(0);
  // No press came before this click, as with a key, so it counts.
  button.click();
  expect(taps).toBe(1);
  press(200);
  button.dispatchEvent(new PointerEvent('pointercancel', { bubbles: true }));
  noteArrival();
  button.click();
  expect(taps).toBe(2);
});

test.each([
  ['a page that has come up', '', 1],
  ['the way back, which leads on', 'headerBackButton', 0],
])("for a moment the place of a mouse's click is covered on %s: %i", (_, id, expected) => {
  button.id = id;
  const loader = document.createElement('div');
  // The loader lies on top, so the back button is found only if the whole stack is searched.
  document.elementsFromPoint = () => [loader, button];
  const covers = () => document.querySelectorAll('.click-shield').length;
  press(200, { pointerType: 'mouse' });
  button.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1, clientX: 200 }));
  noteArrival();
  expect(covers()).toBe(expected);
  vi.advanceTimersByTime(500);
  expect(covers()).toBe(0);
});

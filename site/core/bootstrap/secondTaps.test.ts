import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { holdSecondTaps } from './secondTaps';

const buttonFor = (name: string) => document.querySelector(`#${name}`) as HTMLElement;
const tap = (element: HTMLElement, clientX = 200) => {
  const place = { bubbles: true, clientX, clientY: 800 };
  element.dispatchEvent(new PointerEvent('pointerdown', { ...place, pointerType: 'touch' }));
  element.dispatchEvent(new MouseEvent('click', place));
};
let reached: string[];

beforeAll(holdSecondTaps);
beforeEach(() => {
  vi.useFakeTimers();
  reached = [];
  document.body.innerHTML = '<main><button id="goOn"></button><button id="buy"></button></main>';
  for (const name of ['goOn', 'buy']) buttonFor(name).addEventListener('click', () => void reached.push(name));
});
afterEach(() => {
  vi.runAllTimers();
  vi.useRealTimers();
});

test.each([
  ['what has come under the finger meanwhile isn’t reached', 'buy', 210, 100, ['goOn']],
  ['the same thing is', 'goOn', 210, 100, ['goOn', 'goOn']],
  ['another spot is', 'buy', 90, 100, ['goOn', 'buy']],
  ['a moment later everything is', 'buy', 200, 500, ['goOn', 'buy']],
])('by a second tap %s', (_, second, clientX, pause, expected) => {
  tap(buttonFor('goOn'));
  vi.advanceTimersByTime(pause);
  tap(buttonFor(second), clientX);
  expect(reached).toEqual(expected);
});

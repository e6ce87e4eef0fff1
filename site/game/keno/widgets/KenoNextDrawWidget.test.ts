/*
 * Runs the countdown widget on fake timers and checks what it shows and what its live region says.
 * Each test gets a freshly rendered widget, which is removed while the clock is still fake, so
 * that its timers are cleared on the clock that made them.
 */
import { HOUR, MINUTE, SECOND } from 'site/config/durations';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { KenoNextDrawWidget } from './KenoNextDrawWidget';

let widget: KenoNextDrawWidget;
const spoken = () => widget.$('[aria-live]').text();
const shown = () => widget.$('strong:not([hidden])').text();

beforeEach(() => {
  vi.useFakeTimers();
  widget = new KenoNextDrawWidget().render();
});
afterEach(() => {
  widget.remove();
  vi.useRealTimers();
});

test('the countdown is spoken more often as the draw comes near', () => {
  widget.updateData({ nextDrawNumber: 7, nextDrawCountdown: 2 * MINUTE });
  // A Set keeps each text once, in the order of first hearing, so seconds that bring no new words
  // add nothing.
  const heard = new Set([spoken()]);
  for (let second = 0; second < 130; second++) {
    vi.advanceTimersByTime(SECOND);
    heard.add(spoken());
  }
  // The string of digits is spread into single ones, from 9 down to 1.
  expect([...heard]).toEqual([
    'Draw Number: 7 in 2 minutes',
    ...['1 minute 30 seconds', '1 minute', '45 seconds', '30 seconds', '15 seconds'].map((time) => `Draw in ${time}`),
    '10 seconds',
    ...'987654321',
    'Game starting...',
    'Playing...',
  ]);
});

test('hours are spoken, and keep their place to the end', () => {
  widget.updateData({ nextDrawNumber: 7, nextDrawCountdown: 2 * HOUR + 61 * SECOND });
  expect(spoken()).toBe('Draw Number: 7 in 2 hours 1 minute 1 second');
  vi.advanceTimersByTime(2 * HOUR);
  expect(shown()).toBe('00:01:01');
});

test('a new countdown is not interrupted by the end of the one before', () => {
  widget.updateData({ nextDrawNumber: 7, nextDrawCountdown: 0 });
  expect(shown()).toBe('Game starting...');
  widget.updateData({ nextDrawNumber: 8, nextDrawCountdown: MINUTE });
  // Ten seconds would let the old draw's timer show "Playing..." if updateData had not cleared it;
  // 60 less 10 leaves 00:50.
  vi.advanceTimersByTime(10 * SECOND);
  expect(shown()).toBe('00:50');
});

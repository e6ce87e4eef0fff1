/*
 * Checks how a draw's time is worded and which draws are dropped.
 */
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { expect, test } from 'vitest';
import { toAnimatedDraw } from './toAnimatedDraw';

const drawAt = (time: string, primary = ['07']) => ({ drawTime: Date.parse(time), results: [{ primary }] }) as Draw;

// In July the lottery's clock is four hours behind UTC, so 23:48Z is told as 07:48 pm. The first
// draw is past 23:45 and so is the last one.
test.each([
  ['2026-07-04T23:48:00-04:00', { drawTimeString: '11:48 pm', lastdrawflag: true }],
  ['2026-07-04T23:48:00Z', { drawTimeString: '07:48 pm', nextDrawTimeString: '07:52 pm', lastdrawflag: false }],
])("a draw at %s is told on the lottery's clock", (time, told) => {
  expect(toAnimatedDraw(drawAt(time))).toMatchObject(told);
});

// No number becomes NaN, and 16 is above the highest number, 15.
test.each([[[]], [['16']]])('a draw whose number is %j is left out', (primary) => {
  expect(toAnimatedDraw(drawAt('2026-07-04T12:00:00Z', primary))).toBeUndefined();
});

/*
 * Checks the timetable at chosen moments, with draws made from the sample record, so that the
 * reading of a record is tested along with the motion.
 */
import type { DrawResult } from 'site/externalServices/qz/models/Draw';
import { expect, test } from 'vitest';
import { makeDraw, sampleDraw } from './kenoDraw';
import { boardAt, boardLength, placeOf, WHEEL_LENGTH, wheelAt } from './timetable';

/**
 * Fields that aren't given keep the sample's values, among them its twenty balls.
 */
const drawWith = (result: Partial<DrawResult> = {}) =>
  makeDraw({ id: 1, results: [{ ...sampleDraw.results[0], ...result }] });

// The stop is 720 + 10 + 20 times the pocket: a 5 is in pocket 17, hence 1070. Both 0 and the
// unknown 7 stop on pocket 0, whose ball is 2x on the double wheel.
test.each([
  ['5', 'PROMO-0', 1070, 5],
  [10, 'PROMO-1', 830, 10],
  ['0', 'PROMO-1', 730, 2],
  ['7', 'PROMO-9', 730, 1],
])('multiplier %s of %s stops the wheel at %i degrees, on the ball %ix', (multiplier, prizeTierId, turn, value) => {
  const draw = drawWith({ multiplier, prizeTierId });
  expect(wheelAt(draw, 9500)).toMatchObject({ wheel: { turn, opacity: 0 }, ball: { value, y: 220 } });
  expect(wheelAt(draw, 0)).toMatchObject({ wheel: { turn: 110, opacity: 1 }, ball: undefined });
});

// Without Targelle numbers it takes 12,500 + 24,750 ms, and each adds 7000. A second number
// without a first is ignored.
test.each([
  [['17'], ['09'], 51_250],
  [['17'], [], 44_250],
  [[], ['09'], 37_250],
])('with the Targelle numbers %j and %j the results come after %i ms', (secondary, tertiary, time) => {
  expect(WHEEL_LENGTH + boardLength(drawWith({ secondary, tertiary }))).toBe(time);
});

test('balls land in the order of the draw, each on its tile however it is written', () => {
  const draw = drawWith({ primaryRevealOrder: ['80', '04', '99', '10'] });
  expect(draw.resultNumbers).toEqual([4, 10, 80]);
  // The second ball starts at 1850 and lands 1000 ms later; 99 isn't on the board and was dropped.
  expect(boardAt(draw, 2850)).toMatchObject({ remaining: 1, marked: [{ number: 80 }, { number: 4 }], ball: undefined });
  const { ball, remaining } = boardAt(draw, 2849);
  expect([remaining, Math.round(ball!.x), Math.round(ball!.y)]).toEqual([2, 307, 37]);
  expect(boardAt(draw, 1050).ball).toMatchObject({ number: 80, x: 424, scale: 2 });
});

test('each arrow comes from the far side, and marks its tile when it hits', () => {
  const draw = drawWith({ secondary: ['20'], tertiary: ['35'] });
  // The second arrow hits at 24,750 + 7000 + 4000.
  expect(boardAt(draw, 35_750).targelles).toMatchObject([
    { arrow: { turn: 10, opacity: 0 }, hit: { pop: 0 } },
    { arrow: { ...placeOf(35), turn: -10, opacity: 1 }, hit: { age: 0 } },
  ]);
  expect(boardAt(draw, 26_000).targelles).toMatchObject([{ logo: 1, arrow: { x: -21, opacity: 1 }, hit: undefined }]);
});

/*
 * Paints the closing picture, which doesn't change with time: logo, draw number and multiplier in
 * the left column, and the winning numbers in ascending order in a grid on the right. A number
 * that is also a Targelle number gets a target and a name tag.
 */
import { backdrop, glow, paintPanel } from '../art/backdrop';
import { multiplierBall } from '../art/balls';
import { across, box, fill, type Pen, place, stroke, withShadow, write } from '../art/canvas';
import { gameLogo } from '../art/logos';
import { palette } from '../art/palette';
import { TARGET_RADIUS, target } from '../art/tiles';
import type { KenoDraw } from '../kenoDraw';

/** The middle of the column beside the numbers. */
const SIDE = 143;
const COLUMNS = 5;
const ROW = 114;
const NAMES = ['TARGELLE', 'DOUBLE'];

export function paintResults(pen: Pen, { drawNumber, multiplier, resultNumbers, targelles }: KenoDraw) {
  backdrop(pen);
  gameLogo(pen, { x: SIDE, y: 102, scale: 0.355 });
  withShadow(pen, 6, 2, () => {
    write(pen, 'Draw Number', { x: SIDE, y: 218, size: 25, weight: 700, color: palette.white });
    write(pen, drawNumber, { x: SIDE, y: 260, size: 48, weight: 900, color: palette.figure, width: 230 });
  });
  glow(pen, { x: SIDE, y: 376, scale: 1.05, opacity: 0.7 });
  multiplierBall(multiplier)(pen, { x: SIDE, y: 376, scale: 0.8 });

  paintPanel(pen, 282, 10, 556, 460);
  for (const row of [1, 2, 3]) fill(pen, box(296, 11 + row * ROW, 528, 2), across(pen, palette.rule, 296, 824));
  resultNumbers.forEach((number, index) => {
    // Fills the rows from left to right: index 7 is in column 2 of row 1, at 560, 183. Twenty
    // numbers make four rows, which the three rules above separate.
    const pose = { x: 344 + (index % COLUMNS) * 108, y: 69 + Math.floor(index / COLUMNS) * ROW };
    // If both Targelle numbers are the same, the last index wins and the tile is shown as the
    // double one. Any other number gives -1, for which paintResult finds no colours.
    place(pen, pose, () => paintResult(pen, number, targelles.lastIndexOf(number)));
  });
}

function paintResult(pen: Pen, number: number, targelle: number) {
  const colors = palette.targelles[targelle];
  if (!colors) return withShadow(pen, 6, 3, () => write(pen, number, { size: 60, color: palette.white }));
  // Makes the radius 52.5, whatever the target's own radius is.
  target(colors)(pen, { scale: 52.5 / TARGET_RADIUS });
  write(pen, number, { size: 50, weight: 900, color: palette.ink, width: 60 });
  const tag = box(-46, 33, 92, 21, 10.5);
  fill(pen, tag, colors.edge);
  stroke(pen, tag, palette.figure, 1.5);
  write(pen, NAMES[targelle]!, { y: 43.5, size: 15, color: palette.white, width: 80 });
}

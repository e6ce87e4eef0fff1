/*
 * Paints the two kinds of ball. A multiplier's ball is finished as a whole and kept for its value.
 * The ball that flies to a tile is put together at every call, because its number and roll change:
 * the costly shaded sphere and the emblem are kept pictures, and the rest is drawn over them.
 */
import type { Pose } from 'site/game/common/live/stage/Pose';
import {
  box,
  downwards,
  family,
  fill,
  gloss,
  outwards,
  oval,
  type Pen,
  picture,
  place,
  star,
  stroke,
  withShadow,
  write,
} from './canvas';
import { palette } from './palette';

const BLUE_RADIUS = 73.7;
const WHITE_RADIUS = 67;

/** By its value; 0 is the ball that says "none". */
export const multiplierBall = family((value: number) =>
  picture(
    200,
    200,
    (pen) => {
      const body = oval(BLUE_RADIUS);
      withShadow(pen, 18, 5, () => fill(pen, body, outwards(pen, palette.blue, BLUE_RADIUS + 8, 0, -42)));
      place(pen, { opacity: 0.55 }, () => stroke(pen, oval(BLUE_RADIUS - 1), palette.bannerEdge, 2));
      gloss(pen, BLUE_RADIUS, 0.6);
      // A value of 5 is written at size 88 and one of 10 at 72, both raised by 11 to leave room
      // for the banner. For 0 there is no banner, so the word stands in the middle.
      const label = value ? { y: -11, size: value < 10 ? 88 : 72 } : { size: 42 };
      withShadow(pen, 4, 3, () =>
        write(pen, value ? `${value}x` : 'NONE', { ...label, weight: 900, color: palette.white, width: 122 }),
      );
      if (value) place(pen, { x: 2, y: 40, turn: -7 }, () => paintBanner(pen));
    },
    2,
  ),
);

function paintBanner(pen: Pen) {
  const band = box(-48, -10, 96, 20, 5);
  fill(pen, band, downwards(pen, palette.banner, -10, 10));
  stroke(pen, band, palette.bannerEdge, 1.3);
  write(pen, 'MULTIPLIER', { size: 14.5, color: palette.white, slanted: true, width: 86 });
}

const sphere = picture(
  190,
  190,
  (pen) =>
    withShadow(pen, 16, 8, () => fill(pen, oval(WHITE_RADIUS), outwards(pen, palette.sphere, WHITE_RADIUS, 16, -22))),
  2,
);

const emblem = picture(
  116,
  116,
  (pen) => {
    const shape = star(12, 52, 42);
    const green = outwards(pen, palette.emblem, 58, 12, -10);
    fill(pen, shape, green);
    // A stroke in the fill's own paint rounds the points and adds 3.5 units: 52 + 3.5 = 55.5 still
    // fits the picture's half width of 58.
    stroke(pen, shape, green, 7);
  },
  2,
);

/** The ball that flies to a tile. Its emblem crosses its face as `roll` goes from 0 to 1; its number stays upright. */
export function paintDrawingBall(pen: Pen, { number, roll, ...pose }: Pose & { number: number; roll: number }) {
  place(pen, pose, () => {
    sphere(pen);
    // Set after the sphere, whose shadow has to fall outside the circle. `place` restores the pen,
    // which ends the clipping.
    pen.clip(oval(WHITE_RADIUS - 0.5));
    // The emblem goes from (94, 84) over (5, -5) at half a roll to (-84, -94). At both ends its
    // middle is about 126 units away, more than the 66.5 of the clip and its own 55.5 together, so
    // it is out of sight.
    emblem(pen, { x: 94 - 178 * roll, y: 84 - 178 * roll, turn: -133 * roll });
    // Covers the emblem as it passes behind the number, which would be hard to read on green.
    fill(pen, oval(38), palette.white);
    stroke(pen, oval(39), downwards(pen, palette.emblem, -39, 39), 5);
    gloss(pen, WHITE_RADIUS, 0.5);
    write(pen, number, { size: 52, weight: 900, color: palette.ink, width: 62 });
  });
}

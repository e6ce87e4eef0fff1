import {
  across,
  downwards,
  family,
  fill,
  gloss,
  outwards,
  oval,
  type Pen,
  picture,
  stroke,
  withShadow,
  write,
} from './canvas';
import { palette, type Shades, type TargelleColors } from './palette';

const RADIUS = 24.5;
/** Of a target, which is as large as a tile at the scale of a quarter. */
export const TARGET_RADIUS = 100;

const face = (shades: Shades, halo: string) =>
  picture(
    76,
    76,
    (pen) => {
      withShadow(pen, 9, 1.5, () => fill(pen, oval(RADIUS), outwards(pen, shades, RADIUS, 4, -7)), halo);
      stroke(pen, oval(RADIUS), across(pen, palette.rim, -RADIUS, RADIUS), 2);
      gloss(pen, RADIUS, 0.7);
    },
    1.4,
  );

export const silverFace = face(palette.silver, palette.shadow);
export const goldenFace = face(palette.marked, palette.figure);

export const paintTileNumber = (pen: Pen, number: number) => write(pen, number, { size: 28, color: palette.ink });

/** Its middle is wide and pale, so that a number can be read on it. */
export const target = family(({ shades, edge }: TargelleColors) =>
  picture(250, 250, (pen) => {
    const ring = (radius: number, colors: Shades) => fill(pen, oval(radius), downwards(pen, colors, -radius, radius));
    withShadow(pen, 16, 5, () => ring(TARGET_RADIUS, palette.gold));
    ring(92, shades);
    stroke(pen, oval(92), edge, 1.5);
    stroke(pen, oval(76), palette.figure, 3);
    ring(61, palette.bullseye);
    stroke(pen, oval(61), edge, 2);
    gloss(pen, TARGET_RADIUS, 0.35);
  }),
);

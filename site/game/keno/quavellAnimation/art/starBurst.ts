import { FRAME } from '../timetable';
import { fill, type Pen, place, star } from './canvas';
import { palette } from './palette';

const { yellow, green } = palette.stars;
const LENGTH = 15;
const shape = star(5, 46, 20);

type Pair = [number, number];
type Star = [color: string, frames: Pair, halfway: Pair, end: Pair, scales: Pair, turn: number, fading: number];

/** Each has its first and last frame, a turn for each frame, and so many frames at its end in which it fades. */
const STARS: Star[] = [
  [green, [0, 15], [-62, -42], [-96, -12], [0.12, 0.53], -11, 5],
  [yellow, [0, 15], [60, -56], [112, 48], [0.28, 0.28], 11, 4],
  [green, [0, 11], [12, -55], [49, -90], [0.25, 0.25], 48, 5],
  [yellow, [0, 15], [-32, 50], [-34, 108], [0.2, 0.2], -24, 4],
  [yellow, [0, 15], [36, 30], [47, 74], [0.17, 0.31], 24, 6],
  [yellow, [0, 15], [-24, -84], [-77, -113], [0.19, 0.19], -24, 4],
  [green, [4, 13], [17, 14], [38, 29], [0.22, 0.22], 33, 9],
  [green, [4, 13], [-28, 21], [-52, 43], [0.22, 0.27], 33, 9],
  [yellow, [4, 12], [9, -43], [38, -44], [0.25, 0.25], 0, 2],
  [yellow, [4, 12], [-25, -26], [-45, -49], [0.25, 0.25], -33, 2],
];

/** The stars that fly out from behind a tile, `age` milliseconds after it was hit. */
export function paintStarBurst(pen: Pen, age: number) {
  const frame = age / FRAME;
  if (frame >= LENGTH) return;
  for (const [color, [first, last], halfway, end, [small, large], turn, fading] of STARS) {
    if (frame < first) continue;
    const share = (frame - first) / (last - first);
    // The parabola from the origin through both points.
    const along = (axis: 0 | 1) => 4 * share * (1 - share) * halfway[axis] + share * (2 * share - 1) * end[axis];
    const pose = { x: along(0), y: along(1), scale: small + (large - small) * share, turn: turn * frame };
    place(pen, { ...pose, opacity: (last - frame) / fading }, () => fill(pen, shape, color));
  }
}

/*
 * Paints the scene around the balls: the background with its lights, the footer, the panels and
 * the glows. Background, glow and sunburst are kept pictures, painted once for a density and then
 * copied, while the `paint` functions draw afresh on the pen at every call. The footer's labels
 * and its changing counts are separate functions that share `BAR`, so they stay on one line.
 */
import {
  across,
  box,
  CENTER,
  downwards,
  fill,
  HEIGHT,
  outwards,
  oval,
  type Pen,
  picture,
  place,
  scenery,
  sectors,
  star,
  stroke,
  WIDTH,
  write,
} from './canvas';
import { palette } from './palette';

/**
 * The footer's upper edge; its bay rises 25 units above it.
 */
const FOOTER = 452;
const BAR = 466.5;

export const backdrop = scenery((pen) => {
  place(pen, { x: CENTER.x, y: 210 }, () => {
    fill(pen, oval(WIDTH), outwards(pen, palette.felt, 540));
    place(pen, { turn: 5 }, () => fill(pen, sectors(18, 560), outwards(pen, palette.ray, 520)));
  });
  // Steps that share no measure scatter the lights evenly, and the same each time.
  for (let light = 1; light <= 90; light++) {
    // The part after the decimal point is spread over the stage: light 1 lands near (640, 274),
    // light 2 near (432, 67).
    const pose = { x: ((light * 0.754878) % 1) * WIDTH, y: ((light * 0.56984) % 1) * HEIGHT };
    const size = (light * 0.618034) % 1;
    const isSpark = light % 3 === 0;
    // Cubing keeps most round lights small: a `size` of 0.5 gives a radius of 5.5, and one near 1
    // almost 23.
    const shape = isSpark ? star(4, 3 + 6 * size, 1 + size) : oval(3 + 20 * size ** 3);
    place(pen, { ...pose, opacity: isSpark ? 0.4 : 0.06 }, () => fill(pen, shape, palette.speck));
  }
});

/** With a bay in its middle for the multiplier's ball. */
export function paintFooter(pen: Pen) {
  // The bay runs from 384 to 464, around the stage's middle at 424. The line starts and ends 2
  // units outside the stage, which hides its ends.
  const edge = `M-2 ${FOOTER}H384c18 0 14 -25 40 -25s22 25 40 25H${WIDTH + 2}`;
  fill(pen, new Path2D(`${edge}V${HEIGHT}H0z`), downwards(pen, palette.footer, FOOTER - 25, HEIGHT));
  stroke(pen, new Path2D(edge), across(pen, palette.metal, 0, WIDTH), 2);
  write(pen, 'Draw Number', { x: 222, y: BAR, size: 21, weight: 700, color: palette.white, align: 'right' });
  write(pen, 'Numbers Remaining', { x: 668, y: BAR, size: 21, weight: 700, color: palette.white });
}

export function paintCounts(pen: Pen, drawNumber: number, remaining: number) {
  // Starts 12 units to the right of where its label ends, and is squeezed beyond 140 so that it
  // keeps clear of the bay.
  write(pen, drawNumber, { x: 234, y: BAR, size: 23, color: palette.figure, align: 'left', width: 140 });
  write(pen, remaining, { x: 786, y: BAR, size: 23, color: palette.figure });
}

export function paintPanel(pen: Pen, x: number, y: number, width: number, height: number) {
  const shape = box(x, y, width, height, 22);
  fill(pen, shape, palette.panel);
  stroke(pen, shape, palette.panelEdge, 1.5);
}

export const glow = picture(200, 200, (pen) => fill(pen, oval(100), outwards(pen, palette.glow, 100)));

/** Turns behind what is announced. */
export const sunburst = picture(
  640,
  640,
  (pen) => {
    fill(pen, sectors(14, 320), outwards(pen, palette.glow, 320));
    // Reaches 2.4 * 100 = 240 units out, inside the sectors' 320, so their tips stay beyond it.
    glow(pen, { scale: 2.4, opacity: 0.7 });
  },
  0.75,
);

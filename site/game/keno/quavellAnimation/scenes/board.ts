/*
 * Shows the draw on the board of 80 numbers. The state comes from boardAt for the given time, and
 * nothing is kept between calls, so any moment can be painted on its own. The layers go from back
 * to front: empty board, marked tiles, flying ball, and then for each Targelle number its target,
 * arrow and logo.
 */
import { backdrop, glow, paintCounts, paintFooter, paintPanel, sunburst } from '../art/backdrop';
import { multiplierBall, paintDrawingBall } from '../art/balls';
import { box, fill, HEIGHT, oval, type Pen, place, scenery, stroke, WIDTH } from '../art/canvas';
import { arrow, targelleLogo } from '../art/logos';
import { palette, type TargelleColors } from '../art/palette';
import { paintStarBurst } from '../art/starBurst';
import { goldenFace, paintTileNumber, silverFace, target } from '../art/tiles';
import type { KenoDraw } from '../kenoDraw';
import { boardAt, MIDDLE, placeOf } from '../timetable';

type Targelle = ReturnType<typeof boardAt>['targelles'][number];

/** How long the ring around a hit takes to spread. */
const RIPPLE = 600;

const emptyBoard = scenery((pen) => {
  backdrop(pen);
  paintPanel(pen, 26, 4, 799, 470);
  paintFooter(pen);
  for (let number = 1; number <= 80; number++) {
    place(pen, placeOf(number), () => {
      silverFace(pen);
      paintTileNumber(pen, number);
    });
  }
});

/** Makes the large pictures ahead, so that their first showing doesn't stall. The stage has to be painted over. */
export function prepareBoard(pen: Pen) {
  emptyBoard(pen);
  for (const colors of palette.targelles) targelleLogo(colors)(pen);
}

/** Twenty balls fly to their tiles; then an arrow to each Targelle number. */
export function paintBoard(pen: Pen, draw: KenoDraw, time: number) {
  const { marked, remaining, ball, targelles } = boardAt(draw, time);
  emptyBoard(pen);
  paintCounts(pen, draw.drawNumber, remaining);
  // The same place and scale at which the ball comes to rest in the wheel scene, so it seems to
  // stay there.
  multiplierBall(draw.multiplier)(pen, { x: MIDDLE.x, y: 455, scale: 0.3 });
  for (const { number, scale, age } of marked) {
    place(pen, { ...placeOf(number), scale }, () => {
      // The pulse takes the scale from 1 to 1.4 and back, so the glow goes from 0 to 1 and back.
      glow(pen, { scale: 0.7, opacity: 2.5 * (scale - 1) });
      paintStarBurst(pen, age);
      goldenFace(pen);
      paintTileNumber(pen, number);
    });
  }
  if (ball) paintDrawingBall(pen, ball);
  // The index picks the colours. It stays right because boardAt leaves out only numbers whose time
  // hasn't come, and those are at the end.
  for (const [index, targelle] of targelles.entries()) paintTargelle(pen, targelle, palette.targelles[index]!);
}

function paintTargelle(pen: Pen, { number, since, logo, arrow: flight, hit }: Targelle, colors: TargelleColors) {
  // A hit stays set once the arrow has struck, so the target remains on its tile after pop is back
  // at 0.
  if (hit) {
    const [{ x, y }, spread] = [placeOf(number), hit.age / RIPPLE];
    // The radius grows from 30 to 140 within the 600 ms while the ring fades.
    place(pen, { x, y, opacity: 1 - spread }, () => stroke(pen, oval(30 + 110 * spread), colors.shades[0], 8));
    place(pen, { x: x + 6 * hit.pop, y: y - 4 * hit.pop, scale: 1 + 0.62 * hit.pop, turn: -3 * hit.pop }, () => {
      glow(pen, { scale: 0.75, opacity: hit.pop });
      target(colors)(pen, { scale: 0.34 });
      paintTileNumber(pen, number);
    });
  }
  place(pen, flight, () => {
    // A heading of -1 mirrors the arrow to fly left. Its tip is on the origin, so neither this nor
    // the turn moves the point that strikes.
    pen.scale(flight.heading, 1);
    arrow(colors)(pen);
  });
  place(pen, { opacity: logo }, () => {
    fill(pen, box(0, 0, WIDTH, HEIGHT), palette.veil);
    sunburst(pen, { x: MIDDLE.x, y: 190, scale: 1.2, turn: since / 60, opacity: 0.7 });
    targelleLogo(colors)(pen, { x: MIDDLE.x, y: 223, scale: 0.85 + 0.15 * logo });
  });
}

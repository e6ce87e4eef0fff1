/*
 * Paints the wheel scene from the state that wheelAt gives for the time. The blurred wheel lies
 * over the sharp one and uncovers it as it fades; the chosen ball is painted above both.
 */
import { backdrop, glow, paintCounts, paintFooter, sunburst } from '../art/backdrop';
import { multiplierBall } from '../art/balls';
import { type Pen, scenery } from '../art/canvas';
import { blurredWheel, HUB, pointer, wheel } from '../art/wheel';
import type { KenoDraw } from '../kenoDraw';
import { wheelAt } from '../timetable';

const ground = scenery((pen) => {
  backdrop(pen);
  paintFooter(pen);
});

/** The wheel stops on the draw's multiplier, whose ball then shows itself and takes its place below the board. */
export function paintWheel(pen: Pen, draw: KenoDraw, time: number) {
  const now = wheelAt(draw, time);
  ground(pen);
  wheel(draw.isDoubleWheel)(pen, { ...HUB, ...now.wheel });
  blurredWheel(pen, { ...HUB, ...now.blur });
  if (now.ball) {
    const { value, x, y, scale } = now.ball;
    sunburst(pen, { x, y, scale: scale / 1.7, turn: time / 60, opacity: scale - 0.8 });
    // This is 0.7 at the ball's first scale of 0.65 and reaches 0 at its last one of 0.3.
    glow(pen, { x, y, scale: 1.5 * scale, opacity: 2 * scale - 0.6 });
    multiplierBall(value)(pen, now.ball);
  }
  pointer(pen, { x: HUB.x, y: 446, opacity: now.wheel.opacity });
  paintCounts(pen, draw.drawNumber, draw.pickNumbers.length);
}

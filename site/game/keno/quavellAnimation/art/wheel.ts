import { pocketsOf, turnOf } from '../timetable';
import { glow } from './backdrop';
import { multiplierBall } from './balls';
import {
  across,
  box,
  downwards,
  family,
  fill,
  outwards,
  oval,
  type Pen,
  picture,
  place,
  sectors,
  star,
  stroke,
  withShadow,
} from './canvas';
import { palette } from './palette';

/**
 * The hub is near the top of the stage, so mostly the lower half of the wheel shows. A ball at
 * rest under it is at 6 + 346 = 352 with a scale of 0.65, which is where the timetable's takenBall
 * starts; change them together.
 */
export const HUB = { x: 424, y: 6 };
const RIM = 424;
const FACE = 404;
/** From the hub to the middle of a ball. */
const RING = 346;
const SIZE = 2 * RIM + 4;

/** Unturned; the pockets follow each other against the clock. */
export const wheel = family((isDouble: boolean) =>
  picture(SIZE, SIZE, (pen) => {
    paintFace(pen);
    pocketsOf(isDouble).forEach((value, pocket) => {
      // Turning back by turnOf puts a pocket straight below the hub once the wheel has turned
      // forward by the same angle. Pocket 17 is painted at -350, and a wheel stopped at 1070 has
      // made two full turns and 350 degrees.
      place(pen, { turn: -turnOf(pocket) }, () => {
        place(pen, { y: 236, opacity: 0.85 }, () => fill(pen, star(5, 17, 7.5), palette.white));
        place(pen, { y: 184, opacity: 0.6 }, () => fill(pen, star(5, 11, 5), palette.white));
        multiplierBall(value)(pen, { y: RING, scale: 0.65 });
      });
    });
    paintRim(pen);
    paintHub(pen);
  }),
);

function paintFace(pen: Pen) {
  fill(pen, oval(FACE), outwards(pen, palette.wheelFace, FACE));
  place(pen, { turn: 10 }, () => fill(pen, sectors(9, FACE), palette.wheelPocket));
  fill(pen, oval(FACE), outwards(pen, palette.wheelShade, FACE));
  // The spokes stand at multiples of 20 degrees, halfway between the middles of the pockets at 10,
  // 30, 50 and so on.
  for (let turn = 0; turn < 360; turn += 20)
    place(pen, { turn }, () => withShadow(pen, 4, 0, () => fill(pen, box(-2, 0, 4, FACE), palette.white)));
}

function paintRim(pen: Pen) {
  // Centred on 414 and 20 wide, this fills exactly the band from 404 to 424.
  stroke(pen, oval((FACE + RIM) / 2), palette.banner[1], RIM - FACE);
  stroke(pen, oval(FACE), palette.white, 4);
  stroke(pen, oval(RIM - 1), across(pen, palette.metal, -RIM, RIM), 3);
  for (let turn = 0; turn < 360; turn += 5) {
    place(pen, { turn }, () => {
      glow(pen, { y: 414, scale: 0.11 });
      fill(pen, oval(3.6, 3.6, 0, 414), turn % 10 ? palette.figure : palette.white);
    });
  }
}

function paintHub(pen: Pen) {
  withShadow(pen, 22, 0, () => fill(pen, oval(112), across(pen, palette.metal, -112, 112)));
  fill(pen, oval(102), outwards(pen, palette.blue, 104));
  stroke(pen, oval(90), palette.bannerEdge, 1.5);
  withShadow(pen, 6, 0, () => fill(pen, star(8, 78, 34), outwards(pen, palette.gold, 78)));
}

/** The wheel while it turns too fast to be read. */
export const blurredWheel = picture(
  SIZE,
  SIZE,
  (pen) => {
    fill(pen, oval(FACE), outwards(pen, palette.wheelFace, FACE));
    // Twelve translucent rings lie on each other, so the trace of the balls is densest along its
    // middle and thins out to 52 on either side.
    for (let width = 16; width <= 104; width += 8) stroke(pen, oval(RING), palette.wheelBlur, width);
    pen.lineCap = 'round';
    for (let streak = 0; streak < 44; streak++) {
      // Each streak needs its own path, since arcs in one path would be joined by straight lines.
      const arc = new Path2D();
      arc.arc(0, 0, 130 + 6 * streak, 2.4 * streak, 2.4 * streak + 1.3);
      place(pen, { opacity: 0.4 }, () => stroke(pen, arc, palette.white, 3));
    }
    stroke(pen, oval((FACE + RIM) / 2), palette.figure, RIM - FACE);
    paintHub(pen);
  },
  0.5,
);

/** Its tip stands 65 above its origin. */
export const pointer = picture(130, 170, (pen) => {
  const shape = new Path2D('M0 -65L45 4H18V65H-18V4H-45z');
  withShadow(pen, 10, 3, () => stroke(pen, shape, palette.white, 8));
  fill(pen, shape, downwards(pen, palette.pointer, -65, 30));
  fill(pen, new Path2D('M0 -56L33 -3H-33z'), downwards(pen, palette.gloss, -60, 0));
});

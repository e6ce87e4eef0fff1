/*
 * Paints the game's logo, the logo for a Targelle number and the arrow that flies at it. The logos
 * are built from back to front out of shared painters for raised lettering, sparks and the
 * bullseye, in coordinates around their own middle, so that a scene only chooses place and scale.
 * What family returns takes a pair of colours first and the pen after that.
 */
import { glow } from './backdrop';
import { multiplierBall } from './balls';
import {
  box,
  downwards,
  family,
  fill,
  type Lettering,
  oval,
  type Pen,
  picture,
  place,
  star,
  stroke,
  withShadow,
  write,
} from './canvas';
import { palette, type Shades, type TargelleColors } from './palette';
import { target } from './tiles';

const [RED, GREEN] = palette.targelles;

interface Headline {
  size: number;
  width: number;
  shades: Shades;
  edge: string;
  rim: string;
}

/** Heavy capitals that stand out from the stage. */
function paintHeadline(pen: Pen, text: string, { size, width, shades, edge, rim }: Headline) {
  const depth = Math.round(size / 13);
  const letters = (y: number, color: Lettering['color'], outlines: Lettering['outlines']) =>
    write(pen, text, { y, size, width, color, outlines, weight: 900, slanted: true });
  // Only this lowest copy casts a shadow; cast by each copy below, it would pile up and darken.
  withShadow(pen, size / 7, size / 20, () => letters(depth, rim, [[rim, size / 8]]));
  // Copies from the lowest upwards give the letters a solid side: size 142 makes a depth of 11, so
  // twelve copies. The rims all come before the edges, because a rim is wider and would cover the
  // edges already painted below it.
  for (let y = depth; y >= 0; y--) letters(y, rim, [[rim, size / 8]]);
  for (let y = depth; y >= 0; y--) letters(y, edge, [[edge, size / 14]]);
  letters(0, downwards(pen, shades, -0.35 * size, 0.35 * size), [[palette.white, size / 50]]);
}

function paintSpark(pen: Pen, x: number, y: number, scale: number) {
  glow(pen, { x, y, scale: 0.4 * scale });
  place(pen, { x, y, scale, turn: 10 }, () => fill(pen, star(4, 32, 5), palette.white));
}

function paintBullseye(pen: Pen, colors: TargelleColors) {
  target(colors)(pen);
  // Covers the pale middle that target leaves free for a number.
  fill(pen, oval(46), downwards(pen, colors.shades, -46, 46));
  fill(pen, oval(27), palette.white);
  fill(pen, oval(15), colors.shades[1]);
}

export const gameLogo = picture(780, 320, (pen) => {
  place(pen, { y: -52, turn: -3 }, () => {
    place(pen, { y: 88 }, () => {
      const ribbon = new Path2D('M-262 -32H274L250 0L262 32H-274L-250 0z');
      withShadow(pen, 10, 4, () => fill(pen, ribbon, downwards(pen, RED.shades, -32, 32)));
      stroke(pen, ribbon, palette.figure, 3);
      write(pen, 'PROGRESSIVE', { y: 7, size: 46, weight: 900, color: palette.white, slanted: true });
    });
    const { gold: shades, goldEdge: edge, night: rim } = palette;
    paintHeadline(pen, 'BLINKWIN', { size: 142, width: 690, shades, edge, rim });
    paintSpark(pen, 322, -52, 1.2);
    paintSpark(pen, -318, 40, 0.7);
  });
  const mark: Lettering = { y: 116, size: 36, color: palette.white, align: 'left', slanted: true, weight: 900 };
  place(pen, { x: -262, y: 116, scale: 0.29 }, () => paintBullseye(pen, RED));
  multiplierBall(10)(pen, { x: 36, y: 116, scale: 0.4 });
  withShadow(pen, 6, 3, () => {
    write(pen, 'TARGELLE', { ...mark, x: -224 });
    write(pen, 'MULTIPLIER', { ...mark, x: 76 });
  });
});

export const targelleLogo = family((colors: TargelleColors) =>
  picture(680, 320, (pen) => {
    const headline = { ...colors, rim: palette.figure };
    place(pen, { y: -48 }, () => paintBullseye(pen, colors));
    // This compares the object itself, so callers have to pass the member of palette.targelles; a
    // copy with equal colours would get the arrow instead of the word.
    if (colors === GREEN) {
      place(pen, { y: -18, turn: -3 }, () => paintHeadline(pen, 'DOUBLE', { ...headline, size: 74, width: 400 }));
    } else {
      // The arrow is declared further down, which works as long as no logo is painted while the
      // module loads.
      arrow(colors)(pen, { y: -48, turn: 157, scale: 0.62 });
    }
    place(pen, { y: 68, turn: -3 }, () => paintHeadline(pen, 'TARGELLE', { ...headline, size: 116, width: 590 }));
    paintSpark(pen, 280, 14, 1);
  }),
);

/** Flies to the right, with its tip on the origin. */
export const arrow = family(({ shades, edge }: TargelleColors) =>
  picture(720, 150, (pen) => {
    const part = (shape: Path2D, colors: Shades, half: number) => {
      // The fill hides the inner half of this line, which leaves a white border of 3.5.
      withShadow(pen, 8, 6, () => stroke(pen, shape, palette.white, 7));
      fill(pen, shape, downwards(pen, colors, -half, half));
      stroke(pen, shape, edge, 1.5);
    };
    part(new Path2D('M-218 0L-262 -44H-338L-308 0L-338 44H-262z'), shades, 44);
    for (const x of [-284, -260]) stroke(pen, new Path2D(`M${x - 30} -42L${x} 0L${x - 30} 42`), edge, 2);
    part(box(-322, -7, 270, 14, 7), palette.gold, 7);
    // The shaft ends at -52, so the head has to come after it to hide that end.
    part(new Path2D('M0 0L-96 -42L-74 0L-96 42z'), shades, 42);
    fill(pen, new Path2D('M0 0L-96 -42L-74 0z'), downwards(pen, palette.gloss, -60, 10));
  }),
);

import type { Pose } from 'site/game/common/live/stage/Pose';
import { palette, type Shades } from './palette';

export const WIDTH = 848;
export const HEIGHT = 480;
/** More pixels than these, for one of the page or across the stage, would cost more time than they show. */
const MOST_DENSITY = 2;
const MOST_PIXELS = 2 * WIDTH;
const FAMILY = 'Figtree, system-ui, sans-serif';

/** Paints in the units of the stage, whatever the size of its canvas. */
export type Pen = CanvasRenderingContext2D;
type Fill = string | CanvasGradient;

export type Picture = (pen: Pen, pose?: Pose) => void;

export const CENTER = { x: WIDTH / 2, y: HEIGHT / 2 };

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** Pictures are kept, so the font has to be there before the first. Without it the system's serves. */
export const fontLoaded = () => document.fonts.load(`900 30px ${FAMILY}`).catch(() => {});

/** Makes the canvas sharp at that width on the page, which empties it. */
export function penOf(canvas: HTMLCanvasElement, width: number): Pen {
  canvas.width = Math.min(Math.round(width * Math.min(devicePixelRatio, MOST_DENSITY)) || WIDTH, MOST_PIXELS);
  canvas.height = Math.round((canvas.width * HEIGHT) / WIDTH);
  const pen = canvas.getContext('2d', { alpha: false })!;
  pen.scale(canvas.width / WIDTH, canvas.height / HEIGHT);
  return pen;
}

export function place(pen: Pen, { x = 0, y = 0, scale = 1, turn = 0, opacity = 1 }: Pose, paint: () => void) {
  if (opacity <= 0) return;
  pen.save();
  pen.translate(x, y);
  pen.rotate(radians(turn));
  pen.scale(scale, scale);
  pen.globalAlpha *= Math.min(opacity, 1);
  paint();
  pen.restore();
}

/** The pixels for one unit of the stage, on the pens that paint pictures to be kept. */
const densities = new WeakMap<Pen, number>();

/**
 * Something that is painted once around its origin, and copied from then on. `zoom` is the largest scale at which it
 * has to be sharp.
 */
export function picture(width: number, height: number, paint: (pen: Pen) => void, zoom = 1): Picture {
  let kept: { density: number; canvas: HTMLCanvasElement } | undefined;
  return (pen, pose = {}) => {
    const density = densities.get(pen) ?? pen.canvas.width / WIDTH;
    if (kept?.density !== density) {
      const canvas = document.createElement('canvas');
      canvas.width = Math.round(width * density * zoom);
      canvas.height = Math.round(height * density * zoom);
      const inner = canvas.getContext('2d')!;
      inner.setTransform(canvas.width / width, 0, 0, canvas.height / height, canvas.width / 2, canvas.height / 2);
      inner.imageSmoothingQuality = 'high';
      densities.set(inner, density);
      paint(inner);
      kept = { density, canvas };
    }
    const { canvas } = kept;
    place(pen, pose, () => pen.drawImage(canvas, -width / 2, -height / 2, width, height));
  };
}

/** A picture as large as the stage, painted in the stage's own places. */
export function scenery(paint: (pen: Pen) => void) {
  const whole = picture(WIDTH, HEIGHT, (pen) => place(pen, { x: -CENTER.x, y: -CENTER.y }, () => paint(pen)));
  return (pen: Pen) => whole(pen, CENTER);
}

/** Makes each member of a family when it is first asked for. */
export function family<Key, Member>(make: (key: Key) => Member): (key: Key) => Member {
  const members = new Map<Key, Member>();
  return (key) => members.get(key) ?? members.set(key, make(key)).get(key)!;
}

function withShades(gradient: CanvasGradient, shades: Shades) {
  const last = Array.isArray(shades) ? shades.length - 1 : 1;
  for (const [at, color] of Object.entries(shades)) gradient.addColorStop(Number(at) / last, color);
  return gradient;
}

export const downwards = (pen: Pen, shades: Shades, top: number, bottom: number) =>
  withShades(pen.createLinearGradient(0, top, 0, bottom), shades);

export const across = (pen: Pen, shades: Shades, left: number, right: number) =>
  withShades(pen.createLinearGradient(left, 0, right, 0), shades);

/** From a point, which may lie beside the origin, out to a circle around the origin. */
export const outwards = (pen: Pen, shades: Shades, radius: number, x = 0, y = 0) =>
  withShades(pen.createRadialGradient(x, y, 0, 0, 0, radius), shades);

export function fill(pen: Pen, shape: Path2D, style: Fill) {
  pen.fillStyle = style;
  pen.fill(shape);
}

export function stroke(pen: Pen, shape: Path2D, style: Fill, width: number) {
  Object.assign(pen, { strokeStyle: style, lineWidth: width, lineJoin: 'round' });
  pen.stroke(shape);
}

export function oval(width: number, height = width, x = 0, y = 0) {
  const shape = new Path2D();
  shape.ellipse(x, y, width, height, 0, 0, 2 * Math.PI);
  return shape;
}

export function box(x: number, y: number, width: number, height: number, corner = 0) {
  const shape = new Path2D();
  shape.moveTo(x + corner, y);
  shape.arcTo(x + width, y, x + width, y + height, corner);
  shape.arcTo(x + width, y + height, x, y + height, corner);
  shape.arcTo(x, y + height, x, y, corner);
  shape.arcTo(x, y, x + width, y, corner);
  shape.closePath();
  return shape;
}

export function star(points: number, outer: number, inner: number) {
  const shape = new Path2D();
  for (let corner = 0; corner < 2 * points; corner++) {
    const [angle, radius] = [(corner * Math.PI) / points, corner % 2 ? inner : outer];
    shape.lineTo(radius * Math.sin(angle), -radius * Math.cos(angle));
  }
  shape.closePath();
  return shape;
}

/** So many sectors around the origin, with as much room between them. */
export function sectors(count: number, radius: number) {
  const shape = new Path2D();
  const angle = Math.PI / count;
  for (let sector = 0; sector < count; sector++) {
    shape.moveTo(0, 0);
    shape.arc(0, 0, radius, 2 * sector * angle, (2 * sector + 1) * angle);
  }
  return shape;
}

/** A canvas measures shadows in its own pixels, however the pen is scaled. */
export function withShadow(pen: Pen, blur: number, drop: number, paint: () => void, color: string = palette.shadow) {
  const { a, b } = pen.getTransform();
  const pixels = Math.hypot(a, b);
  pen.save();
  Object.assign(pen, { shadowColor: color, shadowBlur: blur * pixels, shadowOffsetY: drop * pixels });
  paint();
  pen.restore();
}

/** The light on the upper half of something round. */
export function gloss(pen: Pen, radius: number, opacity: number) {
  place(pen, { opacity }, () =>
    fill(pen, oval(0.72 * radius, 0.5 * radius, 0, -0.44 * radius), downwards(pen, palette.gloss, -radius, 0)),
  );
}

export interface Lettering {
  size: number;
  color: Fill;
  x?: number;
  /** Of the middle of its capitals. */
  y?: number;
  align?: CanvasTextAlign;
  weight?: number;
  slanted?: boolean;
  /** From the outermost inwards, each with its width. */
  outlines?: [color: Fill, width: number][];
  /** Wider lettering is squeezed. */
  width?: number;
}

/** The height of the font's capitals, by its size. */
const CAPITALS = 0.7;

export function write(pen: Pen, text: string | number, lettering: Lettering) {
  const { size, color, x = 0, y = 0, align = 'center', weight = 800, slanted, outlines = [], width } = lettering;
  const baseline = y + (size * CAPITALS) / 2;
  pen.save();
  if (slanted) pen.transform(1, 0, -0.18, 1, 0.18 * y, 0);
  Object.assign(pen, { font: `${weight} ${size}px ${FAMILY}`, textAlign: align, lineJoin: 'round', fillStyle: color });
  for (const [strokeStyle, outline] of outlines) {
    Object.assign(pen, { strokeStyle, lineWidth: 2 * outline });
    pen.strokeText(String(text), x, baseline, width);
  }
  pen.fillText(String(text), x, baseline, width);
  pen.restore();
}

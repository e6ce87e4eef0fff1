export interface Point {
  x: number;
  y: number;
}

interface Gestures {
  /** The first finger has come down; the last one has gone. */
  hold(): void;
  release(): void;
  tap(point: Point): void;
  /** These two tell what has changed since their last call. */
  drag(by: Point): void;
  pinch(factor: number, middle: Point): void;
}

/** In pixels: no finger stays quite still. */
const TREMOR = 10;

const distance = (one: Point, other: Point) => Math.hypot(one.x - other.x, one.y - other.y);
const pointOf = ({ clientX, clientY }: PointerEvent): Point => ({ x: clientX, y: clientY });

/** Tells what fingers or a mouse do on an element, whose style must leave that to it with `touch-action: none`. */
export function followGestures(element: HTMLElement, gestures: Gestures) {
  const fingers = new Map<number, Point>();
  let tappedAt: Point | undefined;

  element.addEventListener('pointerdown', (event) => {
    if (!fingers.size) gestures.hold();
    tappedAt = fingers.size ? undefined : pointOf(event);
    fingers.set(event.pointerId, pointOf(event));
    element.setPointerCapture(event.pointerId);
  });

  element.addEventListener('pointermove', (event) => {
    const before = fingers.get(event.pointerId);
    if (!before) return;
    const now = pointOf(event);
    fingers.set(event.pointerId, now);
    if (tappedAt && distance(tappedAt, now) > TREMOR) tappedAt = undefined;
    const other = [...fingers.values()].find((finger) => finger !== now);
    if (!other) return gestures.drag({ x: now.x - before.x, y: now.y - before.y });
    const middle = { x: (now.x + other.x) / 2, y: (now.y + other.y) / 2 };
    gestures.pinch(distance(now, other) / Math.max(distance(before, other), 1), middle);
  });

  for (const end of ['pointerup', 'pointercancel'] as const) {
    element.addEventListener(end, ({ pointerId }) => {
      if (!fingers.delete(pointerId) || fingers.size) return;
      gestures.release();
      if (tappedAt && end === 'pointerup') gestures.tap(tappedAt);
    });
  }
}

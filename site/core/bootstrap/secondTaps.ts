/** In milliseconds, after the first tap and after what it has brought up. */
const MOMENT = 400;
/** In pixels. */
const SPOT = 30;

/**
 * Two quick taps of a finger on one spot are meant for one thing. When the first has brought up another page or popup,
 * the second reaches nothing there: "Continue" twice doesn't buy. Gives what to call when something has come up.
 */
export function holdSecondTaps() {
  let first: PointerEvent | undefined;
  let isMoment = false;
  let ending: ReturnType<typeof setTimeout> | undefined;
  let isStray = false;

  const beginMoment = () => {
    isMoment = true;
    clearTimeout(ending);
    ending = setTimeout(() => {
      isMoment = false;
    }, MOMENT);
  };

  const look = (tap: PointerEvent) => {
    if (tap.pointerType !== 'touch') return;
    isStray = Boolean(
      isMoment && first && isNear(first, tap) && !isSameThing(first.target as Node, tap.target as Node),
    );
    first = tap;
    beginMoment();
  };
  const hold = (event: Event) => {
    if (!isStray) return;
    isStray = false;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  document.addEventListener('pointerdown', look, { capture: true });
  document.addEventListener('click', hold, { capture: true });
  return beginMoment;
}

const isNear = (one: PointerEvent, other: PointerEvent) =>
  Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY) < SPOT;

const isSameThing = (one: Node, other: Node) => one.contains(other) || other.contains(one);

/** In milliseconds: whoever taps later has seen what has come up, and means it. */
const MOMENT = 400;
/** In pixels. */
const SPOT = 30;

interface Touch {
  x: number;
  y: number;
  at: number;
}

/**
 * A second tap on one spot is meant for what the first has hit: a page or dialog that has come up between the two gets
 * nothing of it, so "Continue" twice doesn't buy. All other taps count, however quick they are. Dialogs are noticed as
 * they open and close; for a page, this gives what to call.
 */
export function holdSecondTaps() {
  let cameUpAt = -1;
  let latest: Touch | undefined;
  let touch: Touch | undefined;

  const noteArrival = () => {
    cameUpAt = performance.now();
  };
  const isStray = ({ x, y, at }: Touch) => {
    // The finger was down before.
    if (at < cameUpAt) return true;
    const isSecond = latest && latest.at <= cameUpAt && Math.hypot(x - latest.x, y - latest.y) < SPOT;
    return isSecond && at < cameUpAt + MOMENT;
  };
  const hold = (event: Event) => {
    const tap = touch;
    touch = undefined;
    if (!tap) return;
    if (!isStray(tap)) {
      latest = tap;
      return;
    }
    event.preventDefault();
    event.stopImmediatePropagation();
  };

  new MutationObserver((changes) => {
    if (changes.some(({ target }) => target instanceof HTMLDialogElement)) noteArrival();
  }).observe(document, { subtree: true, attributeFilter: ['open'] });
  document.addEventListener(
    'pointerdown',
    ({ pointerType, clientX: x, clientY: y }) => {
      touch = pointerType === 'touch' ? { x, y, at: performance.now() } : undefined;
    },
    { capture: true },
  );
  // A swipe ends in no click: the next one may be a key's.
  document.addEventListener(
    'pointercancel',
    () => {
      touch = undefined;
    },
    { capture: true },
  );
  document.addEventListener('click', hold, { capture: true });
  return noteArrival;
}

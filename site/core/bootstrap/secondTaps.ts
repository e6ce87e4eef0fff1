/** In milliseconds: whoever taps later has seen what has come up, and means it. */
const MOMENT = 400;
/** In pixels. */
const SPOT = 30;

interface Tap {
  x: number;
  y: number;
  /** Of the tap itself: a busy page hears of it later. */
  at: number;
  isMouse: boolean;
  /** Something has come up between the finger's going down and up. */
  isOvertaken?: boolean;
}

/**
 * A second tap on one spot is meant for what the first has hit: a page or dialog that has come up between the two gets
 * nothing of it, so "Continue" twice doesn't buy. All other taps count, however quick they are. Dialogs are noticed as
 * they open and close; for a page, this gives what to call.
 */
export function holdSecondTaps() {
  let cameUpAt = -1;
  let latest: Tap | undefined;
  let pressed: Tap | undefined;

  const noteArrival = () => {
    cameUpAt = performance.now();
    if (pressed) pressed.isOvertaken = !pressed.isMouse;
  };
  const isStray = ({ x, y, at, isMouse, isOvertaken }: Tap, { detail, target }: MouseEvent) => {
    if (isOvertaken) return true;
    if (!latest || latest.at > cameUpAt || leadsBack(target)) return false;
    // A mouse's clicks are counted by the browser.
    return isMouse ? detail > 1 : at < cameUpAt + MOMENT && Math.hypot(x - latest.x, y - latest.y) < SPOT;
  };
  const hold = (event: MouseEvent) => {
    const tap = pressed;
    pressed = undefined;
    if (!tap) return;
    if (!isStray(tap, event)) {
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
    ({ pointerType, clientX: x, clientY: y, timeStamp: at }) => {
      pressed = { x, y, at, isMouse: pointerType === 'mouse' };
    },
    { capture: true },
  );
  // A swipe ends in no click: the next one may be a key's.
  document.addEventListener(
    'pointercancel',
    () => {
      pressed = undefined;
    },
    { capture: true },
  );
  document.addEventListener('click', hold, { capture: true });
  return noteArrival;
}

/** Back twice leads two pages back. */
const leadsBack = (target: EventTarget | null) => !!(target as Element).closest('#headerBackButton');

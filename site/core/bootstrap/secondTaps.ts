/** In milliseconds: whoever taps later has seen what has come up, and means it. */
const MOMENT = 400;
/** The longest time between the two clicks of a mouse's double click. */
const DOUBLE_CLICK = 500;
/** In pixels: on the next page another button, which is meant, may stand hardly further from the last one. */
const SPOT = 30;
/** Wider, since a popup's button may buy or refuse at once. */
const SPOT_IN_POPUP = 48;

interface Touch {
  x: number;
  y: number;
  /** Of the tap itself: a busy page hears of it later. */
  at: number;
  /** Something has come up since the finger went down. */
  isOvertaken?: boolean;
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
  let click: MouseEvent | undefined;

  const noteArrival = () => {
    cameUpAt = performance.now();
    if (touch) touch.isOvertaken = true;
    if (click) shield(click);
  };
  const isStray = ({ x, y, at, isOvertaken }: Touch) => {
    if (isOvertaken) return true;
    const spot = document.querySelector('dialog[open]') ? SPOT_IN_POPUP : SPOT;
    const isSecond = latest && latest.at <= cameUpAt && Math.hypot(x - latest.x, y - latest.y) < spot;
    return isSecond && at < cameUpAt + MOMENT;
  };
  const forget = () => {
    latest = undefined;
    click = undefined;
  };
  const hold = (event: MouseEvent) => {
    const tap = touch;
    touch = undefined;
    // A key's click has no place.
    if (event.detail) click = tap ? undefined : event;
    if (!tap) return;
    if (!isStray(tap) || leadsBack(event.target)) {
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
      touch = pointerType === 'mouse' ? undefined : { x, y, at };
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
  // What a key or the phone's back has brought up or closed is no answer to the last tap.
  for (const key of ['keydown', 'backbutton']) document.addEventListener(key, forget, { capture: true });
  return noteArrival;
}

/** Covers the place of a mouse's click for a moment: what drives the browser by script sees that, and waits. */
function shield({ clientX, clientY }: MouseEvent) {
  // The loader may still lie over the button.
  if (document.elementsFromPoint(clientX, clientY).some(leadsBack)) return;
  const cover = document.createElement('div');
  cover.className = 'click-shield';
  cover.style.left = `${clientX}px`;
  cover.style.top = `${clientY}px`;
  // The focus stays in what has come up.
  cover.addEventListener('mousedown', (event) => event.preventDefault());
  // Nothing outside an open dialog covers it.
  ([...document.querySelectorAll('dialog[open]')].at(-1) ?? document.body).append(cover);
  setTimeout(() => cover.remove(), DOUBLE_CLICK);
}

/** Back twice leads two pages back. */
const leadsBack = (target: EventTarget | null) => !!(target as Element | null)?.closest('#headerBackButton');

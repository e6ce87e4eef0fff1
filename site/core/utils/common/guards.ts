/** Ignores calls for as long as the previous one is at work: two taps buy once. */
export function dclick<This, Arguments extends unknown[], Result>(
  handler: (this: This, ...args: Arguments) => Result,
): (this: This, ...args: Arguments) => Result | undefined {
  let busy = false;
  const release = () => {
    busy = false;
  };

  return function (...args) {
    if (busy) return undefined;
    busy = true;
    let result: Result;
    try {
      result = handler.apply(this, args);
    } catch (error) {
      release();
      throw error;
    }
    if (result instanceof Promise) result.then(release, release);
    else release();
    return result;
  };
}

/**
 * Lets a tap through only after a quiet time, counted from the previous tap, whether that one counted or not.
 * For the first tap it is counted from `since`.
 */
export function dclickTimeout<This, Tap extends { timeStamp?: number }, Result>(
  handler: (this: This, event: Tap) => Result,
  wait = 3000,
  since = performance.now(),
): (this: This, event: Tap) => Result | false {
  let lastTap = since;

  return function (event) {
    const tap = event?.timeStamp;
    if (!tap) return handler.call(this, event);
    const quiet = tap - lastTap > wait;
    lastTap = tap;
    return quiet && handler.call(this, event);
  };
}

/** Swallows an element's events that follow an accepted one too soon, before any other listener hears them. */
export function dclickOnEl(element: EventTarget, wait = 1000, eventName = 'click') {
  let lastAccepted = performance.now();
  const listener = (event: Event) => {
    if (event.timeStamp - lastAccepted >= wait) {
      lastAccepted = event.timeStamp;
      return;
    }
    event.stopImmediatePropagation();
    event.preventDefault();
  };
  element.addEventListener(eventName, listener, { capture: true });
  return listener;
}

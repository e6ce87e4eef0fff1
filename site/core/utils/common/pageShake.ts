/*
 * Detects a shake by comparing accelerometer readings with a reference reading and calls the view
 * when they differ enough. The watch's id is kept on the shared mobileapp object, so at most one
 * watch started here is tracked at a time.
 */
import { mobileapp } from 'site/core/mobileapp';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import type { Acceleration } from 'site/core/utils/plugins/types/device';

const READING_INTERVAL = 150;
const QUIET_START = 2000;
const STRENGTH = 8;
const AXES = ['x', 'y', 'z'] as const;

/** Tells the view when the phone is shaken, until the page changes. */
export function pageShake(view: { pageShaken(): void }) {
  const started = Date.now();
  let reference: Acceleration | undefined;

  const read = (reading: Acceleration) => {
    // Taken before the reference is filled, so the first reading only sets it and is never
    // compared with itself.
    const start = reference;
    reference ??= reading;
    if (!start || Date.now() - started <= QUIET_START) return;
    const movedAxes = AXES.filter((axis) => Math.abs(reading[axis] - start[axis]) > STRENGTH);
    // A strong change along a single axis doesn't count as a shake.
    if (movedAxes.length < 2) return;
    // The next reading becomes the new reference, so one shake isn't measured against the old
    // position again.
    reference = undefined;
    view.pageShaken();
  };

  const logFailure = (error: unknown) => console.warn('[pageShake] no readings', error);
  // Must come before the id is overwritten, or the earlier watch could no longer be cleared.
  stopPageShake();
  mobileapp.watchID = phonePlugin('accelerometer')?.watch(read, logFailure, { frequency: READING_INTERVAL });
}

function stopPageShake() {
  if (mobileapp.watchID) phonePlugin('accelerometer')?.clearWatch(mobileapp.watchID);
  mobileapp.watchID = undefined;
}

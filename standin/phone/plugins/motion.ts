/*
 * Keeps the app's motion listeners until the tester shakes the phone; no readings come in between.
 */
import type { Acceleration } from 'site/core/utils/plugins/types/device';
import type { PhonePart } from '../phone';

const watchers = new Map<number, (reading: Acceleration) => void>();
let watches = 0;
let shaken: (() => void) | undefined;

export default {
  plugins: () => ({
    accelerometer: {
      watch(reading) {
        watchers.set(++watches, reading);
        return watches;
      },
      // The map's keys are numbers, so an id given as text would match nothing unconverted.
      clearWatch: (id) => void watchers.delete(Number(id)),
    },
    shake: {
      startWatch(listener) {
        shaken = listener;
      },
      stopWatch() {
        shaken = undefined;
      },
    },
  }),
  events: {
    shake: {
      label: 'Shake the phone',
      happen() {
        // All watchers get the weak reading before any gets the strong one.
        for (const force of [1, 40]) for (const read of watchers.values()) read({ x: force, y: force, z: force });
        shaken?.();
      },
    },
  },
} satisfies PhonePart;

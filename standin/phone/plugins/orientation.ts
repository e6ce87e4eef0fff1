/*
 * Answers calls about the screen's orientation by telling them; nothing turns, and current stays
 * portrait-primary even after a lock.
 */
import { type PhonePart, tell } from '../phone';

export default {
  plugins: () => ({
    screenOrientation: {
      lock: (orientation) => tell(`The screen is locked to ${orientation}.`),
      unlock: () => tell('The screen may turn again.'),
      current: () => ({ type: 'portrait-primary' }),
    },
  }),
} satisfies PhonePart;

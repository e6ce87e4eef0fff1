/*
 * Pretends to save the phone's log: it writes nothing, only reports the level and answers, or
 * fails if switched so.
 */
import { isOn, type PhonePart, soon, tell } from '../phone';

export default {
  plugins: () => ({
    logGrabber: {
      store: (level, saved, failure) =>
        soon(() => {
          if (isOn('noRoomForLog')) return failure('No space left');
          tell(`The phone's log is saved from level ${level} on`);
          saved();
        }),
    },
  }),
  switches: { noRoomForLog: "The phone's log can't be saved" },
} satisfies PhonePart;

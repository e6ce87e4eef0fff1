/*
 * Answers for brightness and accessibility. The brightness lives in a variable and begins anew
 * with each page load; the text size is in the phone's memory, where the tester's event puts it.
 */
import { memory, type PhonePart, soon, tell } from '../phone';

/**
 * A fraction, told as a percentage: 0.4 as 40 %.
 */
let level = 0.4;

export default {
  plugins: () => ({
    brightness: {
      get: (answer) => soon(() => answer(level)),
      set(wanted, answer) {
        level = wanted;
        tell(`The screen's brightness is ${Math.round(100 * level)} %.`);
        soon(answer);
      },
    },
    accessibility: {
      isScreenReaderRunning: (answer) => soon(() => answer(false)),
      // Until a tester sets one, the page keeps the size that it has in a browser.
      getTextZoom: (answer) => soon(() => answer(memory.get('textZoom') ?? 0)),
      usePreferredTextZoom() {},
    },
  }),
  events: {
    textZoom: {
      label: "Set the phone's text size",
      fields: { percent: '210' },
      happen({ percent }) {
        memory.set('textZoom', Number(percent));
        // Carries no size; it gives an app that listens for resume the occasion to ask getTextZoom
        // again, so the size must be stored first.
        document.dispatchEvent(new Event('resume'));
      },
    },
  },
} satisfies PhonePart;

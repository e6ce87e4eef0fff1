/*
 * Lets the tester speak a shortcut: its address is stored, a resume event gives the app the
 * occasion to look, and getActivated hands it over. Presenting, donating and removing shortcuts
 * just succeed and keep nothing.
 */
import { type PhonePart, soon } from '../phone';

/** Stored, so that a shortcut can also start the app. */
const SPOKEN = 'phone:spokenShortcut';

const agree = (_shortcut: unknown, answer: () => void) => soon(answer);

export default {
  on: ['iOS'],
  plugins: () => ({
    siriShortcuts: {
      present: agree,
      donate: agree,
      remove: agree,
      removeAll: (answer) => soon(answer),
      getActivated(answer) {
        const url = localStorage.getItem(SPOKEN);
        // Removed once read, so that one spoken shortcut isn't acted on again at the next resume.
        localStorage.removeItem(SPOKEN);
        soon(() => answer(url ? { userInfo: { url } } : null));
      },
    },
  }),
  events: {
    speak: {
      label: 'Say a voice shortcut',
      fields: { url: 'quickbuy?game=powerball' },
      happen({ url = '' }) {
        // Must come before the event, because dispatchEvent runs the listeners before it returns.
        localStorage.setItem(SPOKEN, url);
        document.dispatchEvent(new Event('resume'));
      },
    },
  },
} satisfies PhonePart;

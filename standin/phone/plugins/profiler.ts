/*
 * Pretends to profile the device and gives a new id for each request, counted from profile-1 after
 * a page load.
 */
import { isOn, type PhonePart, soon } from '../phone';

let profiles = 0;

export default {
  on: ['Android', 'iOS', 'browser'],
  plugins: () => ({
    threatMetrix: {
      configure() {
        // Browsers without the Cookie Store API skip this; the write isn't waited for.
        void window.cookieStore?.set('profiled', 'true');
      },
      doProfileRequest: (answer, failure) =>
        soon(() => (isOn('failProfile') ? failure('No profile') : answer(`profile-${++profiles}`))),
    },
  }),
  switches: { failProfile: "The device can't be profiled" },
} satisfies PhonePart;

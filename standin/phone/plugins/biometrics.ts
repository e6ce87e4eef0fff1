/*
 * Plays the iOS face check. The two questions about its state read the tester's switches at each
 * call, while `verify` waits for a button on a sheet.
 */
import { isOn, type PhonePart, soon } from '../phone';
import { showSheet } from '../sheet';

/**
 * A cancel is told by this object, a failed match by the button's text.
 */
const CANCELLED = { code: -128 };

export default {
  on: ['iOS'],
  plugins: () => ({
    biometrics: {
      isAvailable: (answer, failure) => soon(() => (isOn('noBiometrics') ? failure('Not set up') : answer('face'))),
      didEnrolmentChange: (answer) => soon(() => answer(isOn('otherFace'))),
      async verify(_prompt, verified, failure) {
        const answer = await showSheet('Look at the phone', [], ['Recognized', 'Not recognized', 'Cancel']).answer;
        if (answer === 'Recognized') verified();
        else failure(answer === 'Cancel' ? CANCELLED : answer);
      },
    },
  }),
  switches: { noBiometrics: 'No finger or face is set up', otherFace: 'Another face has been set up (iOS)' },
} satisfies PhonePart;

/*
 * Answers permission questions from the tester's switches, asked anew each time, so no grant is
 * remembered.
 */
import { isOn, type PhonePart, soon } from '../phone';

const REFUSALS = { refuseCamera: /CAMERA/, refuseLocation: /LOCATION/, refuseNotices: /NOTIFICATIONS/ };

/**
 * A name needs only to contain the word: refuseCamera refuses android.permission.CAMERA. A name
 * that fits no pattern is granted unless refuseAll is on.
 */
const isGranted = (name: string) =>
  !isOn('refuseAll') && !Object.entries(REFUSALS).some(([refusal, names]) => isOn(refusal) && names.test(name));

export default {
  on: ['Android'],
  plugins: () => ({
    permissions: {
      // One refused name fails the whole request; an empty list counts as granted.
      request: (names, answer) => soon(() => answer({ hasPermission: names.every(isGranted) })),
      check: (name, answer) => soon(() => answer({ hasPermission: isGranted(name) })),
    },
  }),
  switches: {
    refuseCamera: 'Refuse the camera',
    refuseLocation: 'Refuse the position',
    refuseNotices: 'Refuse notices',
    refuseAll: 'Refuse every permission (Android)',
  },
} satisfies PhonePart;

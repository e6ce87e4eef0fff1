/*
 * Plays Android's fingerprint plug-in. `encrypt` keeps the password under a new token and
 * `decrypt` gives it back for that token, both after the same sheet. The entries lie in the
 * phone's own memory, so they outlast a reload and the app's emptying of its store.
 */
import type { Answer, Failure } from 'site/core/utils/plugins/types/answers';
import type { FingerprintAnswer, FingerprintRequest } from 'site/core/utils/plugins/types/security';
import { isOn, memory, type PhonePart, soon } from '../phone';
import { showSheet } from '../sheet';

type Owner = Pick<FingerprintRequest, 'clientId' | 'userName'>;
/**
 * One entry per client and user, so encrypting again by finger replaces the last one.
 */
const placeOf = ({ clientId, userName }: Owner) => `finger:${clientId}:${userName}`;

/** `passed` hears whether it was by a finger. */
async function check({ forbidBackup }: FingerprintRequest, passed: Answer<boolean>, failure: Failure) {
  const choices = ['Recognized', 'Not recognized', ...(forbidBackup ? [] : ["Use the phone's password"]), 'Cancel'];
  const answer = await showSheet('Touch the sensor', [], choices).answer;
  if (answer === 'Cancel') failure('CANCELLED');
  else if (answer === 'Not recognized') failure('TOO_MANY_ATTEMPTS');
  else passed(answer === 'Recognized');
}

export default {
  on: ['Android'],
  plugins: () => ({
    fingerprint: {
      isAvailable: (answer) =>
        soon(() => answer({ isAvailable: true, hasEnrolledFingerprints: !isOn('noBiometrics') })),
      encrypt(request, answer, failure) {
        const lock = (withFingerprint: boolean) => {
          // Approval by the phone's password stores nothing and answers without a token.
          const token = withFingerprint ? crypto.randomUUID() : undefined;
          if (token) memory.set(placeOf(request), { token, password: request.password });
          answer({ withFingerprint, token });
        };
        void check(request, lock, failure);
      },
      decrypt(request, answer, failure) {
        const locked = memory.get<FingerprintAnswer>(placeOf(request));
        // Checked before the sheet is shown: a token from before the last encryption by finger
        // fails at once.
        if (locked?.token !== request.token) return soon(() => failure('KEY_NOT_FOUND'));
        void check(request, (withFingerprint) => answer({ withFingerprint, password: locked.password }), failure);
      },
      remove(owner, removed) {
        // Stored as null, which `memory.get` reads back as undefined.
        memory.set(placeOf(owner), undefined);
        soon(removed);
      },
    },
  }),
} satisfies PhonePart;

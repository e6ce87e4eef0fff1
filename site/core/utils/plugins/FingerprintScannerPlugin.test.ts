/*
 * Runs the scanner against fake plug-ins and reads localStorage directly, so that each test sees
 * what an enrolment, a scan or switching off leaves on the phone. `install` swaps the platform and
 * the whole set of plug-ins in one go, and may be called twice in a test to move from Android to
 * iOS. Whatever a test installs or stores is cleared after it, since the scanner keeps its state
 * there and not in an object of its own.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { FingerprintScannerPlugin as scanner } from './FingerprintScannerPlugin';
import type { PhonePlugins } from './phone';
import type { Answer, Failure } from './types/answers';
import type { FingerprintAnswer } from './types/security';

const SAM = { userName: 'sam', password: 'secret' };
const NOT_READ = 'We cannot get your biometric data';
const storedName = () => localStorage.getItem('FingerprintScanner-Username');

function install(platform: string, plugins: Partial<Record<keyof PhonePlugins, unknown>>) {
  window.platform = platform;
  window.plugins = plugins as PhonePlugins;
}

afterEach(() => {
  install('', {});
  localStorage.clear();
});

const FINGER = { withFingerprint: true, token: 't' };

// In the second row the first ILLEGAL_BLOCK_SIZE is tried again and the second ends the enrolment,
// so FINGER is never reached. LOCKED_OUT gets no second try at all.
test.each<[(string | FingerprintAnswer)[], string, string | null]>([
  [['ILLEGAL_BLOCK_SIZE', FINGER], 'STORED', '"sam"'],
  [['ILLEGAL_BLOCK_SIZE', 'ILLEGAL_BLOCK_SIZE', FINGER], NOT_READ, null],
  [['LOCKED_OUT', FINGER], NOT_READ, null],
  [['CANCELLED'], 'FINGERPRINT_CANCELLED', null],
  [[{ withFingerprint: false }], 'NOTHING_STORED', null],
])("when Android's reader answers %j, the enrolment ends with %s", async (answers, outcome, name) => {
  // Each call takes the next answer off the list, which is how a retry meets a different one;
  // strings count as failures, objects as successes.
  const encrypt = (_request: object, answer: Answer<unknown>, failure: Failure) => {
    const next = answers.shift();
    (typeof next === 'string' ? failure : answer)(next);
  };
  // The removal ahead of every attempt fails here, and the enrolment has to carry on regardless.
  install('Android', {
    fingerprint: { encrypt, remove: (_owner: object, _done: Answer, fail: Failure) => fail('none') },
  });
  scanner.setEnabled(true);
  // An outcome comes back as a value but a failure as an error, so the message is caught to let
  // one check serve both.
  expect(await scanner.setUserCredentials(SAM).catch((error) => error.message)).toContain(outcome);
  expect(storedName()).toBe(name);
  expect(scanner.isEnabled()).toBe(outcome !== NOT_READ);
});

function installIOS({ hasChanged = false, storageFault = {} }) {
  const verify = vi.fn((_prompt: string, verified: Answer) => verified());
  const fail = (_done: Answer, failure: Failure) => failure(storageFault);
  install('iOS', {
    biometrics: {
      isAvailable: (answer: Answer<string>) => answer('face'),
      didEnrolmentChange: (answer: Answer<boolean>) => answer(hasChanged),
      verify,
    },
    SecureStorage: class {
      get = fail;
      set = fail;
      constructor(opened: Answer) {
        opened();
      }
    },
  });
  return verify;
}

test('on iOS a failed write leaves the old password with its own name', async () => {
  installIOS({});
  localStorage.setItem('FingerprintScanner-Username', '"lee"');
  await expect(scanner.setUserCredentials(SAM)).rejects.toThrow(NOT_READ);
  expect(storedName()).toBe('"lee"');
});

test('on iOS a face that was set up later is not even asked for', async () => {
  // The changed enrolment is noticed before `verify` is called, and what is thrown is the bare
  // string from `ERRORS`, hence `toBe`.
  const verify = installIOS({ hasChanged: true });
  await expect(scanner.doScan()).rejects.toBe('fingerprintHasBeenChanged');
  expect(verify).not.toHaveBeenCalled();
});

test('once it is switched off, the phone keeps neither password nor token', async () => {
  const removed: unknown[] = [];
  const remove = (owner: { userName: string }, answer: Answer) => answer(void removed.push(owner.userName));
  const encrypt = (_request: object, answer: Answer<unknown>) => answer(FINGER);
  install('Android', { fingerprint: { encrypt, remove } });
  await scanner.setUserCredentials(SAM);
  // Enrolling already removes any older entry for sam, so the list is emptied to leave just the
  // removal that switching off causes.
  removed.length = 0;
  scanner.setEnabled(false);
  expect([removed, Object.keys(localStorage)]).toEqual([['sam'], ['FingerprintScanner-Enabled']]);

  install('iOS', {
    SecureStorage: class {
      set = (answer: Answer) => answer();
      remove = (answer: Answer, _failure: Failure, key: string) => answer(void removed.push(key));
      constructor(opened: Answer) {
        opened();
      }
    },
  });
  await scanner.setUserCredentials(SAM);
  scanner.setEnabled(false);
  // On iOS the storage is opened asynchronously before the key is removed, and `setEnabled`
  // doesn't wait for it, so the test has to.
  await vi.waitFor(() => expect(removed).toContain('FingerprintScanner-Password'));
});

test("on iOS the storage's own prompt can be cancelled", async () => {
  // The prompt of `verify` succeeds; it is the read after it that fails with -128, and the scanner
  // turns that code into its own cancelled error.
  installIOS({ storageFault: { code: -128 } });
  await expect(scanner.doScan()).rejects.toBe('fingerprintHasBeenCancelled');
});

test('the switch of the configuration hides what the phone has', async () => {
  installIOS({});
  // The fake phone would answer 'face', but the method returns before asking it, so no type is
  // saved for `getType` either.
  expect([await scanner.isFeatureAvailable(), scanner.getType()]).toEqual([false, 'unknown']);
});

import { MobileConfig } from 'site/config/MobileConfig';
import { isIOSPlatform, isMobilePlatform } from 'site/core/utils/common/platform';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { persistent } from 'site/core/utils/storage/storage';
import { texts } from 'site/nls/i18n';
import { type PhonePlugins, phonePlugin } from './phone';
import { phoneReady } from './phoneReady';
import { openSecureStorage } from './secureStorage';
import type { Answer, Failure } from './types/answers';
import type { FingerprintAnswer } from './types/security';

export interface Credentials {
  userName: string;
  password: string;
}

export type BiometricType = 'touch' | 'face' | 'unknown';

/** Whoever passes Android's check by the phone's own password leaves nothing that a finger could unlock. */
export type Enrolment = 'STORED' | 'FINGERPRINT_CANCELLED' | 'NOTHING_STORED';

const BIOMETRIC_TYPE = 'BiometricType';
const STORAGE_PREFIX = 'FingerprintScanner';
const PASSWORD_KEY = `${STORAGE_PREFIX}-Password`;
const TOKEN_KEY = `${STORAGE_PREFIX}-Token`;
const USERNAME_KEY = `${STORAGE_PREFIX}-Username`;
const ENABLED_KEY = `${STORAGE_PREFIX}-Enabled`;
const CLIENT_ID = `${MobileConfig.appName}-${STORAGE_PREFIX}`;
const DEFAULT_MAX_ATTEMPTS = 3;
const IOS_CANCELLED = -128;

const ERRORS = {
  FINGERPRINT_CHANGED: 'fingerprintHasBeenChanged',
  FINGERPRINT_CANCELLED: 'fingerprintHasBeenCancelled',
} as const;

/**
 * Keeps a player's name and password behind the phone's check of finger or face: on iOS in its secure storage, on
 * Android as a token that only the phone can read. They outlive the logout, which is what they are for.
 */
export const FingerprintScannerPlugin = {
  ERRORS,

  isEnabled: () => persistent.get<boolean>(ENABLED_KEY) === true,

  /** Once it is off, the phone keeps no password. */
  setEnabled(enabled: boolean) {
    persistent.set(ENABLED_KEY, enabled);
    if (!enabled) void forgetCredentials();
  },

  getType(): BiometricType {
    const type = persistent.get<string>(BIOMETRIC_TYPE);
    return type === 'touch' || type === 'face' ? type : 'unknown';
  },

  /** Never fails. From then on `getType` tells which kind the phone has. */
  async isFeatureAvailable(): Promise<boolean> {
    if (!isMobilePlatform() || !MobileConfig.enableFingerprint) return false;
    await phoneReady;
    const type = await findType().catch(() => undefined);
    if (type !== undefined) persistent.set(BIOMETRIC_TYPE, type);
    return type !== undefined;
  },

  /** Doesn't switch biometric sign-in on. */
  async setUserCredentials(credentials: Credentials): Promise<Enrolment> {
    try {
      return await (isIOSPlatform() ? storeOnIOS(credentials) : storeOnAndroid(credentials));
    } catch {
      throw new ErrorForPlayer(texts[FingerprintScannerPlugin.getType()].scannerError);
    }
  },

  /** Asks for finger or face. Fails with one of `ERRORS`, or with what the phone says. */
  async doScan(): Promise<Credentials> {
    if (!isMobilePlatform()) throw new ErrorForPlayer(texts[FingerprintScannerPlugin.getType()].notSupported);
    const userName = persistent.get<string>(USERNAME_KEY) ?? '';
    return { userName, password: await (isIOSPlatform() ? readOnIOS() : readOnAndroid(userName)) };
  },
};

async function findType() {
  if (isIOSPlatform()) return askIOS<string>((plugin, ...answers) => plugin.isAvailable(...answers));
  const reader = await askAndroid<{ isAvailable: boolean; hasEnrolledFingerprints: boolean }>((plugin, ...answers) =>
    plugin.isAvailable(...answers),
  );
  return reader.isAvailable && reader.hasEnrolledFingerprints ? 'touch' : undefined;
}

/** The name comes last, so that a failed write pairs no new name with an old password. */
async function storeOnIOS({ userName, password }: Credentials): Promise<Enrolment> {
  await (await lockedStorage()).set(PASSWORD_KEY, password);
  persistent.set(USERNAME_KEY, userName);
  return 'STORED';
}

async function readOnIOS() {
  await findType();
  if (await askIOS<boolean>((plugin, ...answers) => plugin.didEnrolmentChange(...answers))) {
    throw ERRORS.FINGERPRINT_CHANGED;
  }
  try {
    await askIOS((plugin, ...answers) => plugin.verify(' ', ...answers));
    return await (await lockedStorage()).getOrFail(PASSWORD_KEY);
  } catch (error) {
    throw (error as { code?: number } | undefined)?.code === IOS_CANCELLED ? ERRORS.FINGERPRINT_CANCELLED : error;
  }
}

async function lockedStorage() {
  const storage = await openSecureStorage(CLIENT_ID);
  if (!storage) throw new Error('The phone has no secure storage');
  return storage;
}

async function storeOnAndroid(credentials: Credentials, attempt = 1): Promise<Enrolment> {
  const { userName, password } = credentials;
  await unsetUserCredentials(userName);
  try {
    const { withFingerprint, token } = await askAndroid<FingerprintAnswer>((plugin, ...answers) =>
      plugin.encrypt({ ...androidRequest(userName), password }, ...answers),
    );
    if (!withFingerprint) return 'NOTHING_STORED';
    persistent.set(TOKEN_KEY, token);
    persistent.set(USERNAME_KEY, userName);
    return 'STORED';
  } catch (error) {
    if (error === 'CANCELLED') return 'FINGERPRINT_CANCELLED';
    // A key that the phone has just replaced fails once in this way.
    if (error === 'ILLEGAL_BLOCK_SIZE' && attempt === 1) return storeOnAndroid(credentials, attempt + 1);
    FingerprintScannerPlugin.setEnabled(false);
    throw error;
  }
}

async function readOnAndroid(userName: string) {
  const token = persistent.get<string>(TOKEN_KEY) ?? '';
  try {
    const { password = '' } = await askAndroid<FingerprintAnswer>((plugin, ...answers) =>
      plugin.decrypt({ ...androidRequest(userName), token, maxAttempts: DEFAULT_MAX_ATTEMPTS }, ...answers),
    );
    return password;
  } catch (error) {
    if (error === 'CANCELLED') throw ERRORS.FINGERPRINT_CANCELLED;
    FingerprintScannerPlugin.setEnabled(false);
    throw error;
  }
}

function androidRequest(userName: string) {
  const fingerOnly = !MobileConfig.enableFingerprintLoginBackup;
  return { clientId: CLIENT_ID, userName, forbidBackup: fingerOnly, requireAuthentication: fingerOnly };
}

async function forgetCredentials() {
  const userName = persistent.get<string>(USERNAME_KEY);
  persistent.remove(USERNAME_KEY);
  persistent.remove(TOKEN_KEY);
  if (isIOSPlatform()) await (await openSecureStorage(CLIENT_ID))?.remove(PASSWORD_KEY);
  else if (userName) await unsetUserCredentials(userName);
}

/** It also fails where there was nothing to remove. */
async function unsetUserCredentials(userName: string) {
  const request = { clientId: CLIENT_ID, userName };
  await askAndroid((plugin, ...answers) => plugin.remove(request, ...answers)).catch(() => undefined);
}

/** Turns a call of a plug-in into a promise, which fails where the plug-in is missing. */
const asking =
  <Name extends keyof PhonePlugins>(name: Name) =>
  <Result = void>(call: (plugin: PhonePlugins[Name], answer: Answer<Result>, failure: Failure) => void) =>
    new Promise<Result>((answer, failure) => {
      const plugin = phonePlugin(name);
      if (plugin) call(plugin, answer, failure);
      else failure(new Error(`The phone has no ${name}`));
    });

const askIOS = asking('biometrics');
const askAndroid = asking('fingerprint');

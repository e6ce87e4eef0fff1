import type { Answer, Failure } from './answers';

/** What keeps secrets, and proves who and where the player is. */
export interface SecurityPlugins {
  SecureStorage: new (opened: Answer, failure: Failure, client: string) => SecureStoragePlugin;
  /** The check of finger or face on iOS. A check that the player cancels fails with the `code` -128. */
  biometrics: {
    /** Answers "touch" or "face". */
    isAvailable(answer: Answer<string>, failure: Failure): void;
    didEnrolmentChange(answer: Answer<boolean>, failure: Failure): void;
    verify(prompt: string, verified: Answer, failure: Failure): void;
  };
  /** Android's reader, which turns a password into a token and back. Among its failures: "CANCELLED", "ILLEGAL_BLOCK_SIZE". */
  fingerprint: {
    isAvailable(answer: Answer<{ isAvailable: boolean; hasEnrolledFingerprints: boolean }>, failure: Failure): void;
    encrypt(
      request: FingerprintRequest & { password: string },
      answer: Answer<FingerprintAnswer>,
      failure: Failure,
    ): void;
    decrypt(
      request: FingerprintRequest & { token: string; maxAttempts: number },
      answer: Answer<FingerprintAnswer>,
      failure: Failure,
    ): void;
    remove(owner: { clientId: string; userName: string }, removed: Answer, failure: Failure): void;
  };
  /** Profiles the device against fraud; answers the session under which the platform finds the result. */
  threatMetrix: {
    configure(options: { orgId: string }): void;
    doProfileRequest(answer: Answer<string>, failure: Failure, options: object): void;
  };
  /** Proves where the phone is, by a text that only the platform can read. */
  geoComply: {
    triggerGeolocation(answer: Answer<string>, failure: Failure, options: { user: string; reason: string }): void;
  };
}

/** Values that the phone keeps under lock, for one client. */
export interface SecureStoragePlugin {
  get(found: Answer<string>, failure: Failure, key: string): void;
  set(kept: Answer, failure: Failure, key: string, value: string): void;
  remove(removed: Answer, failure: Failure, key: string): void;
}

export interface FingerprintRequest {
  clientId: string;
  userName: string;
  /** The phone's own password can't stand in for a finger. */
  forbidBackup: boolean;
  requireAuthentication: boolean;
}

export interface FingerprintAnswer {
  withFingerprint: boolean;
  token?: string;
  password?: string;
}

import type { Answer, Failure } from './answers';

/** What keeps secrets, and proves who and where the player is. */
export interface SecurityPlugins {
  SecureStorage: new (opened: Answer, failure: Failure, client: string) => SecureStoragePlugin;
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

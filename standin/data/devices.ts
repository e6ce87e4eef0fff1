/*
 * Makes a device for a player, with all its dates counted back from the start. The last login by
 * fingerprint is nine days later than the last by password.
 */
import type { AuthorizedDevice } from 'site/externalServices/qz/models/AuthorizedDevicesCollection';
import { DAY } from './durations';

export const MAXIMUM_DEVICES = 5;

/** A tablet that was last unlocked by finger. */
export const createTablet = (owner: string, startedAt: number): AuthorizedDevice => ({
  id: '700',
  uid: '5c1f0a52-7d0e-4b6a-9f43-2a8e61c7d904',
  name: `${owner}'s Android Tablet`,
  authenticationEnabled: true,
  lastPasswordLogin: startedAt - 12 * DAY,
  lastFingerPrintLogin: startedAt - 3 * DAY,
  dateCreated: startedAt - 200 * DAY,
  dateUpdated: startedAt - 12 * DAY,
});

/*
 * Lists, renames and removes the devices that the player has registered, and finds the present
 * phone among them by an identifier kept in persistent storage. The list is held for a short time
 * in `lastRead`, which changes and the logout clear. Settings for this phone take the path from
 * `getDeviceData` to `updateDevice`, which needs a device that the platform already knows.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { generateUUID } from 'site/core/utils/common/identifiers';
import { isRecent } from 'site/core/utils/common/isRecent';
import { getDeviceModel, isAndroidPlatform, isIOSPlatform, isMobilePlatform } from 'site/core/utils/common/platform';
import { atLogout } from 'site/core/utils/session/ofPlayer';
import { persistent } from 'site/core/utils/storage/storage';
import {
  type AuthorizedDevice,
  AuthorizedDeviceModel,
  AuthorizedDevicesCollection,
} from 'site/externalServices/qz/models/AuthorizedDevicesCollection';
import {
  callAddress,
  callService,
  ServiceError,
  type ServiceResult,
} from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';

export interface AuthorizedDevicesConfiguration {
  maximumDevices: number | null;
  /** In days. */
  reauthenticationInterval: number;
  systemWideAuthenticationEnabled: boolean;
}

/**
 * In milliseconds since the last read.
 */
const LIST_SERVES = 4000;
/**
 * In CSS pixels: a window 699 wide is a phone's, one of 700 a tablet's.
 */
const TABLET_WIDTH = 700;

const UID_KEY = `${MobileConfig.appName}AuthorizedDevices-UID`;
const HAS_NICE_NAME = `${MobileConfig.appName}AuthorizedDevice-HasNiceName`;
const HAS_NEW_UID = `${MobileConfig.appName}AuthorizedDevice-HasNewUID`;

let lastRead: { at: number; result: ServiceResult<AuthorizedDevicesCollection> } | undefined;
/**
 * Held in memory alone, so it is false again after a restart.
 */
let storeCredentialsAtNextLogin = false;

const forgetDevices = () => {
  lastRead = undefined;
};
// Otherwise the next player to sign in could be shown the former one's devices while the list
// still serves.
atLogout(forgetDevices);

/** The phones from which the player signs in, and this phone among them. */
export const AuthorizedDevicesServiceManager = {
  async getDevices(): Promise<ServiceResult<AuthorizedDevicesCollection>> {
    if (lastRead && isRecent(lastRead.at, LIST_SERVES)) return lastRead.result;
    const result = await callService(
      new AuthorizedDevicesCollection(),
      'read',
      'ERROR.OVK.Player.AuthorizedDevices.GetDevices',
    );
    // Set only after a successful read, so a failure isn't kept. Callers within that time share
    // one result and its models.
    lastRead = { at: Date.now(), result };
    return result;
  },

  async updateDevice(device: AuthorizedDeviceModel, changes: Partial<AuthorizedDevice>) {
    // A device without an id has no record to update. `getDeviceData` returns such a one for an
    // unregistered phone, so switching on its fingerprint login fails here, before a request is
    // sent.
    if (device.isNew()) throw ServiceError.unsent(texts.generalError, device);
    // A colon parts name and uid at every sign-in.
    const plain = (name?: string | null) => (name ?? '').replaceAll(':', '').trim();
    // The name goes along with every change, even one of another field. "My: phone" becomes "My
    // phone", and a name of colons or blanks alone gives way to the present one.
    const name = plain(changes.name) || plain(device.get('name'));
    const result = await callService(device, 'update', 'ERROR.OVK.Player.AuthorizedDevices.UpdateDevice', {
      body: { ...changes, name },
    });
    forgetDevices();
    return result;
  },

  async removeDevice(id: string | number) {
    const device = new AuthorizedDeviceModel({ id });
    const result = await callService(device, 'delete', 'ERROR.OVK.Player.AuthorizedDevices.RemoveDevice');
    forgetDevices();
    return result;
  },

  getConfiguration: () =>
    callAddress<AuthorizedDevicesConfiguration>(
      `${MobileConfig.playersServiceHost}/players/self/biometric-devices/configuration`,
      'read',
      'ERROR.OVK.Player.AuthorizedDevices.GetConfiguration',
    ),

  /** This phone: as the platform knows it if that is asked for, else under its plain name and without an id. */
  async getDeviceData(withPlatformRecord = false): Promise<AuthorizedDeviceModel> {
    // Off a phone the identifier is new at each call and isn't stored.
    const uid = isMobilePlatform() ? deviceUid() : generateUUID();
    const unknown = new AuthorizedDeviceModel({ uid, name: getDeviceModel() || texts.yourDevice });
    if (!withPlatformRecord || !isMobilePlatform()) return unknown;
    const { model: devices } = await AuthorizedDevicesServiceManager.getDevices();
    return devices.findWhere({ uid }) ?? unknown;
  },

  async setFingerprintLoginOption(enabled: boolean) {
    const device = await AuthorizedDevicesServiceManager.getDeviceData(true);
    return AuthorizedDevicesServiceManager.updateDevice(device, { authenticationEnabled: enabled });
  },

  /** Names the phone so that its owner knows it in the list, as in "Anna's iPhone". */
  async setNiceDeviceName(device: AuthorizedDeviceModel, firstName?: string) {
    // "Maria" gives "Maria's", "Chris" gives "Chris'"; without a first name a general word takes
    // its place.
    const owner = firstName ? `${firstName}${/s$/i.test(firstName) ? "'" : "'s"}` : texts.users;
    const result = await AuthorizedDevicesServiceManager.updateDevice(device, { name: `${owner} ${kindOfPhone()}` });
    // Only after the platform took the name, so that a failure leaves the phone marked as unnamed.
    persistent.set(HAS_NICE_NAME, true);
    return result;
  },

  hasNiceName: () => persistent.get(HAS_NICE_NAME) === true,

  /** Whether the next sign-in stores what a later one by finger or face needs; a flag sets it. */
  setFingerprintCredentialsAfterNextLogin(flag?: boolean): boolean {
    // Without a flag this only reads; false does clear it, as `??` passes over null and undefined
    // alone.
    storeCredentialsAtNextLogin = flag ?? storeCredentialsAtNextLogin;
    return storeCredentialsAtNextLogin;
  },
};

/** Phones with iOS may still hold an identifier of an earlier kind; it is replaced once. */
function deviceUid(): string {
  const stored = persistent.get<string>(UID_KEY);
  // Android keeps whatever is stored; iOS also needs the mark that the identifier was made here.
  if (stored && (!isIOSPlatform() || persistent.get(HAS_NEW_UID))) return stored;
  const uid = generateUUID();
  persistent.set(UID_KEY, uid);
  persistent.set(HAS_NEW_UID, true);
  // Under a new identifier the platform sees another device, so the earlier name no longer counts.
  persistent.set(HAS_NICE_NAME, false);
  return uid;
}

function kindOfPhone(): string {
  const isTablet = window.innerWidth >= TABLET_WIDTH;
  if (isAndroidPlatform()) return isTablet ? texts.androidTablet : texts.androidPhone;
  if (isIOSPlatform()) return isTablet ? texts.iPad : texts.iPhone;
  return texts.desktop;
}

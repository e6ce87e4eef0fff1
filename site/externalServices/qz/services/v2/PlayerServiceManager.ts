import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { noWebPage, recordWith } from 'site/core/utils/http/expectations';
import type { NotificationPreferencesCollection } from 'site/externalServices/qz/models/NotificationPreferencesCollection';
import { type RegistrationForm, toRegistration, toUpgrade } from 'site/externalServices/qz/models/RegistrationForm';
import { callAddress, ServiceError } from 'site/externalServices/qz/services/callService';
import { pushDevice } from 'site/externalServices/qz/utils/pushDevice';
import { storedVouchers } from 'site/externalServices/qz/utils/storedVouchers';

const REGISTER = 'ERROR.OVK.Player.Registration.RegisterPlayer';
const self = (path: string) => `${MobileConfig.serviceHost}v2/players/self/${path}`;

/** How people become players, and how the platform makes sure of who they are. */
export const PlayerServiceManager = {
  registerPlayer: (form: RegistrationForm) =>
    callAddress(`${MobileConfig.playersServiceHost}/players`, 'create', REGISTER, {
      body: toRegistration(form),
      headers: { ...(form.syncHeader && { 'X-EXECUTE-SYNC': 'true' }), ...pushDevice.headers() },
      timeout: MobileConfig.ajaxTimeout.registration,
    }),

  upgradePlayer: (form: RegistrationForm) =>
    callAddress(`${MobileConfig.playersServiceHost}/players/self/upgrade`, 'update', REGISTER, {
      body: toUpgrade(form),
      headers: secretKeyHeader(),
    }),

  /** Lets a player with a voucher go on at the lottery's web site. */
  async getUpgradeToken() {
    const headers = secretKeyHeader();
    if (!headers) throw ServiceError.unsent(NO_KEY, undefined);
    mobileapp.loader?.('show', 'Requesting upgrade token for use with Portal');
    const address = `${MobileConfig.playersServiceHost}/players/self/integration-token/PLAYER_UPGRADE`;
    try {
      return await callAddress<{ token: string }>(address, 'read', 'ERROR.OVK.Player.UpgradeToken', {
        headers,
        expects: recordWith('token'),
      });
    } finally {
      mobileapp.loader?.('hide');
    }
  },

  /** Whether nobody has the name, or the address, yet. */
  checkUsernameOrEmailAvailable: (type: 'email' | 'username', value: string) =>
    callAddress<{ available: boolean }>(
      `${MobileConfig.serviceHost}v1/players/get-key-availability`,
      'read',
      'ERROR.OVK.Player.KeyAvailability',
      { query: { type, value } },
    ),

  /** Right after a registration, when the player has no token yet. */
  saveNotificationPreferencesForNewUser: (
    preferences: NotificationPreferencesCollection,
    { userName, password }: { userName: string; password: string },
  ) =>
    callAddress(
      `${MobileConfig.serviceHost}v1/players/kvs/notifications-preferences`,
      'update',
      'ERROR.OVK.Player.NewPlayerPreferences',
      { query: { username: userName }, body: preferences.toJSON(), headers: { Authorization: `Password ${password}` } },
    ),

  verifyDataAccuracy: () => callAddress(self('data/accuracy'), 'read', 'ERROR.OVK.Player.DataAccuracy'),

  updateDataAccuracy: () =>
    callAddress(self('data/accuracy'), 'update', 'ERROR.OVK.Player.UpdateDataAccuracy', {
      body: { newDataAccuracyStatus: 'ACCURATE' },
    }),

  /** `token` comes from the link in the player's mail. */
  activateAccount: (token: string) =>
    callAddress(
      `${MobileConfig.serviceHostExact}/api/v1/players/activate-account/${encodeURIComponent(token)}`,
      'create',
      'ERROR.OVK.Activation',
    ),

  /** Resolves with the body true for a player whose e-mail address awaits its confirmation. */
  isVerificationNeeded: (quiet?: boolean) =>
    callAddress<boolean>(self('verification-needed'), 'read', 'ERROR.OVK.Player.VerificationNeeded', {
      expects: noWebPage,
      quiet,
    }),
};

const NO_KEY = 'Unable to get find security token. Please logout and login using voucher by scanning.';

/** Players who signed in with a voucher prove it by a part of its barcode: the third group, from the seventh sign on. */
function secretKeyHeader(): Record<string, string> | undefined {
  const key = storedVouchers.getVoucherInUse()?.rawcode.split('-')[2]?.slice(6);
  return key ? { 'X-SECRET-KEY': key } : undefined;
}

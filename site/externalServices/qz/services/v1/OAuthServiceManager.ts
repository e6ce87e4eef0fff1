import { MobileConfig } from 'site/config/MobileConfig';
import { listWith } from 'site/core/utils/http/expectations';
import type { OAuthToken } from 'site/core/utils/session/OAuthToken';
import { persistent } from 'site/core/utils/storage/storage';
import {
  callAddress,
  failingWith,
  ServiceError,
  type ServiceOptions,
} from 'site/externalServices/qz/services/callService';
import { AuthorizedDevicesServiceManager } from 'site/externalServices/qz/services/v2/AuthorizedDevicesServiceManager';
import { pushDevice } from 'site/externalServices/qz/utils/pushDevice';
import { messages } from 'site/nls/messages';

export const LOGIN_KEY = 'ERROR.OVK.OAuth.Login';

/** Some calls give only the permission to fetch them. */
const tokens = listWith('token', 'authCode');

/** Signs players in and out of the platform, and renews what they hold. */
export const OAuthServiceManager = {
  login: (userName: string, password: string, biometric = false) =>
    signIn({ USERNAME: userName, PASSWORD: password }, biometric),

  /** Signs the phone in by the address at which it takes push messages. */
  loginPlm: (pushId: string, deviceFamily: string) => signIn({ DEVICE_FAMILY: deviceFamily, PUSH_ID: pushId }, false),

  /** A short-lived token that signs the player in at a neighbouring service. Whoever waits for that service says so. */
  loginOneTime: () =>
    post('loginOneTime', { clientId: MobileConfig.clientIdV4 }, { profiled: !MobileConfig.rgsMode, quiet: true }),

  /** Goes without the player's token: requests that need it wait for this one. */
  refreshAuthToken: (refreshToken: string) =>
    selfTokens(
      'update',
      'ERROR.OVK.OAuth.Token.RefreshAuthToken',
      { token: refreshToken },
      { anonymous: true, quiet: true },
    ),

  /** Brings its own token along, since the phone has forgotten the player by then. */
  logout: (accessToken: string) =>
    selfTokens(
      'delete',
      'ERROR.OVK.OAuth.Token.Logout',
      { token: accessToken, tokenType: 'OAuth' },
      { headers: { Authorization: `OAuth ${accessToken}` } },
    ),

  /** New tokens for a player whose rights have just changed. */
  async reauthorize() {
    const errorKey = 'ERROR.OVK.OAuth.Reauthorize';
    const address = `${MobileConfig.drawGamesServiceHost}/oauth/reauthorize`;
    const words = MobileConfig.rgsMode ? failingWith('Failed on Requthorise') : {};
    const { body } = await callAddress<OAuthToken[]>(address, 'create', errorKey, {
      ...words,
      body: asClient(),
      expects: tokens,
    });
    return exchange(body, errorKey, words);
  },

  deleteAccount: () =>
    callAddress(`${MobileConfig.serviceHost}v1/players/self/kvs/close`, 'create', LOGIN_KEY, {
      body: { removeData: false },
    }),

  a3loginOneTime: async () => post('loginOneTime', { clientId: MobileConfig.alchemy3ClientId }, asPromotionSite()),

  a3SSOLogin: async (authCode: string) =>
    post('SSOTokenLogin', { clientId: MobileConfig.alchemy3ClientId, authCode }, asPromotionSite()),
};

const asClient = () => ({ siteId: MobileConfig.siteId, clientId: MobileConfig.clientId });

const post = (path: string, body: object, options?: ServiceOptions) =>
  callAddress<OAuthToken[]>(`${MobileConfig.serviceHost}v1/oauth/${path}`, 'create', LOGIN_KEY, {
    expects: tokens,
    ...options,
    body: { ...asClient(), ...body },
  });

const selfTokens = (
  operation: 'create' | 'update' | 'delete',
  errorKey: string,
  body: object,
  options?: ServiceOptions,
) =>
  callAddress<OAuthToken[]>(`${MobileConfig.serviceHost}v1/oauth/self/tokens`, operation, errorKey, {
    expects: operation === 'delete' ? undefined : tokens,
    ...options,
    body: { ...asClient(), ...body },
  });

const exchange = ([permission]: OAuthToken[], errorKey: string, options?: ServiceOptions) =>
  selfTokens('create', errorKey, { authCode: permission?.authCode }, options);

/** With the remote game server in charge, a sign-in only permits to fetch the tokens. No earlier session's goes along. */
async function signIn(resourceOwnerCredentials: Record<string, string>, biometric: boolean) {
  const headers = { ...(await deviceHeaders(biometric)), ...pushDevice.headers() };
  const result = await post('login', { resourceOwnerCredentials }, { headers, anonymous: true });
  return MobileConfig.rgsMode ? exchange(result.body, LOGIN_KEY) : result;
}

async function deviceHeaders(biometric: boolean): Promise<Record<string, string>> {
  const device = await AuthorizedDevicesServiceManager.getDeviceData();
  // Headers take no other letters, and the colon parts the name from the identifier.
  const name = device.get('name')?.replace(/[^ -~]|:/g, '');
  return { 'X-FINGERPRINT-LOGIN': String(biometric), 'X-DEVICE-NAME': `${name}:${device.get('uid')}` };
}

/** The promotion site's calls carry the stored token, since they may run without a player in memory. */
function asPromotionSite(): ServiceOptions {
  const accessToken = persistent.getText('QZaccessToken');
  if (!accessToken) throw ServiceError.unsent(messages[LOGIN_KEY] ?? '', undefined);
  return { quiet: true, headers: { 'x-site-id': MobileConfig.siteId, Authorization: `OAuth ${accessToken}` } };
}

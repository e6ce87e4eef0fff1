import { MobileConfig } from 'site/config/MobileConfig';
import { NativeRequestPlugin } from 'site/core/utils/plugins/NativeRequestPlugin';
import { atLogout } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import { OAuthServiceManager } from 'site/externalServices/qz/services/v1/OAuthServiceManager';

/** In memory only: these are as good as the player's password there. */
let held: { ssoToken?: string; jSessionId?: string } = {};
let signOn: Promise<void> | undefined;

/** The player's session at the outside promotion service, which knows players through the platform. */
export const A3Session = {
  /** The service has answered with a session, which travels as its cookie. */
  isSessionOpen: () => held.jSessionId !== undefined,
  isAuthenticated: () => held.ssoToken !== undefined,
  getA3SSOToken: () => held.ssoToken,

  getJSessionId: () => held.jSessionId,
  setJSessionId(id: string) {
    held.jSessionId = id;
  },

  /** What makes the player known to the service's pages, as a part of their query; the token stands there as it is. */
  getWebViewAuthParam() {
    if (held.jSessionId) return `JSESSIONID=${held.jSessionId}`;
    return held.ssoToken && `token=${held.ssoToken}`;
  },

  /** Callers that come while a sign-on is under way share it. It is quiet: whoever waits for it shows that. */
  loginOneTime(): Promise<void> {
    signOn ??= signOnAtService().finally(() => {
      signOn = undefined;
    });
    return signOn;
  },

  async clearSession() {
    held = {};
    await NativeRequestPlugin.removeCookies(MobileConfig.a3ServiceHost);
  },
};

atLogout(A3Session.clearSession);

async function signOnAtService() {
  const player = Session.playerData;
  const [permission] = (await OAuthServiceManager.a3loginOneTime()).body;
  await A3Session.clearSession();
  const [, access] = permission?.authCode ? (await OAuthServiceManager.a3SSOLogin(permission.authCode)).body : [];
  if (!access?.token || Session.playerData !== player) throw new Error('The promotion service gave no token');
  held = { ssoToken: btoa(access.token) };
}

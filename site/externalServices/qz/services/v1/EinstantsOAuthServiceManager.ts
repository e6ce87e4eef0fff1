import { MobileConfig } from 'site/config/MobileConfig';
import { OAuthSession } from 'site/core/libs/oauth-session';
import { OfflineError } from 'site/core/models/synchronise';
import { hasNetworkAccess } from 'site/core/utils/common/network';
import { Session } from 'site/core/utils/session/Session';
import { ServiceError, toServiceError } from 'site/externalServices/qz/services/callService';
import { LOGIN_KEY, OAuthServiceManager } from './OAuthServiceManager';

const ANONYMOUS = 'anonymous';

let session: OAuthSession | undefined;
let signOn: { anonymous: boolean; pending: boolean; done: Promise<void> } | undefined;

/** Signs the player on at the e-instant servers, which know players by tokens of their own. */
export const EinstantsOAuthServiceManager = {
  /** Signs on first where that is needed; `force` asks for a new token, except of the remote game server. */
  async getEinstantsOAuthToken(force = false): Promise<{ token: string; lastLoginAnonymous: boolean }> {
    if (!hasNetworkAccess()) throw toServiceError(new OfflineError(), undefined, LOGIN_KEY);
    const lastLoginAnonymous = !Session.isAuthenticated();
    const serves = signOn?.anonymous === lastLoginAnonymous && (signOn.pending || session?.accessToken());
    if ((force && !MobileConfig.rgsMode) || !serves)
      await start(lastLoginAnonymous, lastLoginAnonymous ? ANONYMOUS : playerToken());
    else await signOn?.done;
    return { token: session?.accessToken() ?? '', lastLoginAnonymous };
  },

  /** In place of one that the servers have refused; whoever was refused with it shares the new one. */
  async replaceToken(refused: string) {
    if (!signOn?.pending && session?.accessToken() === refused) EinstantsOAuthServiceManager.oAuthLogout();
    return EinstantsOAuthServiceManager.getEinstantsOAuthToken();
  },

  async oAuthLogin(token: string) {
    await start(token === ANONYMOUS, token);
  },

  oAuthLogout() {
    session?.logout();
    signOn = undefined;
  },
};

/** Requests that come while a sign-on is under way share it. */
function start(anonymous: boolean, token: string | Promise<string>): Promise<void> {
  const started = { anonymous, pending: true, done: signOnWith(token) };
  signOn = started;
  const end = () => {
    started.pending = false;
  };
  started.done.then(end, end);
  return started.done;
}

async function signOnWith(token: string | Promise<string>) {
  const playerOrAnonymous = await token;
  const { rgsMode, rgsEinstanceHostExact, einstanceHostExact, siteId } = MobileConfig;
  session ??= new OAuthSession(rgsMode ? rgsEinstanceHostExact : einstanceHostExact, siteId);
  try {
    await session.login(playerOrAnonymous);
  } catch (error) {
    throw toServiceError(error, undefined, LOGIN_KEY);
  }
}

async function playerToken(): Promise<string> {
  const { body } = await OAuthServiceManager.loginOneTime();
  const token = body.find(({ tokenType }) => tokenType === 'OAuth')?.token;
  if (!token) throw ServiceError.unsent('Error obtaining SSO token!', undefined);
  // The remote game server takes the second of the reply's tokens, where there are two.
  return (MobileConfig.rgsMode && body[1]?.token) || token;
}

import { MobileConfig } from 'site/config/MobileConfig';
import { openSecureStorage } from 'site/core/utils/plugins/secureStorage';
import { perRun } from 'site/core/utils/storage/storage';

const CLIENT = `${MobileConfig.appName}-Session`;
const KEY = `${MobileConfig.appName}-refreshToken`;
/** The access token that came with it. */
const COMPANION = `${KEY}-companion`;

let opening: ReturnType<typeof openSecureStorage> | undefined;
const secureStorage = () => {
  opening ??= openSecureStorage(CLIENT);
  return opening;
};

/** The token that renews a session: in the phone's secure storage, else no longer than this run. */
export const refreshTokens = {
  async keep(token: string, accessToken?: string) {
    const secure = await secureStorage();
    try {
      await secure?.set(KEY, token);
      if (secure) return perRun.remove(KEY);
    } catch (error) {
      console.warn('[Session] secure storage refused the refresh token', error);
    }
    perRun.set(KEY, token);
    perRun.set(COMPANION, accessToken);
  },

  /** What this run had to keep itself is newer than what the phone still holds. */
  read: async () => perRun.get<string>(KEY) ?? (await (await secureStorage())?.get(KEY)),

  isFor: (accessToken?: string) => perRun.get(COMPANION) === accessToken,

  async forget() {
    perRun.remove(COMPANION);
    perRun.remove(KEY);
    await (await secureStorage())?.remove(KEY);
  },
};

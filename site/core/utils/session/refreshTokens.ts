import { SECOND } from 'site/config/durations';
import { MobileConfig } from 'site/config/MobileConfig';
import { openSecureStorage } from 'site/core/utils/plugins/secureStorage';
import { perRun } from 'site/core/utils/storage/storage';

const CLIENT = `${MobileConfig.appName}-Session`;
const KEY = `${MobileConfig.appName}-refreshToken`;
/** A tab that sleeps doesn't answer. */
const LONGEST_WAIT = 3 * SECOND;

interface Held {
  token: string;
  /** Came together with it. */
  accessToken?: string;
  since: number;
}

let opening: ReturnType<typeof openSecureStorage> | undefined;
const secureStorage = () => {
  opening ??= openSecureStorage(CLIENT);
  return opening;
};

let otherTabs: BroadcastChannel | undefined;
let answer: Promise<void> | undefined;

const findFor = (accessToken?: string) => {
  const held = perRun.get<Held>(KEY);
  return held?.accessToken === accessToken ? held : undefined;
};

/** The token that renews a session: in the phone's secure storage, else no longer than its tabs are open. */
export const refreshTokens = {
  async keep(token: string, accessToken?: string) {
    const secure = await secureStorage();
    try {
      await secure?.set(KEY, token);
      if (secure) return perRun.remove(KEY);
    } catch (error) {
      console.warn('[Session] secure storage refused the refresh token', error);
    }
    const held: Held = { token, accessToken, since: Date.now() };
    perRun.set(KEY, held);
    otherTabs?.postMessage(held);
  },

  /** What this run had to keep itself is newer than what the phone still holds. */
  async read(accessToken?: string): Promise<string | undefined> {
    if (!findFor(accessToken)) await answer;
    return findFor(accessToken)?.token ?? (await (await secureStorage())?.get(KEY));
  },

  /** A phone's app has a single page, and keeps them beyond it. */
  isOfThisRun: (accessToken?: string) => !!window.platform || !!findFor(accessToken),

  async forget() {
    perRun.remove(KEY);
    await (await secureStorage())?.remove(KEY);
  },

  /** Nothing that lasts may hold it, so the open tabs of a browser hand it to each other. */
  shareWithTabs() {
    if (!('BroadcastChannel' in window)) return;
    const channel = new BroadcastChannel(KEY);
    otherTabs = channel;
    answer = new Promise((resolve) => {
      setTimeout(resolve, LONGEST_WAIT);
      channel.onmessage = ({ data: theirs }: MessageEvent<Held | null>) => {
        const ours = perRun.get<Held>(KEY);
        if (!theirs) return ours && channel.postMessage(ours);
        if (!ours || ours.since < theirs.since) perRun.set(KEY, theirs);
        resolve();
      };
    });
    channel.postMessage(null);
  },
};

import { SECOND } from 'site/config/durations';
import { MobileConfig } from 'site/config/MobileConfig';
import type { PlayerData } from './PlayerData';

/** A session as one tab hands it to the others. */
export interface SharedSession {
  playerData: PlayerData;
  sessionTimeout: number | undefined;
  anonymousVoucherLogin: boolean;
}

interface Message {
  isQuestion?: boolean;
  /** Without one nobody is signed in any more. */
  session?: SharedSession;
}

const NAME = `${MobileConfig.appName}-tabs`;
/** Each tab holds a lock for as long as it is open. */
const OWN_LOCK = `${NAME}-${Math.random()}`;
/** A tab in the background may be slow to answer. */
const LONGEST_WAIT = 3 * SECOND;

let channel: BroadcastChannel | undefined;
let answered: (() => void) | undefined;

/** One browser has one player: its tabs tell each other of the session, so that nothing is stored for it. */
export const openTabs = {
  /** `current` answers a new tab, and `follow` hears what has become of the session in another one. */
  join(current: () => SharedSession | undefined, follow: (session?: SharedSession) => void) {
    if (!('BroadcastChannel' in window)) return;
    void navigator.locks?.request(OWN_LOCK, () => new Promise(() => {}));
    channel = new BroadcastChannel(NAME);
    channel.onmessage = ({ data: { isQuestion, session } }: MessageEvent<Message>) => {
      if (!isQuestion) follow(session);
      else if (current()) openTabs.tell(current());
      if (session) answered?.();
    };
  },

  tell(session?: SharedSession) {
    channel?.postMessage({ session });
  },

  /** Lets the other tabs tell of their session. Answers at once whether there are any, if there are none. */
  async ask(): Promise<boolean> {
    if (!channel || !(await othersAreOpen())) return false;
    await new Promise<void>((resolve) => {
      answered = resolve;
      setTimeout(resolve, LONGEST_WAIT);
      channel?.postMessage({ isQuestion: true });
    });
    return true;
  },
};

async function othersAreOpen() {
  const { held = [] } = (await navigator.locks?.query()) ?? {};
  return held.some(({ name }) => name?.startsWith(NAME) && name !== OWN_LOCK);
}

import { SECOND } from 'site/config/durations';
import { MobileConfig } from 'site/config/MobileConfig';

/** Each tab holds it for as long as it is open. */
const OPEN = `${MobileConfig.appName}-tabs`;
const TURN = `${OPEN}-turn`;
/** A tab that was put to sleep in its turn would keep the others waiting for good. */
const LONGEST_TURN = 10 * SECOND;

/** A phone's app has a single page. */
const locks = () => (window.platform ? undefined : navigator.locks);

/** The tabs of a browser, which have one player. */
export const openTabs = {
  /** Comes to those that are open, and answers whether there are any. */
  async join(): Promise<boolean> {
    const found = locks()?.query();
    void locks()?.request(OPEN, { mode: 'shared' }, () => new Promise(() => {}));
    return Boolean((await found)?.held?.some(({ name }) => name === OPEN));
  },

  /** For what two tabs mustn't do at once. */
  async inTurn(work: () => Promise<void>): Promise<void> {
    let hasBegun = false;
    const begin = () => {
      hasBegun = true;
      return work();
    };
    try {
      await locks()?.request(TURN, { signal: AbortSignal.timeout(LONGEST_TURN) }, begin);
    } catch (error) {
      if (hasBegun) throw error;
    }
    if (!hasBegun) await work();
  },
};

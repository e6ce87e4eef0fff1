import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { atLogout, playerStore } from './ofPlayer';

/** Names what is stored for as long as a payment runs, and a lock that its tab holds. */
const PAYING = 'paying';

let playerGoes: ((nothing: undefined) => void) | undefined;

/** While a payment runs, nothing takes its page: no way leads off, and no link and no popup that can wait comes. */
export const isPaying = () => playerGoes !== undefined;

/** One at a time. It is over with its player's session, and gives nothing then: the next player may pay at once. */
export async function asPayment<Bought>(pay: () => Promise<Bought>): Promise<Bought | undefined> {
  const playerHasGone = new Promise<undefined>((resolve) => {
    playerGoes = resolve;
  });
  playerStore.set(PAYING, true);
  try {
    const paid = Promise.race([pay(), playerHasGone]);
    void navigator.locks?.request(PAYING, { mode: 'shared' }, () => paid).catch(() => undefined);
    return await paid;
  } finally {
    playerGoes = undefined;
    playerStore.remove(PAYING);
    MessageBus.publish(MessageBus.EVENTS.PAYMENT_HAS_ENDED);
  }
}

/** Whether the app has ended in the middle of a payment; says so once. In another tab it may still run. */
export async function wasCutOff(): Promise<boolean> {
  if (isPaying() || !playerStore.get(PAYING)) return false;
  const locks = await navigator.locks?.query();
  if (locks?.held?.some(({ name }) => name === PAYING)) return false;
  playerStore.remove(PAYING);
  return true;
}

atLogout(function endPayment() {
  playerGoes?.(undefined);
});

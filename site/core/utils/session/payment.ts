import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { atLogout } from './ofPlayer';

let playerGoes: ((nothing: undefined) => void) | undefined;

/** While a payment runs, nothing takes its page: no way leads off, and no link and no popup that can wait comes. */
export const isPaying = () => playerGoes !== undefined;

/** One at a time. It is over with its player's session, and gives nothing then: the next player may pay at once. */
export async function asPayment<Bought>(pay: () => Promise<Bought>): Promise<Bought | undefined> {
  const playerHasGone = new Promise<undefined>((resolve) => {
    playerGoes = resolve;
  });
  try {
    return await Promise.race([pay(), playerHasGone]);
  } finally {
    playerGoes = undefined;
    MessageBus.publish(MessageBus.EVENTS.PAYMENT_HAS_ENDED);
  }
}

atLogout(function endPayment() {
  playerGoes?.(undefined);
});

import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { persistent } from 'site/core/utils/storage/storage';
import { atLogout } from './ofPlayer';
import { Session } from './Session';

/** Names a lock that the tab of a payment holds, and with the player's id what is stored for as long as it runs. */
const PAYING = 'paying';
const keyOfNote = () => `${PAYING}-${Session.getUserPlayerID()}`;

/** So that its player hears of it at the next sign-in, unless it ends before the app does. */
export function notePayment(isForGame = false): string {
  const key = keyOfNote();
  persistent.set(key, { isForGame });
  return key;
}

let playerGoes: ((nothing: undefined) => void) | undefined;
/** Goes when this tab's payment ends. */
let ownNote: string | undefined;

/** While a payment runs, nothing takes its page: no way leads off, and no link and no popup that can wait comes. */
export const isPaying = () => playerGoes !== undefined;

/** One at a time. It is over with its player's session, and gives nothing then: the next player may pay at once. */
export async function asPayment<Bought>(pay: () => Promise<Bought>, isForGame = false): Promise<Bought | undefined> {
  const playerHasGone = new Promise<undefined>((resolve) => {
    playerGoes = resolve;
  });
  ownNote = notePayment(isForGame);
  try {
    const paid = Promise.race([pay(), playerHasGone]);
    void navigator.locks?.request(PAYING, { mode: 'shared' }, () => paid).catch(() => undefined);
    return await paid;
  } finally {
    playerGoes = undefined;
    if (ownNote) persistent.remove(ownNote);
    MessageBus.publish(MessageBus.EVENTS.PAYMENT_HAS_ENDED);
  }
}

/** This player's payment, if the app has ended in the middle of it; told once. In another tab it may still run. */
export async function takeCutOff(): Promise<{ isForGame: boolean } | undefined> {
  const note = keyOfNote();
  if (isPaying() || !persistent.get(note)) return undefined;
  const locks = await navigator.locks?.query();
  if (locks?.held?.some(({ name }) => name === PAYING)) return undefined;
  // Another tab may have taken it meanwhile.
  const payment = persistent.get<{ isForGame: boolean }>(note);
  persistent.remove(note);
  return payment;
}

atLogout(function endPayment() {
  playerGoes?.(undefined);
});

/** Nobody will see here how it ends. */
MessageBus.subscribe(MessageBus.EVENTS.SESSION_ENDED_ELSEWHERE, undefined, function leaveNote() {
  ownNote = undefined;
});

import type { LocationAnswer } from './protocol';
import { passData } from './toApp';

// The questions that the page asks over the game, and the requests for which it needs the app.

/** Whether a purchase is asked about; a try that has become a paid game is "BUY". */
export const play: { gameMode?: unknown } = {};

/** Each waits for one answer of the app; a later request takes the place of an earlier one. */
const slots: {
  purchase?: (flag: string, code: string) => void;
  token?: (packet: string, code?: string) => void;
  session?: (goesOn: true) => void;
} = {};

function take<Name extends keyof typeof slots>(name: Name) {
  const callback = slots[name];
  delete slots[name];
  return callback;
}

/** The amount, in cents, goes into the text's price. */
export function openConfirmationPopup(
  id: string,
  onConfirm: (yes: true) => void,
  onCancel: (yes: false) => void,
  amount?: number,
) {
  const price = document.getElementById('price');
  if (price && amount !== undefined) price.textContent = `$${(Math.round(amount) / 100).toFixed(2)}`;
  ask(id, { Confirm: () => onConfirm(true), Cancel: () => onCancel(false) });
}

export function openPurchaseConfirmPopupHarnwick1(callback: (isWanted: boolean) => void, price?: number) {
  if (play.gameMode === 'TRY') return callback(true);
  const confirm = () => {
    callback(true);
    passData({ message: 'buyConfirmationSuccess' });
  };
  openConfirmationPopup('buyConfirmationDialog', confirm, callback, price);
}

export function openPurchaseConfirmPopupHarnwick2(
  callback: (flag: string | true, packet?: string) => void,
  pricePoint?: number,
) {
  if (play.gameMode === 'TRY') return callback(true, '');
  const confirm = () => {
    slots.purchase = callback;
    passData({ message: 'getGeoToken', data: { forceRefresh: false, callbackFn: 'purchaseConfirmCallbackHandler' } });
  };
  openConfirmationPopup('buyConfirmationDialog', confirm, () => callback('exit'), pricePoint);
}

export function purchaseConfirmCallbackHandler({ proceedWager, code }: LocationAnswer) {
  take('purchase')?.(proceedWager ? 'success' : 'exit', code);
}

export function getGeoToken(callback: (packet: string, code?: string) => void) {
  slots.token = callback;
  passData({ message: 'getGeoToken', data: { forceRefresh: true, callbackFn: 'getGeoTokenCallbackHandler' } });
}

export function getGeoTokenCallbackHandler({ proceedWager, code }: LocationAnswer) {
  if (proceedWager) take('token')?.(code);
  else take('token')?.('exit', code);
}

export function showWarningFunction(callback: (choice: string | true) => void) {
  ask('sessionWarningDialog', {
    Logout: () => callback('SESSION_LOGOUT'),
    Continue() {
      slots.session = callback;
      passData({ message: 'SESSION_REFRESH', data: {} });
    },
  });
}

export function sessionWarningCallbackHandler() {
  take('session')?.(true);
}

export function openCartPurgeConfirmationPopup() {
  openConfirmationPopup(
    'purgeCartConfirmDialog',
    () => passData({ message: 'allowCartPurge' }),
    () => passData({ message: 'declineCartPurge' }),
  );
}

export function playerMovedToMoneyGameFunction() {
  passData({ message: 'checkRegistrationLevel' });
  play.gameMode = 'BUY';
}

/** `answers` go by what follows the dialog's id in those of its buttons. Only a button ends the question, and once. */
function ask(id: string, answers: Record<string, () => void>) {
  const dialog = document.getElementById(id) as HTMLDialogElement;
  const show = (isShown: boolean) => {
    dialog.classList.toggle('in', isShown);
    document.body.classList.toggle('popup-open', isShown);
    if (!isShown) dialog.close();
    else if (!dialog.open) dialog.showModal();
  };
  const isAsking = () => dialog.classList.contains('in');
  dialog.oncancel = (event) => event.preventDefault();
  dialog.onclose = () => isAsking() && show(true);
  for (const [suffix, answer] of Object.entries(answers)) {
    (document.getElementById(id + suffix) as HTMLElement).onclick = () => {
      if (!isAsking()) return;
      show(false);
      answer();
    };
  }
  show(true);
}

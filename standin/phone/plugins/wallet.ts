/*
 * Plays the wallet in a payment: canPay, then the sheet with its amounts, then complete. Switches
 * make the first say no or the last fail, and the tester decides on the sheet.
 */
import { isOn, type PhonePart, soon } from '../phone';
import { showSheet } from '../sheet';

export default {
  on: ['iOS'],
  plugins: () => ({
    applePay: {
      canPay: (answer) => soon(() => answer(!isOn('emptyWallet'))),
      // The call inside reaches the imported showSheet, because a method's name isn't a variable
      // in its own body.
      async showSheet({ items, currency }, authorised, failure) {
        // The amount must be a number: 2.5 in USD is shown as 2.50 USD.
        const lines = items.map(({ label, amount }) => `${label}: ${amount.toFixed(2)} ${currency}`);
        const answer = await showSheet('Wallet', lines, ['Pay', 'Cancel']).answer;
        if (answer === 'Pay') authorised({ paymentData: crypto.randomUUID() });
        else failure('The player left the sheet');
      },
      complete: (_outcome, told, failure) => soon(() => (isOn('walletHangsUp') ? failure('No payment') : told())),
      close: (closed) => soon(closed),
    },
  }),
  switches: { emptyWallet: 'The wallet holds no card (iOS)', walletHangsUp: 'The wallet fails after a payment (iOS)' },
} satisfies PhonePart;

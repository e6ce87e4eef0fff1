import { MobileConfig } from 'site/config/MobileConfig';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { BrowserOverlayPlugin } from 'site/core/utils/plugins/BrowserOverlayPlugin';
import { MobilePaymentPlugin, type WalletError } from 'site/core/utils/plugins/MobilePaymentPlugin';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { tellIfUnknown } from 'site/game/common/utils/purchase/payThenShow';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { messages } from 'site/nls/messages/table';
import { ACCOUNT, cashier, refreshBalance, returnToAccount } from './afterCashier';

/** What the cashier's link says of a deposit. */
export type PaymentLink = Record<'txAmount' | 'currencyId' | 'countryId' | 'sessionHash' | 'transactionId', string>;

/** A phone can hand the same link over twice, the second time also when the payment is over. */
const taken = new Set<string>();

export const MobilePaymentManager = {
  /** Takes a deposit over from the cashier, and tells the player how it ended. */
  async handleApplePayPayment(link: PaymentLink) {
    if (taken.has(link.transactionId)) return;
    taken.add(link.transactionId);
    try {
      await BrowserOverlayPlugin.close();
      await showOutcome(await pay(link));
    } catch (error) {
      console.warn('[MobilePaymentManager] the payment has failed', error);
      returnToAccount();
      tellIfUnknown(texts.confirmApplePayError, '#player/walletbalance')(error);
    }
  },
};

/** The cashier hears of every outcome, also of a sheet that the player left. */
async function pay({ txAmount, countryId, currencyId, transactionId, sessionHash }: PaymentLink) {
  const outcome = await MobilePaymentPlugin.addFunds(Number.parseFloat(txAmount), countryId, currencyId).then(
    (token) => ({ PKPaymentToken: token, responseCode: 'OK' }),
    ({ code }: WalletError) => ({ PKPaymentToken: null, responseCode: code }),
  );
  const payment = { transactionId, txAmount, sessionHash, ...outcome, responseMessage: '' as const };
  const completion = services.completeApplePay(MobileConfig.cashierRedirectorBase, payment).then(({ body }) => body);
  // Nothing can have been paid without the wallet's token, whether or not the cashier answers.
  return outcome.PKPaymentToken ? completion : completion.catch(() => ({ ...outcome, returnUrl: undefined }));
}

async function showOutcome({ responseCode, returnUrl }: Awaited<ReturnType<typeof pay>>) {
  if (responseCode !== 'OK') {
    const text = messages[responseCode] ?? texts.generalError;
    return GlobalMessageNotifier.showAlert(text, texts.failureCallbackGenericTitle, ACCOUNT);
  }
  if (!returnUrl) return returnToAccount();
  cashier.isOnShow = true;
  await BrowserOverlayPlugin.open(returnUrl, (event, error) => {
    if (event === 'closed' || event === 'notavailable') returnToAccount();
    if (event !== 'error') return;
    cashier.isOnShow = false;
    void refreshBalance();
    GlobalMessageNotifier.showAlert(error ? escapeHtml(String(error)) : texts.generalError, texts.error, '#');
  });
}

import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { BrowserOverlayPlugin } from 'site/core/utils/plugins/BrowserOverlayPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { ACCOUNT, cashier } from 'site/packages/player/tillvane/utils/afterCashier';
import { MobilePaymentManager, type PaymentLink } from 'site/packages/player/tillvane/utils/MobilePaymentManager';
import { decode, invalidLink } from './readLink';

/** What the cashier must say of a payment, and all that it may. */
const paymentRules = new Map<string, (value: string) => boolean>([
  ['txAmount', (value) => !Number.isNaN(Number.parseFloat(value))],
  ['currencyId', (value) => value.length <= 3],
  ['countryId', (value) => value.length <= 2],
  ['sessionHash', Boolean],
  ['transactionId', Boolean],
  ['redirectorBase', (value) => decode(value) === MobileConfig.cashierRedirectorBase],
]);

export function androidPayEvent() {
  window.alert('Android Pay PlaceHolder');
}

/** The cashier's page, shown over the app, asks for a payment from the phone's wallet. */
export async function applePayEvent(url: string) {
  if (!cashier.isOnShow) return;
  const payment = readPayment(url);
  if (payment) {
    await MobilePaymentManager.handleApplePayPayment(payment);
  } else if (phonePlugin('browserView')) {
    await BrowserOverlayPlugin.close();
    NavigationUtils.redirect(ACCOUNT);
    throw invalidLink();
  }
}

export function closeCashierApp() {
  NavigationUtils.replace(ACCOUNT);
  return BrowserOverlayPlugin.close();
}

/** The values as they stand in the link, or nothing where one of them is missing or isn't the cashier's. */
export function readPayment(url: string): PaymentLink | undefined {
  const [, query = ''] = url.split('?');
  const values = query.split('&').map((piece) => piece.split(/=(.*)/s, 2));
  const areValid = values.every(([name = '', value]) => value && paymentRules.get(name)?.(value));
  const payment = Object.fromEntries(values);
  return areValid && Object.keys(payment).length === paymentRules.size ? payment : undefined;
}

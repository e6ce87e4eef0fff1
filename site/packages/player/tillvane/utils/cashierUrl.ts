import { MobileConfig } from 'site/config/MobileConfig';
import { MobilePaymentPlugin } from 'site/core/utils/plugins/MobilePaymentPlugin';

/** With a mode, all from its "#" on travels in the fragment, where the cashier reads it. */
export function cashierUrl(token: string, mode?: string): Promise<string> {
  const { cashierURL, cashierSystemId } = MobileConfig;
  const query = [
    `tempSessionId=${encodeURIComponent(token)}`,
    'platform=mobile',
    ...(cashierSystemId ? [`cashierSystemId=${cashierSystemId}`] : []),
    mode ? `transactionType=${mode}` : 'sentFromHome=1',
  ];
  const url = `${cashierURL}${cashierURL.includes('?') ? '&' : '?'}${query.join('&')}`;
  return AvailablePaymentMethodsProvider.decorateUrlWithParams(url);
}

/** Tells the cashier of the ways to pay that only this phone has. */
const AvailablePaymentMethodsProvider = {
  decorateUrlWithParams: (url: string) =>
    MobilePaymentPlugin.isAvailable().then(
      () => `${url}&channelSpecificMethods=ApplePay`,
      () => url,
    ),
};

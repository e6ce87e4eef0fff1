import { MobileConfig } from 'site/config/MobileConfig';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { phonePlugin } from './phone';

/** Its code is what the cashier is told. */
export class WalletError extends Error {
  constructor(
    readonly code: 'APPLEPAY_ABANDONED' | 'APPLEPAY_ERR_NOT_FINISHED',
    cause?: unknown,
  ) {
    super(code, { cause });
  }
}

const findWallet = () => (isIOSPlatform() ? phonePlugin('applePay') : undefined);

/** Pays from the phone's wallet. */
export const MobilePaymentPlugin = {
  /** Fails where Apple Pay can't be offered. */
  async isAvailable() {
    const wallet = MobileConfig.enableApplePay && findWallet();
    const canPay = wallet && (await new Promise<boolean>((resolve, reject) => wallet.canPay(resolve, reject)));
    if (!canPay) throw new Error('Apple Pay is not available');
  },

  /** Gives the token of the authorised payment once the sheet is gone, or throws a `WalletError`. */
  async addFunds(amount: number, country: string, currency: string): Promise<object> {
    const wallet = findWallet();
    if (!wallet) throw new WalletError('APPLEPAY_ABANDONED');
    const request = {
      items: [{ label: 'Value Load', amount }],
      merchant: MobileConfig.merchant,
      currency,
      country,
      needsBillingAddress: false,
      needsShippingAddress: false,
    };
    let token: object | undefined;
    try {
      token = await new Promise<object>((resolve, reject) => wallet.showSheet(request, resolve, reject));
      await new Promise<void>((resolve, reject) => wallet.complete('success', resolve, reject));
      return token;
    } catch (error) {
      throw new WalletError(token ? 'APPLEPAY_ERR_NOT_FINISHED' : 'APPLEPAY_ABANDONED', error);
    } finally {
      await new Promise<void>((resolve) => wallet.close(resolve));
    }
  },
};

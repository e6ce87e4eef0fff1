import type { Answer, Failure } from './answers';

export interface WalletPlugins {
  /** The wallet of iOS. Its sheet stays until it is closed, also after a failure. */
  applePay: {
    canPay(answer: Answer<boolean>, failure: Failure): void;
    /** Answers with the payment's token; fails when the player leaves the sheet. */
    showSheet(request: WalletRequest, authorised: Answer<object>, failure: Failure): void;
    complete(outcome: 'success', told: Answer, failure: Failure): void;
    close(closed: Answer): void;
  };
}

interface WalletRequest {
  /** Amounts are in whole units of the currency, as dollars. */
  items: { label: string; amount: number }[];
  merchant: string;
  currency: string;
  country: string;
  needsBillingAddress: boolean;
  needsShippingAddress: boolean;
}

import { MobileConfig } from 'site/config/MobileConfig';
import { anything, data, recordWith } from 'site/core/utils/http/expectations';
import { type Reply, requests } from 'site/core/utils/http/requests';
import { callAddress, refusedCall, type ServiceOptions } from 'site/externalServices/qz/services/callService';
import { ErrorMessagesHelper } from 'site/externalServices/qz/utils/ErrorMessagesHelper';

/** What the player typed for the card processor; it never reaches the platform. */
type ProcessorForm = Record<string, string>;

export interface WalletPayment {
  transactionId: string;
  txAmount: string;
  sessionHash: string;
  /** Null when the wallet failed. */
  PKPaymentToken: object | null;
  /** "OK", or the wallet's code. */
  responseCode: string;
  responseMessage: '';
}

interface Option {
  amount: number | null;
  storePaymentOption: boolean;
  preferredOption: boolean;
  redirectURL: string;
  ach: boolean;
}

const address = (path: string) => `${MobileConfig.playersServiceHost}/payment-option/${path}`;
const withId = (path: string, id?: string | number) =>
  address(id === undefined ? path : `${path}/${encodeURIComponent(id)}`);

/** Ways to pay: adding them, which an outside processor takes part in, and changing them. */
export const PaymentOptionsServiceManager = {
  /** `amount` is in dollars for a card that is kept, and in cents for one that pays once. */
  addPlayerCards: (form: ProcessorForm, card: { store: boolean; amount: number | string; preferred: boolean }) =>
    add('ERROR.OVK.Player.PaymentSources.AddPaymentCard', form, {
      amount: card.store ? Math.round(Number(card.amount) * 100) : Number(card.amount),
      storePaymentOption: card.store,
      preferredOption: card.preferred,
      redirectURL: MobileConfig.paymentReturnUrl,
      ach: false,
    }),

  addBankAccount: (form: ProcessorForm) =>
    add('ERROR.OVK.Player.PaymentSources.AddBankAccount', form, {
      amount: null,
      storePaymentOption: true,
      preferredOption: false,
      redirectURL: MobileConfig.paymentReturnUrl.replace(/^https:/, 'http:'),
      ach: true,
    }),

  /** The player proves a bank account by the small amounts that arrived there. */
  verifyBankAccount: (fields: { id?: string | number; [field: string]: unknown }) =>
    callAddress(
      withId('verify-micro-deposit', fields.id),
      fields.id === undefined ? 'create' : 'update',
      'ERROR.OVK.Player.PaymentSources.VerifyBankAccount',
      { body: fields },
    ),

  updatePaymentSource: (fields: { id?: string | number; [field: string]: unknown }) =>
    callAddress(withId('update', fields.id), 'update', 'ERROR.OVK.Player.PaymentSources.SetPreferredAccount', {
      body: fields,
    }),

  /** Hands what the phone's wallet answered to the cashier, at the address that the cashier's link named. */
  completeApplePay: (redirectorBase: string, payment: WalletPayment) =>
    callAddress<{ responseCode: string; returnUrl?: string }>(
      `${redirectorBase}/ApplePay/completeApplePay.jsp`,
      'create',
      'ERROR.OVK.Player.TILLVANE',
      { body: payment, anonymous: true, expects: data },
    ),

  /** Opens the cashier's page, which takes this token in its address. */
  getTillvaneTempSession: () =>
    callAddress<{ token: string }>(
      `${MobileConfig.serviceHost}v1/players/self/integration-token/TILLVANE`,
      'read',
      'ERROR.OVK.Player.TILLVANE',
      { expects: recordWith('token') },
    ),
};

/** The platform prepares the exchange, the processor gets what the player typed, and the platform completes it. */
async function add(errorKey: string, form: ProcessorForm, option: Option) {
  const settings: ServiceOptions = { translate: ErrorMessagesHelper.translatePaymentServiceProviderError };
  const refusal = (reply: Pick<Reply, 'status' | 'body'>) =>
    refusedCall(reply, undefined, errorKey, settings.translate);

  const { body } = await callAddress<{ actionUrl?: string; transactionId: string }>(
    address('three-step/init'),
    'create',
    errorKey,
    { ...settings, body: { ...option, paymentProvider: 'Verifi' }, expects: data },
  );
  const { actionUrl, transactionId } = body;
  if (!actionUrl) throw refusal({ status: 200, body: { code: 'VERIFY_NO_PROVIDER_URL' } });

  // The processor's own answer counts only where its address names no exchange.
  const tokenId = actionUrl.replace(/\?.*/, '').split('/').at(-1);
  const posted = await requests
    .send({ url: actionUrl, method: 'POST', body: form, form: true, anonymous: true, expects: anything })
    .catch(({ reply }) => reply as Reply);
  if (!tokenId) throw refusal(posted.status === 200 ? { status: 200, body: { code: 'VERIFY_NO_TOKEN_ID' } } : posted);

  return callAddress(address('three-step/complete'), 'create', errorKey, {
    ...settings,
    body: { tokenId, transactionId },
  });
}

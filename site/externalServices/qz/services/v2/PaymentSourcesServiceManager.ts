/*
 * Reads the player's ways to pay and deletes one. Each read fetches the full collection, and a
 * type, if given, narrows it afterwards on the phone.
 */
import {
  PaymentSourceCollection,
  PaymentSourceModel,
  type PaymentSourceType,
} from 'site/externalServices/qz/models/PaymentSourceCollection';
import { callService } from 'site/externalServices/qz/services/callService';

const GET = 'ERROR.OVK.Player.PaymentSources.GetPaymentSources';

async function read(errorKey: string, type?: PaymentSourceType) {
  const result = await callService(new PaymentSourceCollection(), 'read', errorKey);
  // Resetting the same collection keeps the rest of the result intact; without a type, all sources
  // stay.
  if (type) result.model.reset(result.model.getPayementSourcesByType(type));
  return result;
}

export const PaymentSourcesServiceManager = {
  getPaymentSources: (type?: PaymentSourceType) => read(GET, type),
  getPSBankAccounts: () => read(`${GET}.BankAccount`, 'BANK_ACCOUNT'),
  getPSPlayerCards: () => read(`${GET}.CreditDebitAccount`, 'CREDIT_DEBIT_ACCOUNT'),
  /** All sources, whatever the name says. */
  getPlayerCards: () => read(`${GET}.CreditDebitAccount`),

  // The id alone is enough, so nothing has to be read first.
  deleteBank: (id: string | number) =>
    callService(new PaymentSourceModel({ id }), 'delete', 'ERROR.OVK.Player.PaymentSources.DeletePaymentSources'),
};

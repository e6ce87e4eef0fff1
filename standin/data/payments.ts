/*
 * Supplies a player's starting means of payment, dated back from the start time: a preferred card
 * that was verified as soon as it was added, and a newer bank account.
 */
import { DAY } from './durations';

export interface PaymentSource {
  id: string;
  name: string;
  type: 'CREDIT_DEBIT_ACCOUNT' | 'BANK_ACCOUNT';
  preferred: boolean;
  createdTime: number;
  /**
   * Null as long as the source hasn't been verified, as with the bank account below.
   */
  verifiedTime: number | null;
}

export const createPaymentSources = (startedAt: number): PaymentSource[] => [
  {
    id: '501',
    name: 'Visa ending in 4242',
    type: 'CREDIT_DEBIT_ACCOUNT',
    preferred: true,
    createdTime: startedAt - 200 * DAY,
    verifiedTime: startedAt - 200 * DAY,
  },
  {
    id: '502',
    name: 'First River Bank checking 0917',
    type: 'BANK_ACCOUNT',
    preferred: false,
    createdTime: startedAt - 3 * DAY,
    verifiedTime: null,
  },
];

/** The player's card for the counter; "444" is one that pays. */
export const createCards = () => [{ id: '71', number: '60412200719834', type: '333' }];

/*
 * Describes the tab of account transactions, which come whole and are paged here. Each becomes a
 * row whose address depends on the kind of transaction, or which has none.
 */
import type { AccountTransaction } from 'site/externalServices/qz/services/v1/TransactionsServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { dayAndTimeOf, HISTORY, inMoney, inPoints } from '../utils/HistoryUtils';
import { type HistoryTab, historyItem, pagedHere } from './HistoryTab';

/**
 * Compared letter by letter with the type, capitals included.
 */
const WITHOUT_DETAILS = ['VALUE LOAD', 'EARNED'];

/** What went into the account and out of it. */
export const TransactionHistoryTab = (): HistoryTab => ({
  id: 'transactions',
  name: texts.myTransactions.tabs.transactions,
  async getHistoryData({ from, to }) {
    const { model } = await services.getPlayerTransactionHistory(from, to);
    return pagedHere(model.map(({ attributes }) => itemOf(attributes as AccountTransaction)));
  },
});

function itemOf(transaction: AccountTransaction) {
  const { transactionDate, type, comment, amount, originator } = transaction;
  // Loyalty amounts are points and lose their sign here, so -200 is shown as 200 points; the look
  // still marks it as a debit.
  return historyItem(transactionDate, {
    title: dayAndTimeOf(transactionDate),
    notes: [`${texts.transactionType} ${type}`, `${texts.description}: ${comment ?? ''}`],
    amounts: [originator === 'LOYALTY' ? inPoints(Math.abs(amount)) : inMoney(amount)],
    look: amount < 0 ? 'amount-debit' : 'amount-credit',
    address: addressOf(transaction),
  });
}

function addressOf({ type, product, parentId, externalId }: AccountTransaction) {
  // An empty parentId also falls through to externalId.
  const uuid = parentId || externalId;
  if (!uuid || WITHOUT_DETAILS.includes(type)) return undefined;
  // Voucher pages are addressed without the prefix: VOU_PAY_123 leads to voucherDetail/123.
  return product === 'VOUCHER'
    ? `${HISTORY}/transactions/voucherDetail/${encodeURIComponent(uuid.replace('VOU_PAY_', ''))}`
    : `${HISTORY}/transactions/detail/${encodeURIComponent(uuid)}`;
}

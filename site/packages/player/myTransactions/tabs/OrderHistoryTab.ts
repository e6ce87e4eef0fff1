/*
 * Describes the tab of orders, read page by page from the platform, with a row for each order that
 * shows what was paid in money, in points or in both. Voided orders get a badge and a look of
 * their own.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { getMaskedId } from 'site/core/utils/common/identifiers';
import { asWord } from 'site/core/utils/common/words';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { HISTORY, inMoney, inPoints } from '../utils/HistoryUtils';
import { type HistoryTab, historyItem, pagedByPlatform } from './HistoryTab';

/** The carts that were paid, or should have been. */
export const OrderHistoryTab = (): HistoryTab => ({
  id: 'orders',
  name: texts.myTransactions.tabs.orders,
  types: MobileConfig.myTransactionsFilters.orderTransactionType,
  getHistoryData: ({ from, to, searchItems }) =>
    pagedByPlatform(async (page) => {
      const { body } = await services.getOrderHistory(from, to, false, searchItems, page);
      // An answer without orders makes an empty page, which can still lead to a next one.
      return { items: (body.orders ?? []).map(itemOf), nextPageUrl: body.nextPageUrl };
    }),
});

function itemOf({ id, timestampCreate, status, price, payments }: Order) {
  // Adds up the payments from one source: MONEY 300, POINTS 200 and MONEY 100 give 400 for MONEY.
  // Without payments the sum is 0.
  const paidIn = (name: string) =>
    (payments ?? []).reduce((sum, { source, amount }) => (source?.name === name ? sum + amount : sum), 0);
  // A price counts as money and hides the payments; they are added up when it is missing or 0.
  const [money, points] = price ? [price, 0] : [paidIn('MONEY'), paidIn('POINTS')];
  const isVoided = asWord(status) === 'Voided';
  return historyItem(timestampCreate, {
    title: `${texts.OrderIDlabel}: ${getMaskedId(id)}`,
    badge: isVoided && asWord(status),
    notes: [],
    amounts: [...(money > 0 ? [inMoney(money)] : []), ...(points > 0 ? [inPoints(points)] : [])],
    look: isVoided ? 'amount-cancel' : 'amount-debit',
    address: `${HISTORY}/orders/detail/${encodeURIComponent(id)}`,
  });
}

/*
 * Describes the tab of reward points. The history comes whole, so it is sorted and cut into pages
 * here, and every listed transaction becomes a row by way of loyaltyItem.
 */
import {
  LoyaltyServiceManager,
  type LoyaltyTransaction,
} from 'site/externalServices/qz/services/v2/LoyaltyServiceManager';
import { texts } from 'site/nls/i18n';
import { listedTransactions } from 'site/packages/player/rewards/utils/loyaltyHistory';
import { dayAndTimeOf } from '../utils/HistoryUtils';
import { type HistoryTab, historyItem, pagedHere } from './HistoryTab';

/** The points that the player has earned and spent. */
export const RewardsClubTab = (): HistoryTab => ({
  id: 'rewards',
  name: texts.myTransactions.tabs.rewards,
  // Uses the days alone; the tab offers neither types nor games to narrow by.
  async getHistoryData({ from, to }) {
    const { body } = await LoyaltyServiceManager.getPlayerLoyaltyHistory(from, to);
    return pagedHere(listedTransactions(body.transactions ?? []).map(loyaltyItem));
  },
});

export function loyaltyItem({ transactionDate, type, amount, comment }: LoyaltyTransaction) {
  const { comments, transactionAmountParameter } = texts.rewards;
  // The amount keeps its sign: -50 reads as a debit of -50 with the cancel look, while 0 counts as
  // a credit. Having no address, the row leads to no details.
  return historyItem(transactionDate, {
    title: `${texts.date}: ${dayAndTimeOf(transactionDate)}`,
    notes: [
      `${texts.transactionType} ${type}`,
      `${comments}: ${comment ?? ''}, ${transactionAmountParameter}: ${amount}`,
    ],
    amounts: [`${amount < 0 ? texts.DEBIT : texts.CREDIT}: ${amount}`],
    look: amount < 0 ? 'amount-cancel' : 'amount-credit',
  });
}

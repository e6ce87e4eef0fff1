/*
 * Describes the tab of game transactions: it reads them from the platform page by page and turns
 * every transaction into a row that links to its details. Days and search terms stay the same from
 * page to page; pagedByPlatform supplies the page number and sorts within the page.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { getMaskedId } from 'site/core/utils/common/identifiers';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { asWord } from 'site/core/utils/common/words';
import type { LotteryTransaction } from 'site/externalServices/qz/models/PlayerWagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { offerUnknownWagers } from 'site/game/common/utils/purchase/unknownWagers';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { texts } from 'site/nls/i18n';
import { getTransactionTypeClass, HISTORY, inMoney, inPoints } from '../utils/HistoryUtils';
import { nameOfProduct } from '../utils/ticketFacts';
import { type HistoryTab, historyItem, pagedByPlatform } from './HistoryTab';

/** Wagers, their prizes and cancellations. Those that the platform left unprocessed are offered for another try. */
export const GameHistoryTab = (): HistoryTab => ({
  id: 'games',
  name: texts.myTransactions.tabs.games,
  types: MobileConfig.myTransactionsFilters.transactionType,
  hasGames: true,
  getHistoryData: ({ from, to, searchItems }, screen) =>
    pagedByPlatform(async (page) => {
      const { model, body } = await services.getPlayerWagerHistory(from, to, false, searchItems, '', page);
      // Awaited before any row is made, because the titles name the game by its product.
      await GameFlowConfigurationManager.isLoaded();
      // Not awaited, so the list need not wait for the offer. It runs again with every page read.
      void offerUnknownWagers(screen, undefined, readAgain);
      const items = model.map(({ attributes }) => itemOf(attributes as LotteryTransaction));
      return { items, nextPageUrl: body.nextPageUrl };
    }),
});

/** The message over the list sends the player to it. */
const readAgain = () => NavigationUtils.redirect(NavigationUtils.getCurrentRoute());

function itemOf(transaction: LotteryTransaction) {
  const { id, product, globalTransId, subscriptionId, lotteryTransactionType: type } = transaction;
  // A missing amount counts as 0, and the row then shows money. With points above 0 it shows the
  // points alone.
  const points = transaction.transactionPointAmount ?? 0;
  // A missing id turns into NaN, which is not above 0, so the row counts as not subscribed; "77"
  // counts as subscribed.
  const isSubscribed = Number(subscriptionId) > 0;
  // Anything but a debit is shown as a credit here, so a cancellation looks like money coming
  // back, not like amount-cancel.
  return historyItem(transaction.transactionTimeUTC, {
    title: `${texts.gameName}: ${nameOfProduct(product)}`,
    notes: [
      `${texts.IDlabel}: ${getMaskedId(globalTransId ?? '')}`,
      `${texts.transactionType} ${isSubscribed ? `${asWord(texts.typeSubscription)} ` : ''}${asWord(type)}`,
      ...(isSubscribed ? [`${texts.subscriptionID}: ${subscriptionId}`] : []),
    ],
    amounts: [points > 0 ? inPoints(points) : inMoney(transaction.transactionAmount)],
    look: getTransactionTypeClass(type) === 'amount-debit' ? 'amount-debit' : 'amount-credit',
    address: `${HISTORY}/games/detail/${encodeURIComponent(id)}`,
  });
}

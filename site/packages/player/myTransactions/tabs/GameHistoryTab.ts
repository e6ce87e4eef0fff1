import { MobileConfig } from 'site/config/MobileConfig';
import { getMaskedId } from 'site/core/utils/common/identifiers';
import { asWord } from 'site/core/utils/common/words';
import type { LotteryTransaction } from 'site/externalServices/qz/models/PlayerWagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { offerUnknownWagers } from 'site/game/common/utils/purchase/unknownWagers';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { texts } from 'site/nls/i18n';
import { getTransactionTypeClass, HISTORY, inMoney, inPoints } from '../utils/HistoryUtils';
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
      await GameFlowConfigurationManager.isLoaded();
      void offerUnknownWagers(screen);
      const items = model.map(({ attributes }) => itemOf(attributes as LotteryTransaction));
      return { items, nextPageUrl: body.nextPageUrl };
    }),
});

function itemOf(transaction: LotteryTransaction) {
  const { id, product, globalTransId, subscriptionId, lotteryTransactionType: type } = transaction;
  const points = transaction.transactionPointAmount ?? 0;
  const isSubscribed = Number(subscriptionId) > 0;
  const game = GameConfigurationManager.getGameConfigurationByProductId(product);
  return historyItem(transaction.transactionTimeUTC, {
    title: `${texts.gameName}: ${game?.displayName ?? product}`,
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

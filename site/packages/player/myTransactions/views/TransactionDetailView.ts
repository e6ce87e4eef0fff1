/*
 * Shows a card for each transaction that the platform returns under one id of the account's
 * history. readDetails fetches them and waits for the games' configuration, and sheetOf then makes
 * one card of each. An empty result makes HistoryDetailView say that nothing was found.
 */
import { maskIWId } from 'site/core/utils/common/identifiers';
import { inDollars } from 'site/core/utils/common/money';
import { asWord } from 'site/core/utils/common/words';
import type { LotteryTransaction } from 'site/externalServices/qz/models/PlayerWagerModel';
import type { ServiceError } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { texts } from 'site/nls/i18n';
import { factSheet } from '../utils/facts';
import { dayOf, getTransactionTypeClass, inPoints } from '../utils/HistoryUtils';
import { HistoryDetailView } from './HistoryDetailView';

/** All that happened to the ticket behind a movement of the account. */
export class TransactionDetailView extends HistoryDetailView {
  override meansNotFound({ reply }: ServiceError) {
    return reply.status === 404;
  }

  override async readDetails(globalTransId: string) {
    const { model: first, body } = await services.getPlayerTransactionDetailsItem(globalTransId);
    // sheetOf looks up the name of the game without waiting, so this has to be finished first.
    await GameFlowConfigurationManager.isLoaded();
    // A first record without this id means that there is nothing to show. Empty entries in the
    // list are passed over.
    return first.get('globalTransId') ? (body.transactions ?? []).flatMap((each) => (each ? sheetOf(each) : [])) : [];
  }
}

function sheetOf(transaction: LotteryTransaction) {
  // Points go before money: only if they are 0 or missing do the cents give the amount and its
  // sign. So 0 points and -500 cents are shown in dollars, without a class.
  const { transactionAmount: cents, transactionPointAmount: points, lotteryTransactionType: type } = transaction;
  // A product without a configuration leaves out the line for the game, while the rest of the card
  // stays.
  const game = GameConfigurationManager.getGameConfigurationByProductId(transaction.product);
  // A negative amount brings its own sign.
  const look = (points || cents) < 0 ? '' : getTransactionTypeClass(type);
  return factSheet({
    heading: transaction.parsedType,
    facts: [
      [texts.amount, points ? inPoints(points) : inDollars(cents), { look }],
      [texts.myTransactions.transactionNumber, maskIWId(transaction.uuid ?? '')],
      [texts.transactionType, asWord(type)],
      [texts.date, dayOf(transaction.transactionTimeLocal)],
      game && [texts.gameName, game.displayName],
      !!transaction.subscriptionId && [texts.subscriptionID, transaction.subscriptionId],
    ],
  });
}

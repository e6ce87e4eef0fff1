import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { FinishedWager } from 'site/game/common/FinishedWager';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { ShowQCodePopupView } from 'site/game/common/views/ShowQCodePopupView';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import { validateBoards } from './boards';
import { calculateSubscriptionPricePerDraw } from './prices';
import { putIntoCart } from './putIntoCart';
import { findSubscription, SUBSCRIPTIONS } from './readSubscriptions';
import { WagerManager } from './WagerManager';

/**
 * Puts the wager where the player's wagers are kept, and gives the route to go on to. Without a route the player stays,
 * and has been told why; what is thrown has yet to be told.
 */
export async function processMultipleTickets(finished: FinishedWager): Promise<string | undefined> {
  if (FavoritesManager.isCreateNewOrEditExistingFavorite()) return keepFavorites(finished);
  if (Session.isAuthenticated() && Session.accountEmailVerificationNeeded) await whilePlayerStays(Session.readAgain());
  const objection = objectionTo(finished);
  if (objection) {
    GlobalMessageNotifier.showAlert(objection.text, objection.title ?? texts.failureCallbackGenericTitle);
    return undefined;
  }
  const isSubscribed = finished.isEditing && finished.subscription.has('status') && finished.subscription.has('wager');
  return isSubscribed ? changeSubscription(finished) : putIntoCart(finished);
}

/** Shows the wager as a playslip that a retailer's terminal reads. The popup loads with its caller: shops have poor network. */
export function generateQCode(wager: WagerModel, drawType?: 'pastDraw') {
  WagerManager.putPlayslipWagers(wager);
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: ShowQCodePopupView,
    createElPopupSelector: '[data-qz-selector=qCodePopupView]',
    createElTemplateParams: { cids: [wager.cid], drawType },
  });
}

/** The favorites take the wager, and with it each copy. */
async function keepFavorites({ wager, quantity }: FinishedWager) {
  const copies = Array.from({ length: quantity - 1 }, () => wager.clone());
  let route = await FavoritesManager.processFavoriteWager(wager);
  for (const copy of copies) route = await FavoritesManager.processFavoriteWager(copy);
  return route;
}

function objectionTo({ game, wager }: FinishedWager): { text: string; title?: string } | undefined {
  if (Session.isAuthenticated() && Session.accountEmailVerificationNeeded)
    return { text: texts.verifyEmailBody, title: texts.verifyEmailTitle };
  if (!wager.get('rows').length) return { text: texts.selectOneBoardMsg };
  if (validateBoards(wager, game)) return undefined;
  const primary = `${game.primarySelectionsLowNumber}-${game.primarySelectionsHighNumber}`;
  const secondary = `${game.secondarySelectionsLowNumber}-${game.secondarySelectionsHighNumber}`;
  return {
    text: format(game.minSecondarySelections ? texts.numbersRange : texts.numbersRangeWithoutSec, primary, secondary),
  };
}

/** One that the platform plays already. It may have been cancelled elsewhere, and isn't to be paid again. */
async function changeSubscription({ game, wager, subscription }: FinishedWager) {
  const { id } = subscription;
  if (!(await findSubscription(String(id))).isRunning()) throw new ErrorForPlayer(texts.subscriptionHasEnded);
  const changed = new SubscriptionModel({ ...subscription.attributes });
  changed.setWager(wager.clone(), game, calculateSubscriptionPricePerDraw(wager));
  await services.updateSubscription(changed);
  return SUBSCRIPTIONS;
}

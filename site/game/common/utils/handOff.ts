import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import { WagerManager } from 'site/game/common/utils/WagerManager';
import { FavoritesManager } from 'site/game/flows/favorites/utils/FavoritesManager';

/** What the last step of a wizard has when the player is done. */
export interface FinishedWager {
  game: GameConfig;
  /** The one that was built, whether it is played once or subscribed to. */
  wager: WagerModel;
  /** Holds the wager if the player subscribes; else it is empty, or what an item of the cart was before. */
  subscription: SubscriptionModel;
  /** How many tickets of the same. */
  quantity: number;
  /** It was kept before, as an item of the cart or a subscription, and takes that one's place. */
  isEditing: boolean;
}

/**
 * Puts the wager where the player's wagers are kept, and gives the route to go on to. Without a route the player stays,
 * and has been told why; what is thrown has yet to be told.
 */
export async function processMultipleTickets(_finished: FinishedWager): Promise<string | undefined> {
  return FavoritesManager.processFavoriteWager();
}

/** Shows the wager as a playslip that a retailer's terminal reads. */
export function generateQCode(wager: WagerModel) {
  WagerManager.putPlayslipWagers(wager);
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: () => import('site/game/flows/common/views/ShowQCodePopupView'),
    createElPopupSelector: '[data-qz-selector=qCodePopupView]',
    createElTemplateParams: { cids: [wager.cid] },
  });
}

/*
 * A base for pages that list wagers as cards. It joins the events of the cards with two of its
 * own: keeping a wager as a favorite and opening the popup of all games. A subclass supplies
 * `wagerOf`, which turns the id of the tapped card into its wager.
 */
import type { DomEvent } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import { cardIdAt, wagerCardEvents } from 'site/game/common/utils/wager/wagerCard';

/** Under the cart and the receipts: cards of wagers, each to be kept as a favorite, and the way to another game. */
export abstract class TicketsView extends BaseView {
  override get className() {
    return 'stack';
  }

  override get bodyClass() {
    return 'page-checkout';
  }

  override events(): Record<string, (event: DomEvent) => unknown> {
    return {
      ...wagerCardEvents,
      'click [data-qz-selector=addToFavorites]': this.addToFavorites,
      'click [data-qz-selector=showAllGamesPopup]': this.showAllGamesPopup,
    };
  }

  /**
   * May return undefined for a card it doesn't know; `addToFavorites` then does nothing.
   */
  abstract wagerOf(cardId: string | undefined): WagerModel | undefined;

  addToFavorites(event: DomEvent) {
    const wager = this.wagerOf(cardIdAt(event));
    if (wager) void this.carryOut(() => this.leadTo(FavoritesManager.keep(wager)));
  }

  showAllGamesPopup() {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      // A function, so the popup's code is loaded only once it is called.
      popupClass: () => import('./AllGamesPopupView'),
      createElPopupSelector: '#allGamesPopup',
    });
  }
}

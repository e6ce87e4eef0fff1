/*
 * Gives each favorite of a game its price and its buttons. frame and slideOf supply the contents,
 * and the handlers find the clicked favorite through wagerAt. Adding to the cart waits for a route
 * and then leaves the popup for it; buying at once is handed to quickBuyManager, which gets a
 * callback that can start the purchase over.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent, Fields } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { pageMessages } from 'site/core/views/pageMessages';
import { pageVisit } from 'site/core/views/pageVisit';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { quickBuyManager } from 'site/game/common/utils/purchase/quickBuyManager';
import { generateQCode } from 'site/game/common/utils/wager/handOff';
import { calculateWagerPrice } from 'site/game/common/utils/wager/prices';
import { putIntoCart } from 'site/game/common/utils/wager/putIntoCart';
import { texts } from 'site/nls/i18n';
import FavoriteActionsTmpl from '../templates/FavoriteActionsTmpl.html';
import { WagerSlidesPopupView } from './WagerSlidesPopupView';

/** The favorites of one game, one at a time: each for a retailer, for the cart, or to be bought at once. */
export class PlayFavoritesPopupView extends WagerSlidesPopupView {
  override events() {
    return {
      'click [data-qz-selector=favoritesPopupPlayslipButton]': (event: DomEvent) => generateQCode(this.wagerAt(event)),
      'click [data-qz-selector=favoritesPopupAddToCartBtn]': this.addToCart,
      'click [data-qz-selector=favoritesPopupQuickBuyBtn]': (event: DomEvent) => buyNow(this.wagerAt(event)),
    };
  }

  override frame(): Fields {
    return { id: 'PlayFavoritesPopupView', title: texts.favoritesTitle, whenEmpty: texts.noFavorites };
  }

  override slideOf(wager: WagerModel) {
    // Either of the two settings is enough for the favorite to count as sold here.
    const isSold = MobileConfig.allowWagering || MobileConfig.venuo;
    return {
      cost: inDollars(calculateWagerPrice(wager)),
      options: wager.get('multiplier') ? this.multiplierLabel : undefined,
      actions: FavoriteActionsTmpl({ texts, isSold, isKeno: this.templateParams.game.isKeno }),
    };
  }

  addToCart(event: DomEvent) {
    // The favorite is looked up before anything is awaited, so the one that was clicked goes into
    // the cart.
    const finished = { game: this.templateParams.game, wager: this.wagerAt(event), quantity: 1, isEditing: false };
    return this.carryOut(async () => {
      // Taken before the wait, to tell afterwards whether the popup is still there.
      const isThere = this.presence();
      const route = await putIntoCart(
        { ...finished, subscription: new SubscriptionModel() },
        texts.shoppingCartMaxReached,
      );
      // Without a route the player stays here, and a popup that is gone by then doesn't pull the
      // player away from another page.
      if (route && isThere()) this.leaveFor(route);
    });
  }

  /** A question may have taken the popup's place by then. */
  override showFailure(error: unknown) {
    pageMessages(() => this.isOnPage()).showFailure(error);
  }

  private get multiplierLabel() {
    const { hasXtra, i18n } = this.templateParams.game;
    return hasXtra ? i18n?.xtraLabel : i18n?.multiplierLabel;
  }
}

/**
 * When the callback runs, it asks the player whether to give up. A refusal starts the same
 * purchase again with a new callback, so the question can come back as often as it is refused.
 */
function buyNow(favorite: WagerModel) {
  quickBuyManager.buyFavorite(favorite, async () => {
    // Taken before the question, so that an answer given after the page has changed doesn't
    // restart the purchase.
    const isOnPage = pageVisit.presence();
    const question = { header: texts.leavePage, body: texts.leaveBoardSelectionWarning, confirmButtonLabel: texts.ok };
    const givesUp = await GlobalMessageNotifier.askToConfirm(question);
    if (!givesUp && isOnPage()) buyNow(favorite);
  });
}

/*
 * Lists a game's recent wagers and turns the chosen one into a new wager for the wizard. select
 * finds the wager of the clicked slide, stores a fresh copy and an empty subscription in
 * WagerManager, closes the popup and then changes the route.
 */
import type { DomEvent } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import SelectButtonTmpl from 'site/game/common/templates/SelectButtonTmpl.html';
import { playAgain } from 'site/game/common/utils/wager/newWager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { texts } from 'site/nls/i18n';
import { WagerSlidesPopupView } from './WagerSlidesPopupView';

/** The wagers that the player has made lately, one at a time, each to be played again. */
export class PlayRecentPlayPopupView extends WagerSlidesPopupView {
  override get popupType() {
    return 'recent-play';
  }

  override events() {
    return { 'click [data-qz-selector=recentPlayPopupQuickSelectBtn]': this.select };
  }

  override frame() {
    return { id: 'recentPlayPopup', title: texts.recentPlays };
  }

  override slideOf(wager: WagerModel) {
    const { game } = this.templateParams;
    // The multiplier is named for Powerball alone, even if a wager of another game has it set.
    return {
      cost: costOf(wager),
      options: wager.get('multiplier') && game.isPowerball ? game.i18n?.multiplierLabel : undefined,
      actions: SelectButtonTmpl({ texts }),
    };
  }

  select(event: DomEvent) {
    const { game } = this.templateParams;
    const played = this.wagerAt(event);
    // The payment type is set from the old wager after playAgain, so it wins over whatever
    // playAgain left there. Both models are stored before the redirect, so they are in place when
    // the wizard opens.
    WagerManager.putWagerModel(playAgain(played, game).set('paymentType', played.get('paymentType')));
    WagerManager.putSubscriptionModel(new SubscriptionModel());
    this.close(event);
    NavigationUtils.redirect(`#game/${game.classname}/wizard/${game.isKeno ? 1 : 2}/recent`);
  }
}

/**
 * Points are shown from paymentAmount, as in "500 Points". Other wagers show their price, and a
 * missing one counts as 0.
 */
const costOf = (wager: WagerModel) =>
  wager.get('paymentType') === 'POINTS'
    ? `${wager.get('paymentAmount')} ${texts.pointSymbol}`
    : inDollars(wager.get('price') ?? 0);

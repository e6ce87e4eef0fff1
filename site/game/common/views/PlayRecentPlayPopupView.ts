import { $, type DomEvent, type Fields } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { CurrencyManager } from 'site/core/utils/managers/CurrencyManager';
import { BaseCarouselPopupView } from 'site/core/views/BaseCarouselPopupView';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { GameConfig } from 'site/game/common/GameConfig';
import PlayRecentPlayPopupTmpl from 'site/game/common/templates/PlayRecentPlayPopupTmpl.html';
import { countOf } from 'site/game/common/utils/countOf';
import { generateBoards } from 'site/game/common/utils/wager/boardRows';
import { playAgain } from 'site/game/common/utils/wager/newWager';
import { WagerManager } from 'site/game/common/utils/wager/WagerManager';
import { texts } from 'site/nls/i18n';

/** The wagers that the player has made lately, one at a time, each to be played again. */
export class PlayRecentPlayPopupView extends BaseCarouselPopupView {
  declare templateParams: { game: GameConfig; wagers: WagerModel[] } & Fields;

  override get popupType() {
    return 'recent-play';
  }

  override get carouselOptions() {
    return { arrows: this.templateParams.wagers.length > 1, dots: false };
  }

  override events() {
    return { 'click [data-qz-selector=recentPlayPopupQuickSelectBtn]': this.select };
  }

  override getTemplate() {
    const { game, wagers } = this.templateParams;
    const slides = wagers.map((wager) => ({
      cost: costOf(wager),
      plays: countOf(wager.get('rows').length, 'onePlay', 'plays'),
      draws: wager.get('duration'),
      options: wager.get('multiplier') && game.isPowerball ? game.i18n?.multiplierLabel : undefined,
      boards: generateBoards(wager, { marks: 'count' }),
    }));
    return (data?: Fields) => PlayRecentPlayPopupTmpl({ ...data, slides });
  }

  override open() {
    super.open();
    this.$('[data-qz-selector=slideCount]').insertAfter(this.$('.carousel__controls > :first-child'));
    const { slides } = this.carousel;
    slides.on('select', () => this.$('[data-qz-selector=currentSlideNumber]').text(slides.selectedScrollSnap() + 1));
  }

  select(event: DomEvent) {
    const { game, wagers } = this.templateParams;
    const played = wagers[Number($(event.currentTarget).attr('data-index'))] as WagerModel;
    CurrencyManager.setCurrency(played.get('paymentType'));
    WagerManager.putWagerModel(playAgain(played, game));
    WagerManager.putSubscriptionModel(new SubscriptionModel());
    this.close(event);
    NavigationUtils.redirect(`#game/${game.classname}/wizard/${game.isKeno ? 1 : 2}/recent`);
  }
}

const costOf = (wager: WagerModel) =>
  wager.get('paymentType') === 'POINTS'
    ? `${wager.get('paymentAmount')} ${texts.pointSymbol}`
    : inDollars(wager.get('price') ?? 0);

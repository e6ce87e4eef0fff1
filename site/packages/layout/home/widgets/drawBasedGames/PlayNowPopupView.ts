/*
 * Offers a game's ready-made tickets and buys the one tapped. Before opening, the game's rules and
 * the options from the content are read; getTemplate then turns the options into rows, draws and
 * prices, and a tap leads back to its option by position.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent, Fields } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { BasePopupView } from 'site/core/views/BasePopupView';
import type { GameConfig } from 'site/game/common/GameConfig';
import { countOf } from 'site/game/common/utils/countOf';
import { type QuickBuyOption, quickBuyManager } from 'site/game/common/utils/purchase/quickBuyManager';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import PlayNowPopupTmpl from './PlayNowPopupTmpl.html';

/** The ready-made tickets of a game, each bought with one tap. */
export class PlayNowPopupView extends BasePopupView {
  declare templateParams: { game: GameConfig } & Fields;
  declare private gameOptions: QuickBuyOption[];

  override events() {
    return { 'click [data-qz-selector=quickPick]': this.buyTicket };
  }

  override async beforeOpen({ game }: Fields) {
    await GameConfigurationLoader.requireRules([game]);
    const reading = ExternalContentManagerFactory.getContent(MobileConfig.cms.endPoints.buyNowContent);
    // Whatever went wrong with the read, the player gets one message in plain words, and the
    // opening fails with it.
    const content = await whileWaiting(reading).catch(() => {
      throw new ErrorForPlayer(texts.errorWhenRetrievingQuickBuyContent);
    });
    // A game that the content does not name gets an empty list, so the popup has no tickets to
    // offer.
    this.gameOptions = content.find((record) => record.get('gameName') === game.classname)?.get('options') ?? [];
  }

  override getTemplate() {
    // One entry for each option, in the same order: buyTicket relies on the positions matching
    // gameOptions.
    const options = this.gameOptions.map((option) => ({
      rows: option.rows,
      draws: countOf(option.draws, 'oneDraw', 'draws'),
      price: inDollars(quickBuyManager.priceOf(this.templateParams.game, option)),
    }));
    return (data?: Fields) => PlayNowPopupTmpl({ ...data, options });
  }

  buyTicket({ currentTarget }: DomEvent) {
    // The index on the tapped element arrives as text, hence Number.
    const option = this.gameOptions[Number(currentTarget.dataset.qzIndex)] as QuickBuyOption;
    return this.carryOut(() => quickBuyManager.handleQuickPickQuickBuy(this, this.templateParams.game, option));
  }
}

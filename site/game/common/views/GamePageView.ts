import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { getGameAnanyticsTag, parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import GamePageTmpl from 'site/game/common/templates/GamePageTmpl.html';
import NextDrawTmpl from 'site/game/common/templates/NextDrawTmpl.html';
import { drawnRunsMarkup } from 'site/game/common/utils/draws/drawnNumbers';
import { getDrawDate, getTopPrizes } from 'site/game/common/utils/draws/nextDraw';
import { getPromotions } from 'site/game/common/utils/draws/promotion';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { texts } from 'site/nls/i18n';
import { DrawGameSummaryView } from './DrawGameSummaryView';

/** A game's own page, from which its wizard begins: what can be won next, and what was drawn last. */
export class GamePageView extends DrawGameSummaryView {
  override events(): Record<string, (event: DomEvent) => unknown> {
    return {
      'click [data-qz-selector=winningNumbers]': () => {
        mobileapp.winningNumbersBackUrl = this.routeTo(0);
      },
      'click [data-qz-selector=ticketScanner]': () => MessageBus.publish(MessageBus.EVENTS.OPEN_BARCODE_POPUP),
      'click [data-qz-selector=recentWinners]': () => this.carryOut(() => this.recentWinners()),
      'click .quick-actions > *': this.track,
      'click [data-qz-selector=playNow]': this.track,
    };
  }

  /** The draws that the player saw on the way here are shown at once, and brought up to date. */
  override async handlePageChange(...route: Parameters<DrawGameSummaryView['handlePageChange']>) {
    await super.handlePageChange(...route);
    // Where a link from outside led here, the home page needn't any more.
    delete mobileapp.redirectAfterLoad;
    try {
      this.showDraws(await this.whileShown(GameConfigurationLoader.loadGameRuleSets()));
    } catch (error) {
      this.showDraws(GameConfigurationLoader.latestDraws());
      this.showFailure(error);
    }
  }

  override updateTitle() {
    document.title = `${this.game.displayName} ${texts.pageTitles.wizardInfoSuffix}`;
  }

  override render() {
    this.renderPanels({ showNav: true, hideHeaderMyFavoritesButton: false });
    this.renderTemplate(GamePageTmpl, { game: this.game });
    const draws = GameConfigurationLoader.latestDraws();
    if (draws) this.showDraws(draws);
    return this;
  }

  /** Those whose numbers the page shows. */
  drawsToShow(draws: DrawInfoCollection | undefined): (DrawInfoModel | undefined)[] {
    return [draws?.getLatestClosedDraw(this.game.apiName)];
  }

  private track({ currentTarget }: DomEvent) {
    const label = currentTarget.textContent?.trim() ?? '';
    const gamename = getGameAnanyticsTag(this.game.classname);
    SiteAnalyticsManager.execute('game-home_buttonClick', { gamename, label, shortlabel: parseAnalyticsLabel(label) });
  }

  private showDraws(draws: DrawInfoCollection | undefined) {
    const openDraw = draws?.getOpenDrawByGameName(this.game.apiName ?? '');
    const { i18n, canBuyNow } = this.game;
    const nextDraw = NextDrawTmpl({
      prizes: getTopPrizes(this.game, openDraw),
      dateLabel: i18n?.jackpotDateLabel ?? `${texts.jackpotDateLabel}:`,
      drawDate: draws ? getDrawDate(openDraw) : texts.resultsPending,
      promotions: getPromotions(openDraw),
    });
    this.$('[data-qz-selector=nextDraw]').html(nextDraw);
    this.$('[data-qz-selector=results]').html(this.drawsToShow(draws).map(resultOf).join(''));
    this.$('[data-qz-selector=playBar]').prop('hidden', !canBuyNow);
  }
}

const resultOf = (draw: DrawInfoModel | undefined) =>
  `<p class="tile__pair"><span>${texts.winningNumbersTitle}</span><span>${draw ? getDrawDate(draw) : ''}</span></p>` +
  drawnRunsMarkup(draw, 'WIZARD');

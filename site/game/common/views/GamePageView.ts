/*
 * Shows one game's next draw and latest results, and answers the buttons around them. render fills
 * the page from whatever draws the configuration loader already holds; handlePageChange then loads
 * the rule sets and fills the same places again. showDraws is the common path for both, and for
 * the bus event that tells of a closed draw. It passes the open draw through nextDraw and the
 * closed ones through resultsMarkup, and sets whether the play bar and the promotions are visible.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { getGameAnanyticsTag, parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { DrawInfoModel } from 'site/externalServices/qz/models/DrawInfoModel';
import { isFastDraw } from 'site/game/common/fastDrawGame';
import GamePageTmpl from 'site/game/common/templates/GamePageTmpl.html';
import GameResultsTmpl from 'site/game/common/templates/GameResultsTmpl.html';
import NextDrawTmpl from 'site/game/common/templates/NextDrawTmpl.html';
import { drawnRunsMarkup } from 'site/game/common/utils/draws/drawnNumbers';
import { getLatestResults } from 'site/game/common/utils/draws/latestResults';
import { getDrawDate, getTopPrizes, type TopPrize } from 'site/game/common/utils/draws/nextDraw';
import { getPromotions } from 'site/game/common/utils/draws/promotion';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { texts } from 'site/nls/i18n';
import { DrawGameSummaryView } from './DrawGameSummaryView';

/** As markup. */
interface NextDraw {
  prizes: TopPrize[];
  dateLabel?: string;
  drawDate?: string;
  promotions?: string[];
}

/** A game's own page, from which its wizard begins: what can be won next, and what was drawn last. */
export class GamePageView extends DrawGameSummaryView {
  /**
   * Two entries match the watch-draw button: one opens its popup, the other reports the click. An
   * object key holds one handler, so the longer selector list of the second is what lets both
   * stand.
   */
  override events(): Record<string, (event: DomEvent) => unknown> {
    return {
      'click [data-qz-selector=winningNumbers]': () => {
        mobileapp.winningNumbersBackUrl = this.routeTo(0);
      },
      'click [data-qz-selector=ticketScanner]': () => MessageBus.publish(MessageBus.EVENTS.OPEN_BARCODE_POPUP),
      'click [data-qz-selector=recentWinners]': () => this.carryOut(() => this.recentWinners()),
      'click .quick-actions > *': this.track,
      'click [data-qz-selector=watch-draw]': this.watchDraw,
      'click [data-qz-selector=playNow], [data-qz-selector=watch-draw]': this.track,
    };
  }

  /** The draws that the player saw on the way here are shown at once, and brought up to date. */
  override async handlePageChange(...route: Parameters<DrawGameSummaryView['handlePageChange']>) {
    await super.handlePageChange(...route);
    // Where a link from outside led here, the home page needn't any more.
    delete mobileapp.redirectAfterLoad;
    // Started without waiting for it, so a slow check doesn't hold up the draws.
    void this.checkForUnknownWagers();
    await this.readDraws();
  }

  override messageBusEventHandlers() {
    return { ...super.messageBusEventHandlers(), [MessageBus.EVENTS.DRAW_HAS_CLOSED]: this.showDraws };
  }

  /**
   * The try covers the rendering as well as the loading, so an error thrown by either ends in the
   * same fallback.
   */
  private async readDraws() {
    try {
      this.showDraws(await this.whileShown(GameConfigurationLoader.loadGameRuleSets()));
    } catch (error) {
      // The page is filled before the failure is told. If the loader has no draws either, the
      // results are emptied and the draw date becomes the "pending" text.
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
    // With no draws yet, the places keep what the template put there, and readDraws fills them
    // later. Calling showDraws here anyway would show the "pending" text while the first load is
    // still running.
    const draws = GameConfigurationLoader.latestDraws();
    if (draws) this.showDraws(draws);
    return this;
  }

  /**
   * The date has separate cases: without any draws it is the "pending" text, while draws that lack
   * an open one for this game leave the wording to getDrawDate. A game's own date label is used as
   * it stands; the general one gets a colon added.
   */
  nextDraw(draws: DrawInfoCollection | undefined): NextDraw {
    const openDraw = draws?.getOpenDrawByGameName(this.game.apiName ?? '');
    return {
      prizes: getTopPrizes(this.game, openDraw),
      dateLabel: this.game.i18n?.jackpotDateLabel ?? `${texts.jackpotDateLabel}:`,
      drawDate: draws ? getDrawDate(openDraw) : texts.resultsPending,
      promotions: getPromotions(openDraw),
    };
  }

  /**
   * A default parameter also steps in for an explicit undefined, so showDraws(undefined) still
   * asks the loader here.
   */
  showNextDraw(draws = GameConfigurationLoader.latestDraws()) {
    this.$('[data-qz-selector=nextDraw]').html(NextDrawTmpl(this.nextDraw(draws)));
  }

  /** What tells a draw from the others of its day, where the game has several. */
  headingOf(_draw: DrawInfoModel): { icon?: string; title: string; date: string } | undefined {
    return undefined;
  }

  private track({ currentTarget }: DomEvent) {
    const label = currentTarget.textContent?.trim() ?? '';
    const gamename = getGameAnanyticsTag(this.game.classname);
    SiteAnalyticsManager.execute('game-home_buttonClick', { gamename, label, shortlabel: parseAnalyticsLabel(label) });
  }

  private watchDraw() {
    MessageBus.publish(MessageBus.EVENTS.OPEN_WATCH_DRAWS_POPUP, {
      createElTemplateParams: { classname: this.game.classname },
    });
  }

  /**
   * canBuyNow is read again on each call, so the play bar follows the game's state when a draw
   * closes while the page is open.
   */
  private showDraws(draws: DrawInfoCollection | undefined) {
    this.showNextDraw(draws);
    this.$('[data-qz-selector=results]').html(this.resultsMarkup(draws ? getLatestResults(this.game, draws) : []));
    this.$('[data-qz-selector=playBar], [data-qz-selector=promos]').prop('hidden', !this.game.canBuyNow);
  }

  private resultsMarkup(closed: DrawInfoModel[]) {
    // Sorts a copy, because the results below keep the order they came in. Draws closing at 100,
    // 300 and 200 give 300 as the newest but are still listed as 100, 300, 200. An empty list
    // leaves newest undefined, and so no closing time.
    const [newest] = [...closed].sort((a, b) => Number(b.getCloseTime()) - Number(a.getCloseTime()));
    return this.compileTemplate(GameResultsTmpl, {
      classname: this.game.classname,
      closeTime: newest && !isFastDraw(this.game) && getDrawDate(newest),
      results: closed.map((draw) => ({ heading: this.headingOf(draw), numbers: drawnRunsMarkup(draw, 'WIZARD') })),
    });
  }
}

/*
 * Shows the hot and cold numbers of one game side by side, for a span of draws taken from the
 * address. The page change checks the game, fetches statistics and rules together and puts the
 * results into two fields; drawing reads nothing but those. Errors meant for the player end in the
 * view's own failure handling, which depends on whether the chooser is still on screen.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { $ } from 'site/core/framework';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { BaseView } from 'site/core/views/BaseView';
import { pageVisit } from 'site/core/views/pageVisit';
import type { KVCustomStatisticsModel } from 'site/externalServices/qz/models/KVCustomStatisticsModel';
import { StatisticsServiceManager } from 'site/externalServices/qz/services/v1/StatisticsServiceManager';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import DetailsTmpl from '../templates/DetailsTmpl.html';
import './hotAndCold.css';

const CHOOSER = '#hotAndCold';

/** The numbers of a game that came most and least often in its last draws. */
export class DetailsView extends BaseView {
  declare private game: GameConfig;
  declare private statistics: KVCustomStatisticsModel;

  override get className() {
    return 'stack';
  }

  override get viewName() {
    return 'static';
  }

  /**
   * A draw count left undefined becomes '10'. The text is turned into a number because the
   * statistics are looked up by it: '20' asks for the entry under 20.
   */
  override async handlePageChange(gameName: string, draws = '10') {
    const game = GameConfigurationManager.getGameConfiguration(gameName);
    const period = Number.parseInt(draws, 10);
    // Both calls come before the check of the game, so a visit with an unknown name is counted
    // too, with an undefined game.
    SiteAnalyticsManager.execute('hot_and_cold-visit_details');
    SiteAnalyticsManager.execute('hot_and_cold-search', { game: game?.apiName, duration: period });
    if (!game?.apiName) throw new ErrorForPlayer(texts.hotAndCold.noResults);
    // The rules say how many numbers are shown.
    const [{ model: periods }] = await Promise.all([
      StatisticsServiceManager.KV_getDrawStatistics(game.apiName),
      GameConfigurationLoader.requireRules([game]),
    ]);
    const statistics = periods.get(period);
    // One test covers two cases: no statistics for this period, and statistics whose list of
    // primary hot numbers is empty. Either way the length is falsy.
    if (!statistics?.KV_getPrimaryHotNumbers(game).length) throw new ErrorForPlayer(texts.hotAndCold.noResults);
    // The fields change only once all checks have passed, and before the page change, since
    // `render` takes both for granted.
    this.game = game;
    this.statistics = statistics;
    await this.changePage();
  }

  /** The chooser stays as the player left it, and gets its address back; whoever came by a link is led to it. */
  override showFailure(error: unknown) {
    // The tiles of the chooser in the document tell where the player came from. Without them the
    // failure is given the chooser's address as well.
    const isChooserShown = $('[data-qz=hotAndColdTile]').length > 0;
    if (isChooserShown) pageVisit.keepAt();
    super.showFailure(error, isChooserShown ? undefined : CHOOSER);
  }

  override render() {
    const { game, statistics } = this;
    const { hotAndColdNumbers, hotNumbers, coldNumbers } = texts.hotAndCold;
    this.renderPanels({ title: hotAndColdNumbers, backUrl: CHOOSER, hideShoppingCartButton: true });
    return this.renderTemplate(DetailsTmpl, {
      game,
      period: statistics.get('period'),
      panels: [
        {
          heat: 'hot',
          icon: 'flame',
          title: hotNumbers,
          primary: statistics.KV_getPrimaryHotNumbers(game),
          secondary: statistics.KV_getSecondaryHotNumbers(game),
        },
        {
          heat: 'cold',
          icon: 'snowflake',
          title: coldNumbers,
          primary: statistics.KV_getPrimaryColdNumbers(game),
          secondary: statistics.KV_getSecondaryColdNumbers(game),
        },
      ],
    });
  }
}

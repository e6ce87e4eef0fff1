/*
 * Lets the player pick a game and a number of draws, then sends both on in the address of the
 * details page. The choice lives in the checked inputs alone and is read at the moment of the
 * search. The only state kept here is a timer that holds back the counting of quick changes.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { BaseView } from 'site/core/views/BaseView';
import { countToolTap } from 'site/game/common/utils/countToolTap';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import GamesListTmpl from '../templates/GamesListTmpl.html';
import './hotAndCold.css';

const DRAW_COUNTS = [10, 20, 50, 100];
const SECTION = 'hot and cold';
/** In milliseconds: arrow keys pass over the counts between. */
const PAUSE = 200;

/** Asks for a game and for how many of its draws count. */
export class GamesListView extends BaseView {
  /**
   * The count still waiting to be sent, if there is one; the next change cancels it.
   */
  declare private counting: ReturnType<typeof setTimeout> | undefined;

  override get className() {
    return 'stack';
  }

  override get viewName() {
    return 'static';
  }

  override events() {
    return {
      'change [name=hotCold]': () => this.enableButton(this.$('[data-qz-selector=searchBtn]')),
      'change [name=hotColdDrawSelect]': this.selectDraws,
      'click [data-qz-selector=searchBtn]': this.search,
    };
  }

  /**
   * The list of games is read in `render`, so the game flow configuration has to be there before
   * the page changes.
   */
  override async handlePageChange() {
    SiteAnalyticsManager.execute('hot_and_cold-visit_list');
    await GameFlowConfigurationManager.isLoaded();
    await this.changePage();
  }

  override render() {
    this.renderPanels({ title: texts.hotAndCold.hotAndColdNumbers, backUrl: '#menu/submenu/PlayerZoneTmpl' });
    return this.renderTemplate(GamesListTmpl, {
      games: GameConfigurationManager.gamesWith(
        (game) => game.showInCarouselWidget && game.apiName && !game.isBrisktab && !game.isSnapquill,
      ),
      periods: DRAW_COUNTS.map((count) => ({ count, label: format(texts.hotAndCold.numberOfDraws, count) })),
    });
  }

  /**
   * Each change restarts the wait. Going from 10 over 20 to 50 with less than 200 ms between the
   * steps counts 50 alone. `currentTarget` is taken from the event at once, so the timer doesn't
   * need the event to hold it later.
   */
  selectDraws({ currentTarget }: DomEvent) {
    clearTimeout(this.counting);
    this.counting = setTimeout(() => countToolTap(SECTION, currentTarget.parentElement!.textContent), PAUSE);
  }

  /**
   * Both parts are encoded, so a slash in a value can't split the address. A game `abc` with 20
   * draws leads to `#hotAndCold/abc/20`.
   */
  search() {
    const chosen = (name: string) => encodeURIComponent(String(this.$(`[name=${name}]:checked`).val()));
    countToolTap(SECTION, 'search');
    this.redirect(`#hotAndCold/${chosen('hotCold')}/${chosen('hotColdDrawSelect')}`);
  }
}

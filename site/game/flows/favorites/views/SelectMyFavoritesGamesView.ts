/*
 * Lists the games for which a favorite can be built, as links into the first step of their
 * wizards. The rules of the candidate games are requested before the page changes, and `render`
 * then picks the games that can be bought now. A tap reports the game and sets the flag in
 * `FavoritesManager` that marks the coming wizard run as a new favorite.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent } from 'site/core/framework';
import { getGameAnanyticsTag } from 'site/core/utils/common/analyticsNames';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { BaseView } from 'site/core/views/BaseView';
import { FavoritesManager } from 'site/game/common/managers/FavoritesManager';
import GameLinksTmpl from 'site/game/common/templates/GameLinksTmpl.html';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';

/**
 * Taken off its object, so it is called without `this` and must not depend on it.
 */
const { gamesWith } = GameConfigurationManager;

/** Asks for the game of a new favorite, which its wizard then builds. */
export class SelectMyFavoritesGamesView extends BaseView {
  override get viewName() {
    return 'all-games';
  }

  override get tagName() {
    return 'ul';
  }

  override get className() {
    return 'card list';
  }

  override events() {
    return { 'click [data-qz-selector=launchGame]': this.launchGame };
  }

  /** Their open draws tell which games can be played. */
  override async handlePageChange() {
    const games = gamesWith(({ showInCarouselWidget, wizardType }) => showInCarouselWidget && wizardType);
    // A failed load is only logged; the page still opens with whichever games pass the test in
    // `render`.
    await GameConfigurationLoader.requireRules(games).catch((error) =>
      console.warn('[favorites] games missing', error),
    );
    await this.changePage();
  }

  /** The link itself leads to the game. */
  launchGame({ currentTarget }: DomEvent) {
    const label = getGameAnanyticsTag(currentTarget.dataset.gameName ?? '');
    SiteAnalyticsManager.execute('favorites_buttonClick', { label, shortlabel: label });
    FavoritesManager.setCreateFavorite(true);
  }

  override render() {
    this.renderPanels({ title: texts.addNewFavorites, backUrl: NavigationManager.backButtonUrl ?? '#myFavorites' });
    // Not the same test as at loading: `showInCarouselWidget` doesn't count here, while
    // `canBuyNow` does.
    const games = gamesWith(({ canBuyNow, wizardType }) => canBuyNow && wizardType);
    const routeOf = (classname: string) => `#game/${classname}/wizard/1`;
    return this.renderTemplate(GameLinksTmpl, { games, routeOf });
  }
}

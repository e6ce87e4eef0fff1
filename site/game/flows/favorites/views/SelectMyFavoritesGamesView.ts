import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { BaseView } from 'site/core/views/BaseView';
import GameLinksTmpl from 'site/game/common/templates/GameLinksTmpl.html';
import { GameConfigurationManager } from 'site/game/common/utils/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { FavoritesManager } from '../utils/FavoritesManager';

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
    return { 'click [data-qz-selector=launchGame]': () => FavoritesManager.setCreateFavorite(true) };
  }

  override render() {
    this.renderPanels({ title: texts.addNewFavorites, backUrl: NavigationManager.backButtonUrl ?? '#myFavorites' });
    const games = Object.values(GameConfigurationManager.getAllGames()).filter(({ canBuyNow }) => canBuyNow);
    const routeOf = (classname: string) => `#game/${classname}/wizard/1`;
    return this.renderTemplate(GameLinksTmpl, { games, routeOf });
  }
}

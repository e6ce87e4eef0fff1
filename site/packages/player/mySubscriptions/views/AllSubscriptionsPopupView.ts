/*
 * Fills a popup with links to the games whose configuration allows subscribing, each leading to
 * that game's page.
 */
import type { Fields } from 'site/core/framework';
import { getGamePageUrl } from 'site/core/utils/common/gamePages';
import { BasePopupView } from 'site/core/views/BasePopupView';
import GameLinksTmpl from 'site/game/common/templates/GameLinksTmpl.html';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import AllSubscriptionsPopupTmpl from '../templates/AllSubscriptionsPopupTmpl.html';

/** Leads to one of the games that can be subscribed to. */
export class AllSubscriptionsPopupView extends BasePopupView {
  override get popupType() {
    return 'all-games';
  }

  override getTemplate() {
    // The games are looked up as soon as the template is asked for, so their configurations must
    // be loaded by then.
    const games = GameConfigurationManager.gamesWith((game) => game.canSubscribe);
    return (data?: Fields) =>
      AllSubscriptionsPopupTmpl({ ...data, links: GameLinksTmpl({ games, routeOf: getGamePageUrl }) });
  }
}

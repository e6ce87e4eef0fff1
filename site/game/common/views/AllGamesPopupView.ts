/*
 * Shows links to the games a player can go on with, and adds the recently played ones once they
 * are known. The template is rendered from the configured games without waiting for the network.
 * After opening, `afterOpen` asks for the wager history of a signed-in player, matches its
 * products to games and fills the `#recentGames` place. Both lists get their links from `linksTo`.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { dayjs } from 'site/core/utils/common/dayjs';
import { getGamePageUrl } from 'site/core/utils/common/gamePages';
import { Session } from 'site/core/utils/session/Session';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import AllGamesPopupTmpl from 'site/game/common/templates/AllGamesPopupTmpl.html';
import GameLinksTmpl from 'site/game/common/templates/GameLinksTmpl.html';
import RecentGamesPopupTmpl from 'site/game/common/templates/RecentGamesPopupTmpl.html';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';

/**
 * Counts today as one of the days.
 */
const HISTORY_DAYS = 30;

/** Leads to another game after a purchase: any, or one that the player has played lately. */
export class AllGamesPopupView extends BasePopupView {
  override get popupType() {
    return 'all-games';
  }

  /**
   * Returns a function that adds the links to whatever data the popup is rendered with; the games
   * are read when the template is asked for.
   */
  override getTemplate() {
    const { einstants } = GameConfigurationManager.getAllGames();
    const drawGames = GameConfigurationManager.gamesWith((game) => game.wizardType);
    const offersEInstants = einstants && MobileConfig.allowEInstants;
    return (data?: Fields) => AllGamesPopupTmpl({ ...data, offersEInstants, links: linksTo(drawGames) });
  }

  /**
   * The recent games are an extra: a failed request is logged and the popup stays usable with the
   * full list. With no recent games the place is left as it was.
   */
  override async afterOpen() {
    if (!Session.isAuthenticated()) return;
    try {
      const games = await readRecentGames();
      if (games.length) {
        this.$('#recentGames').html(this.compileTemplate(RecentGamesPopupTmpl, { links: linksTo(games) }));
      }
    } catch (error) {
      console.warn('[games] the recent ones are unknown', error);
    }
  }
}

const linksTo = (games: GameConfig[]) => GameLinksTmpl({ games, routeOf: (name: string) => getGamePageUrl(name) });

async function readRecentGames(): Promise<GameConfig[]> {
  const today = dayjs();
  // One day less than the constant, since today is in the range: from the start of the day 29 days
  // ago to the end of today makes 30 whole days.
  const from = today.subtract(HISTORY_DAYS - 1, 'day').startOf('day');
  const { model: played } = await services.getPlayerWagerHistory(from.toDate(), today.endOf('day').toDate());
  // A Set keeps the first appearance of each product, so the games follow the order in which the
  // service lists the transactions. Ids are compared as text, which lets 3 and "3" meet.
  const products = new Set(played.map((transaction) => String(transaction.get('product'))));
  const games = Object.values(GameConfigurationManager.getAllGames());
  // The limit is applied after the matching, so a product without a game takes up no place. A
  // product shared by several games brings in all of them.
  return [...products]
    .flatMap((product) => games.filter(({ productId }) => String(productId) === product))
    .slice(0, MobileConfig.maximumRecentGameToShow);
}

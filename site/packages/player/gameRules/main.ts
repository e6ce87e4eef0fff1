/*
 * Maps two addresses to their views, whose modules are imported only when the function is called.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class GameRulesRouter extends BaseRouter {
  override pages() {
    return {
      'player/howtoplay/:gameName': () => import('./views/HowToPlayView'),
      'player/oddsAndPrizes/:gameName': () => import('./views/OddsAndPrizesView'),
    };
  }
}

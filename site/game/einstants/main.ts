/*
 * Names the section's class and maps its routes to views, each behind a dynamic import, so that a
 * view's code needn't load before its page is asked for.
 */
import { GameRouter } from 'site/game/common/GameRouter';

export class EinstantsRouter extends GameRouter {
  override get classname() {
    return 'einstants';
  }

  override pages() {
    return {
      'game/einstants/home': () => import('./views/EinstantGamesHomeView'),
      'game/einstants/catalog': () => import('./views/EinstantsCatalogView'),
      'game/einstants/details/:id/:lotteryGrid': () => import('./views/EinstantGamesInfoView'),
      'game/einstants/purchased': () => import('./views/EinstantsPurchasedGamesView'),
    };
  }
}

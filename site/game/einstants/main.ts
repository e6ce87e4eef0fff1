import { GameRouter } from 'site/game/common/GameRouter';

export class EinstantsRouter extends GameRouter {
  override get classname() {
    return 'einstants';
  }

  override routes() {
    return {
      'game/einstants/home': 'einstantsHomeView',
      'game/einstants/catalog': 'einstantsCatalogView',
      'game/einstants/details/:id/:lotteryGrid': 'einstantsGameInfoView',
      'game/einstants/purchased': 'einstantsPurchasedGamesView',
    };
  }

  einstantsHomeView() {
    return this.show(() => import('./views/EinstantGamesHomeView'));
  }

  einstantsCatalogView() {
    return this.show(() => import('./views/EinstantsCatalogView'));
  }

  einstantsGameInfoView() {
    return this.show(() => import('./views/EinstantGamesInfoView'));
  }

  einstantsPurchasedGamesView() {
    return this.show(() => import('./views/EinstantsPurchasedGamesView'));
  }
}

import { BaseRouter } from 'site/core/routers/BaseRouter';

export class GameRulesRouter extends BaseRouter {
  override routes() {
    return { 'player/howtoplay/:gameName': 'showHowToPlay', 'player/oddsAndPrizes/:gameName': 'showOddsAndPrizes' };
  }

  showHowToPlay() {
    return this.show(() => import('./views/HowToPlayView'));
  }

  showOddsAndPrizes() {
    return this.show(() => import('./views/OddsAndPrizesView'));
  }
}

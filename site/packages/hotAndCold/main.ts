import { BaseRouter } from 'site/core/routers/BaseRouter';

export class HotAndColdGamesListRouter extends BaseRouter {
  override routes() {
    return { hotAndCold: 'showGames', 'hotAndCold/:game(/:draws)': 'showDetails' };
  }

  showGames() {
    return this.show(() => import('./views/GamesListView'));
  }

  showDetails() {
    return this.show(() => import('./views/DetailsView'));
  }
}

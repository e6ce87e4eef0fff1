/*
 * Leads the two hotAndCold addresses to their views, imported only when asked for.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class HotAndColdGamesListRouter extends BaseRouter {
  override pages() {
    return {
      hotAndCold: () => import('./views/GamesListView'),
      'hotAndCold/:game(/:draws)': () => import('./views/DetailsView'),
    };
  }
}

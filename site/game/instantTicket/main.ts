/*
 * Routes the home page and the catalogue of the scratch games, loading the code of each when it is
 * opened.
 */
import { GameRouter } from 'site/game/common/GameRouter';

export class InstantTicketRouter extends GameRouter {
  override get classname() {
    return 'instantTicket';
  }

  override pages() {
    return {
      'game/instantTicket/home': () => import('./views/InstantTicketHomeView'),
      'game/instantTicket/catalog': () => import('./views/InstantTicketCatalogView'),
    };
  }
}

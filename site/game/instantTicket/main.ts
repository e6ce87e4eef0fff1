import { GameRouter } from 'site/game/common/GameRouter';

export class InstantTicketRouter extends GameRouter {
  override get classname() {
    return 'instantTicket';
  }

  override routes() {
    return {
      'game/instantTicket/home': 'instantTicketHomeView',
      'game/instantTicket/catalog': 'instantTicketCatalogView',
    };
  }

  instantTicketHomeView() {
    return this.show(() => import('./views/InstantTicketHomeView'));
  }

  instantTicketCatalogView() {
    return this.show(() => import('./views/InstantTicketCatalogView'));
  }
}

import { BaseRouter } from 'site/core/routers/BaseRouter';

/** Open to all: a player whom the phone has signed in doesn't count as signed in, and has tickets all the same. */
export class ScanStoreNotifyRouter extends BaseRouter {
  override routes() {
    return {
      'myTickets(/tab/:tab)': 'showMyTickets',
      'myTickets/upcoming/:drawId/:wagerId': 'showTicketDetails',
      'myTickets/past-won/:drawId/:wagerId': 'showTicketDetails',
      'myTickets/past-lost/:drawId/:wagerId': 'showTicketDetails',
    };
  }

  showMyTickets() {
    return this.show(() => import('./views/MyTicketsView'));
  }

  showTicketDetails() {
    return this.show(() => import('./views/DrawDetailsView'));
  }
}

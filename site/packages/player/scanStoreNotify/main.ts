import { MobileConfig } from 'site/config/MobileConfig';
import { BaseRouter } from 'site/core/routers/BaseRouter';
import { Session } from 'site/core/utils/session/Session';

export class ScanStoreNotifyRouter extends BaseRouter {
  override routes() {
    return {
      'myTickets(/tab/:tab)': 'showMyTickets',
      'myTickets/upcoming/:drawId/:wagerId': 'showTicketDetails',
      'myTickets/past-won/:drawId/:wagerId': 'showTicketDetails',
      'myTickets/past-lost/:drawId/:wagerId': 'showTicketDetails',
    };
  }

  /** A player whom the phone signs in doesn't count as signed in, and has tickets all the same. */
  override get permission() {
    return Session.convenienceLogin || !MobileConfig.allowLogin ? 'View' : 'Logged';
  }

  showMyTickets() {
    return this.show(() => import('./views/MyTicketsView'));
  }

  showTicketDetails() {
    return this.show(() => import('./views/DrawDetailsView'));
  }
}

import { MobileConfig } from 'site/config/MobileConfig';
import { BaseRouter } from 'site/core/routers/BaseRouter';
import { Session } from 'site/core/utils/session/Session';

export class ScanStoreNotifyRouter extends BaseRouter {
  override pages() {
    return {
      'myTickets(/tab/:tab)': () => import('./views/MyTicketsView'),
      'myTickets/upcoming/:drawId/:wagerId': () => import('./views/DrawDetailsView'),
      'myTickets/past-won/:drawId/:wagerId': () => import('./views/DrawDetailsView'),
      'myTickets/past-lost/:drawId/:wagerId': () => import('./views/DrawDetailsView'),
    };
  }

  /** A player whom the phone signs in doesn't count as signed in, and has tickets all the same. */
  override get permission() {
    return Session.convenienceLogin || !MobileConfig.allowLogin ? 'View' : 'Logged';
  }
}

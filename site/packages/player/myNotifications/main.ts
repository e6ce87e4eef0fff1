/*
 * Ties the inbox, a single notice and the claim instructions to their views. The parameters in
 * parentheses may be missing, and both views deal with that.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MyNotificationsRouter extends BaseRouter {
  override pages() {
    return {
      'myAccount/myNotifications': () => import('./views/MyNotificationsView'),
      'player/tolvernclub/myaccount/notificationdetail/(:detailId)': () => import('./views/MyNotificationDetailView'),
      'player/tolvernclub/claiminstructions/(:gameName)': () => import('./views/MyNotificationClaimInstructionView'),
    };
  }

  override get permission() {
    return 'Edit';
  }
}

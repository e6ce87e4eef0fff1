import { BaseRouter } from 'site/core/routers/BaseRouter';

const routes = {
  'myAccount/myNotifications': 'showMyNotifications',
  'player/tolvernclub/myaccount/notificationdetail/(:detailId)': 'showNotificationDetail',
  'player/tolvernclub/claiminstructions/(:gameName)': 'showClaimInstruction',
};

export class MyNotificationsRouter extends BaseRouter {
  override routes() {
    return routes;
  }

  override permissions() {
    return Object.fromEntries(Object.keys(routes).map((pattern) => [pattern, 'Edit']));
  }

  showMyNotifications() {
    return this.show(() => import('./views/MyNotificationsView'));
  }

  showNotificationDetail() {
    return this.show(() => import('./views/MyNotificationDetailView'));
  }

  showClaimInstruction() {
    return this.show(() => import('./views/MyNotificationClaimInstructionView'));
  }
}

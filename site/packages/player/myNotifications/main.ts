import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MyNotificationsRouter extends BaseRouter {
  override routes() {
    return {
      'myAccount/myNotifications': 'showMyNotifications',
      'player/tolvernclub/myaccount/notificationdetail/(:detailId)': 'showNotificationDetail',
      'player/tolvernclub/claiminstructions/(:gameName)': 'showClaimInstruction',
    };
  }

  override get permission() {
    return 'Edit';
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

/*
 * Ties three account addresses to their views, each imported when its page is asked for, and names
 * 'Edit' as the permission.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class AccountInfoRouter extends BaseRouter {
  override pages() {
    return {
      myAccount: () => import('./views/MyAccountView'),
      'myAccount/myInfo': () => import('./views/MyInfoView'),
      'myAccount/myPreferences': () => import('./views/TolvernClubMyAccountPreferencesView'),
    };
  }

  override get permission() {
    return 'Edit';
  }
}

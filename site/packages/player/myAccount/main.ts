import { BaseRouter } from 'site/core/routers/BaseRouter';

export class AccountInfoRouter extends BaseRouter {
  override routes() {
    return {
      myAccount: 'showMyAccount',
      'myAccount/myInfo': 'showMyInfo',
      'myAccount/myPreferences': 'showMyPreferences',
    };
  }

  override get permission() {
    return 'Edit';
  }

  showMyAccount() {
    return this.show(() => import('./views/MyAccountView'));
  }

  showMyPreferences() {
    return this.show(() => import('./views/TolvernClubMyAccountPreferencesView'));
  }

  showMyInfo() {
    return this.show(() => import('./views/MyInfoView'));
  }
}

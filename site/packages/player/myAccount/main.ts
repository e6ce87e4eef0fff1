import { BaseRouter } from 'site/core/routers/BaseRouter';

export class AccountInfoRouter extends BaseRouter {
  override routes() {
    return { myAccount: 'showMyAccount', 'myAccount/myInfo': 'showMyInfo' };
  }

  override permissions() {
    return { myAccount: 'Edit', 'myAccount/myInfo': 'Edit' };
  }

  showMyAccount() {
    return this.show(() => import('./views/MyAccountView'));
  }

  showMyInfo() {
    return this.show(() => import('./views/MyInfoView'));
  }
}

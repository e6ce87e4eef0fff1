import { BaseRouter } from 'site/core/routers/BaseRouter';

export class RegisterRouter extends BaseRouter {
  override pages() {
    return {
      'player/newRegistration': () => import('./views/RegistrationView'),
      'player/register': () => import('./views/RegistrationView'),
      'player/newUpgrade': () => import('./views/UpgradeView'),
      'player/newVoucherUpgrade': () => import('./views/UpgradeView'),
    };
  }

  override permissions() {
    return {
      'player/newUpgrade': 'Logged',
      'player/newVoucherUpgrade': 'Logged',
    };
  }
}

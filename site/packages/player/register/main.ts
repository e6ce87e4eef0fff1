import { BaseRouter } from 'site/core/routers/BaseRouter';

export class RegisterRouter extends BaseRouter {
  override routes() {
    return {
      'player/newRegistration': 'showRegistration',
      'player/register': 'showRegistration',
      'player/newUpgrade': 'showUpgrade',
      'player/newVoucherUpgrade': 'showUpgrade',
    };
  }

  override permissions() {
    return {
      'player/newUpgrade': 'Logged',
      'player/newVoucherUpgrade': 'Logged',
    };
  }

  showRegistration() {
    return this.show(() => import('./views/RegistrationView'));
  }

  showUpgrade() {
    return this.show(() => import('./views/UpgradeView'));
  }
}

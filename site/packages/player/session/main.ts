import { BaseRouter } from 'site/core/routers/BaseRouter';

export class SessionLimitsRouter extends BaseRouter {
  override routes() {
    return { 'player/session/editSessionLimits': 'editSessionLimits' };
  }

  override get permission() {
    return 'Edit';
  }

  editSessionLimits() {
    return this.show(() => import('./views/EditSessionLimitsView'));
  }
}

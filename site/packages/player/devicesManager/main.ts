import { BaseRouter } from 'site/core/routers/BaseRouter';

export class DevicesManagerRouter extends BaseRouter {
  override routes() {
    return { devicesManager: 'showHomeView' };
  }

  override get permission() {
    return 'Edit';
  }

  showHomeView() {
    return this.show(() => import('./views/DevicesManagerView'));
  }
}

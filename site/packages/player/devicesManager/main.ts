/*
 * Loads the devices page on demand and asks for the "Edit" permission.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class DevicesManagerRouter extends BaseRouter {
  override pages() {
    return {
      devicesManager: () => import('./views/DevicesManagerView'),
    };
  }

  override get permission() {
    return 'Edit';
  }
}

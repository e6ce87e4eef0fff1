/*
 * Maps the page `appManagement` to a view that is imported on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class ApplicationManagementRouter extends BaseRouter {
  override pages() {
    return { appManagement: () => import('./views/ApplicationManagementView') };
  }
}

import { BaseRouter } from 'site/core/routers/BaseRouter';

export class GrabLogsRouter extends BaseRouter {
  override pages() {
    return { grabLogs: () => import('./views/GrabLogsView') };
  }
}

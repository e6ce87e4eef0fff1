import { BaseRouter } from 'site/core/routers/BaseRouter';

export class DebugPageRouter extends BaseRouter {
  override pages() {
    return { debug: () => import('./views/DebugView') };
  }
}

import { BaseRouter } from 'site/core/routers/BaseRouter';

export class DebugPageRouter extends BaseRouter {
  override routes() {
    return { debug: 'showDebug' };
  }

  showDebug() {
    return this.show(() => import('./views/DebugView'));
  }
}

import { BaseRouter } from 'site/core/routers/BaseRouter';

export class DebugPageRouter extends BaseRouter {
  override routes() {
    return { debug: 'showDebug' };
  }

  override permissions() {
    return { debug: 'View' };
  }

  showDebug() {
    return this.show(() => import('./views/DebugView'));
  }
}

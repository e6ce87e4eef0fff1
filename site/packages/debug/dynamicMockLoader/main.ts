import { BaseRouter } from 'site/core/routers/BaseRouter';

export class DynamicMockLoaderRouter extends BaseRouter {
  override pages() {
    return { dynamicMockLoader: () => import('./views/DynamicMockLoaderView') };
  }
}

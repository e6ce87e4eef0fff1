import { BaseRouter } from 'site/core/routers/BaseRouter';

export class DynamicConfigRouter extends BaseRouter {
  override pages() {
    return { dynamicConfig: () => import('./views/DynamicConfigView') };
  }
}

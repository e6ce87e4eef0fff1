import { BaseRouter } from 'site/core/routers/BaseRouter';

export class DebugOdrRouter extends BaseRouter {
  override pages() {
    return { debugOdr: () => import('./views/DebugOdrView') };
  }
}

import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MobileClaimsDebugRouter extends BaseRouter {
  override pages() {
    return { 'debug/mobileclaims': () => import('./views/MobileClaimsDebugView') };
  }
}

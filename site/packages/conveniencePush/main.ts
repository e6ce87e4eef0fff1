/*
 * Maps one page to a view that is imported on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class ConveniencePushRouter extends BaseRouter {
  override pages() {
    return {
      conveniencePush: () => import('./views/ConveniencePushView'),
    };
  }
}

/*
 * Leads player/promotions to its view, which is loaded on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class PromotionsRouter extends BaseRouter {
  override pages() {
    return {
      'player/promotions': () => import('./views/PromotionsMainView'),
    };
  }
}

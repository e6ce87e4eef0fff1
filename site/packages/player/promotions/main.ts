import { BaseRouter } from 'site/core/routers/BaseRouter';

export class PromotionsRouter extends BaseRouter {
  override routes() {
    return { 'player/promotions': 'showPromotions' };
  }

  showPromotions() {
    return this.show(() => import('./views/PromotionsMainView'));
  }
}

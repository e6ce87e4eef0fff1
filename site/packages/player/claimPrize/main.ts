import { BaseRouter } from 'site/core/routers/BaseRouter';

export class ClaimPrizeRouter extends BaseRouter {
  override routes() {
    return { 'player/claimPrize': 'claimHomeRoute' };
  }

  claimHomeRoute() {
    return this.show(() => import('./views/ClaimPrizeHomeView'));
  }
}

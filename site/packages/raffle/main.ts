import { BaseRouter } from 'site/core/routers/BaseRouter';

export class raffleRouter extends BaseRouter {
  override routes() {
    return { 'player/raffle': 'raffleHomeRoute' };
  }

  override permissionDenied() {}

  raffleHomeRoute() {
    return this.show(() => import('./views/RaffleHomeView'));
  }
}

/*
 * Ties the raffle route to its view, loaded only on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class raffleRouter extends BaseRouter {
  override pages() {
    return {
      'player/raffle': () => import('./views/RaffleHomeView'),
    };
  }

  override permissionDenied() {}
}

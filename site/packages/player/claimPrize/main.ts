/*
 * Maps the one prize-claiming path to its view, imported on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class ClaimPrizeRouter extends BaseRouter {
  override pages() {
    return {
      'player/claimPrize': () => import('./views/ClaimPrizeHomeView'),
    };
  }
}

/*
 * Maps the one random number route to a view loaded on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class RandomNumberRouter extends BaseRouter {
  override pages() {
    return {
      'randomNumber/home': () => import('./views/RandomNumberView'),
    };
  }
}

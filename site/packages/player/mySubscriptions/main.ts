/*
 * Ties the list of subscriptions and the details of one, found by its uuid, to their views.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MySubscriptionsRouter extends BaseRouter {
  override pages() {
    return {
      'player/mysubscriptions': () => import('./views/MySubscriptionsView'),
      'player/mysubscriptions/detail/:uuid': () => import('./views/MySubscriptionsDetailsView'),
    };
  }

  override get permission() {
    return 'Edit';
  }
}

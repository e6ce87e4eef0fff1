/*
 * Gives the route subscribedEvents a view that is fetched on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class SubscribedEventsRouter extends BaseRouter {
  override pages() {
    return { subscribedEvents: () => import('./views/SubscribedEventsView') };
  }
}

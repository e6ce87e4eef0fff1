/*
 * Maps the retail locator's routes to their views, each behind its own dynamic import, so that a
 * view's module is loaded only when its function is called.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class RetailLocatorRouter extends BaseRouter {
  override pages() {
    return {
      'retailLocator/home': () => import('./views/RetailLocatorView'),
      'retailLocator/summary': () => import('./views/RetailStoreListView'),
      'retailLocator/map': () => import('./views/RetailLocatorMapView'),
      'retailLocator/listItem': () => import('./views/RetailerListItemView'),
    };
  }
}

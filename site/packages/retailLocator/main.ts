import { BaseRouter } from 'site/core/routers/BaseRouter';

export class RetailLocatorRouter extends BaseRouter {
  override routes() {
    return {
      'retailLocator/home': 'showRetailLocator',
      'retailLocator/summary': 'showRetailSummary',
      'retailLocator/map': 'showRetailLocatorMap',
      'retailLocator/listItem': 'showRetailersList',
    };
  }

  showRetailLocator() {
    return this.show(() => import('./views/RetailLocatorView'));
  }

  showRetailSummary() {
    return this.show(() => import('./views/RetailStoreListView'));
  }

  showRetailLocatorMap() {
    return this.show(() => import('./views/RetailLocatorMapView'));
  }

  showRetailersList() {
    return this.show(() => import('./views/RetailerListItemView'));
  }
}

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

  override permissions() {
    return {
      'retailLocator/home': 'View',
      'retailLocator/summary': 'View',
      'retailLocator/map': 'View',
      'retailLocator/listItem': 'View',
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

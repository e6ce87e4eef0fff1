/*
 * Gives the route debug/plm a view that is fetched on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class PlmRouter extends BaseRouter {
  override pages() {
    return { 'debug/plm': () => import('./views/PlmView') };
  }
}

/*
 * Maps the addresses of the player's history to their views, whose code is imported when a page is
 * opened, and names the permission that goes with them.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MyTransactionsRouter extends BaseRouter {
  /**
   * The detail addresses must match those that the history tabs build from HISTORY.
   */
  override pages() {
    return {
      'player/mytransactions(/:tab)': () => import('./views/MyTransactionsView'),
      'player/mytransactions/transactions/detail/:uuid': () => import('./views/TransactionDetailView'),
      'player/mytransactions/transactions/voucherDetail/:uuid': () => import('./views/VoucherDetailView'),
      'player/mytransactions/orders/detail/:uuid': () => import('./views/OrderDetailView'),
      'player/mytransactions/games/detail/:uuid': () => import('./views/GameDetailView'),
    };
  }

  override get permission() {
    return 'Edit';
  }
}

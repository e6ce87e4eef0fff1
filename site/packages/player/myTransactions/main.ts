import { BaseRouter, type StartOptions } from 'site/core/routers/BaseRouter';

const pages: Record<string, () => Promise<object>> = {
  'player/mytransactions(/:tab)': () => import('./views/MyTransactionsView'),
  'player/mytransactions/transactions/detail/:uuid': () => import('./views/TransactionDetailView'),
  'player/mytransactions/transactions/voucherDetail/:uuid': () => import('./views/VoucherDetailView'),
  'player/mytransactions/orders/detail/:uuid': () => import('./views/OrderDetailView'),
  'player/mytransactions/games/detail/:uuid': () => import('./views/GameDetailView'),
};

export class MyTransactionsRouter extends BaseRouter {
  override initialize(options: StartOptions) {
    super.initialize(options);
    for (const [pattern, load] of Object.entries(pages)) this.route(pattern, pattern, () => this.show(load));
  }

  override permissions() {
    return Object.fromEntries(Object.keys(pages).map((pattern) => [pattern, 'Edit']));
  }
}

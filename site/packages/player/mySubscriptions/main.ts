import { BaseRouter } from 'site/core/routers/BaseRouter';

const LIST = 'player/mysubscriptions';
const DETAILS = 'player/mysubscriptions/detail/:uuid';

export class MySubscriptionsRouter extends BaseRouter {
  override routes() {
    return { [LIST]: 'showMySubscriptions', [DETAILS]: 'showSubscriptionDetails' };
  }

  override permissions() {
    return { [LIST]: 'Edit', [DETAILS]: 'Edit' };
  }

  showMySubscriptions() {
    return this.show(() => import('./views/MySubscriptionsView'));
  }

  showSubscriptionDetails() {
    return this.show(() => import('./views/MySubscriptionsDetailsView'));
  }
}

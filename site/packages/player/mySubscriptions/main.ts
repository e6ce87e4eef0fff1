import { BaseRouter } from 'site/core/routers/BaseRouter';

export class MySubscriptionsRouter extends BaseRouter {
  override routes() {
    return {
      'player/mysubscriptions': 'showMySubscriptions',
      'player/mysubscriptions/detail/:uuid': 'showSubscriptionDetails',
    };
  }

  override get permission() {
    return 'Edit';
  }

  showMySubscriptions() {
    return this.show(() => import('./views/MySubscriptionsView'));
  }

  showSubscriptionDetails() {
    return this.show(() => import('./views/MySubscriptionsDetailsView'));
  }
}

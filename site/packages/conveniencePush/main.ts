import { BaseRouter } from 'site/core/routers/BaseRouter';

export class ConveniencePushRouter extends BaseRouter {
  override routes() {
    return { conveniencePush: 'showConveniencePush' };
  }

  showConveniencePush() {
    return this.show(() => import('./views/ConveniencePushView'));
  }
}

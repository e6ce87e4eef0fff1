import { BaseRouter } from 'site/core/routers/BaseRouter';

/** The pages of the instant games say that they open later. */
export class EinstantsRouter extends BaseRouter {
  override routes() {
    return { 'game/einstants/*page': 'showComesLater' };
  }

  showComesLater() {
    return this.show(() => import('site/packages/comesLater/views/ComesLaterView'));
  }
}

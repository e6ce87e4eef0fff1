import { BaseRouter } from 'site/core/routers/BaseRouter';

/** Made first, so that its route takes every address that no other router knows, the empty one too. */
export class AppRouter extends BaseRouter {
  override routes() {
    return { '*actions': 'showLandingPage' };
  }

  override permissions() {
    return { '*actions': 'View' };
  }

  showLandingPage() {
    return this.show(() => import('site/packages/comesLater/views/ComesLaterView'), []);
  }
}

import { BaseRouter } from 'site/core/routers/BaseRouter';

export class RandomNumberRouter extends BaseRouter {
  override routes() {
    return { 'randomNumber/home': 'showRandomNumber' };
  }

  showRandomNumber() {
    return this.show(() => import('./views/RandomNumberView'));
  }
}

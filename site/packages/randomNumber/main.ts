import { BaseRouter } from 'site/core/routers/BaseRouter';

export class RandomNumberRouter extends BaseRouter {
  override routes() {
    return { 'randomNumber/home': 'showRandomNumber' };
  }

  override permissions() {
    return { 'randomNumber/home': 'View' };
  }

  showRandomNumber() {
    return this.show(() => import('./views/RandomNumberView'));
  }
}

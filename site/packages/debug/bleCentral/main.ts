import { BaseRouter } from 'site/core/routers/BaseRouter';

export class BleCentralTestRouter extends BaseRouter {
  /** No address leads here: a developer calls it from the console. */
  showBleCentralTest() {
    return this.show(() => import('./views/BleCentralTestView'));
  }
}

/*
 * Ties the Snapquill home address to its view, which is imported only when the route's function is
 * called.
 */
import { GameRouter } from 'site/game/common/GameRouter';

export class SnapquillRouter extends GameRouter {
  override get classname() {
    return 'snapquill';
  }

  /**
   * The `/:ref` part is optional, so the address matches with or without it.
   */
  override pages() {
    return {
      'game/snapquill/home(/:ref)': () => import('./views/SnapquillHomeView'),
    };
  }
}

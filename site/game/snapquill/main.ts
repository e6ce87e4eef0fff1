import { GameRouter } from 'site/game/common/GameRouter';

export class SnapquillRouter extends GameRouter {
  override get classname() {
    return 'snapquill';
  }

  override routes() {
    return { 'game/snapquill/home(/:ref)': 'snapquillHomeRoute' };
  }

  snapquillHomeRoute() {
    return this.show(() => import('./views/SnapquillHomeView'));
  }
}

import { BaseRouter } from 'site/core/routers/BaseRouter';

export class TolvernClubRouter extends BaseRouter {
  override routes() {
    return { 'player/tolvernclub/home': 'showHome' };
  }

  override permissions() {
    return { 'player/tolvernclub/home': 'Edit' };
  }

  showHome() {
    return this.show(() => import('./views/TolvernClubHomeView'));
  }
}

import { MobileConfig } from 'site/config/MobileConfig';
import { BaseRouter } from 'site/core/routers/BaseRouter';
import * as home from 'site/packages/layout/home/views/LandingPageView';

/** Made first: any router that knows an address takes it over, and the home page takes all that nobody knows. */
export class AppRouter extends BaseRouter {
  override routes() {
    return { '*actions': 'showLandingPage' };
  }

  showLandingPage() {
    const testPage = () => import('site/game/einstants/einstantsTestPage/views/TestPageView');
    return this.show(MobileConfig.appMode === 'einstants' ? testPage : async () => home, []);
  }
}

import { MobileConfig } from 'site/config/MobileConfig';
import { BaseRouter, type Pages } from 'site/core/routers/BaseRouter';
import * as home from 'site/packages/layout/home/views/LandingPageView';

/** The app modes that have another home page. */
const testPages: Pages = {
  einstants: () => import('site/game/einstants/einstantsTestPage/views/TestPageView'),
  barcodeScanner: () => import('site/packages/barcodeScannerTestApp/views/MainView'),
};

/** Made first: any router that knows an address takes it over, and the home page takes all that nobody knows. */
export class AppRouter extends BaseRouter {
  override routes() {
    return { '*actions': 'showLandingPage' };
  }

  showLandingPage() {
    return this.show(testPages[MobileConfig.appMode] ?? (async () => home), []);
  }
}

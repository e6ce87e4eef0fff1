/*
 * Maps the two test routes to views that load on demand; `:sdkName` picks the kit.
 */
import { BaseRouter, type Pages } from 'site/core/routers/BaseRouter';

export class BarcodeScannerTestAppRouter extends BaseRouter {
  override pages(): Pages {
    return {
      barcodeScannerTestApp: () => import('./views/MainView'),
      'barcodeScannerTestApp/sdk/:sdkName': () => import('./views/SdkView'),
    };
  }
}

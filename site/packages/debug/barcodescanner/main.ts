/*
 * Maps the scanner's debug address to a view that is imported on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

export class BarcodeScannerDebugRouter extends BaseRouter {
  override pages() {
    return { 'debug/barcodescanner': () => import('./views/BarcodeScannerDebugView') };
  }
}

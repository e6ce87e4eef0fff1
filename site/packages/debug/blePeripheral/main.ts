/*
 * Ties the names of the BLE test pages to views that are imported only on demand. Pages that share
 * a view are told apart by the mode left in MobileConfig.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseRouter, type Pages } from 'site/core/routers/BaseRouter';

const hybridPage = () => import('./views/BlePeripheralHybridView');

const inMode = (mode: typeof MobileConfig.bleTestPageMode, load: Pages[string]) => () => {
  // Set before the view is loaded, so that its code finds the mode in place from the start.
  MobileConfig.bleTestPageMode = mode;
  return load();
};

export class BlePeripheralTestRouter extends BaseRouter {
  override pages(): Pages {
    return {
      blePeripheralPage: inMode('PERIPHERAL_MODE', hybridPage),
      bleCentralPage: inMode('CENTRAL_MODE', hybridPage),
      blePeripheralHybrid: inMode('HYBRID_MODE', hybridPage),
      bleIntegratedModeTest: inMode('HYBRID_MODE', () => import('./views/BleIntegratedModeTestView')),
    };
  }

  /** No address leads here: a developer calls it from the console. */
  showBlePeripheralTest() {
    return this.show(() => import('./views/BlePeripheralTestView'));
  }
}

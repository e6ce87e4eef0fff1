/*
 * Leads two addresses to the virtual card's pages, the second with a barcode number in its path;
 * each view is handed over as an import that runs on demand.
 */
import { BaseRouter } from 'site/core/routers/BaseRouter';

const CARD = 'player/managepersonalinfo/virtualCard';
const BARCODE = `${CARD}/:barcodeNumber`;

export class VirtualCardRouter extends BaseRouter {
  override routes() {
    return { [CARD]: 'showVirtualCard', [BARCODE]: 'showVirtualCardBarcode' };
  }

  override get permission() {
    return 'Edit';
  }

  showVirtualCard() {
    return this.show(() => import('./views/VirtualCardView'));
  }

  showVirtualCardBarcode() {
    return this.show(() => import('./views/VirtualCardBarcodeView'));
  }
}

import { BaseRouter } from 'site/core/routers/BaseRouter';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';

/** The ticket check has no page of its own: its address opens it over the home page. */
export class BarcodeScannerRouter extends BaseRouter {
  override routes() {
    return { 'barcodeScanner/home': 'showScanner' };
  }

  showScanner() {
    NavigationUtils.replace('#');
    MessageBus.publish(MessageBus.EVENTS.OPEN_BARCODE_POPUP);
  }
}

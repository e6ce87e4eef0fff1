/*
 * Draws the log that `DebugUtils` holds and puts it in a mail as text. The view keeps no copy:
 * `render` and `emailDefault` each ask for the log anew, so a mail can hold entries that the page
 * doesn't show yet.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { DebugUtils } from 'site/core/utils/scanner/DebugUtils';
import { openDebugMail } from '../../utils/debugMail';
import { DebugPageView } from '../../views/DebugPageView';
import BarcodeScannerDebugTmpl from '../templates/BarcodeScannerDebugTmpl.html';

/** Shows and mails what the scanner did in this run. */
export class BarcodeScannerDebugView extends DebugPageView {
  override events() {
    return { 'click #btnEmail': this.emailDefault };
  }

  override render() {
    return this.renderPage('Barcode Scanner Debug', BarcodeScannerDebugTmpl, { log: DebugUtils.getLogs() });
  }

  emailDefault() {
    openDebugMail({
      to: [MobileConfig.debugEmail, MobileConfig.secondDebugEmail],
      title: 'Barcode Scanner Debug Data',
      sender: 'Corvallen Lottery',
      data: DebugUtils.getLogsAsString(),
    });
  }
}

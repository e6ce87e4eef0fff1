/*
 * Sets up the popup from which a first ticket is checked. Before it opens, the scanner plug-in
 * makes its initial permission requests, the phone gets ready, and two flags are put into the
 * parameters. Scanning is inherited: the parent runs it and opens the class given by `resultPopup`
 * with the outcome.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { Fields } from 'site/core/framework';
import type { PopupClass } from 'site/core/utils/managers/PopupRequest';
import { phoneReady } from 'site/core/utils/plugins/phoneReady';
import { BarcodeScannerPlugin } from 'site/core/utils/scanner/BarcodeScannerPlugin';
import type { Cause } from 'site/core/views/BasePopupView';
import { TicketInquiryServiceManager } from 'site/externalServices/qz/services/v1/TicketInquiryServiceManager';
import BarcodeScannerPopupTmpl from '../templates/BarcodeScannerPopupTmpl.html';
import { TicketCheckPopupView } from './TicketCheckPopupView';
import { WagerWinPopupView } from './WagerWinPopupView';

/** "Check my Ticket", for draw and scratch tickets alike. */
export class BarcodeScannerPopupView extends TicketCheckPopupView {
  override get popupType() {
    return 'ticket-scanner';
  }

  protected override get resultPopup(): PopupClass {
    return WagerWinPopupView;
  }

  override getTemplate() {
    return BarcodeScannerPopupTmpl;
  }

  override async beforeOpen(params: Fields) {
    params.showsTip = await BarcodeScannerPlugin.initialPermissionRequests();
    await phoneReady;
    // Asked only after `phoneReady` has settled. If either wait before it rejects, this flag isn't
    // set.
    params.canCheck = TicketInquiryServiceManager.canInquire();
  }

  override closePopup(event?: Cause) {
    SiteAnalyticsManager.execute('ticket-scanner_clickClose');
    return super.closePopup(event);
  }
}

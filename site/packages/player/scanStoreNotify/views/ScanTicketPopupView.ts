/*
 * Opens the scanner popup, looks up the scanned code and gathers the ticket with those scanned
 * before. The review popup then takes over, and gets `openScanPopup` as its way back here for one
 * more ticket.
 */
import type { Fields } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BarcodeScannerPlugin } from 'site/core/utils/scanner/BarcodeScannerPlugin';
import { typed } from 'site/core/utils/scanner/typingKit';
import { BasePopupView, type Cause } from 'site/core/views/BasePopupView';
import { AppRatingManager } from 'site/packages/barcodeScanner/utils/AppRatingManager';
import ScanTicketPopupTmpl from '../templates/ScanTicketPopupTmpl.html';
import { gather, lookUp, scanned } from '../utils/scannedTickets';
import { openReview } from './SaveMyTicketPopupView';

export function openScanPopup() {
  MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
    popupClass: ScanTicketPopupView,
    createElPopupSelector: '#scanTicketPopup',
  });
}

/**
 * The opener goes along as an argument, so the review needs no import of this module.
 */
const reviewTickets = () => openReview(openScanPopup);

/** Scans a ticket that the player wants to keep, and hands over to the review. */
class ScanTicketPopupView extends BasePopupView {
  override get popupType() {
    return 'ticket-scanner';
  }

  override getTemplate() {
    return ScanTicketPopupTmpl;
  }

  override events() {
    return { 'click [data-qz-selector=scanBarcode]': () => this.carryOut(() => this.scanBarcode()) };
  }

  override async beforeOpen(params: Fields) {
    params.showsTip = await BarcodeScannerPlugin.initialPermissionRequests();
  }

  private async scanBarcode() {
    const { data } = await BarcodeScannerPlugin.scan();
    AppRatingManager.showAppRatePopup();
    // The code counts as refused until the lookup has succeeded. If `lookUp` throws, the next line
    // is not reached and the mark stays.
    typed.refused = data;
    const entry = await lookUp(data);
    typed.refused = '';
    // The popup may have been closed during the lookup; its ticket is then neither gathered nor
    // reviewed.
    if (!this.el.isConnected) return;
    gather(entry);
    reviewTickets();
  }

  /** Who wanted to add one more finds the others again. */
  override closePopup(event?: Cause) {
    super.closePopup(event);
    // Comes after the closing, so that the review opens once this popup has been told to go.
    if (scanned.list.length) reviewTickets();
  }
}

/*
 * Takes one ticket check from the button to its result. The scan gives a barcode, `checkTicket`
 * makes a ticket with a verdict of it, and the subclass's `resultPopup` is opened with that
 * ticket. A scan or check that rejects ends the chain early, and the failure goes to `carryOut`.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { EventCallback } from 'site/core/framework';
import { parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import type { PopupClass } from 'site/core/utils/managers/PopupRequest';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BarcodeScannerPlugin } from 'site/core/utils/scanner/BarcodeScannerPlugin';
import { typed } from 'site/core/utils/scanner/typingKit';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { AppRatingManager } from '../utils/AppRatingManager';
import { checkTicket } from '../utils/checkTicket';

/** A popup with a button that checks a ticket. The result takes its place; a failed scan is told inside it. */
export abstract class TicketCheckPopupView extends BasePopupView {
  protected abstract get resultPopup(): PopupClass;

  override events(): Record<string, EventCallback> {
    return { 'click [data-qz-selector=scanBarcode]': () => this.carryOut(() => this.scanBarcode()) };
  }

  private async scanBarcode() {
    SiteAnalyticsManager.execute('ticket-scanner_clickScan');
    const { data } = await BarcodeScannerPlugin.scan();
    const ticket = await checkTicket(data);
    const { kind, title, message } = ticket.verdict;
    // Set before the check below, so it's up to date even if the popup has gone.
    typed.refused = kind === 'unknown' ? data : '';
    // The popup may have been closed during the waits; then no result is opened over whatever came
    // next.
    if (!this.el.isConnected) return;
    if (kind === 'won') AppRatingManager.showAppRatePopup();
    // Success means that the app could tell: a "lost" ticket is reported as
    // `ticket-scanner_successPopup` with its title.
    const [command, told] = kind === 'unknown' ? ['errorPopup', message] : ['successPopup', title];
    SiteAnalyticsManager.execute(`ticket-scanner_${command}`, { message: parseAnalyticsLabel(told, true) });
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: this.resultPopup,
      createElPopupSelector: '#wagerWinPopup',
      createElTemplateParams: { ticket },
    });
  }
}

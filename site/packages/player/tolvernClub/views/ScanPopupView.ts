import type { Fields } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { BarcodeScannerPlugin } from 'site/core/utils/scanner/BarcodeScannerPlugin';
import { BasePopupView } from 'site/core/views/BasePopupView';
import ScanPopupTmpl from '../templates/ScanPopupTmpl.html';
import { codeForPromotionService } from '../utils/entryCode';
import { basketRoute, clubRoute } from '../utils/routes';

/** Scans a ticket for the promotion that its `context` names, and leads to the page that takes the code. */
export class ScanPopupView extends BasePopupView {
  override get popupType() {
    return 'ticket-scanner';
  }

  override getTemplate() {
    return ScanPopupTmpl;
  }

  override events() {
    return { 'click #scanBarcode': () => this.carryOut(() => this.scanBarcode()) };
  }

  override async beforeOpen(params: Fields) {
    params.showAndroid8PermissionText = await BarcodeScannerPlugin.initialPermissionRequests();
  }

  private async scanBarcode() {
    const { data } = await BarcodeScannerPlugin.scan();
    if (!this.el.isConnected) return;
    const route = this.routeFor(data);
    this.close();
    // A basket that gets one more ticket is still one step of the way back.
    if (route.startsWith(`${NavigationUtils.getCurrentRoute()}/`)) NavigationUtils.replace(route);
    else NavigationUtils.redirect(route);
  }

  private routeFor(code: string) {
    const { context, drawNumber, promotion = '' } = this.options;
    if (context === 'NQK') return clubRoute('nqk', 'myTickets', 'play', codeForPromotionService(code));
    if (context === 'A3') {
      return clubRoute('a3specialPromotion', 'myTickets', 'play', promotion, codeForPromotionService(code));
    }
    return `${basketRoute(drawNumber)}/${encodeURIComponent(code)}`;
  }
}

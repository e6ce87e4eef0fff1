/*
 * Supplies the template and type for the popup that the claim pages open from their "more info"
 * elements, and logs each call to close it before the base class does the closing.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { BasePopupView, type Cause } from 'site/core/views/BasePopupView';
import type { Template } from 'site/core/views/CommonBaseView';
import MoreDetailsTmpl from '../templates/MoreDetailsFullScreenPopupTmpl.html';

/** Shows its `content`, a text of the tables. */
export class MoreDetailsFullScreenPopupView extends BasePopupView {
  override get popupType() {
    return 'my-claims';
  }

  override getTemplate(): Template {
    return MoreDetailsTmpl;
  }

  override closePopup(event?: Cause) {
    SiteAnalyticsManager.execute('ticket-scanner_clickClose');
    return super.closePopup(event);
  }
}

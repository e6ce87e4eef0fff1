import type { DomEvent, Fields } from 'site/core/framework';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { escapeHtml } from 'site/nls/format';
import { EmbeddedIFramePopupView } from 'site/packages/embeddedContent/views/EmbeddedIFramePopupView';
import { countTap } from '../utils/countTap';
import { servicePage } from '../utils/servicePages';

/** The voucher of a prize, the `coupon`, as the outside service draws it. */
export class CouponPopupView extends EmbeddedIFramePopupView {
  override async beforeOpen(params: Fields) {
    const { id, prodDescrip } = this.options.coupon;
    // Renews a session that has ended; if it can't, the page says so itself.
    await services.getA3Entries().catch(() => undefined);
    params.url = servicePage('/coupon/coupon.jsp', { id, webview: true });
    params.title = escapeHtml(prodDescrip);
    params.showPopupContainerCloseButton = false;
  }

  override closePopup(event?: DomEvent) {
    countTap('voucher', 'ok');
    return super.closePopup(event);
  }
}

/*
 * Draws the retailers that the search left in `visit.retailer` as rows, and notes the tapped one
 * there before it moves on to the map. It sends no request of its own: without a finished search
 * the list is simply empty.
 */
import type { DomEvent } from 'site/core/framework';
import { hasNetworkAccess } from 'site/core/utils/common/network';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { formatPlain } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import RetailStoreListTmpl from '../templates/RetailStoreListTmpl.html';
import { RetailLocatorUtils } from '../utils/RetailLocatorUtils';
import { SEARCH_PAGE, visit } from '../utils/visit';
import { LocatorView } from './LocatorView';

/** The summary: a row for each retailer, which leads to its own map. */
export class RetailStoreListView extends LocatorView {
  override get bodyClass() {
    return 'header-no-userbar';
  }

  override events() {
    return { ...super.events(), 'click [data-store]': this.showMap };
  }

  override render() {
    // A retailer without a point gets a falsy `mapLabel`.
    const rows = (visit.retailer?.location ?? []).map((retailer) => ({
      retailer,
      distance: RetailLocatorUtils.getLocationDisplayText(retailer),
      mapLabel: RetailLocatorUtils.getPoint(retailer) && formatPlain(texts.retailLocators.showOnMap, retailer.name),
    }));
    this.renderPanels({ title: texts.retailerLocator, backUrl: SEARCH_PAGE });
    return this.renderTemplate(RetailStoreListTmpl, { label: visit.retailer?.label, rows });
  }

  private showMap(event: DomEvent) {
    // Checked before anything is stored, so an offline tap leaves `visit` unchanged.
    if (!hasNetworkAccess()) {
      // The mode leaves this page as it is, so the tap would seem to do nothing.
      MessageBus.publish(MessageBus.EVENTS.NETWORK_NO_CONNECTION_MODE_ON);
      return this.showAlert(texts.noNetworkConnection, texts.failureCallbackGenericTitle);
    }
    // The row holds the id with a prefix: "store42" becomes the number 42. A row without the
    // attribute would give NaN.
    if (visit.retailer) visit.retailer.storeid = Number(event.currentTarget.dataset.store?.replace('store', ''));
    this.redirect('#retailLocator/map');
  }
}

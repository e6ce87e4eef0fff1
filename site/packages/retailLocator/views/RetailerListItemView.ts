/*
 * Shows the retailers found by the search as cards, built from the `location` and `playerLocation`
 * kept in `visit.retailer`. Both the back button and the button for the map lead to the search
 * page, and taps on directions are only reported to analytics.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import RetailerListItemTmpl from '../templates/RetailerListItemTmpl.html';
import { cardsOf } from '../utils/cards';
import { SEARCH_PAGE, visit } from '../utils/visit';
import { LocatorView } from './LocatorView';

/** The retailers of a search, card below card. */
export class RetailerListItemView extends LocatorView {
  override get viewName() {
    return 'retail-locator-list';
  }

  override events() {
    return {
      ...super.events(),
      'click #showRetailerMap': this.showRetailerMap,
      'click [data-qz-selector=locatorItemShowDirections]': () =>
        SiteAnalyticsManager.execute('store-locator_clickDirections'),
    };
  }

  override async handlePageChange() {
    NavigationManager.setBackButtonUrl(SEARCH_PAGE);
    await this.changePage();
  }

  override render() {
    const { retailer } = visit;
    // Without a retailer `cards` is undefined; a retailer without locations gives `cardsOf` an
    // empty array.
    const cards = retailer && cardsOf(retailer.location ?? [], retailer.playerLocation);
    this.renderPanels({ backUrl: SEARCH_PAGE });
    return this.renderTemplate(RetailerListItemTmpl, { label: retailer?.label, cards });
  }

  private showRetailerMap() {
    SiteAnalyticsManager.execute('store-locator_clickMapView');
    // Only the locations are dropped here; the label and the player's location stay in the object.
    delete visit.retailer?.location;
    this.redirect(SEARCH_PAGE);
  }
}

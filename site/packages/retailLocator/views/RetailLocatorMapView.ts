/*
 * Shows the chosen retailer on the shared map and adds the player once the phone's position is
 * known. The choice comes from `visit.retailer`, which must be filled before this screen opens;
 * without it the map shows no retailer. If the map can't be opened, the player goes back to the
 * summary with a message.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { loader } from 'site/core/utils/loader/Loader';
import { texts } from 'site/nls/i18n';
import RetailerInfoTmpl from '../templates/RetailerInfoTmpl.html';
import RetailLocatorMapTmpl from '../templates/RetailLocatorMapTmpl.html';
import { openMap, type Pin, type RetailMap } from '../utils/mapService';
import { icons } from '../utils/pins';
import { RetailLocatorUtils } from '../utils/RetailLocatorUtils';
import { findPlayer } from '../utils/search';
import { SUMMARY_PAGE, visit } from '../utils/visit';
import { LocatorView } from './LocatorView';

/** The retailer that was chosen on the summary, and the player, on one map. */
export class RetailLocatorMapView extends LocatorView {
  override get bodyClass() {
    return 'header-no-userbar';
  }

  override async handlePageChange() {
    loader('show');
    // `allSettled` never rejects, so the loader is hidden after a failure as well, and the outcome
    // is judged afterwards.
    const [opened] = await Promise.allSettled([openMap()]);
    loader('hide');
    if (opened.status === 'fulfilled') {
      await this.changePage();
      await this.refreshMap(opened.value);
    } else if (this.isOnPage()) {
      // Only while this page is still open: a player who has already moved on is neither sent back
      // nor shown the error.
      NavigationUtils.replace(SUMMARY_PAGE);
      this.showFailure(opened.reason);
    }
  }

  override render() {
    this.renderPanels({ title: texts.retailerLocator, backUrl: SUMMARY_PAGE });
    return this.renderTemplate(RetailLocatorMapTmpl);
  }

  /** The retailer is there at once, also where the phone takes long to find itself or never does. */
  private async refreshMap(map: RetailMap) {
    const pins = this.retailerPins();
    this.$('#map_canvas').append(map.el);
    showPins(map, pins);
    try {
      const position = await this.whileShown(findPlayer());
      const info = `<p class="map-your-location">${texts.yourCurrentLocation}</p>`;
      // `showPins` clears the map first, so the retailer's pin has to be passed again; the view
      // then fits both places. If no position is found, the pin drawn earlier stays.
      showPins(map, [{ position, title: texts.youAreHere, icon: icons.player, info }, ...pins]);
    } catch (error) {
      this.showFailure(error);
    }
  }

  private retailerPins(): Pin[] {
    // With no stored choice the index is -1, which finds no element, so the result is an empty
    // list, just as for a retailer without coordinates.
    const { location, storeid = -1 } = visit.retailer ?? {};
    const retailer = location?.[storeid];
    const position = retailer && RetailLocatorUtils.getPoint(retailer);
    if (!position) return [];
    return [{ position, title: retailer.name, icon: icons.retailer, info: RetailerInfoTmpl({ retailer }) }];
  }
}

function showPins(map: RetailMap, pins: Pin[]) {
  map.clear();
  for (const pin of pins) map.addPin(pin);
  // One pin gives a street-level view, differing positions are fitted together, and an empty list
  // falls back to the default centre.
  map.fit(pins.map(({ position }) => position));
}

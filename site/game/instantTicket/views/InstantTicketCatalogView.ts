/*
 * Supplies the sorted catalog with scratch tickets: templates, page sizes, sort choices, a filter
 * panel and the items themselves, while the base class is left to do the listing. `itemProvider`
 * loads the tickets, `itemTemplate` turns a ticket into a tile, and a click on a tile finds its
 * ticket again by the id in the tile's data. The filter panel and the view are tied by `PANEL`,
 * which is both the panel's id and the start of the message that leads to `renderItems`.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager as analytics } from 'site/core/analytics/SiteAnalyticsManager';
import { Collection, type DomEvent, type EventCallback, type Fields } from 'site/core/framework';
import { parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { FilterPanelView } from 'site/core/views/FilterPanelView';
import { SortedCatalogView } from 'site/core/views/SortedCatalogView';
import { texts } from 'site/nls/i18n';
import { i18n } from '../nls/i18n';
import InstantGamesMainFilterPanelTmpl from '../templates/filters/InstantGamesMainFilterPanelTmpl.html';
import ScanForDetailsTmpl from '../templates/filters/ScanForDetailsTmpl.html';
import InstantTicketCatalogTmpl from '../templates/InstantTicketCatalogTmpl.html';
import { InstantTicketFilterManager } from '../utils/InstantTicketFilterManager';
import { getInstantTickets, type InstantTicket, showGameDetails, tileOf } from '../utils/instantTickets';

const PANEL = 'instantTicketsFilterPanel';

/** Every scratch game on sale. */
export class InstantTicketCatalogView extends SortedCatalogView {
  override get viewName() {
    return 'instantsCatalogue';
  }

  override get filterManager() {
    return InstantTicketFilterManager;
  }

  override get template() {
    return InstantTicketCatalogTmpl;
  }

  override get itemTemplate() {
    const states: Record<string, string> = texts.instantTicketsStatus;
    // A status without an entry in the texts gives the tile an empty label instead of `undefined`.
    return ({ item }: Fields) => `<li>${tileOf(item, states[item.validationStatus] ?? '')}</li>`;
  }

  override get i18n() {
    return i18n;
  }

  override get pageSizes() {
    return [9, 12, 30, 32];
  }

  /**
   * The two sort handlers just record the click for analytics; no sorting happens here.
   */
  override events(): Record<string, EventCallback> {
    return {
      'click [data-qz-selection=instantTicket]': this.openGameDetailsPage,
      'click [data-qz-selector=scan-for-details]': this.scanForDetails,
      'click #sortBtn': () => analytics.execute('instants-catalog_openSort'),
      'click [data-qz-selector=sort-option]': ({ currentTarget }: DomEvent) =>
        analytics.execute('instants-catalog_clickSortBy', {
          shortValue: parseAnalyticsLabel(currentTarget.textContent),
        }),
    };
  }

  override messageBusEventHandlers() {
    // The inherited handlers are spread in first, since returning the filter's alone would drop
    // them.
    return { ...super.messageBusEventHandlers(), [`${PANEL}:filter`]: this.renderItems };
  }

  override panelSettings() {
    return { title: texts.menuNavScratchOffs, backUrl: '#' };
  }

  override filterBar() {
    const sortChoices = MobileConfig.instantTicketCatalogFilters.sort;
    return { sortChoices, actions: this.compileTemplate(ScanForDetailsTmpl) };
  }

  override initializeFilter() {
    super.initializeFilter();
    const { filterManager } = this;
    // The manager is one shared import that outlives this view, so it is reset before a new panel
    // is built on it.
    filterManager.resetFilters();
    this.filterView = this.addPart(
      new FilterPanelView({
        filterPanelId: PANEL,
        filterManager,
        mainFilterPanelTmpl: InstantGamesMainFilterPanelTmpl,
      }),
    );
  }

  override async itemProvider() {
    // The catalog gets a collection of its own, so that sorting it or removing from it leaves the
    // order and members of the loaded one alone.
    return new Collection((await getInstantTickets()).toJSON());
  }

  openGameDetailsPage({ currentTarget }: DomEvent) {
    // Data attributes are text, so the id is compared as text too: 1234 matches "1234". Before the
    // items are there, or without a match, nothing is recorded or opened.
    const item = this.items?.find((each) => String(each.get('gameId')) === currentTarget.dataset.id);
    if (!item) return;
    analytics.execute('instants-catalog_clickGame', { gameName: item.get('gameName') });
    showGameDetails(item.toJSON() as InstantTicket);
  }

  scanForDetails() {
    analytics.execute('instants-catalog_clickScan');
    MessageBus.publish(MessageBus.EVENTS.OPEN_SCRATCH_OFFS_BARCODE_POPUP, { popupID: 'SCRATCH_OFFS_ALL_SCAN' });
  }
}

/*
 * Runs the retailer search as a loop of popup, request and redraw. A page change clears the state
 * and opens the popup, whose handler passes the promise of a search to `waitFor`; the button for
 * more results takes the same path with the next page. `waitFor` alone decides whether an answer
 * still counts, stores it and draws it again. The module object `visit` carries the label, the
 * player's location and finally the retailers over to the list views.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import { hasNetworkAccess } from 'site/core/utils/common/network';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/i18n';
import RetailLocatorHomeTmpl from '../templates/RetailLocatorHomeTmpl.html';
import { readTowns, type Search, type SearchCriteria, storeLocator, withNextPage } from '../utils/search';
import { visit } from '../utils/visit';
import { LocatorView } from './LocatorView';
import { ResultsMapView } from './ResultsMapView';
import { type Filled, RetailLocatorPopupView } from './RetailLocatorPopupView';

/** Those of the last read that succeeded. */
let availableCities: string[] = [];

/** The search for retailers. Every visit starts afresh, with the question where to look. */
export class RetailLocatorView extends LocatorView {
  /**
   * Undefined until a search succeeds; a later failure leaves the earlier result in place.
   */
  declare private search: Search | undefined;
  /** The one whose answer counts; none while the player waits for nothing. */
  declare private awaited: Promise<Search> | undefined;

  /** What was asked for by a search that found no answer. */
  declare private failed: Filled | undefined;

  override get viewName() {
    return 'RetailLocator';
  }

  override events() {
    return {
      ...super.events(),
      'click #search': this.openPopUp,
      'click #loadMore': this.loadMore,
      'click #retailerListView': this.showRetailersListItems,
    };
  }

  override async handlePageChange() {
    // Clearing `awaited` also disowns a request of an earlier visit, as `waitFor` then drops its
    // answer.
    this.search = this.awaited = this.failed = visit.retailer = undefined;
    visit.backUrl = NavigationManager.backButtonUrl ?? visit.backUrl;
    // Awaited before the popup opens, since that gets the towns as a parameter. A failed read
    // keeps the previous ones.
    if (hasNetworkAccess()) availableCities = await readTowns().catch(() => availableCities);
    else MessageBus.publish(MessageBus.EVENTS.NETWORK_NO_CONNECTION_MODE_ON);
    await this.changePage();
    this.openPopUp();
  }

  override render() {
    this.renderPanels({ backUrl: visit.backUrl ?? '#' });
    return this.showSearch();
  }

  override onViewRemove() {
    super.onViewRemove();
    this.awaited = undefined;
  }

  private showSearch() {
    const { search } = this;
    // With 10 of 25 loaded, more are offered only if the search also names a next page. Without a
    // search both counts are 0.
    const [loaded, total] = [search?.locations.length ?? 0, search?.retailersTotal ?? 0];
    const { DISPLAY_0_OF_0, DISPLAY_X_OF_Y } = texts.retailLocators;
    this.renderTemplate(RetailLocatorHomeTmpl, {
      search,
      count: search ? DISPLAY_X_OF_Y.replace('{x}', `${loaded}`).replace('{y}', `${total}`) : DISPLAY_0_OF_0,
      hasMore: loaded < total && search?.nextPageNumber !== undefined,
    });
    this.addPart(new ResultsMapView({ el: this.$('.retail-locator__results')[0], search })).render();
    return this;
  }

  /** After a search that has failed it comes back as it was filled in, once the player has read why. */
  private openPopUp() {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: RetailLocatorPopupView,
      popupID: 'retailLocator',
      forceClose: !this.failed,
      filled: this.failed,
      handler: (criteria: SearchCriteria, typed: Filled) => this.waitFor(storeLocator(criteria), typed),
      createElTemplateParams: { availableCities },
    });
  }

  private loadMore() {
    // A second tap during a request is ignored, so the same page isn't added twice.
    if (this.search && !this.awaited) void this.waitFor(withNextPage(this.search));
  }

  /** What is shown stays until the answer is there, and when it is a failure. */
  private async waitFor(answer: Promise<Search>, filled?: Filled) {
    this.setAwaited(answer);
    // `allSettled` doesn't reject, so both outcomes pass the check that follows.
    const [outcome] = await Promise.allSettled([answer]);
    // A newer search, a new visit or the removal of the view has replaced the promise meanwhile.
    if (this.awaited !== answer) return;
    this.setAwaited(undefined);
    if (outcome.status === 'rejected') {
      this.showFailure(outcome.reason);
      this.failed = filled;
      // With earlier results on screen the popup stays closed; `failed` waits for the next tap on
      // search.
      if (!this.search) this.openPopUp();
      return;
    }
    this.search = outcome.value;
    this.failed = undefined;
    // A new object, so the `location` and `storeid` of an earlier search go with the old one.
    visit.retailer = { label: this.search.label, playerLocation: this.search.playerLocation };
    this.showSearch();
    // Has to follow `showSearch`, because it reads the message from the drawn page.
    this._handlePostSearchAnalytics();
  }

  private setAwaited(answer: Promise<Search> | undefined) {
    this.awaited = answer;
    this.$('#retailersAwaited').prop('hidden', !answer);
  }

  private _handlePostSearchAnalytics() {
    const message = this.$('.noRetailersFound').text();
    if (!message) return;
    SiteAnalyticsManager.execute('store-locator_noResults', { message, shortmessage: parseAnalyticsLabel(message) });
  }

  private showRetailersListItems() {
    SiteAnalyticsManager.execute('store-locator_clickListView');
    if (visit.retailer) visit.retailer.location = this.search?.locations;
    this.redirect('#retailLocator/listItem');
  }
}

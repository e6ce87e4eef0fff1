/*
 * Loads the claims, their states and the names of scratch games, and turns them into one list of
 * presented claims that both tabs draw from. `handlePageChange` has to set `claims` and `filter`
 * before the inherited page change, because `renderItems` reads both. A row carries its index in
 * the full list, and a click uses it to find the claim for the details popup. A new filter redraws
 * the current tab's content in place.
 */
import type { DomEvent, Elements } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { TabsView } from 'site/core/views/TabsView';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import MyClaimsSummaryTabDetailsTmpl from '../templates/MyClaimsSummaryTabDetailsTmpl.html';
import MyClaimsTmpl from '../templates/MyClaimsTmpl.html';
import { CLAIM_STATUS, loadClaimStateContent } from '../utils/claimStates';
import { type ClaimsFilter, filterOptions, NO_FILTER, passes } from '../utils/claimsFilter';
import { type PresentedClaim, presentClaim } from '../utils/presentClaim';
import { WebClaimFormManager } from '../utils/WebClaimFormManager';
import { MyClaimDetailsFullScreenPopupView } from './MyClaimDetailsFullScreenPopupView';
import { MyClaimsFilterPopupView } from './MyClaimsFilterPopupView';
import './myClaims.css';

const { ACTIVE, COMPLETED } = CLAIM_STATUS;
const { OPEN_POPUP, OPEN_BARCODE_POPUP } = MessageBus.EVENTS;

/** The player's claims, from the phone and from the web site. The route may name one, whose details then open. */
export class MyClaimsView extends TabsView {
  declare private claims: PresentedClaim[];
  declare private filter: ClaimsFilter;
  declare private tabContent: Elements;

  override get bodyClass() {
    return 'page-my-claims page-mobileClaims';
  }

  override events() {
    return {
      'click button[data-qz-selector=claim-item]': ({ currentTarget }: DomEvent) =>
        this.openClaimDetailsPopup(this.claims[Number(currentTarget.dataset.index)]),
      'click #filter': this.openClaimsFilterPopup,
      'click [data-qz-selector=barcodeScanner]': () => MessageBus.publish(OPEN_BARCODE_POPUP),
    };
  }

  screenTabs() {
    return [
      { id: ACTIVE, name: texts.active },
      { id: COMPLETED, name: texts.completed },
    ];
  }

  override async handlePageChange(claimId?: string) {
    // The loads don't depend on each other, so they run together. A rejection by the claims or the
    // states ends the page change; missing scratch names arrive as undefined, which gives
    // `presentClaim` its empty default map.
    const [claims, states, scratchNames] = await Promise.all([
      WebClaimFormManager.loadMyClaimsList(),
      loadClaimStateContent(),
      loadScratchNames(),
    ]);
    this.claims = claims.map((claim) => presentClaim(claim, states, scratchNames));
    this.filter = NO_FILTER;
    const asked = this.claims.find(({ mceClaimId }) => mceClaimId === claimId);
    // Looks at the asked claim alone if there is one, else at all of them. With three completed
    // claims and one active the active tab opens, but a route that names a completed one opens the
    // completed tab. With no claims at all the active tab opens.
    const has = (wanted: string) => (asked ? [asked] : this.claims).some(({ tab }) => tab === wanted);
    await super.handlePageChange(has(COMPLETED) && !has(ACTIVE) ? COMPLETED : ACTIVE);
    if (asked) await this.openClaimDetailsPopup(asked);
    else if (claimId) this.showInfo(texts.myClaims.notFound);
  }

  override render() {
    return this.renderPanels({ showNav: true }).renderTemplate(MyClaimsTmpl).renderTabs();
  }

  renderItems(content: Elements) {
    // Kept so that a new filter can redraw this content without a change of tab.
    this.tabContent = content;
    const tab = this.activeTab?.id;
    // Numbered before any claim is dropped: the first row of a tab may carry index 5, and the
    // click handler looks that up in `claims`.
    const ofTab = this.claims.map((claim, index) => ({ ...claim, index })).filter((claim) => claim.tab === tab);
    const rows = ofTab.filter((claim) => passes(claim, this.filter));
    const whenEmpty = tab === ACTIVE ? texts.MY_CLAIMS_NO_ACTIVE_CLAIMS : texts.MY_CLAIMS_NO_COMPLETED_CLAIMS;
    // `count` is taken before the filter, so it tells a tab without claims from one whose claims
    // are all filtered out.
    content.html(this.compileTemplate(MyClaimsSummaryTabDetailsTmpl, { count: ofTab.length, rows, whenEmpty }));
  }

  private async openClaimDetailsPopup(claim?: PresentedClaim) {
    if (!claim) return;
    // A scratch game that has left the catalogue is still known by its number.
    const { productId, name } = claim.game;
    // Only a scratch claim can have a `productId`; for a draw game nothing is fetched and the
    // presented name stands.
    const game = productId ? await this.whileShown(services.getSingleInstantGameInfo(productId)) : undefined;
    const data = { claim, gameName: game?.get('gameName') || name };
    // The ticket check that leads here may have a question of its own open.
    MessageBus.publish(OPEN_POPUP, { popupClass: MyClaimDetailsFullScreenPopupView, data, forceClose: false });
  }

  private openClaimsFilterPopup() {
    MessageBus.publish(OPEN_POPUP, {
      popupClass: MyClaimsFilterPopupView,
      data: { ...filterOptions(this.claims), filter: this.filter },
      successCallback: (filter: ClaimsFilter) => {
        this.filter = filter;
        this.renderItems(this.tabContent);
        // Puts the focus back on the button that opened the popup, so that keyboard users go on
        // from there.
        this.$('#filter').trigger('focus');
      },
    });
  }
}

/** Without the catalogue, claims keep the names that they came with. */
async function loadScratchNames() {
  try {
    const { model: games } = await services.getInstantTicket();
    // A Map tells "12" from 12, so ids become numbers here just as `presentClaim` makes them for
    // its lookup.
    return new Map(games.map((game) => [Number(game.get('gameId')), game.get('gameName') ?? '']));
  } catch (error) {
    console.warn('[myClaims] no scratch games', error);
    return undefined;
  }
}

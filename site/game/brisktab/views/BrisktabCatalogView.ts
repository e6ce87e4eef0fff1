/*
 * Lists the Brisktab games as a sorted catalogue with the shared jackpot above it. The items come
 * from two sources: the jackpots service gives the games, and the content system adds its fields
 * to them by gridId. A tap on a game finds its item again by that id, reads its detail document if
 * it has one, and publishes a message that opens the popup with both.
 */
import { deployment } from 'site/config/deployment';
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { Collection, type DomEvent, type EventCallback, type Fields } from 'site/core/framework';
import { SortManager } from 'site/core/models/SortManager';
import { parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import { inDollars } from 'site/core/utils/common/money';
import { openInDeviceBrowser } from 'site/core/utils/common/platform';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { SortedCatalogView } from 'site/core/views/SortedCatalogView';
import { JackpotsServiceManager } from 'site/externalServices/qz/services/v1/JackpotsServiceManager';
import { mergeContent, pictureAt } from 'site/game/common/utils/paperGames';
import { texts } from 'site/nls/i18n';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';
import placeholder from '../images/brisktab-ticket-placeholder-sq.svg?no-inline';
import BrisktabCatalogItemTmpl from '../templates/BrisktabCatalogItemTmpl.html';
import BrisktabCatalogTmpl from '../templates/BrisktabCatalogTmpl.html';
import { BrisktabDetailPopupView } from './BrisktabDetailPopupView';
import { WizardHeaderView } from './WizardHeaderView';
import '../brisktab.css';

const RULES = '/content/dam/portal/pdfs/drawgames/brisktab/BRISKTAB-General-Rules_Effective_11.3.2025.pdf';

/**
 * Made once for the module, so every instance of the view works with the same sort manager.
 */
const BrisktabFilterManager = new SortManager('-startDistributionDate');

/** The games on sale, under the jackpot that they share. */
export class BrisktabCatalogView extends SortedCatalogView {
  override get viewName() {
    return 'brisktabCatalogue';
  }

  override get filterManager() {
    return BrisktabFilterManager;
  }

  override get template() {
    return BrisktabCatalogTmpl;
  }

  /**
   * The fields of the item are spread first, so the formatted price and the picture would win over
   * fields of the same name.
   */
  override get itemTemplate() {
    return ({ item }: Fields) =>
      BrisktabCatalogItemTmpl({
        ...item,
        priceFormatted: inDollars(item.ticketPrice, 0),
        gameImg: pictureAt(item.imageThumbSquareURL, placeholder),
        placeholder,
      });
  }

  override get i18n() {
    return { filterNoResults: texts.noResultsFound, filterAlertTitle: texts.sort };
  }

  override get pageSizes() {
    return [10, 13, 31, 33];
  }

  override events(): Record<string, EventCallback> {
    return {
      'click [data-qz-selection=brisktab]': this.openGameDetails,
      'click [data-qz-selector=gameRules]': () => openInDeviceBrowser(deployment.webSiteHost + RULES),
    };
  }

  override panelSettings() {
    return { title: texts.homePageOptions.activeGames, backUrl: '#' };
  }

  override filterBar() {
    const actions = `<button type="button" class="pill" data-qz-selector="gameRules">${texts.brisktabGameRules}</button>`;
    return { sortChoices: MobileConfig.brisktabCatalogFilters.sort, actions };
  }

  /**
   * The header is put into an element of the drawn page, so the base class has to render first.
   * Calling refresh rather than render starts a read of the jackpot at once, instead of after the
   * first interval.
   */
  override render() {
    super.render();
    const el = this.$('[data-qz-selector=fixed-transition-part]')[0];
    this.addPart(new WizardHeaderView({ el })).refresh();
    return this;
  }

  override async itemProvider() {
    const { model: games } = await JackpotsServiceManager.getBrisktabGamesPage();
    // The array is joined with commas by the template string: ids 12 and 15 give gridIds=12,15.
    // Each id is encoded before that, so a comma inside an id can't split it.
    const address = `${MobileConfig.cms.endPoints.brisktabGameInfo.url}?gridIds=${games.pluck('gridId').map(encodeURIComponent)}`;
    // The merge works on the models themselves, as its result isn't used; it has to come before
    // toJSON, which copies their fields into the items.
    mergeContent(games.models, await ExternalContentManagerFactory.getContent(address, true), 'gridId');
    return new Collection(games.toJSON());
  }

  async openGameDetails({ currentTarget }: DomEvent) {
    // A data attribute is always a string, so the item's id is turned into one before they are
    // compared.
    const gameDetails = this.items
      ?.find((each) => String(each.get('gridId')) === currentTarget.dataset.gridId)
      ?.toJSON();
    if (!gameDetails) return;
    try {
      const { name, contentId, linkAction } = gameDetails;
      // Without a linkAction nothing is requested, and the popup gets an empty object below, from
      // which it can read missing texts without failing.
      const cmsDetail = linkAction && (await this.whileShown(readDetails(linkAction)));
      const label = { gamename: contentId, label: name, shortlabel: parseAnalyticsLabel(name) };
      SiteAnalyticsManager.execute('brisktab-home_buttonClick', label);
      MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
        popupClass: BrisktabDetailPopupView,
        popupID: `brisktab-${gameDetails.gridId}`,
        createElPopupSelector: '#brisktabPopupContainer',
        createElTemplateParams: { gameDetails, cmsDetail: cmsDetail || {} },
      });
    } catch {
      // A failed read of the details ends here, before the click is reported and before any popup
      // is asked for.
      this.showAlert(texts.failureCallbackGenericMessage, texts.failureCallbackGenericTitle);
    }
  }
}

/**
 * Gives undefined when the content has no first entry.
 */
const readDetails = async (path: string) =>
  (await ExternalContentManagerFactory.getContent(MobileConfig.cms.baseUrl + path)).first()?.attributes;

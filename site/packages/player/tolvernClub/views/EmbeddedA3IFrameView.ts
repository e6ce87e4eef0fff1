/*
 * Shows a page of the outside service in a frame, at an address built from the parts of the route.
 * Those parts are kept in `wanted`, from which the drawing, the way back and the failure address
 * are all worked out.
 */
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { EmbeddedIFrameView } from 'site/packages/embeddedContent/views/EmbeddedIFrameView';
import { outsidePromotion } from '../config';
import { servicePage } from '../utils/servicePages';

/**
 * As a function it reads the texts at each drawing, not once when the module loads. Two of the
 * pages share a path and differ only in their title.
 */
function pages() {
  const words = texts.tolvernClubSection;
  return {
    entries: { path: '/app/entries.jsp', title: words.myEntriesSubTitle },
    tickets: { path: '/app/tickets.jsp', title: words.myTickets },
    prizes: { path: '/app/coupons.jsp', title: texts.myPrizes },
    cards: { path: '/app/cards-only.jsp', title: words.myCards },
    specialEntry: { path: '/app/entries.jsp', title: words.a3SpecialPromotion.SPECIAL_PROMOTION },
  };
}

type Page = keyof ReturnType<typeof pages>;

/** A page of the outside service, which enters the ticket whose barcode it is given. */
export class EmbeddedA3IFrameView extends EmbeddedIFrameView {
  declare private wanted: { page: Page; promotion?: string; barcode?: string };

  override get viewName() {
    return 'tolvernClub-nettlecrest-my-cards';
  }

  override get failureUrl() {
    return this.home;
  }

  override async handlePageChange(page: Page, promotion?: string, barcode?: string) {
    // Kept before the read, since failureUrl needs the promotion if that read fails.
    this.wanted = { page, promotion, barcode };
    // A frame can't renew a session that has ended; a read does.
    await whileWaiting(services.getA3Entries());
    await this.changePage();
  }

  override render() {
    const { page, promotion, barcode } = this.wanted;
    const { path, title } = pages()[page];
    // Spreading undefined or an empty string adds nothing, so with promotion "12" and no barcode
    // the query has just webview, FAB and promotion.
    const query = { webview: true, FAB: false, ...(barcode && { barcode }), ...(promotion && { promotion }) };
    this.renderPanels({ backUrl: this.home });
    return super.render(servicePage(path, query), title);
  }

  private get home() {
    return outsidePromotion(this.wanted.promotion).home;
  }
}

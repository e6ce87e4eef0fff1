/*
 * Reads one kind of record from the outside service and shows it as a sortable table, or as tabs
 * with a table each. The route's name picks a loader in `lists`, and what it returns stays in
 * `list`, which both the drawing and the coupon popup use. So `promotion` and `list` have to be
 * filled before the page is drawn.
 */
import type { DomEvent, Elements } from 'site/core/framework';
import { whileWaiting } from 'site/core/utils/loader/Loader';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { TabWidget } from 'site/core/utils/tabs/TabWidget';
import { BaseView } from 'site/core/views/BaseView';
import type { A3Coupon } from 'site/externalServices/qz/services/a3/A3ServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { outsidePromotion, type Promotion } from '../config';
import ClubPageTmpl from '../templates/ClubPageTmpl.html';
import { countTap } from '../utils/countTap';
import { drawingsTable, entriesTable, prizesTable, type SortableTable, ticketsTable } from '../utils/serviceTables';
import { CouponPopupView } from './CouponPopupView';
import { SortableTableView } from './SortableTableView';
import './club.css';

/** One table, or tabs with one each. */
interface List {
  heading: string;
  subtitle: string;
  table?: SortableTable;
  tabs?: { name: string; label: string; table: SortableTable }[];
  coupons?: A3Coupon[];
}

type Query = { promotion: string } | undefined;

/**
 * A reply without a list counts as an empty one, so the table builders still get an array.
 */
const recordsOf = <Item>({ body }: { body: { list?: Item[] } }) => body.list ?? [];

const lists = {
  async entries(query: Query): Promise<List> {
    const words = texts.tolvernClubSection;
    const entries = recordsOf(await services.getA3Entries(query));
    // Both tabs share the one read of the entries; `label` is what gets counted when a tab's
    // callback runs.
    const tabs = [
      { name: words.myEntries, label: 'my entries', table: entriesTable(entries) },
      { name: words.entriesByDrawings, label: 'entries by drawings', table: drawingsTable(entries) },
    ];
    return { heading: words.entries, subtitle: words.nqkEntriesSubtitle, tabs };
  },

  async tickets(query: Query): Promise<List> {
    const { myTickets, nqkMyTicketsSubtitle } = texts.tolvernClubSection;
    const table = ticketsTable(recordsOf(await services.getA3Tickets(query)));
    return { heading: myTickets, subtitle: nqkMyTicketsSubtitle, table };
  },

  // The coupons travel along with their table, because showCoupon looks up the tapped one among
  // them.
  async prizes(query: Query): Promise<List> {
    const coupons = recordsOf(await services.getA3Coupons(query));
    const subtitle = texts.tolvernClubSection.myPrizesSubtitle;
    return { heading: texts.myPrizes, subtitle, table: prizesTable(coupons), coupons };
  },
};

/** What the player has at the outside service, in tables of our own. */
export class A3ListView extends BaseView {
  declare private promotion: Promotion;
  declare private list: List;

  override get viewName() {
    return 'tolvernClub-list';
  }

  override get failureUrl() {
    return this.promotion.home;
  }

  override events() {
    return { 'click [data-coupon]': this.showCoupon };
  }

  override async handlePageChange(name: keyof typeof lists, promoID?: string) {
    // Set before the read, since failureUrl takes the promotion's home from it when that read
    // fails.
    this.promotion = outsidePromotion(promoID);
    this.list = await whileWaiting(lists[name](promoID ? { promotion: promoID } : undefined));
    await this.changePage();
  }

  override render() {
    const { title, home } = this.promotion;
    this.renderPanels({ backUrl: home }).renderTemplate(ClubPageTmpl, { ...this.list, title });
    const content = this.$('[data-qz-selector=content]');
    // A table is built only when its tab's callback runs, in the place that the widget hands over.
    const tabs = this.list.tabs?.map(({ name, label, table }) => ({
      name,
      callback: (place: Elements) => {
        countTap('nettlecrest', label);
        this.drawTable(place, table);
      },
    }));
    // Entries come with tabs; tickets and prizes have none, so their single table goes straight
    // into the content.
    if (tabs) this.addPart(new TabWidget({ el: content[0], tabs })).render();
    else this.drawTable(content, this.list.table);
    return this;
  }

  private drawTable(place: Elements, table?: SortableTable) {
    this.addPart(new SortableTableView({ el: place[0], table })).render();
  }

  private showCoupon({ currentTarget }: DomEvent) {
    // A data attribute is text, so the id is compared as text too: the number 7 would never
    // strictly equal "7".
    const coupon = this.list.coupons?.find(({ id }) => String(id) === currentTarget.dataset.coupon);
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, { popupClass: CouponPopupView, coupon });
  }
}

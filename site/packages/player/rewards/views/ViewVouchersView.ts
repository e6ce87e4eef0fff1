/*
 * Reads the player's vouchers on each render, keeps the collection, and shows it as cards that can
 * be filtered by state, sorted and opened in a popup. Filtering and sorting work on the kept
 * collection without a new request, and both end in the same redrawing of the list.
 */
import type { DomEvent } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { readInto } from 'site/core/views/readInto';
import { FilterBar } from 'site/core/widgets/FilterBar';
import type {
  DrawGamesVoucher,
  DrawGamesVouchersCollection,
} from 'site/externalServices/qz/models/DrawGamesVoucherModel';
import { DrawGamesVoucherServiceManager } from 'site/externalServices/qz/services/v1/DrawGamesVoucherServiceManager';
import { texts } from 'site/nls/i18n';
import FilteredListTmpl from '../templates/FilteredListTmpl.html';
import NoHistoryTmpl from '../templates/NoHistoryTmpl.html';
import VouchersFilterTmpl from '../templates/VouchersFilterTmpl.html';
import { voucherCard } from '../utils/voucherCard';
import { RewardsPageView } from './RewardsPageView';
import { VoucherDetailsPopupView } from './VoucherDetailsPopupView';

export class ViewVouchersView extends RewardsPageView {
  declare private vouchers: DrawGamesVouchersCollection;

  override events() {
    return { 'click [data-voucher]': this.viewVoucher, 'change [name=voucherState]': this.showVouchers };
  }

  override render() {
    this.drawPage(FilteredListTmpl, { title: texts.rewards.viewVouchers });
    // The bar waits for the reply, since sorting needs the kept vouchers. It is drawn before the
    // cards because showVouchers takes the state from a field in the page: with no such field, a
    // voucher that has a state would match nothing.
    void readInto(this.$('[data-qz-selector=list]'), DrawGamesVoucherServiceManager.getVouchers, ({ model }) => {
      this.vouchers = model;
      this.drawBar();
      this.showVouchers();
    });
    return this;
  }

  private drawBar() {
    const bar = new FilterBar({
      el: this.$('[data-qz-selector=filters]')[0],
      filters: { label: texts.filter, panel: this.compileTemplate(VouchersFilterTmpl) },
      sortChoices: Object.entries(texts.rewards.voucherOrders).map(([order, name]) => ({ order, name })),
      sortCallback: (order: string) => {
        // Each key of voucherOrders is a field and a direction with a space between, so
        // "voucherState x" becomes sortBy('voucherState', 'x'). The result isn't used: the
        // redrawing relies on the collection itself being in the new order.
        this.vouchers.sortBy(...(order.split(' ') as [keyof DrawGamesVoucher, string]));
        this.showVouchers();
      },
    });
    this.addPart(bar).render();
  }

  private showVouchers() {
    const state = this.$('[name=voucherState]').val();
    const cards = this.vouchers
      .filter((voucher) => state === 'ALL' || voucher.get('voucherState') === state)
      .map((voucher) => voucherCard(voucher, { canBeOpened: true }));
    // With no matching voucher the joined cards are an empty text, and the notice takes their
    // place.
    this.$('[data-qz-selector=list]').html(cards.join('') || NoHistoryTmpl({ texts }));
  }

  private viewVoucher({ currentTarget }: DomEvent) {
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: VoucherDetailsPopupView,
      createElPopupSelector: '#voucherDetailsPopup',
      voucher: this.vouchers.get(currentTarget.dataset.voucher ?? ''),
    });
  }
}

/*
 * Lists the stored vouchers in two tabs by their status and handles the taps on play and delete. A
 * tab's callback reads the store afresh, so selecting the tab again is how its list catches up
 * with a change. A tapped button carries just the voucher's code, and playing looks the record up
 * in the store.
 */
import type { DomEvent, Elements } from 'site/core/framework';
import { formatDate } from 'site/core/utils/common/dates';
import { TabWidget } from 'site/core/utils/tabs/TabWidget';
import { type StoredVoucher, storedVouchers } from 'site/externalServices/qz/utils/storedVouchers';
import { texts } from 'site/nls/i18n';
import VoucherTabContentTmpl from '../templates/VoucherTabContentTmpl.html';
import { forgetVoucher, playVoucher } from '../utils/keptVouchers';

/** In milliseconds, for a deleted voucher to fade. */
const FADING = 300;

/** The active vouchers, with which a guest can play again, and the closed ones. */
export class VoucherTabsWidget extends TabWidget {
  override tabs() {
    const { activeTab, closedTab, noActiveVouchersHeader, noClosedVouchersHeader } = texts.myVoucher;
    return [
      { name: activeTab, callback: (content: Elements) => this.renderList(content, 'active', noActiveVouchersHeader) },
      { name: closedTab, callback: (content: Elements) => this.renderList(content, 'closed', noClosedVouchersHeader) },
    ];
  }

  override events() {
    return {
      ...super.events(),
      'click [data-qz-selector=delete]': this.deleteStoredVoucher,
      'click [data-qz-selector=play]': this.playVoucher,
    };
  }

  playVoucher({ currentTarget }: DomEvent) {
    const voucher = storedVouchers.getStoredVoucher(currentTarget.dataset.voucherId ?? '');
    if (voucher) void playVoucher(voucher);
  }

  async deleteStoredVoucher({ currentTarget }: DomEvent) {
    const { confirmPopupHeader: header, confirmPopupBody: body, yes, no } = texts.myVoucher;
    const answers = { confirmButtonLabel: yes, cancelButtonLabel: no };
    // The second question is asked only after a yes to the first, and a no to either leaves the
    // store as it was.
    const isSure =
      (await this.askToConfirm({ header, body, ...answers })) &&
      (await this.askToConfirm({
        header: texts.myVoucher.notification,
        body: texts.remove_voucher_message,
        ...answers,
      }));
    if (!isSure) return;
    // The store forgets the voucher before the fade begins, so the deletion doesn't depend on the
    // page staying open.
    forgetVoucher(currentTarget.dataset.voucherId ?? '');
    const entry = currentTarget.closest('[data-qz-selector=voucherContainer]') as HTMLElement;
    entry.classList.add('is-leaving');
    // Keeps further taps and the keyboard away from an entry whose voucher is already gone.
    entry.inert = true;
    // The focused button is about to vanish with its entry, so the focus moves to the tab.
    const tab = this.$('[data-qz=tab].is-active').trigger('focus');
    // An entry that is no longer in the page after 300 ms needs no redrawing of the list.
    setTimeout(() => entry.isConnected && this.select(Number(tab.attr('data-qz-tabindex'))), FADING);
  }

  private renderList(content: Elements, status: StoredVoucher['status'], none: string) {
    const vouchers = storedVouchers.getStoredVouchers().filter((voucher) => voucher.status === status);
    content.html(this.compileTemplate(VoucherTabContentTmpl, { vouchers, none, formatDate }));
  }
}

/*
 * Shows the kept vouchers and builds their tabs anew after the page has opened and after a scan,
 * as both may change the store.
 */
import { BaseView } from 'site/core/views/BaseView';
import { scanVoucher } from '../../anonymousVouchers/utils/greetGuest';
import UserVouchersTmpl from '../templates/UserVouchersTmpl.html';
import { closeSpentVoucher } from '../utils/keptVouchers';
import { VoucherTabsWidget } from './VoucherTabsWidget';
import './userVouchers.css';

/** The vouchers that were used on this phone. */
export class UserVouchersView extends BaseView {
  override get viewName() {
    return 'myVouchers';
  }

  override events() {
    return { 'click [data-qz-selector=scanVoucher]': this.scanVoucher };
  }

  override async handlePageChange() {
    await this.changePage();
    // Runs before the tabs are drawn, so a voucher that it closes is listed as closed straight
    // away.
    await this.whileShown(closeSpentVoucher());
    this.renderTabs();
  }

  override render() {
    return this.renderPanels({ showNav: true }).renderTemplate(UserVouchersTmpl);
  }

  async scanVoucher() {
    await this.whileShown(scanVoucher());
    this.renderTabs();
  }

  private renderTabs() {
    // Without this, each scan would leave one more tab widget among the view's parts.
    this.removeParts();
    this.$('[data-qz-selector=tabs-container]')
      .empty()
      .append(this.addPart(new VoucherTabsWidget({ className: 'stack' })).render().el);
  }
}

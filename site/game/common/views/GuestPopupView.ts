import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BasePopupView } from 'site/core/views/BasePopupView';
import GuestChoicesTmpl from '../templates/GuestChoicesTmpl.html';

/** Under the popups that offer a venue's guest the three ways on: a new voucher, an earlier one, or an account. */
export abstract class GuestPopupView extends BasePopupView {
  override events() {
    return {
      'click [data-qz-selector=scanNewVoucher]': this.scanVoucherHandler,
      'click [data-qz-selector=useDifferentVoucher]': () => this.leaveFor('#userVouchersView'),
      'click [data-qz-selector=upgradeToRegistered]': () => this.leaveFor('#player/newVoucherUpgrade'),
    };
  }

  /** Ends the session of the voucher in use. */
  protected abstract leaveVoucher(): unknown;

  protected get choices() {
    return this.compileTemplate(GuestChoicesTmpl);
  }

  private scanVoucherHandler() {
    return this.carryOut(async () => {
      await this.leaveVoucher();
      MessageBus.publish(MessageBus.EVENTS.SCAN_VOUCHER);
    });
  }
}

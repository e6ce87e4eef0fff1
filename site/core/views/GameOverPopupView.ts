/*
 * Offers ways on when a voucher's money falls short: scanning a new one, or leaving for the page
 * of another voucher or of an upgrade. Only scanning ends the session first.
 */
import type { Fields } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { BasePopupView } from 'site/core/views/BasePopupView';
import GameOverPopupTmpl from '../templates/GameOverPopupTmpl.html';

/** A voucher's money is used up, or, opened as "#noFundPopup", doesn't do for what the player wants to buy. */
export class GameOverPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return {
      'click [data-qz-selector=scanNewVoucher]': this.scanNewVoucher,
      'click [data-qz-selector=useDifferentVoucher]': () => this.leaveFor('#userVouchersView'),
      'click [data-qz-selector=update]': () => this.leaveFor('#player/newVoucherUpgrade'),
    };
  }

  override getTemplate() {
    // The selector that the popup was opened with picks the case, and the template learns it as
    // `hasNoFunds`, whatever the data says.
    const hasNoFunds = this.options.createElPopupSelector === '#noFundPopup';
    return (data: Fields = {}) => GameOverPopupTmpl({ ...data, hasNoFunds });
  }

  async scanNewVoucher() {
    NavigationUtils.redirect('#');
    // The scan is announced only after the logout has finished; if that fails, the event isn't
    // published.
    await Session.logout();
    MessageBus.publish(MessageBus.EVENTS.SCAN_VOUCHER);
  }
}

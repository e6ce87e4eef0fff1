import { Session } from 'site/core/utils/session/Session';
import { GuestPopupView } from 'site/game/common/views/GuestPopupView';
import './voucherPopups.css';

/** Under the popups for a guest who comes back with a voucher; they are given its `balance`. */
export class AnonymousBasePopupView extends GuestPopupView {
  override get popupType() {
    return 'my-voucher';
  }

  /** The scan doesn't wait for the platform to hear of it. */
  protected leaveVoucher() {
    Session.logout();
    this.close();
  }
}

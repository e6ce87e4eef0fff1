import { Session } from 'site/core/utils/session/Session';
import { BasePopupView } from 'site/core/views/BasePopupView';

/** A popup about a win. It may have waited for others, and its player may have left meanwhile. */
export class NoticePopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'click #confirmButton': this.confirm };
  }

  override beforeOpen() {
    return Session.isAuthenticated();
  }

  private confirm() {
    this.close(undefined, false);
    this.options.confirmCallback();
  }
}

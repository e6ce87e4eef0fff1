import { BasePopupView, type Cause } from 'site/core/views/BasePopupView';
import { GroupPlayInviteManager } from 'site/packages/player/groupPlay/GroupPlayInviteManager';
import WelcomePopupTmpl from '../templates/WelcomePopupTmpl.html';

/** Greets a player whose account has just been made or upgraded. */
export class WelcomePopupView extends BasePopupView {
  override get popupName() {
    return 'welcome';
  }

  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'click [data-qz-selector=letMeIn]': this.closePopup };
  }

  override getTemplate() {
    return WelcomePopupTmpl;
  }

  /** On with what the newcomer has registered for. */
  override cancelCallback(event?: Cause) {
    super.cancelCallback(event);
    GroupPlayInviteManager.takeInvitationMessage()?.();
  }
}

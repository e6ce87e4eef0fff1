import { Session } from 'site/core/utils/session/Session';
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
    return { 'click [data-qz-selector=letMeIn]': this.letMeIn };
  }

  override getTemplate() {
    return WelcomePopupTmpl;
  }

  override cancelCallback(event?: Cause) {
    GroupPlayInviteManager.setInvitationMessage();
    return super.cancelCallback(event);
  }

  /** Back to the invitation that the newcomer has registered for, which takes a full account. */
  private letMeIn(event: Cause) {
    const showInvitation = GroupPlayInviteManager.takeInvitationMessage();
    this.closePopup(event);
    if (Session.hasRegistrationLevelName('full')) showInvitation?.();
  }
}

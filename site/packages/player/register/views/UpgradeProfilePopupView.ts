/*
 * Offers an upgrade and, if the player agrees, either runs the caller's `successCallback` or goes
 * to the upgrade page. In the second case it first stores where to go afterwards and what to show
 * there.
 */
import type { DomEvent } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { Session } from 'site/core/utils/session/Session';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { GroupPlayInviteManager } from 'site/packages/player/groupPlay/GroupPlayInviteManager';
import UpgradeProfilePopupTmpl from '../templates/UpgradeProfilePopupTmpl.html';

/** What the player wants needs a full account. */
export class UpgradeProfilePopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return {
      'click [data-qz-selector=upgrade]': this.upgrade,
      'click [data-qz-selector=cancelUpgrade]': this.closePopup,
    };
  }

  override getTemplate() {
    return UpgradeProfilePopupTmpl;
  }

  upgrade(event: DomEvent) {
    this.close(event, false);
    // A caller with its own callback takes over entirely: neither the return address nor the
    // invitation message is stored then.
    (this.options.successCallback ?? (() => this.goToUpgrade()))();
  }

  /** And back, to the page for which the account was too light. */
  private goToUpgrade() {
    // Without an address from the caller, the player returns to the current page. It has to be
    // read before the redirect below changes the route.
    const { upgradeSuccessfulUrl = NavigationUtils.getCurrentRoute(), displayPopupWhenUpgraded } = this.options;
    NavigationManager.setRegistrationSuccessfulUrl(upgradeSuccessfulUrl);
    // WelcomePopupView takes this function and calls it when the welcome is closed.
    GroupPlayInviteManager.setInvitationMessage(displayPopupWhenUpgraded);
    NavigationUtils.redirect(Session.anonymousVoucherLogin ? '#player/newVoucherUpgrade' : '#player/newUpgrade');
  }
}

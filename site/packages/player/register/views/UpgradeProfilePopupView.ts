import type { DomEvent } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { Session } from 'site/core/utils/session/Session';
import { BasePopupView } from 'site/core/views/BasePopupView';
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
    const goToUpgrade = () =>
      NavigationUtils.redirect(Session.anonymousVoucherLogin ? '#player/newVoucherUpgrade' : '#player/newUpgrade');
    this.close(event, false);
    (this.options.successCallback ?? goToUpgrade)();
  }
}

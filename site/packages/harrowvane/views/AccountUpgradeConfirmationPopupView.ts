import { BasePopupView } from 'site/core/views/BasePopupView';
import AccountUpgradeConfirmationPopupTmpl from '../templates/AccountUpgradeConfirmationPopupTmpl.html';

/** Shows its `description` to a player who has gained a first role, and may now get notices of new kinds. */
export class AccountUpgradeConfirmationPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'click #closeButton': this.closePopup };
  }

  override getTemplate() {
    return AccountUpgradeConfirmationPopupTmpl;
  }
}

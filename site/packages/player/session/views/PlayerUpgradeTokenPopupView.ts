import { BasePopupView } from 'site/core/views/BasePopupView';
import PlayerUpgradeTokenPopupTmpl from '../templates/PlayerUpgradeTokenPopupTmpl.html';

/** Shows the code with which a voucher's account becomes a registered one at the portal. */
export class PlayerUpgradeTokenPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return PlayerUpgradeTokenPopupTmpl;
  }
}

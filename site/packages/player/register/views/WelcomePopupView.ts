import { BasePopupView } from 'site/core/views/BasePopupView';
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
}

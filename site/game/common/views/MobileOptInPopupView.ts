import { BasePopupView } from 'site/core/views/BasePopupView';
import MobileOptInPopupTmpl from '../templates/MobileOptInPopupTmpl.html';

/** The platform may not locate the player's phone; `optInLink` is where the player allows it. */
export class MobileOptInPopupView extends BasePopupView {
  override events() {
    return { 'click #addNumber': () => this.leaveFor(this.templateParams.optInLink) };
  }

  override getTemplate() {
    return MobileOptInPopupTmpl;
  }
}

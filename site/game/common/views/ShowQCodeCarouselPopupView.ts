import { BasePopupView } from 'site/core/views/BasePopupView';
import ShowQCodePopupDisabledTmpl from '../templates/ShowQCodePopupDisabledTmpl.html';

/** Stands where several playslips at once would be shown, which no phone offers. */
export class ShowQCodeCarouselPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'click #closeButton': this.closePopup };
  }

  override getTemplate() {
    return ShowQCodePopupDisabledTmpl;
  }
}

import { BasePopupView } from 'site/core/views/BasePopupView';
import RequestDataPendingPopupTmpl from '../templates/RequestDataPendingPopupTmpl.html';

/** The request for the player's data that is being worked on. */
export class RequestDataPendingPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'click #closeButton': this.closePopup };
  }

  override getTemplate() {
    return RequestDataPendingPopupTmpl;
  }
}

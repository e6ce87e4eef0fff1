import { BasePopupView } from 'site/core/views/BasePopupView';
import picture from 'site/skin/images/touch-icon-114.svg?inline';
import UpdatePopupTmpl from '../templates/UpdatePopupTmpl.html';

/** Offers a new version; one that is required can't be put off. */
export class UpdateManagerOpenWebpagePopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'click #update': this.update, 'click #updateLater': this.closePopup };
  }

  override getTemplate() {
    return (data?: object) => UpdatePopupTmpl({ ...data, picture });
  }

  update(): unknown {
    return this.options.update();
  }
}

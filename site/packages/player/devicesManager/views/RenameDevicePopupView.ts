/*
 * Asks for a device's new name and passes it to the callback that the opener supplied.
 */
import type { DomEvent } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import RenameDevicePopupTmpl from '../templates/RenameDevicePopupTmpl.html';

export class RenameDevicePopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'submit form': this.confirm, 'click [data-qz-selector=cancel]': this.closePopup };
  }

  override getTemplate() {
    return RenameDevicePopupTmpl;
  }

  /** Where the sign-in has to come first, it lies over what was typed. */
  async confirm(event: DomEvent) {
    // Keeps the browser from submitting the form itself, which would load a page.
    event.preventDefault();
    // Closes only when the callback reports success; otherwise the popup stays, with the typed
    // name in it.
    if (await this.templateParams.confirmCallback(this.$('#deviceName').val())) this.close();
  }
}

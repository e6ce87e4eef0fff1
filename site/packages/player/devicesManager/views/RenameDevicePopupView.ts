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

  confirm(event: DomEvent) {
    const name = this.$('#deviceName').val();
    this.close(event);
    this.templateParams.confirmCallback(name);
  }
}

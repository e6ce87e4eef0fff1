import type { EventCallback } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { BasePopupView } from 'site/core/views/BasePopupView';
import AgeVerificationPopupTmpl from '../templates/AgeVerificationPopupTmpl.html';

/** Asks whether the player is of age, and calls the request's `onConfirm` or, however else it closes, `onCancel`. */
export class AgeVerificationPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return AgeVerificationPopupTmpl;
  }

  override events(): Record<string, EventCallback> {
    return { 'click [data-element=confirm]': this.confirm, 'click [data-element=cancel]': this.closePopup };
  }

  override cancelCallback() {
    this.options.onCancel?.();
  }

  private confirm() {
    mobileapp.ageVerified = true;
    this.close(undefined, false);
    this.options.onConfirm?.();
  }
}

import type { DomEvent } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import UpdateConsentPopupTmpl from '../templates/UpdateConsentPopupTmpl.html';

/** Says how the terms of a consent have changed, and takes the player's approval. */
export class UpdateConsentPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'click [data-qz-selector=updateConsent]': this.approve };
  }

  override getTemplate() {
    return UpdateConsentPopupTmpl;
  }

  approve(event: DomEvent) {
    this.options.successCallback?.();
    this.close(event);
  }
}

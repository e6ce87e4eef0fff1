import type { EventCallback } from 'site/core/framework';
import { BasePopupView, type Cause } from './BasePopupView';
import { countAnswer } from './countAnswer';

/** Tells the player something. Its close callback runs only when the player closes it. */
export class BaseAlertPopupView extends BasePopupView {
  override get popupType() {
    return 'alert';
  }

  override events(): Record<string, EventCallback> {
    return { 'click #closeButton, #closePopupButton': this.closePopup };
  }

  override closePopup(event?: Cause) {
    countAnswer(this.templateParams, event);
    this.close(event);
    return this.options.closeCallback?.(event);
  }
}

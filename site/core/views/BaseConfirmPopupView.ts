import type { Fields } from 'site/core/framework';
import { dclick } from 'site/core/utils/common/guards';
import { BasePopupView, type Cause } from './BasePopupView';

/** Asks for a decision. Confirming leaves the popup open: its callback decides what comes next. */
export class BaseConfirmPopupView extends BasePopupView {
  declare private confirm: (event: Cause) => unknown;

  override preinitialize(options?: Fields) {
    super.preinitialize(options);
    this.confirm = dclick((event) => this.options.confirmCallback?.(event));
  }

  override events() {
    return {
      'click #confirmButton': (event: Cause) => this.confirm(event),
      'click #cancelConfirmButton, #confirmPopupCancelButton': this.closePopup,
    };
  }

  /** While the answer is being worked on. */
  disableGUI() {
    this.disableButton(this.$('#confirmButton, #cancelConfirmButton, #confirmPopupCancelButton'));
  }

  enableGUI() {
    this.enableButton(this.$('#confirmButton, #cancelConfirmButton, #confirmPopupCancelButton'));
  }
}

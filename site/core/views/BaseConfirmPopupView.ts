/*
 * Asks the player to confirm or cancel, and counts either answer before acting on it. While a
 * confirmed action runs, its owner can call `disableGUI`, which also blocks closing, and
 * `enableGUI` once the player may answer again.
 */
import type { Fields } from 'site/core/framework';
import { dclick } from 'site/core/utils/common/guards';
import { BasePopupView, type Cause } from './BasePopupView';
import { countAnswer } from './countAnswer';

/** Asks for a decision. Confirming leaves the popup open: its callback decides what comes next. */
export class BaseConfirmPopupView extends BasePopupView {
  declare private confirm: (event: Cause) => unknown;

  override preinitialize(options?: Fields) {
    super.preinitialize(options);
    this.confirm = dclick((event) => {
      countAnswer(this.templateParams, event);
      return this.options.confirmCallback?.(event);
    });
  }

  override events() {
    return {
      'click #confirmButton': (event: Cause) => this.confirm(event),
      'click #cancelConfirmButton, #confirmPopupCancelButton': this.closePopup,
    };
  }

  /** Not while the answer is being worked on. */
  override closePopup(event?: Cause) {
    event?.preventDefault();
    // One disabled button is enough to refuse; nothing is counted then, but the event's default
    // has already been stopped.
    if (this.controls.is(':disabled')) return;
    countAnswer(this.templateParams, event);
    this.close(event);
  }

  disableGUI() {
    this.disableButton(this.controls);
  }

  enableGUI() {
    this.enableButton(this.controls);
  }

  private get controls() {
    return this.$('#confirmButton, #cancelConfirmButton, #confirmPopupCancelButton');
  }
}

/*
 * Offers a way to the data request before the closure goes on. Leaving for it never runs the
 * caller's callback.
 */
import { BasePopupView } from 'site/core/views/BasePopupView';
import ConfirmCloseAccountPopupTmpl from '../templates/ConfirmCloseAccountPopupTmpl.html';
import { CONSENTS_HOME } from '../utils/accountRequests';

/** The last chance to ask for the data that a closure deletes. */
export class ConfirmCloseAccountPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return {
      'click [data-qz-selector=requestData]': () => this.leaveFor(`${CONSENTS_HOME}/requestData`),
      'click [data-qz-selector=continueClosure]': this.continueClosure,
    };
  }

  override getTemplate() {
    return ConfirmCloseAccountPopupTmpl;
  }

  continueClosure() {
    // Closes itself before the callback, which starts the closure and may take the player to
    // another page.
    this.close();
    this.options.successCallback();
  }
}

/*
 * Puts the terms before the player and acts on one of two answers. Accepting stores the answer
 * first, then closes and goes on to the waiting page; declining ends the session.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { acceptConsent, leaveForDeclining, showWaitingPage } from '../answerConsent';
import TandcPopupTmpl from '../templates/TandcPopupTmpl.html';

/** Asks for the new terms. Closed without an answer, it comes again with the next page. */
export class TandcPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return {
      'click [data-qz-selector=acceptTM]': this.accept,
      'click [data-qz-selector=acceptTMDecline]': this.decline,
    };
  }

  override getTemplate() {
    return TandcPopupTmpl;
  }

  async accept() {
    // A failed save leaves the popup open for another try.
    if (!(await this.carryOut(() => acceptConsent(MobileConfig.consents.termsAndConditionsId)))) return;
    this.close();
    showWaitingPage();
  }

  async decline() {
    // All buttons are disabled first, so no second answer can follow the declining.
    this.disableButton(this.$('button'));
    await leaveForDeclining();
  }
}

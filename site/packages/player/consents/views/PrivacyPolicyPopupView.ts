/*
 * Loads the policy before the popup opens and keeps the way to accepting it tied to reading.
 * `beforeOpen` leaves its result in the template's parameters, and `afterOpen` decides from them
 * whether there is a text to watch or a failure to report. Accepting may store the answer before
 * the waiting page is shown, while closing can end the session.
 */
import type { Fields } from 'site/core/framework';
import { formatDate } from 'site/core/utils/common/dates';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { Session } from 'site/core/utils/session/Session';
import { BasePopupView, type Cause } from 'site/core/views/BasePopupView';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { texts } from 'site/nls/i18n';
import { acceptConsent, leaveForDeclining, showWaitingPage } from '../answerConsent';
import { consentMarkup } from '../consentMarkup';
import PrivacyPolicyPopupTmpl from '../templates/PrivacyPolicyPopupTmpl.html';

/** In pixels; what is that near counts as the end. */
const NEAR_END = 5;

/** Shows the privacy policy, which can be accepted once it has been read to its end. To close it is to decline. */
export class PrivacyPolicyPopupView extends BasePopupView {
  override get popupType() {
    return 'plain-white';
  }

  override events() {
    return {
      'click [data-qz-selector=acceptPrivacyPolicy]': this.accept,
      'click [data-qz-selector=readAgain]': this.readAgain,
    };
  }

  override getTemplate() {
    return PrivacyPolicyPopupTmpl;
  }

  /**
   * A failed read is only logged. The missing `policy` is what tells `afterOpen` about it.
   */
  override async beforeOpen(params: Fields) {
    try {
      const { model: consent } = await ConsentsServiceManager.getConsent(this.options.privacyPolicyConsentId);
      params.policy = consentMarkup(consent, consent.getLatestVersion());
      params.lastUpdated = params.lastUpdatedTime !== false && formatDate(consent.get('lastUpdateTime'), 'M/D/YYYY');
    } catch (error) {
      console.warn('[consents] the privacy policy could not be read', error);
    }
  }

  override afterOpen() {
    if (this.templateParams.policy === undefined) return this.addNotification(texts.unableToLoadContent);
    const text = this.$('#privacyPolicyPopupScrollArea')[0] as HTMLElement;
    const button = this.$('[data-qz-selector=acceptPrivacyPolicy]');
    const allowAtEnd = () => {
      // With a height of 1000 and 400 visible, a scroll position of 596 leaves 4 and enables the
      // button; 595 leaves 5 and doesn't.
      if (text.scrollHeight - text.scrollTop - text.clientHeight < NEAR_END) this.enableButton(button);
    };
    text.addEventListener('scroll', allowAtEnd);
    // A text that fits without scrolling never fires the event, so the position is checked once
    // right away.
    allowAtEnd();
    phonePlugin('accessibility')?.isScreenReaderRunning((running) => {
      if (running) this.enableButton(button);
    });
  }

  /** Nobody accepts a text that hasn't come, and to close the popup for another try would sign the player out. */
  async readAgain() {
    // `beforeOpen` catches its own errors, so another failure shows in `policy`, which `afterOpen`
    // checks again after the redraw.
    await this.carryOut(() => this.beforeOpen(this.templateParams));
    this.renderTemplate(this.getTemplate(), this.templateParams);
    this.afterOpen();
    this.$('#privacyPolicyPopupScrollArea, [data-qz-selector=readAgain]').trigger('focus');
  }

  async accept() {
    const { dontUpdateConsent, privacyPolicyConsentId, successCallback } = this.options;
    const isStored = !dontUpdateConsent && ['light', 'full'].some(Session.hasRegistrationLevelName);
    // If storing fails, the popup stays open and neither the callback nor the waiting page
    // follows.
    if (isStored && !(await this.carryOut(() => acceptConsent(privacyPolicyConsentId)))) return;
    this.close(undefined, false);
    successCallback?.();
    if (isStored) showWaitingPage();
  }

  override closePopup(event?: Cause) {
    this.close(event);
    // A caller that brings a `cancelCallback` keeps the player signed in here.
    if (!this.options.cancelCallback) void leaveForDeclining();
  }
}

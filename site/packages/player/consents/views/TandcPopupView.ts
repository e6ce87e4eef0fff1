import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';
import { acceptConsent, leaveForDeclining, showWaitingPage } from '../answerConsent';
import TandcPopupTmpl from '../templates/TandcPopupTmpl.html';

/** Asks for the new terms. Closed without an answer, it comes again with the next page. */
export class TandcPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return {
      'click [data-qz-selector=goToTC]': this.readTerms,
      'click [data-qz-selector=acceptTM]': this.accept,
      'click [data-qz-selector=acceptTMDecline]': this.decline,
    };
  }

  override getTemplate() {
    return TandcPopupTmpl;
  }

  readTerms(event: DomEvent) {
    this.close(event);
    NavigationUtils.redirect('#player/tandc');
  }

  async accept() {
    const buttons = this.$('button');
    this.disableButton(buttons);
    this.clearNotifications();
    try {
      await acceptConsent(MobileConfig.consents.termsAndConditionsId);
    } catch (error) {
      this.enableButton(buttons);
      this.addNotification(error instanceof ServiceError ? error.message : texts.generalError);
      return;
    }
    this.close();
    showWaitingPage();
  }

  async decline() {
    this.disableButton(this.$('button'));
    await leaveForDeclining();
  }
}

/*
 * Sends the withdrawal on one click and leads to the summary when it has gone through.
 */
import { BaseView } from 'site/core/views/BaseView';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { reauthorize } from 'site/packages/player/session/reauthorize';
import EraseDataTmpl from '../templates/EraseDataTmpl.html';
import { CONSENTS_HOME } from '../utils/accountRequests';

/** Withdraws every optional consent at once. The account stays. */
export class EraseDataView extends BaseView {
  override get viewName() {
    return 'myAccount';
  }

  override events() {
    return { 'click [data-qz-selector=requestDeletion]': this.requestDeletion };
  }

  override render() {
    return this.renderPanels({ backUrl: CONSENTS_HOME }).renderTemplate(EraseDataTmpl);
  }

  requestDeletion() {
    return this.carryOut(async () => {
      // The order matters: the session is renewed after the consents have changed, and the summary
      // comes last. An error in either call skips the steps after it.
      await ConsentsServiceManager.withdrawAllConsents();
      await reauthorize();
      this.redirect(`${CONSENTS_HOME}/eraseData/summary`);
    });
  }
}

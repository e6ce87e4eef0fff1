/*
 * Tells the player how the closure went, from the record that `closeAccount` stored before the
 * redirect. It draws one shared summary template with a question mark or a check mark.
 */
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import SummaryTmpl from '../templates/SummaryTmpl.html';
import { lastClosure } from '../utils/accountRequests';

export class CloseAccountSummaryView extends BaseView {
  override get viewName() {
    return 'myAccount';
  }

  override render() {
    NavigationManager.setLoginSuccessfulUrl('#');
    const { closeAccount: title, closureUnconfirmedTitle, closureUnconfirmed } = texts.gdpr;
    // Just a stored `false` counts as unconfirmed. Without a record the comparison is with
    // `undefined`, so the check mark is drawn with the general text.
    const summary =
      lastClosure()?.isConfirmed === false
        ? { icon: 'question', heading: closureUnconfirmedTitle, text: closureUnconfirmed }
        : { icon: 'check-circle', heading: texts.gdpr.yourAccountClosureRequestIsSent, text: describeClosure() };
    return this.renderPanels({ showNav: true }).renderTemplate(SummaryTmpl, { title, ...summary });
  }
}

/** Speaks of the data only where it is known what becomes of it. */
function describeClosure() {
  const { yourAccountClosureRequestMessage, closureRequestReceived, closeYourAccountBoxBody } = texts.gdpr;
  const closure = lastClosure();
  if (!closure) return closureRequestReceived;
  // If the data was kept, the text has two parts: request received, and what closing means.
  return closure.removeData ? yourAccountClosureRequestMessage : `${closureRequestReceived} ${closeYourAccountBoxBody}`;
}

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
    const { isConfirmed } = lastClosure;
    const { closeAccount: title, yourAccountClosureRequestIsSent, closureUnconfirmedTitle } = texts.gdpr;
    return this.renderPanels({ showNav: true }).renderTemplate(SummaryTmpl, {
      title,
      icon: isConfirmed ? 'check-circle' : 'question',
      heading: isConfirmed ? yourAccountClosureRequestIsSent : closureUnconfirmedTitle,
      text: describeClosure(),
    });
  }
}

/** Speaks of the data only where it is known what becomes of it. */
function describeClosure() {
  const { yourAccountClosureRequestMessage, closureRequestReceived, closeYourAccountBoxBody } = texts.gdpr;
  if (!lastClosure.isConfirmed) return texts.gdpr.closureUnconfirmed;
  if (lastClosure.removeData === undefined) return closureRequestReceived;
  return lastClosure.removeData
    ? yourAccountClosureRequestMessage
    : `${closureRequestReceived} ${closeYourAccountBoxBody}`;
}

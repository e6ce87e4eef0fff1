/*
 * Confirms with fixed texts that the consents were withdrawn. It reads no stored result, so
 * opening the path directly shows the same message.
 */
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import SummaryTmpl from '../templates/SummaryTmpl.html';

export class EraseDataSummaryView extends BaseView {
  override get viewName() {
    return 'myAccount';
  }

  override render() {
    const { consentsManagement: title, consentsWithdrawn: heading, consentsWithdrawnMessage: text } = texts.gdpr;
    return this.renderPanels({ showNav: true }).renderTemplate(SummaryTmpl, {
      title,
      icon: 'check-circle',
      heading,
      text,
    });
  }
}

import type { EventCallback, Fields } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import type { SubmissionModel, SubmissionsCollection } from 'site/externalServices/qz/models/SubmissionModel';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import SecondChanceSubmitResultsPopupTmpl from '../templates/SecondChanceSubmitResultsPopupTmpl.html';
import '../secondChance.css';

/** What the platform says of each code. Its buttons close it and call `onShowMoreInfo` and `onSubmitAnotherTicket`. */
export class SecondChanceSubmitResultsPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return (data: Fields) => {
      const tickets: SubmissionsCollection = data.tickets;
      const verdicts = tickets.isAccountLocked() ? undefined : tickets.map(describe);
      return SecondChanceSubmitResultsPopupTmpl({ ...data, verdicts });
    };
  }

  override events(): Record<string, EventCallback> {
    return {
      'click [data-element=moreInfo]': this.showMoreInfo,
      'click [data-element=submitAnotherTicketButton]': this.submitAnotherTicket,
    };
  }

  showMoreInfo() {
    this.close();
    this.options.onShowMoreInfo?.();
  }

  submitAnotherTicket() {
    this.close();
    this.options.onSubmitAnotherTicket?.();
  }
}

function describe(ticket: SubmissionModel) {
  const { text, ...look } = verdictOn(ticket);
  return { ...look, text: text.replace('{0}', () => `<b class="ticketNumber">${escapeHtml(ticket.get('code'))}</b>`) };
}

function verdictOn(ticket: SubmissionModel) {
  const status = ticket.isValid() ? ticket.getStatus() : undefined;
  if (status === 1) return { text: texts.secondChanceSuccess, icon: 'check-circle', kind: 'success' };
  if (status === 2) return { text: texts.secondChanceInProgress, icon: 'clock', kind: 'info' };
  if (!ticket.get('valid')) return { text: texts.secondChanceInvalidTicket, icon: 'x-circle', kind: 'error' };
  if (ticket.get('duplicate')) return { text: texts.secondChanceDuplicate, icon: 'copy', kind: 'info' };
  return { text: texts.secondChanceFail, icon: 'prohibit', kind: 'error' };
}

/*
 * Shows the outcome of a submission in a popup, code by code. The tickets are turned into verdicts
 * just before the template is filled, and each button hands control back to whoever opened the
 * popup, if a callback was given.
 */
import type { EventCallback, Fields } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import type { SubmissionsCollection } from 'site/externalServices/qz/models/SubmissionModel';
import SecondChanceSubmitResultsPopupTmpl from '../templates/SecondChanceSubmitResultsPopupTmpl.html';
import { describeVerdict } from '../utils/verdicts';
import '../secondChance.css';

/** What the platform says of each code. Its buttons close it and call `onShowMoreInfo` and `onSubmitAnotherTicket`. */
export class SecondChanceSubmitResultsPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return (data: Fields) => {
      const tickets: SubmissionsCollection = data.tickets;
      // A locked account gives undefined rather than an empty list, so the template can tell it
      // from a submission without verdicts.
      const verdicts = tickets.isAccountLocked() ? undefined : tickets.map(describeVerdict);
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
    // Closed before the callback runs, so that a popup opened by the callback isn't the one that
    // gets closed.
    this.close();
    this.options.onShowMoreInfo?.();
  }

  submitAnotherTicket() {
    this.close();
    this.options.onSubmitAnotherTicket?.();
  }
}

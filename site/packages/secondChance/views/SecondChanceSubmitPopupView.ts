import { BasePopupView } from 'site/core/views/BasePopupView';
import SecondChanceSubmitPopupTmpl from '../templates/SecondChanceSubmitPopupTmpl.html';
import { scanAndSubmit } from '../utils/submitTickets';

/** Offers the scanner, or the form for codes. The request's `onShowResultsCallback` hears of every submission. */
export class SecondChanceSubmitPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return SecondChanceSubmitPopupTmpl;
  }

  override events() {
    return { 'click #scanMyTicket': this.scanMyTicket };
  }

  scanMyTicket() {
    return this.carryOut(() => scanAndSubmit(this.options.onShowResultsCallback));
  }
}

/*
 * Shows a form that starts with one field for a ticket code and gains another with each tap on the
 * add button, up to a configured maximum. The inputs on the page are the only record of the codes,
 * so they are looked up anew whenever they are counted, focused or submitted. A valid form hands
 * its codes on, and from the results the player can come back to an empty form.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent, EventCallback } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { type FormValidation, validateForm } from 'site/core/utils/forms/validateForm';
import { texts } from 'site/nls/i18n';
import SecondChanceManualEntryTmpl from '../templates/SecondChanceManualEntryTmpl.html';
import SecondChanceSingleTicketNumberTmpl from '../templates/SecondChanceSingleTicketNumberTmpl.html';
import { submitTickets } from '../utils/submitTickets';
import { showTicketNumberTip } from '../utils/ticketNumberTip';
import { SecondChanceView } from './SecondChanceView';

const SHORTEST_CODE = 3;

/** A form for the codes of tickets that can't be scanned. */
export class SecondChanceManualEntryView extends SecondChanceView {
  /** Only grows, so that no two fields ever share a name. */
  declare private lastIndex: number;
  declare private validation: FormValidation;

  override events(): Record<string, EventCallback> {
    return {
      'input #code': this.updateSubmitBtnState,
      'click #addTicket': this.addTicket,
      'click [data-element=removeTicket]': this.removeTicket,
      'click #showTicketNumberTip': () =>
        this.carryOut(() => showTicketNumberTip(MobileConfig.cms.endPoints.secondChanceTooltip)),
      'submit #submitTickets': this.submitTickets,
    };
  }

  override render() {
    this.lastIndex = 1;
    this.renderPanels({ title: texts.manualTicketpageTitle, backUrl: '#secondChance' });
    this.renderTemplate(SecondChanceManualEntryTmpl, {
      field: this.compileTemplate(SecondChanceSingleTicketNumberTmpl),
    });
    // Bound to the form element that was just rendered, so each render needs a new one.
    this.validation = validateForm(this.$('#submitTickets')[0] as HTMLFormElement, { rules: {} });
    return this;
  }

  /** The look is a hint: a tap always tells what is missing. */
  private updateSubmitBtnState() {
    // The first field alone decides: with 2 characters the class is set, with 3 it is taken off.
    this.$('#submitCode').toggleClass('btn--disabled', this.fields[0]!.value.length < SHORTEST_CODE);
  }

  private addTicket() {
    if (this.fields.length >= MobileConfig.secondChanceMaxTickets) {
      return this.showAlert(texts.maximumNumberOfTicketsAlert, texts.secondChance);
    }
    // Raised before use: the first added field gets 2, and if field 3 is removed, the next one
    // still gets 4.
    const index = ++this.lastIndex;
    this.$('#ticketsList').append(this.compileTemplate(SecondChanceSingleTicketNumberTmpl, { index }));
    this.fields.at(-1)?.focus();
  }

  private removeTicket({ currentTarget }: DomEvent) {
    this.$(`#ticketView-${currentTarget.dataset.index}`).remove();
    // The removed row may have held the focus, so it moves to a button that stays.
    this.$('#addTicket').trigger('focus');
  }

  private submitTickets(event: DomEvent) {
    // Comes before the check, so the browser doesn't send the form itself even when the codes are
    // invalid.
    event.preventDefault();
    if (!this.validation.check()) return;
    const codes = this.fields.map(({ value }) => value);
    return this.carryOut(() => submitTickets(codes, { onSubmitAnotherTicket: () => this.resetTicketsForm() }));
  }

  /** The verdicts may have come after the player left. */
  private resetTicketsForm() {
    // Rendering again empties the form in place. Once the element has left the page that would
    // show nothing, so a redirect brings up the form instead.
    if (this.el.isConnected) this.render().fields[0]?.focus();
    else NavigationUtils.redirect('#secondChance/manualEntry');
  }

  private get fields() {
    return this.$('#ticketsList input').get() as HTMLInputElement[];
  }
}

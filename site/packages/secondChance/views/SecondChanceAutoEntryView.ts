/*
 * Shows a page from which a ticket is scanned and submitted, with a checkbox for the player's age
 * where that is still to be confirmed. Ticking the box enables the scan button, and unticking it
 * disables the button again.
 */
import type { EventCallback } from 'site/core/framework';
import { mobileapp } from 'site/core/mobileapp';
import { texts } from 'site/nls/i18n';
import SecondChanceAutoEntryTmpl from '../templates/SecondChanceAutoEntryTmpl.html';
import { isAgeToBeConfirmed } from '../utils/age';
import { scanAndSubmit } from '../utils/submitTickets';
import { SecondChanceView } from './SecondChanceView';

/** The scanner on a page of its own, behind the question of age. */
export class SecondChanceAutoEntryView extends SecondChanceView {
  override events(): Record<string, EventCallback> {
    return { 'change #verifyAge': this.verifyAge, 'click #scanBarcode': this.scanBarcode };
  }

  override render() {
    this.renderPanels({ title: texts.secondChance, backUrl: '#' });
    return this.renderTemplate(SecondChanceAutoEntryTmpl, { asksAge: isAgeToBeConfirmed() });
  }

  private verifyAge() {
    this.$('#scanBarcode').prop('disabled', !this.$('#verifyAge').prop('checked'));
  }

  private scanBarcode() {
    // Set at the tap on the button and not at the tick, so a player who ticks the box and leaves
    // has confirmed nothing.
    mobileapp.ageVerified = true;
    return this.carryOut(() => scanAndSubmit());
  }
}

/*
 * Sends ticket codes to the second chance, either all those typed into the form's rows or a single
 * scanned one. Both ways end in submit, which shows the verdicts in a popup and has the count of
 * submissions read again. The answer to that popup may draw the whole page anew, with new rows and
 * a new validation.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { sendWhenValid } from 'site/core/utils/forms/sendWhenValid';
import type { FormValidation } from 'site/core/utils/forms/validateForm';
import { Symbology } from 'site/core/utils/scanner/Symbology';
import { askInPopup } from 'site/core/views/AnswerPopupView';
import { FormRows } from 'site/core/widgets/FormRows';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { showTicketNumberTip } from 'site/packages/secondChance/utils/ticketNumberTip';
import WebEntrySingleTicketTmpl from '../templates/WebEntrySingleTicketTmpl.html';
import WebEntrySubmitResultsPopupTmpl from '../templates/WebEntrySubmitResultsPopupTmpl.html';
import WebEntryTmpl from '../templates/WebEntryTmpl.html';
import { scanCode } from '../utils/scanCode';
import { countSubmissions, verdictOn } from '../utils/submissions';
import { RewardsPageView } from './RewardsPageView';

const SAMPLE_TICKET = '0412310000004';

/** Enters paper tickets into the second chance, typed or scanned. */
export class WebEntryView extends RewardsPageView {
  /**
   * Undefined until a first count has arrived. Render doesn't reset it, so it outlasts a redrawing
   * of the page.
   */
  declare private count: number | undefined;
  declare private rows: FormRows<'code'>;
  declare private validation: FormValidation;

  override events() {
    return {
      'click [data-qz-selector=addTicket]': this.addTicket,
      'click [data-qz-selector=scan]': this.scan,
      'click [data-qz-selector=tip]': this.showTip,
    };
  }

  override render() {
    this.drawPage(WebEntryTmpl);
    const el = this.$('[data-qz-selector=tickets]')[0];
    this.rows = this.addPart(new FormRows<'code'>({ el, template: WebEntrySingleTicketTmpl }));
    // The form starts with one row, so there is a field to type in before any ticket is added.
    this.rows.add();
    // The rows' values are read at the time of sending, so rows added after rendering are
    // included. The result is kept because addTicket runs the same check.
    this.validation = sendWhenValid(this.$('form'), { rules: {} }, () =>
      this.carryOut(() => this.submit(this.rows.values())),
    );
    void this.showCount();
    return this;
  }

  private addTicket() {
    // Another row is added only once the form passes its check, and then takes the focus.
    if (this.validation.check()) this.rows.add().trigger('focus');
  }

  private scan() {
    return this.carryOut(async () => {
      const code = await this.whileShown(scanCode(SAMPLE_TICKET, { barcodeTypes: [Symbology.PDF417] }));
      // The scanned code goes alone; codes typed into the rows are neither sent nor cleared by
      // this call.
      await this.submit([{ code }]);
    }, this.$('[data-qz-selector=scan]'));
  }

  private showTip() {
    const tip = () => showTicketNumberTip(MobileConfig.cms.endPoints.rewardsWebEntryTooltip, texts.rewards.ticketImage);
    return this.carryOut(tip, this.$('[data-qz-selector=tip]'));
  }

  private async submit(codes: { code: string }[]) {
    const { model: tickets } = await this.whileShown(services.checkSecondChanceSubmissions(codes));
    // A locked account gives a single message in place of a verdict for each ticket.
    const verdicts = tickets.isAccountLocked() ? [texts.yourAccountHasBeenLocked] : tickets.map(verdictOn);
    void this.showCount();
    // The popup isn't awaited, so the submission counts as done while it is still open. A truthy
    // answer draws the page again with one new row; otherwise the typed codes stay.
    void askInPopup(WebEntrySubmitResultsPopupTmpl, { verdicts }, 'centered').then((answer) => answer && this.render());
  }

  /** Without a new count the last one stays. */
  private async showCount() {
    const { submissionsCountPart1: before, submissionsCountPart2: after } = texts.rewards;
    this.count = await countSubmissions().catch(() => this.count);
    // Compared with undefined because 0 is a count too and has to be shown. A count of 3 is put
    // between the two parts of the text.
    if (this.count !== undefined) this.$('[data-qz-selector=count]').html(before + this.count + after);
  }
}

/*
 * Wraps the notice boxes in the form of the second registration step and adds what a newcomer's
 * answers must satisfy. The boxes write to the same `choices` object that the validation rules
 * read, so a rule judges the state after the latest change. The owner calls `render` once
 * `choices` holds the primary number, and `check` before it sends anything.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { type FormValidation, validateForm } from 'site/core/utils/forms/validateForm';
import type { Rule } from 'site/core/utils/forms/validationRules';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { formatPlain } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import RegistrationNoticesTmpl from '../templates/RegistrationNoticesTmpl.html';
import { type NoticeChoices, numberSettings, objectionToNumber, wantsTextMessages } from '../utils/noticeChoices';
import { NoticeBoxesView } from './NoticeBoxesView';

export const stepName = (step: number) => formatPlain(texts.accountForms.step, step, 2);

/** The second step of a registration: what the newcomer wants to hear of. */
export class NoticesStepView extends BaseSubView {
  declare options: { choices: NoticeChoices };
  declare private boxes: NoticeBoxesView;
  declare private validation: FormValidation;

  override render() {
    const { choices } = this.options;
    this.renderTemplate(RegistrationNoticesTmpl, { stepName });
    this.boxes = this.addPart(
      new NoticeBoxesView({
        el: this.$('[data-qz-selector=notices]')[0],
        choices,
        channels: ['EMAIL', 'SMS', 'PUSH_CLIENT'],
        isNewcomer: true,
        onChange: (input: HTMLInputElement) => this.onChange(input),
      }),
    ).render();

    // Fails in one case: the consent is empty while `choices` asks for text messages. The test
    // must therefore be put to an empty value too.
    const agreed: Rule = {
      test: (value) => value !== '' || !wantsTextMessages(choices),
      message: () => texts.notices.textConsentRequired,
      asksEmpty: true,
    };
    // Passed as a function, so that the number is judged by the choices at the time of the check,
    // not by those at the time of drawing.
    const number = numberSettings(() => objectionToNumber(choices));
    this.validation = validateForm(this.$('form')[0] as HTMLFormElement, {
      rules: { ...number.rules, acceptsPromotionalSms: { agreed: true } },
      ownRules: { ...number.ownRules, agreed },
    });
    return this;
  }

  /** Only text messages can be asked for wrongly, and their section may be closed. */
  check() {
    // '_text' is the id that NoticeBoxesView gives the SMS section. It is opened before `check`,
    // so that the fields in question are visible by then.
    if (!this.validation.passes()) this.boxes.expand('_text');
    return this.validation.check();
  }

  /** A box may settle what was wrong elsewhere, also in a field that it has just disabled. */
  private onChange(input: HTMLInputElement) {
    if (input.type !== 'checkbox') return;
    // The boxes have updated `choices` before this runs, so `passes` already counts the new state.
    // A disabled number field clears the messages even if another rule still fails; `check` asks
    // again later.
    if (this.validation.passes() || this.$('#mnumber').prop('disabled')) {
      this.validation.reset();
    }
    const label = input.closest('label')?.textContent?.trim();
    // A box inside a labelled group is reported as nested, together with the group's name. Typed
    // text doesn't get here, as inputs other than checkboxes have returned above.
    const parentlabel = input.closest('[role=group]')?.getAttribute('aria-label');
    const command = parentlabel ? 'registration_nestedCheckboxChange' : 'registration_checkboxChange';
    SiteAnalyticsManager.execute(command, { step: 2, field: input.id || label, label, parentlabel });
  }
}

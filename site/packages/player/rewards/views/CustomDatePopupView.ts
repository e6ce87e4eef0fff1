/*
 * Asks for two dates and hands them to the caller's `choose` once the form is valid, then closes.
 */
import type { Fields } from 'site/core/framework';
import { sendWhenValid, valuesIn } from 'site/core/utils/forms/sendWhenValid';
import type { Rule } from 'site/core/utils/forms/validationRules';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { texts } from 'site/nls/i18n';
import CustomDatePopUpTmpl from '../templates/CustomDatePopUpTmpl.html';
import type { Days } from '../utils/loyaltyHistory';

/** Asks for the first and the last day of a history. */
export class CustomDatePopupView extends BasePopupView {
  declare options: { days: Partial<Days>; choose(days: Days): unknown } & Fields;

  override getTemplate() {
    return CustomDatePopUpTmpl;
  }

  override afterOpen() {
    const days = () => valuesIn<keyof Days>(this.$('form'));
    // Compares strings, which is right for dates written like '2026-03-10', year first. Equal days
    // pass, as a span may be one day long. `days()` reads the form at each test, so a changed
    // first day counts.
    const afterFrom: Rule = { test: (to) => to >= days().from, message: () => texts.rewards.endsBeforeStart };
    sendWhenValid(this.$('form'), { rules: { to: { afterFrom: true } }, ownRules: { afterFrom } }, () => {
      this.options.choose(days());
      this.close();
    });
  }
}

import type { DomEvent, EventCallback } from 'site/core/framework';
import type { FormValidation } from 'site/core/utils/forms/validateForm';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import { drawFields, type FormField, validateFields } from '../../utils/formFields';
import RecoveryPageTmpl from '../templates/RecoveryPageTmpl.html';

/** One step on the way to a new password: a few fields, and the button that alone sends them. */
export abstract class RecoveryPageView extends BaseView {
  declare private validation: FormValidation;

  abstract fields(): FormField[];

  /** Gets what was typed, in the order of the fields. */
  abstract send(...typed: string[]): Promise<void>;

  /** Stands above the fields. */
  get tip() {
    return '';
  }

  override get bodyClass() {
    return 'header-no-userbar';
  }

  override events(): Record<string, EventCallback> {
    return { 'click [data-qz-selector=submit]': this.submit, 'submit form': this.checkOnly };
  }

  override render() {
    const fields = this.fields();
    this.renderPanels({ title: texts.resetPassword, showNav: true, showLogin: false, showShoppingCart: false });
    this.renderTemplate(RecoveryPageTmpl, { tip: this.tip, fields: drawFields(...fields) });
    this.validation = validateFields(this.$('form')[0], ...fields);
    return this;
  }

  /** The screen is kept, and answers and passwords mustn't be. */
  override onViewRemove() {
    this.$('input').val('');
    super.onViewRemove();
  }

  /** Answers whether the form was fit to be sent. */
  submit(): boolean {
    if (!this.validation.check()) return false;
    const typed = this.fields().map(({ name }) => String(this.$(`[name=${name}]`).val()));
    void this.carryOut(() => this.send(...typed));
    return true;
  }

  private checkOnly(event: DomEvent) {
    event.preventDefault();
    this.validation.check();
  }
}

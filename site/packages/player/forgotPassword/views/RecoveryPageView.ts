import type { DomEvent, EventCallback } from 'site/core/framework';
import { BaseView } from 'site/core/views/BaseView';
import { texts } from 'site/nls/i18n';
import type { FormField } from 'site/packages/player/managePersonalInfo/utils/personalFields';
import { FieldsView } from 'site/packages/player/managePersonalInfo/views/FieldsView';
import RecoveryPageTmpl from '../templates/RecoveryPageTmpl.html';

/** One step on the way to a new password: a few fields, and the button that alone sends them. */
export abstract class RecoveryPageView extends BaseView {
  declare private form: FieldsView;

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
    this.renderPanels({ title: texts.resetPassword, showNav: true, showLogin: false, showShoppingCart: false });
    this.renderTemplate(RecoveryPageTmpl, { tip: this.tip });
    const place = { el: this.$('[data-qz-selector=fields]')[0], groups: [{ fields: this.fields() }], values: {} };
    this.form = this.addPart(new FieldsView(place)).render();
    return this;
  }

  /** Answers whether the form was fit to be sent. */
  submit(): boolean {
    if (!this.form.check()) return false;
    const typed = Object.values(this.form.values());
    void this.carryOut(() => this.send(...typed));
    return true;
  }

  private checkOnly(event: DomEvent) {
    event.preventDefault();
    this.form.check();
  }
}

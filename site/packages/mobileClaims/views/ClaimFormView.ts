import type { DomEvent, EventCallback } from 'site/core/framework';
import type { FieldGroup } from 'site/packages/player/managePersonalInfo/utils/personalFields';
import { FieldsView, type FormValues } from 'site/packages/player/managePersonalInfo/views/FieldsView';
import { mask, TAX_INPUTS, TAX_NUMBER, TAX_NUMBER_AGAIN, taxNumberOf, taxRules, unmask } from '../utils/taxFields';
import { ClaimPageView } from './ClaimPageView';

/**
 * A claim's page with fields, which its content has a place marked "fields" for. The main button is grey while something
 * is missing, but takes a tap, which shows what.
 */
export abstract class ClaimFormView<Values extends FormValues = FormValues> extends ClaimPageView {
  declare protected fields: FieldsView;

  protected abstract initialValues(): Values;

  protected abstract groups(values: Values): FieldGroup[];

  /** The player goes on with values that have passed. */
  protected abstract save(values: Values): unknown;

  override events(): Record<string, EventCallback> {
    return {
      ...super.events(),
      'input form': this.follow,
      'change form': this.follow,
      'focusout form': this.showState,
      [`focusin ${TAX_INPUTS}`]: ({ currentTarget }: DomEvent) => unmask(currentTarget as HTMLInputElement),
      [`focusout #${TAX_NUMBER}`]: this.compareTaxNumbers,
    };
  }

  override render() {
    super.render();
    const values = this.initialValues();
    const el = this.$('[data-qz-selector=fields]')[0];
    const settings = { groups: this.groups(values), values, ownRules: taxRules, focusInvalid: false };
    this.fields = this.addPart(new FieldsView({ el, ...settings })).render();
    this.showState();
    return this;
  }

  /** Where one answer decides others. What isn't on the page is as it was at first. */
  protected settle(_before: Values, now: Values): Values {
    return now;
  }

  protected proceed() {
    if (this.fields.check()) return this.save(this.values());
    return this.$('.is-invalid')[0]?.scrollIntoView({ block: 'center' });
  }

  protected follow() {
    const values = this.values();
    this.fields.change(this.groups(values), values);
    this.showState();
  }

  private values(): Values {
    const taxNumbers = Object.fromEntries(this.taxInputs.map((input) => [input.name, taxNumberOf(input)]));
    return this.settle(this.fields.options.values, { ...this.initialValues(), ...this.fields.values(), ...taxNumbers });
  }

  private showState() {
    for (const input of this.taxInputs) mask(input);
    this.$('#confirm').attr('aria-disabled', String(!this.fields.passes()));
  }

  private compareTaxNumbers() {
    if (this.$(`#${TAX_NUMBER_AGAIN}`).val()) this.fields.checkField(TAX_NUMBER_AGAIN);
  }

  private get taxInputs() {
    return this.$(TAX_INPUTS).get() as HTMLInputElement[];
  }
}

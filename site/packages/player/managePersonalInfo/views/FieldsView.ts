import { $, type DomEvent } from 'site/core/framework';
import { isDoBValid } from 'site/core/utils/common/dates';
import { type FormValidation, type ValidationSettings, validateForm } from 'site/core/utils/forms/validateForm';
import type { Field, Rule } from 'site/core/utils/forms/validationRules';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { texts } from 'site/nls/i18n';
import FieldsTmpl from '../templates/FieldsTmpl.html';
import type { FieldGroup, FormField } from '../utils/personalFields';
import { formatPhoneFields, phoneRules } from '../utils/phoneFields';
import { type PickerList, pickFrom } from '../utils/pickers';
import './forms.css';

/** By the field's name. A box holds a text while it is ticked. */
export type FormValues = Record<string, string>;

/**
 * Draws the option `groups`, filled with `values`, into an element inside a form, and checks them by their rules. The
 * options `ownRules` and `focusInvalid` go to the form's validation.
 */
export class FieldsView extends BaseSubView {
  declare private validation: FormValidation;
  declare private settings: ValidationSettings;
  declare private messages: Record<string, Record<string, string>>;
  /** What the platform didn't take stays a mistake until something is changed: it may have meant another field. */
  declare private refused: FormValues;

  override events() {
    return {
      'click [role=combobox]': this.pick,
      'focusout #dobMM, #dobDD': this.checkBirthDate,
      'input [name]': this.liftRefusals,
      'change [role=combobox]': this.liftRefusals,
    };
  }

  override render() {
    const { groups, values } = this.options;
    this.refused = {};
    this.renderTemplate(FieldsTmpl, { groups, values, nameOf });
    this.settings = this.validationSettings();
    this.validation = validateForm(this.form, this.settings);
    formatPhoneFields(this.form, this.validation);
    return this;
  }

  /** For fields that follow an answer. A card is drawn anew from its first field that differs, so the focus stays. */
  change(groups: FieldGroup[], values: FormValues) {
    const cards = $(this.compileTemplate(FieldsTmpl, { groups, values, nameOf }).trim()).filter('.card');
    groups.forEach(({ fields }, index) => {
      const before: FormField[] = this.options.groups[index].fields;
      const differs = fields.findIndex((field, place) => JSON.stringify(field) !== JSON.stringify(before[place]));
      const kept = differs < 0 ? fields.length : differs;
      const card = this.$el.children().eq(index);
      card.children('.field').slice(kept).remove();
      card.append(cards.eq(index).children('.field').slice(kept));
    });
    Object.assign(this.options, { groups, values });
    Object.assign(this.settings, this.validationSettings());
  }

  /** Screens are kept, and mustn't keep a password or a tax number. */
  override remove() {
    this.$el.empty();
    return super.remove();
  }

  /** Says beside each field what is wrong with it, and moves to the first such. */
  check() {
    return this.validation.check();
  }

  passes() {
    return this.validation.passes();
  }

  checkField(name: string) {
    return this.validation.checkField(this.input(name));
  }

  values(): FormValues {
    return Object.fromEntries((this.$('[name]').get() as Field[]).map((field) => [field.name, readValue(field)]));
  }

  fill(values: FormValues) {
    for (const [name, value] of Object.entries(values)) {
      const { kind, list } = this.fields.find((field) => field.name === name) ?? {};
      const input = this.input(name);
      input.value = value;
      if (kind === 'picker' && list) input.textContent = nameOf(list, value);
      this.validation.checkField(input);
    }
  }

  refuse(name: string, message: string) {
    this.refused[name] = this.input(name).value;
    this.messages[name] = Object.assign(this.messages[name] ?? {}, { notRefused: message });
    this.check();
  }

  /** Tells a refusal beside the fields that it is about, if all of them are here; answers whether it did. */
  showRefusal(error: unknown): boolean {
    if (!(error instanceof ServiceError)) return false;
    const paths: string[] = error.reply.body?.fieldErrors?.map(({ fieldPath = '' }) => fieldPath) ?? [];
    const reasons = paths.length ? paths : [String(error.code)];
    const names = reasons.flatMap((reason) => this.fields.find(({ refusedAs }) => refusedAs?.test(reason))?.name ?? []);
    const lines = error.message.split('\n');
    if (names.length !== reasons.length || names.length !== lines.length) return false;
    for (const [index, name] of names.entries()) this.refuse(name, lines[index] as string);
    return true;
  }

  async pick({ currentTarget }: DomEvent) {
    const { name, value } = currentTarget as HTMLButtonElement;
    const list = this.fields.find((field) => field.name === name)?.list;
    const picked = list && (await pickFrom(list, value));
    if (picked === undefined) return;
    this.fill({ [name]: picked });
    currentTarget.dispatchEvent(new Event('change', { bubbles: true }));
  }

  checkBirthDate() {
    const year = this.input('dobYYYY');
    if (year.value) this.validation.checkField(year);
  }

  /** The field that is being typed into is checked when it is left. */
  private liftRefusals({ currentTarget }: DomEvent) {
    const names = Object.keys(this.refused);
    this.refused = {};
    for (const name of names) if (name !== (currentTarget as Field).name) this.checkField(name);
  }

  private validationSettings(): ValidationSettings {
    const rules: ValidationSettings['rules'] = {};
    this.messages = {};
    for (const field of this.fields) {
      const entries = Object.entries(field.rules ?? {});
      const parameters = Object.fromEntries(entries.map(([rule, [parameter]]) => [rule, parameter]));
      rules[field.name] = { trimSpaces: !field.kind && !field.attributes?.type, ...parameters, notRefused: true };
      this.messages[field.name] = Object.fromEntries(entries.map(([rule, [, message]]) => [rule, message]));
    }
    for (const part of ['dobMM', 'dobDD']) {
      rules[part] = { required: true };
      this.messages[part] = { required: texts.registrationDobReq };
    }
    const notRefused: Rule = {
      test: (value, _on, { name }) => value !== this.refused[name],
      message: () => texts.formValidateRegex,
    };
    const ownRules = { ...phoneRules, birthDate, notRefused, ...this.options.ownRules };
    return { rules, messages: this.messages, ownRules, focusInvalid: this.options.focusInvalid };
  }

  private input(name: string) {
    return this.$(`[name=${name}]`)[0] as Field;
  }

  private get fields(): FormField[] {
    return (this.options.groups as FieldGroup[]).flatMap(({ fields }) => fields);
  }

  private get form() {
    return this.el.closest('form') as HTMLFormElement;
  }
}

const birthDate: Rule = {
  test(year, _on, { form }) {
    const [month, day] = ['#dobMM', '#dobDD'].map((id) => form?.querySelector<Field>(id)?.value);
    return /^\d+$/.test(`${month}${day}${year}`) && isDoBValid(month, day, year);
  },
  message: () => texts.formValidateRegex,
};

function readValue(field: Field) {
  if (field.type === 'checkbox') return (field as HTMLInputElement).checked ? field.value : '';
  return field.type === 'password' ? field.value : field.value.trim();
}

/** A stored value that the list doesn't hold is shown as it is. */
const nameOf = ({ choices, title }: PickerList, value: string) =>
  choices.find(([choice]) => choice === value)?.[1] ?? (value || title);

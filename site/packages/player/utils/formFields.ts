import type { Fields } from 'site/core/framework';
import { type FormValidation, validateForm } from 'site/core/utils/forms/validateForm';
import { texts } from 'site/nls/i18n';
import FormFieldsTmpl from '../templates/FormFieldsTmpl.html';

/** An input of the forms around passwords. */
export interface FormField {
  name: string;
  /** Markup, as is the `question` that stands between it and the input. */
  label: string;
  question?: string;
  /** Of the input element. */
  attributes: Fields;
  /** In the order in which they are asked; blanks around the text are taken away before. */
  rules: [rule: string, message: string, parameter?: unknown][];
}

export const drawFields = (...fields: FormField[]) => FormFieldsTmpl({ fields });

export function validateFields(form: HTMLElement | undefined, ...fields: FormField[]): FormValidation {
  const byField = <Value>(read: (field: FormField) => [string, Value][]) =>
    Object.fromEntries(fields.map((field) => [field.name, Object.fromEntries(read(field))]));
  return validateForm(form as HTMLFormElement, {
    rules: byField(({ rules }) => [
      ['trimSpaces', true],
      ...rules.map(([rule, , parameter = true]): [string, unknown] => [rule, parameter]),
    ]),
    messages: byField(({ rules }) => rules.map(([rule, message]) => [rule, message])),
  });
}

/** The pattern holds the length, too. */
export const passwordPattern = (): FormField['rules'][number] => [
  'regex',
  texts.registrationPasswordRegex,
  texts.passwordRegex,
];

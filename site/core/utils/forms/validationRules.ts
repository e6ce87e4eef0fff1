/*
 * Offers a table of named rules for what is typed into a form. `validateForm` looks a rule up by
 * name, hands `test` the value, the parameter from the form's settings and the field itself, and
 * on false shows the text from `message`. Messages are functions, so a text is read when it is
 * needed and not when the module loads. Comparing rules take selectors and read the other fields
 * at that moment.
 */
import { calculateAge } from 'site/core/utils/common/dates';
import { texts } from 'site/nls/i18n';

export type Field = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

export interface Rule {
  // biome-ignore lint/suspicious/noExplicitAny: each rule has a parameter of its own kind
  test(value: string, parameter: any, field: Field): boolean;
  /** "{0}" and "{1}" are filled with the parameter. */
  message(): string;
  /** An empty field passes all other rules unasked. */
  asksEmpty?: boolean;
}

const ADULT = 18;
const EMAIL = /^[\w'+-]+(?:\.[\w'+-]+)*@(?:[\w-]*[a-z\d]\.)+[a-z]{2,63}$/i;
const DOLLARS = /^(?:0|[1-9]\d*)(?:\.\d{0,2})?$/;
const PO_BOX = /\b(?:P\. ?O\.|PO ?BOX|BOX|POB|P O BOX)\b/i;

/**
 * Whatever else is in the text stays and fails the digit tests: '(555) 555-014x' becomes
 * '555555014x'.
 */
const withoutMask = (value: string) => value.replace(/[/() -]/g, '');
const sameText = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

const otherField = (field: Field, selector: string) =>
  (field.form ?? document).querySelector<Field>(selector)?.value ?? '';

/**
 * Listed under two names, so one field can be held against two others: a form's table holds a name
 * only once.
 */
const notEqualTo: Rule = {
  test: (value, selector: string, field) => value !== otherField(field, selector),
  message: () => texts.formValidateNotEqualTo,
};

const sameAgain = () => texts.formValidateEqualTo;

/** What the forms of the app can ask of a field, by the name under which their tables list it. */
export const validationRules: Record<string, Rule> = {
  required: { test: (value) => value.trim() !== '', message: () => texts.formValidateRequired, asksEmpty: true },
  passwordRequired: { test: (value) => value !== '', message: () => texts.formValidateRequired, asksEmpty: true },

  number: {
    test: (value) => Number.isFinite(Number(value.replaceAll(',', ''))),
    message: () => texts.formValidateNumber,
  },
  digits: { test: (value) => /^\d+$/.test(value), message: () => texts.formValidateDigits },
  currency: { test: (value) => DOLLARS.test(value), message: () => texts.formValidateCurrency },
  min: { test: (value, least: number) => Number(value) >= least, message: () => texts.formValidateMin },
  max: { test: (value, most: number) => Number(value) <= most, message: () => texts.formValidateMax },

  minlength: {
    test: (value, length: number) => value.length >= length,
    message: () => texts.formValidateMinLength,
  },
  maxlength: {
    test: (value, length: number) => value.length <= length,
    message: () => texts.formValidateMaxLength,
  },
  rangelength: {
    test: (value, [least, most]: [number, number]) => value.length >= least && value.length <= most,
    message: () => texts.formValidateRangeLength,
  },

  regex: {
    // Blank text passes, which leaves that case to `required`. The new RegExp starts matching at
    // the beginning even when a shared pattern has the global flag.
    test: (value, pattern: string | RegExp) => !value.trim() || new RegExp(pattern).test(value.trim()),
    message: () => texts.formValidateRegex,
  },
  /** Never fails, but leaves the field without blanks around its text. */
  trimSpaces: {
    test(value, _on, field) {
      // The validator reads the field anew for each rule, so rules listed after this one see the
      // trimmed text.
      if (value !== value.trim()) field.value = value.trim();
      return true;
    },
    message: () => '',
  },

  email: { test: (value) => EMAIL.test(value.trim()), message: () => texts.formValidateNotValidEmail },
  nopobox: { test: (value) => !PO_BOX.test(value), message: () => texts.formValidateNoPOBox },
  exactMaskedLength: {
    test: (value) => /^\d{10}$/.test(withoutMask(value)),
    message: () => texts.registrationPnumberLength,
  },
  maskedInputDigits: {
    test: (value) => /^\d+$/.test(withoutMask(value)),
    message: () => texts.registrationMnumberValid,
  },

  notEqualTo,
  notEqualTo1: notEqualTo,
  equalTo: { test: (value, selector: string, field) => value === otherField(field, selector), message: sameAgain },
  equalToIgnoreCase: {
    test(value, selector: string, field) {
      // While the other field is empty there is nothing to compare and the rule passes; `equalTo`
      // fails a filled field there.
      const other = otherField(field, selector);
      return !other || sameText(value, other);
    },
    message: sameAgain,
  },
  equalToIgnoreCaseTrim: {
    test(value, selector: string, field) {
      const other = otherField(field, selector).trim();
      return !other || sameText(value.trim(), other);
    },
    message: sameAgain,
  },
  onlyOneField: {
    // The validator asks this only when the field itself is filled, so it fails as soon as one of
    // the others is filled too.
    test: (_value, others: string[], field) => others.every((selector) => !otherField(field, selector)),
    message: () => texts.formValidateOnlyOneField,
  },

  /** Reads the three fields of the date of birth, whichever of them is asked. */
  verifyAge: {
    // Only a known age below 18 fails; one that comes out undefined or NaN passes.
    test(_value, _on, field) {
      const [month, day, year] = ['#dobMM', '#dobDD', '#dobYYYY'].map((selector) => otherField(field, selector));
      const age = calculateAge(month, day, year);
      return age === undefined || Number.isNaN(age) || age >= ADULT;
    },
    message: () => texts.dateOfBirthAlert,
  },
};

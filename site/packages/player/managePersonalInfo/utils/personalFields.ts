/*
 * Holds the fields of the forms for personal information as data: label, input kind, validation
 * rules, and the pattern by which a refusal from the server is traced back to its field. Functions
 * build them anew on each call, so they take the texts as they are at that moment. The edit pages
 * put them together, and a field's name is what ties it to its value in `PersonalValues`.
 */
import { texts } from 'site/nls/i18n';
import { type PickerList, pickerLists } from './pickers';

/** One line of a form. Where its values become a record, `Name` is that record's keys. */
export interface FormField<Name extends string = string> {
  /**
   * On the edit pages this has to be a key that `toFormValues` returns and `changes` reads. With
   * the default type parameter a misspelt name still compiles.
   */
  name: Name;
  label: string;
  /** An input for text when absent. A birth date is three inputs: `dobMM`, `dobDD` and `dobYYYY`. A note is its label alone. */
  kind?: 'phone' | 'birthDate' | 'picker' | 'select' | 'check' | 'note';
  attributes?: Record<string, string | number>;
  hint?: string;
  /** What a picker or a select offers. */
  list?: PickerList;
  /** By the rule's name, in the order in which they are asked: its parameter and its message. */
  rules?: Record<string, [parameter: unknown, message: string]>;
  /** Finds this field in the code of a refusal, or in the path of one of its field errors. */
  refusedAs?: RegExp;
}

/** A card of a form. */
export interface FieldGroup {
  title?: string;
  fields: FormField[];
}

/**
 * A function, because `texts` is to be read when a form is built and not on import.
 */
const labels = () => texts.TolvernClub.Registration;

/**
 * The rules go from coarse to fine, so the message fits the mistake: an empty name fails
 * `required`, "J" fails the length of 2 to 30, and a name of fitting length is left to the
 * pattern.
 */
export const nameFields = (): FormField[] => [
  {
    name: 'firstName',
    label: labels().FIRST_NAME,
    attributes: { autocomplete: 'given-name' },
    rules: {
      required: [true, texts.registrationFirstNameReq],
      rangelength: [[2, 30], texts.registrationFirstNameLength],
      regex: [texts.nameRegex, texts.registrationFirstNameRegex],
    },
    refusedAs: /firstName/i,
  },
  {
    name: 'lastName',
    label: labels().LAST_NAME,
    attributes: { autocomplete: 'family-name' },
    rules: {
      required: [true, texts.registrationLastNameReq],
      rangelength: [[2, 30], texts.registrationLastNameLength],
      regex: [texts.nameRegex, texts.registrationLastNameReqex],
    },
    refusedAs: /lastName/i,
  },
];

/**
 * Has no rules, since no suffix is a valid answer: the list's first choice has the value ''.
 */
export const suffixField = (): FormField => ({
  name: 'suffix',
  label: texts.suffix,
  kind: 'picker',
  list: pickerLists.suffixes(),
});

/** The year answers for the whole date. */
export const birthDateField = (): FormField => ({
  name: 'dobYYYY',
  label: `${texts.dateOfBirth}*`,
  kind: 'birthDate',
  hint: labels().Tooltips.DATE_OF_BIRTH,
  rules: {
    required: [true, texts.registrationDobReq],
    birthDate: [true, texts.dateOfBirthChangeInvalidAlert],
    verifyAge: [true, texts.dateOfBirthChangeBelow18Alert],
  },
  refusedAs: /dateOfBirth/i,
});

/**
 * The second field exists to catch typing errors. Its rule looks up `#email`, so the first field's
 * input must carry that id in the form, and it ignores case and outer spaces. Nothing is sent for
 * it, and it has no `refusedAs`: a refusal that contains "emails" or "EMAIL_ALREADY", or ends in
 * "userName", is shown at the first field.
 */
export function emailFields(): FormField[] {
  // Both fields refer to this one object, so changing it through one of them would change the
  // other.
  const attributes = { type: 'email', autocomplete: 'email', autocapitalize: 'off', spellcheck: 'false' };
  return [
    {
      name: 'email',
      label: labels().EMAIL_ADDRESS,
      attributes,
      hint: labels().Tooltips.EMAIL_AS_USERNAME,
      rules: {
        required: [true, texts.registrationUserReq],
        email: [true, texts.registrationUserRegex],
        rangelength: [[6, 40], texts.registrationUserLength],
      },
      refusedAs: /emails|(email|username)_ALREADY|userName$/i,
    },
    {
      name: 'confirmEmail',
      label: labels().CONFIRM_EMAIL_ADDRESS,
      attributes,
      rules: {
        required: [true, texts.registrationEmailConfirmReq],
        equalToIgnoreCaseTrim: ['#email', texts.registrationEmailConfirmEqual],
      },
    },
  ];
}

/**
 * The second line is the one part that may stay empty, having a pattern but no `required`. For the
 * postal code, `maxlength` stops typing after five characters and the `minlength` rule refuses
 * fewer, which together leave exactly five. The patterns for city and state begin with a dot, so
 * they match a path such as "addresses.MAILING.city" but not the bare word "city". Unlike those
 * for names and email, the patterns here heed case.
 */
export const addressFields = (): FormField[] => [
  {
    name: 'address1',
    label: labels().ADDRESS,
    attributes: { autocomplete: 'address-line1' },
    hint: labels().Tooltips.ADDRESS,
    rules: {
      required: [true, texts.registrationAddresReq],
      rangelength: [[5, 50], texts.registrationAddresLength],
      regex: [texts.addressRegex, texts.registrationAddresRegex],
      nopobox: [true, texts.formValidateNoPOBox],
    },
    refusedAs: /address1/,
  },
  {
    name: 'address2',
    label: labels().SUITE_APT,
    attributes: { autocomplete: 'address-line2' },
    rules: { regex: [texts.address2Regex, texts.registrationAddresSuiteRegex] },
  },
  {
    name: 'city',
    label: labels().CITY,
    attributes: { autocomplete: 'address-level2' },
    rules: {
      required: [true, texts.registrationCityReq],
      minlength: [2, texts.registrationCityMinLength],
      maxlength: [20, texts.registrationCityMaxLength],
      regex: [texts.cityRegex, texts.registrationCityValid],
    },
    refusedAs: /\.city/,
  },
  {
    name: 'state',
    label: labels().STATE,
    kind: 'picker',
    list: pickerLists.states(),
    rules: { required: [true, texts.registrationStateReq] },
    refusedAs: /\.(state|region)/,
  },
  {
    name: 'postalCode',
    label: labels().ZIP_CODE,
    attributes: { autocomplete: 'postal-code', inputmode: 'numeric', maxlength: 5 },
    rules: {
      required: [true, texts.registrationZipReq],
      minlength: [5, texts.registrationZipLength],
      regex: [texts.postalRegex, texts.registrationZipRegex],
    },
    refusedAs: /postalCode/,
  },
];

/**
 * Edits the HOME entry of the stored phones, and is required. A refusal is matched under either of
 * two names, HOME or LANDLINE.
 */
export const primaryPhoneField = (): FormField => ({
  name: 'pnumber',
  label: labels().PRIMARY_PHONE_NUMBER,
  kind: 'phone',
  hint: labels().Tooltips.PRIMARY_PHONE,
  rules: {
    required: [true, texts.registrationPnumberReq],
    validUSPhoneNumber: [true, texts.registrationPnumberLength],
  },
  refusedAs: /phones.(HOME|LANDLINE)/,
});

/**
 * Not `required`, unlike the primary number: when it is left empty, the contacts page sends no
 * MOBILE entry.
 */
export const mobilePhoneField = (): FormField => ({
  name: 'mnumber',
  label: texts.mobilePhoneNumber,
  kind: 'phone',
  rules: { validUSPhoneNumber: [true, texts.registrationMnumberLength] },
  refusedAs: /phones.MOBILE|MOBILE_PHONE/,
});

import { isValidNonUSSSN, isValidSSN, maskAndFormatSSN } from 'site/core/utils/common/masks';
import type { Field, Rule } from 'site/core/utils/forms/validationRules';
import { texts } from 'site/nls/i18n';
import type { FormField } from 'site/packages/player/managePersonalInfo/utils/personalFields';
import { verbatim } from './fieldKinds';

export const TAX_NUMBER = 'mobileClaims_ssn_itin';
export const TAX_NUMBER_AGAIN = 'mobileClaims_confirm_ssn_itin';
export const TAX_INPUTS = `#${TAX_NUMBER}, #${TAX_NUMBER_AGAIN}`;

/** Passes for a number, and is nobody's. */
const DUMMY = '999999999';

/** The digits behind the stars. */
const hidden = new WeakMap<Field, string>();

export const taxNumberOf = (input: Field) => hidden.get(input) ?? input.value.trim();

/** A complete number shows its last four digits only, while the player isn't in its field. */
export function mask(input: Field) {
  const digits = input.value.trim();
  if (!isValidSSN(digits) || input === document.activeElement) return;
  hidden.set(input, digits);
  input.value = maskAndFormatSSN(digits);
}

export function unmask(input: HTMLInputElement) {
  const digits = hidden.get(input);
  if (!digits) return;
  hidden.delete(input);
  input.value = digits;
  input.select();
}

/** They judge the digits, whatever the field shows. */
export const taxRules = {
  /** Its parameter is "required" or "optional". */
  claimsSsnConditionalCheck: {
    test: (_shown, need: string, field) =>
      taxNumberOf(field) !== DUMMY && isValidNonUSSSN(taxNumberOf(field), { required: need === 'required' }),
    message: () => texts.registrationSSNReq,
    asksEmpty: true,
  },
  claimsSsnConfirmEqual: {
    test: (_shown, _on, field) => taxNumberOf(field) === taxNumberOf(field.form!.querySelector(`#${TAX_NUMBER}`)!),
    message: () => texts.registrationSSNConfirmEqual,
    asksEmpty: true,
  },
} satisfies Record<string, Rule>;

/** A tax number and its confirmation. */
export function taxFields(
  label: string,
  placeholder: string,
  again: string,
  need = 'required',
): FormField<typeof TAX_NUMBER | typeof TAX_NUMBER_AGAIN>[] {
  const attributes = { ...verbatim, inputmode: 'numeric', maxlength: 11 };
  const rules: FormField['rules'] = { claimsSsnConditionalCheck: [need, texts.registrationSSNReq] };
  return [
    { name: TAX_NUMBER, label, attributes: { ...attributes, placeholder }, rules },
    {
      name: TAX_NUMBER_AGAIN,
      label: again,
      attributes: { ...attributes, placeholder: again },
      rules: { claimsSsnConfirmEqual: [true, texts.registrationSSNConfirmEqual], ...rules },
    },
  ];
}

import {
  _stripCountryCode,
  formatPhoneNumber,
  formatPhoneNumberOnFocus,
  isValidInternationalPhoneNumber,
  isValidUSPhoneNumber,
} from 'site/core/utils/common/masks';
import type { FormValidation } from 'site/core/utils/forms/validateForm';
import type { Field, Rule } from 'site/core/utils/forms/validationRules';
import { texts } from 'site/nls/i18n';

// A phone's field has its country code in a second one, whose id is its own with this ending.
const CODE = '_countryCode';
const US = '1';

const byId = ({ form }: Field, id: string) => form?.querySelector<HTMLInputElement>(`[id="${id}"]`) ?? undefined;
const codeOf = (phone: Field) => byId(phone, phone.id + CODE)?.value.trim();
const phoneOf = (code: Field) => (code.id.endsWith(CODE) ? byId(code, code.id.slice(0, -CODE.length)) : undefined);
const isRequired = (field: Field) => field.classList.contains('is-required');

/** For the `ownRules` of a form with phones. */
export const phoneRules = {
  validUSPhoneNumber: {
    test: (value, _on, field) => codeOf(field) !== US || (!value && !isRequired(field)) || isValidUSPhoneNumber(value),
    message: () => texts.claimsInvalidPnumber,
    asksEmpty: true,
  },
  validInternationalPhoneNumber: {
    test: (value, _on, field) => !codeOf(field) || codeOf(field) === US || isValidInternationalPhoneNumber(value),
    message: () => texts.claimsInvalidPnumber,
    asksEmpty: true,
  },
  validPhoneNumberCountryCode: {
    test: (value, _on, field) => (value ? /^\+?\d+$/.test(value.trim()) : !isRequired(field) && !phoneOf(field)?.value),
    message: () => texts.phoneNumberCountryCodeInvalid,
    asksEmpty: true,
  },
} satisfies Record<string, Rule>;

/** A number is bare digits while it is being typed, and is grouped as its country does it once it is left. */
export function formatPhoneFields(form: HTMLFormElement, validation: FormValidation) {
  form.addEventListener('focusin', ({ target }) => {
    const field = target as HTMLInputElement;
    if (codeOf(field) === undefined) return;
    const wasSelected = field.selectionStart === 0 && field.selectionEnd === field.value.length;
    field.value = formatPhoneNumberOnFocus(field.value);
    if (wasSelected) field.select();
  });

  // Before the form's own check, which is to judge the number as it then stands.
  const leave = ({ target }: Event) => {
    const field = target as HTMLInputElement;
    const phone = phoneOf(field) ?? field;
    if (!codeOf(phone) || !phone.value) return;
    group(phone);
    if (phone !== field) validation.checkField(phone);
  };
  form.addEventListener('focusout', leave, { capture: true });

  // A form can be sent from within a field, which then hasn't been left.
  const groupAll = () => {
    for (const field of form.querySelectorAll('input')) if (codeOf(field)) group(field);
  };
  form.addEventListener('submit', groupAll, { capture: true });
}

/** A phone's own suggestion may bring the country code along. */
function group(phone: HTMLInputElement) {
  const code = codeOf(phone);
  phone.value = formatPhoneNumber(code === US ? _stripCountryCode(phone.value, code) : phone.value, code);
}

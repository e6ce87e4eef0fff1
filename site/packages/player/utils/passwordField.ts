import { texts } from 'site/nls/i18n';
import type { FormField } from 'site/packages/player/managePersonalInfo/utils/personalFields';

/** The pattern of all passwords holds their length too. It is asked last, unless `rules` give it another place. */
export const passwordField = (name: string, label: string, rules: FormField['rules'], attributes = {}): FormField => ({
  name,
  label,
  attributes: { type: 'password', autocomplete: 'new-password', ...attributes },
  rules: { trimSpaces: [true, ''], ...rules, regex: [texts.passwordRegex, texts.registrationPasswordRegex] },
});

import { texts } from 'site/nls/i18n';
import type { FormField } from 'site/packages/player/managePersonalInfo/utils/personalFields';
import MoreDetailsLinkTmpl from '../templates/MoreDetailsLinkTmpl.html';

/** For inputs that the phone must neither correct nor remember. */
export const verbatim = { autocomplete: 'off', autocorrect: 'off', autocapitalize: 'off', spellcheck: 'false' };

export const starred = (label: string) => `${label}*`;

export const required = (message = texts.formValidateRequired): FormField['rules'] => ({ required: [true, message] });

/** `choices` has the name of each value; `prompt` stands there until one is chosen. */
export const select = <Name extends string>(
  name: Name,
  label: string,
  choices: Record<string, string>,
  prompt = '',
): FormField<Name> => ({
  name,
  label,
  kind: 'select',
  list: { title: prompt, choices: Object.entries(choices) },
  rules: required(),
});

/** Shown, but not the player's to change. */
export const fixed = <Name extends string>(field: FormField<Name>): FormField<Name> => ({
  ...field,
  attributes: { disabled: 'disabled' },
});

export const note = (markup: string): FormField<''> => ({ name: '', label: markup, kind: 'note' });

/** A line with a button that opens the text of this key in `claimStep1` or `claimStep2`. */
export const moreDetails = (line: string, infoKey: string, name: string) =>
  MoreDetailsLinkTmpl({ line, infoKey, name });

export const nameFields = (first = texts.firstname, last = texts.lastname): FormField[] => [
  {
    name: 'firstName',
    label: starred(first),
    attributes: { ...verbatim, autocomplete: 'given-name', autocapitalize: 'words' },
    rules: { ...required(texts.registrationFirstNameReq), rangelength: [[2, 30], texts.registrationFirstNameLength] },
  },
  {
    name: 'lastName',
    label: starred(last),
    attributes: { ...verbatim, autocomplete: 'family-name', autocapitalize: 'words' },
    rules: { ...required(texts.registrationLastNameReq), rangelength: [[2, 30], texts.registrationLastNameLength] },
  },
];

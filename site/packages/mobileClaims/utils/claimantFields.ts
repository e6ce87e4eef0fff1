/*
 * Builds the claimant's form from the current answers alone: tax number, document and payment. It
 * holds no state and changes no answer, so the groups have to be built again whenever an answer
 * changes. It expects answers that settle has already made fit, and shares its conditions with
 * claimantAnswers so that the fields shown and the values kept follow the same rules.
 */
import { texts } from 'site/nls/i18n';
import type { FieldGroup, FormField } from 'site/packages/player/managePersonalInfo/utils/personalFields';
import { hasIssuingState } from '../models/ClaimFields';
import { type Answers, documentsFor, hasTaxNumber, isResident, paysByCheck } from './claimantAnswers';
import { fixed, moreDetails, note, required, select, starred, verbatim } from './fieldKinds';
import { taxFields } from './taxFields';

/** Only what is among the answers gets into the claim. */
type ClaimantField = FormField<keyof Answers | ''>;

/** The claimant's form as these answers make it: tax number, document, payment. */
export const claimantGroups = (answers: Answers): FieldGroup[] => [
  { fields: taxSection(answers) },
  { fields: documentSection(answers) },
  { fields: paymentSection(answers) },
];

/**
 * The section grows with the answers. A resident gets the number fields at once; a non-resident is
 * first asked whether there is a number, and only "YES" brings the question of its kind and the
 * fields for it.
 */
function taxSection(answers: Answers): ClaimantField[] {
  const { claimStep1, yes, no } = texts;
  const residency = starred(claimStep1.RESIDENCY_QUESTION);
  const citizenship = select('mobileClaims_citizenship', residency, { RESIDENT: yes, NON_RESIDENT: no });
  if (isResident(answers))
    return [citizenship, ...taxFields(starred(claimStep1.SSN_ITIN), texts.SSN, texts.CONFIRM_SSN)];

  const has = select('mobileClaims_has_itin_work_ssn', claimStep1.ITIN_OR_WORK_ONLY_SSN_QUESTION, { YES: yes, NO: no });
  if (!hasTaxNumber(answers)) return [citizenship, has];

  const { ITIN, WORK_ONLY_SSN } = texts;
  const kind = select('mobileClaims_itin_work_ssn', texts.ITIN_WORK_SSN, { ITIN, WORK_ONLY_SSN });
  // Any kind other than "ITIN" gets the labels of a work-only SSN.
  const numbers =
    answers.mobileClaims_itin_work_ssn === 'ITIN'
      ? taxFields(starred(texts.ITIN_FORM_LABEL), ITIN, texts.CONFIRM_ITIN)
      : taxFields(starred(texts.WORK_ONLY_SSN_FORM_LABEL), texts.SSN, texts.CONFIRM_SSN);
  return [citizenship, has, kind, ...numbers];
}

function documentSection(answers: Answers): ClaimantField[] {
  const { mobileClaims_id_type: type } = answers;
  const documents = documentsFor(answers);
  const isPassport = type === 'ID_TYPE_PASSPORT';
  const countryLabel = type === 'ID_TYPE_EAC' ? texts.COUNTRY_OF_BIRTH : texts.COUNTRY_OF_ISSUE;
  // Matches settle, which moves a non-resident's "US" to another country; otherwise the selected
  // value could be missing from the list.
  const countries = texts.countriesSortedByCountryName.filter(({ isoCode }) => isResident(answers) || isoCode !== 'US');
  const country = idCountryField(countryLabel, countries);
  // A lone document leaves nothing to choose, so its field is fixed. The same goes for the country
  // of a resident without a passport, which settle has set to "US". The state is asked for only
  // with a state ID or a driver's license.
  return [
    documents.length > 1 ? idTypeField(documents) : fixed(idTypeField(documents)),
    idNumberField(isPassport ? texts.PASSPORT_NUMBER : texts.ID_NUMBER),
    isResident(answers) && !isPassport ? fixed(country) : country,
    ...(hasIssuingState(type) ? [idStateField()] : []),
  ];
}

function paymentSection(answers: Answers): ClaimantField[] {
  // The method itself stays, so the player can switch back. toClaimFields empties the bank answers
  // in the same case, so hidden values don't reach the claim.
  if (paysByCheck(answers)) return [paymentMethodField()];
  const { BANK_ACCOUNT_INFORMATION, BANK_ACCOUNT_INFORMATION_CONTENT_MORE: more } = texts.claimStep1;
  return [
    paymentMethodField(),
    note(texts.ACH_BANK_DEPOSIT_INFO),
    note(moreDetails(`<strong>${BANK_ACCOUNT_INFORMATION}</strong>`, 'BANK_ACCOUNT_INFORMATION_CONTENT_MORE', more)),
    ...bankFields(),
  ];
}

export function idTypeField(types: string[]) {
  // The license's name has to come after the spread, or the one in IdTypes, if there is one, would
  // win.
  const names: Record<string, string> = { ...texts.IdTypes, ID_TYPE_DRIVING_LICENSE: texts.claimSteps.driversLicense };
  // Keeps the order of the given types, the first of which is the one settle proposes. A type
  // without a name is shown as its code.
  const choices = Object.fromEntries(types.map((type) => [type, names[type] ?? type]));
  return select('mobileClaims_id_type', starred(texts.ID_TYPE), choices);
}

/**
 * The label doubles as the placeholder, there without the star. Letters, digits and hyphens pass,
 * so "A-1" is accepted and "A 1" is not.
 */
export const idNumberField = (label: string): ClaimantField => ({
  name: 'mobileClaims_id_number',
  label: starred(label),
  attributes: { ...verbatim, placeholder: label },
  rules: {
    ...required(),
    maxlength: [30, texts.formValidateMaxLength],
    regex: ['^[a-zA-Z0-9-]+$', texts.claimSteps.idNumberCharacters],
  },
});

/**
 * The codes are letters, so the object keeps the order of the list it was given, by name unless
 * the caller passes another.
 */
export function idCountryField(label: string, countries = texts.countriesSortedByCountryName) {
  const choices = Object.fromEntries(countries.map(({ isoCode, country }) => [isoCode, country]));
  return select('mobileClaims_id_country', starred(label), choices);
}

export const idStateField = () => select('mobileClaims_id_state', starred(texts.ID_STATE), texts.states);

export const paymentMethodField = () =>
  select('mobileClaims_payment_method', texts.claimStep1.PAYMENT_METHOD, texts.PaymentMethods);

/**
 * The fields for a bank deposit, all of them required. Their names are those that toClaimFields
 * clears for a check, so a field added here needs its name in that list too.
 */
export function bankFields(): ClaimantField[] {
  const { BANK_ROUTING_NUMBER_MINMAXLENGTH: routing, BANK_ACCOUNT_NUMBER_MINMAXLENGTH: account } =
    texts.MobileClaims.Validator;
  // Texts, since a number would lose its leading zeros.
  const attributes = { ...verbatim, inputmode: 'numeric' };
  // Shared by both numbers. The ranges count characters: a routing number has exactly 9, so
  // "012345678" passes with its zero, and an account number has 8 to 17.
  const digits: ClaimantField['rules'] = { ...required(), digits: [true, texts.formValidateDigits] };
  return [
    {
      name: 'mobileClaims_bank_routing_number',
      label: texts.BANK_ROUTING_NUMBER,
      attributes,
      rules: { ...digits, rangelength: [[9, 9], routing] },
    },
    {
      name: 'mobileClaims_bank_account_number',
      label: texts.BANK_ACCOUNT_NUMBER,
      attributes,
      rules: { ...digits, rangelength: [[8, 17], account] },
    },
    {
      name: 'mobileClaims_bank_name',
      label: texts.BANK_NAME,
      attributes: verbatim,
      rules: {
        ...required(),
        maxlength: [30, texts.formValidateMaxLength],
        regex: [String.raw`^[\w\s,.&+()*-]+$`, texts.claimSteps.bankNameCharacters],
      },
    },
    select('mobileClaims_bank_account_type', texts.ACCOUNT_TYPE, texts.BankAccountTypes, texts.ACCOUNT_TYPE),
    {
      name: 'mobileClaims_bank_name_on_account',
      label: texts.NAME_ON_ACCOUNT,
      attributes: verbatim,
      rules: {
        ...required(),
        maxlength: [22, texts.formValidateMaxLength],
        regex: [String.raw`^[a-zA-Z0-9\s'&-]+$`, texts.claimSteps.accountNameCharacters],
      },
    },
  ];
}

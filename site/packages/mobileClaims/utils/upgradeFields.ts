/*
 * Builds the groups of fields for the form that upgrades an account for claims. The form depends
 * on what has been entered: citizenship decides about the country of origin and the tax number,
 * and the country decides which address is asked for. After a change of either, the groups have to
 * be built again from the current values. The stored record decides whether the birth date is
 * locked and whether a known address is offered. Most text inputs come from `line`, which
 * `street`, `city` and `digits` narrow down.
 */
import type { PersonalInfo } from 'site/externalServices/qz/models/PersonalInfoModel';
import { texts } from 'site/nls/i18n';
import { servesForClaims } from 'site/packages/harrowvane/utils/harrowvaneAddress';
import {
  type FieldGroup,
  type FormField,
  suffixField,
} from 'site/packages/player/managePersonalInfo/utils/personalFields';
import { type PickerList, pickerLists } from 'site/packages/player/managePersonalInfo/utils/pickers';
import { nameFields, required, select, starred, verbatim } from './fieldKinds';
import { taxFields } from './taxFields';
import { livesInUS, type UpgradeValues } from './upgradeValues';

/** A number and a name, in any order: a post-office box will do. */
const US_STREET = /^(?=.*\d)(?=.*[a-z])/i;
/** Not every country numbers its houses. */
const STREET_ABROAD = /\p{L}/u;

/** As browsers and phones know what is asked for. */
const AUTOCOMPLETE: Record<string, string> = {
  firstName: 'given-name',
  middleName: 'additional-name',
  lastName: 'family-name',
  mobileClaims_address1: 'address-line1',
  mobileClaims_nonUSAddress1: 'address-line1',
  mobileClaims_city: 'address-level2',
  mobileClaims_nonUSState: 'address-level1',
  mobileClaims_postalCode: 'postal-code',
  mobileClaims_nonUSPostalCode: 'postal-code',
};

export function upgradeGroups(values: UpgradeValues, stored: PersonalInfo): FieldGroup[] {
  const isResident = values.mobileClaims_citizenship === 'RESIDENT';
  const citizenships = { RESIDENT: texts.resident, NON_RESIDENT: texts.noResident };
  const { countryOfOrigin, selectCountry, country, claimsAddress } = texts.gdpr;
  // A copy with a title of its own, which both country pickers share.
  const countries = { ...pickerLists.countries(), title: selectCountry };
  const origin = picker('mobileClaims_countryOfOrigin', countryOfOrigin, countries, texts.invalidCountryOfOrigin);
  // Label and rule change together: a non-resident sees no star, and "optional" lets the check
  // accept a blank. A number that is entered is judged all the same.
  const taxNumber = isResident
    ? taxFields(starred(texts.ssnDescText), texts.ssn, texts.confirmSSN)
    : taxFields(texts.ssnOptionalDescText, texts.ssn, texts.confirmSSN, 'optional');
  return [
    { title: texts.myAccountInfo.name, fields: names() },
    {
      fields: [
        select('mobileClaims_citizenship', texts.citizenship, citizenships),
        ...(isResident ? [] : [origin]),
        ...taxNumber,
      ],
    },
    { fields: [birthDate(typeof stored.dateOfBirth === 'number'), ...phones()] },
    {
      title: claimsAddress,
      fields: [
        picker('mobileClaims_country', country, countries),
        ...(livesInUS(values) ? usAddress(stored) : addressAbroad()),
      ],
    },
    {
      fields: [
        consent('mobileClaims_ageConsent', texts.harrowvaneAgeConsent, texts.registrationAgeConsentReq),
        consent(
          'mobileClaims_termsAndConditionsConsent',
          texts.mobileClaimsUpgradeAccountTermsAndConditions,
          texts.registrationTaxConsent,
        ),
      ],
    },
  ];
}

/**
 * Without `missing`, `required` falls back to its general message, as for the country of the
 * address.
 */
const picker = (name: string, label: string, list: PickerList, missing?: string): FormField => ({
  name,
  label: starred(label),
  kind: 'picker',
  list,
  rules: required(missing),
});

const consent = (name: string, label: string, missing: string): FormField => ({
  name,
  label,
  kind: 'check',
  rules: required(missing),
});

/** A text of a limited length, which may stay empty unless there is a message for that. */
function line(name: string, label: string, range: [number, number], wrong: string, missing?: string): FormField {
  // `missing` both stars the label and makes the field required. The upper limit is also the
  // input's `maxlength`, so with a range of 3 to 30 typing stops at 30, and `rangelength` is
  // mainly there for a text of one or two characters.
  return {
    name,
    label: missing ? starred(label) : label,
    attributes: {
      maxlength: range[1],
      'data-validation-symbols': 'true',
      ...(AUTOCOMPLETE[name] && { autocomplete: AUTOCOMPLETE[name] }),
    },
    rules: { ...(missing && required(missing)), rangelength: [range, wrong] },
  };
}

function names(): FormField[] {
  // The cast rests on `nameFields` returning exactly the first and the last name, in this order.
  const [first, last] = nameFields() as [FormField, FormField];
  const middle = line('middleName', texts.middleNameOptional, [2, 30], texts.registrationMiddleNameLength);
  // Replaces the attributes as a whole, so that the three inputs behave alike; their rules stay.
  // `autocomplete` has to follow `verbatim`, which would switch it off.
  const inputs = [first, middle, last].map((field) => ({
    ...field,
    attributes: { ...verbatim, autocomplete: AUTOCOMPLETE[field.name], autocapitalize: 'words', maxlength: 30 },
  }));
  return [...inputs, { ...suffixField(), label: texts.suffixOptional }];
}

/**
 * `isKnown` comes from a test for a number, so a stored timestamp of 0 counts as known too. A
 * known date is shown but can't be edited. The field is named after the year, which is what `min`
 * compares with 1900.
 */
const birthDate = (isKnown: boolean): FormField => ({
  name: 'dobYYYY',
  label: texts.myAccountInfo.dateOfBirth,
  kind: 'birthDate',
  attributes: isKnown ? { readonly: 'readonly' } : {},
  rules: {
    ...required(texts.registrationDOBReq),
    min: [1900, texts.registrationDobYear1990Min],
    birthDate: [true, texts.registrationDOBInvalid],
    verifyAge: [true, texts.dateOfBirthAlert],
  },
});

/**
 * Only the daytime number is required. `toClaimantRecord` saves it as the mobile number and the
 * evening one as the home number.
 */
const phones = (): FormField[] => [
  {
    name: 'daytimePhoneNumber',
    label: starred(texts.myAccountInfo.daytimePhoneNumber),
    kind: 'phone',
    rules: { ...required(texts.registrationPnumberReq), validUSPhoneNumber: [true, texts.registrationPnumberValid] },
  },
  {
    name: 'eveningPhoneNumber',
    label: texts.myAccountInfo.eveningPhoneNumber,
    kind: 'phone',
    rules: { validUSPhoneNumber: [true, texts.registrationSecNumberValid] },
  },
];

/**
 * With `US_STREET`, "12 Main St" and "PO Box 7" pass, while "Main St" lacks a digit.
 * `STREET_ABROAD` is content with one letter of any script. The pattern is added to the rules of
 * `line`, which already require 3 to 50 characters.
 */
function street(name: string, pattern: RegExp): FormField {
  const field = line(name, texts.address1, [3, 50], texts.registrationAddresLength, texts.claimsAddresReq);
  return { ...field, rules: { ...field.rules, regex: [pattern, texts.claimsInvalidStreetAddress] } };
}

/**
 * Both kinds of address use this one field, and `enteredAddress` reads it for both.
 */
const city = () => line('mobileClaims_city', texts.city, [3, 30], texts.claimsCityLength, texts.claimsCityReq);

function digits(name: string, label: string, length: number, wrong: string, missing?: string): FormField {
  // The same number as both limits asks for an exact length. For a postal code of 5, "1234" fails
  // by its length and "1234a" by the digits rule, with the same message. Attributes and rules are
  // taken out so that they can be added to, not replaced.
  const { attributes, rules, ...field } = line(name, label, [length, length], wrong, missing);
  return { ...field, attributes: { ...attributes, inputmode: 'numeric' }, rules: { ...rules, digits: [true, wrong] } };
}

function usAddress({ addresses }: PersonalInfo): FormField[] {
  const label = texts.mobileClaimsUpgradeAccountUseHarrowvaneAddress;
  const useKnown: FormField = { name: 'mobileClaims_useHarrowvaneAddress', label, kind: 'check' };
  // The check box appears only if the stored mailing address serves for claims. It has no rules,
  // so it may stay empty. Of the other fields, the four-digit extension alone is optional.
  return [
    ...(servesForClaims(addresses?.MAILING) ? [useKnown] : []),
    street('mobileClaims_address1', US_STREET),
    city(),
    picker('mobileClaims_state', texts.state, pickerLists.states(), texts.registrationStateReq),
    line('mobileClaims_county', texts.county, [3, 30], texts.claimsCountyLength, texts.claimsCountyReq),
    digits('mobileClaims_postalCode', texts.postalCode, 5, texts.claimsInvalidPostalCode, texts.claimsPostalCodeReq),
    digits('mobileClaims_postalCodeExtn', texts.postalCodeExtn, 4, texts.claimsInvalidPostalCodeExtn),
  ];
}

/**
 * State and postal code have no message for a missing value, so they may stay empty here; street
 * and city may not.
 */
const addressAbroad = (): FormField[] => [
  { ...street('mobileClaims_nonUSAddress1', STREET_ABROAD), hint: texts.addressInformationTooltipBody },
  city(),
  line('mobileClaims_nonUSState', texts.state, [3, 10], texts.claimsStateLength),
  line('mobileClaims_nonUSPostalCode', texts.postalCodeNonUSPlaceholder, [2, 9], texts.claimsInvalidNonUSPostalCode),
];

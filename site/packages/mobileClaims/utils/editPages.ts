/*
 * Describes the forms on which the parts of a claim are shown or changed, and supplies the values
 * they open with. Fields and values meet by name: most fields bear the name of a claim property,
 * so `editValues` can hand the claim over nearly as it is. The name, the date of birth and the
 * phone number have form names of their own and are added separately. The table is built anew on
 * each call of `editPages`, so its labels are read from `texts` at that moment.
 */
import { _dobTimeStampToCustomString } from 'site/core/utils/common/dates';
import { texts } from 'site/nls/i18n';
import type { FormField } from 'site/packages/player/managePersonalInfo/utils/personalFields';
import type { FormValues } from 'site/packages/player/managePersonalInfo/views/FieldsView';
import type { ClaimFields } from '../models/ClaimFields';
import PrivacyNoticeTmpl from '../templates/PrivacyNoticeTmpl.html';
import {
  bankFields,
  idCountryField,
  idNumberField,
  idStateField,
  idTypeField,
  paymentMethodField,
} from './claimantFields';
import { consentFields, consentValues } from './consentFields';
import { nameFields, select, starred, verbatim } from './fieldKinds';
import { shownPhoneNumber } from './reviewRows';
import { taxFields } from './taxFields';

export interface EditPage {
  title?: string;
  /** Markup above the fields. */
  notice?: string;
  fields: FormField[];
  /** What Save writes into the claim. A page without it only shows, and checks nothing. */
  changes?(values: FormValues): ClaimFields;
}

/**
 * The page's own attributes are spread last, so they win over `verbatim`. No rules are set, since
 * the pages that use this have no `changes` and so check nothing.
 */
const input = (name: string, label: string, attributes = {}): FormField => ({
  name,
  label,
  attributes: { ...verbatim, ...attributes },
});

/** By the name in their address. */
export const editPages = (): Record<string, EditPage> => ({
  name: {
    title: texts.myProfile.name,
    fields: nameFields(texts.claimSteps.firstName, texts.claimSteps.lastName),
    // The way back from the form's names to the claim's; `editValues` goes the other way. A name
    // changed in one of them must change in the other too.
    changes: ({ firstName, lastName }) => ({
      mobileClaims_personalInfo_firstName: firstName,
      mobileClaims_personalInfo_lastName: lastName,
    }),
  },
  dob: { fields: [{ name: 'dobYYYY', label: starred(texts.myProfile.dob), kind: 'birthDate' }] },
  email: {
    fields: [
      input('mobileClaims_personalInfo_email', texts.myProfile.emailAddress, {
        inputmode: 'email',
        placeholder: texts.enterNewMail,
      }),
    ],
  },
  address: {
    fields: [
      input('mobileClaims_personalInfo_address1', starred(texts.address1Placeholder)),
      input('mobileClaims_personalInfo_address2', texts.address2Placeholder),
      input('mobileClaims_personalInfo_city', texts.city),
      select('mobileClaims_personalInfo_state', texts.state, texts.states),
      select('mobileClaims_personalInfo_isoCountryCode', texts.country, texts.countries),
    ],
  },
  phone: {
    fields: [
      input('phone', texts.myProfile.primaryPhoneNumber, { type: 'tel', placeholder: 'XXX-XXX-XXXX', maxlength: 14 }),
    ],
  },
  citizenship: { fields: [select('mobileClaims_citizenship', texts.claimStep1.CITIZENSHIP, texts.Citizenships)] },
  ssnitin: { fields: taxFields(starred(texts.claimStep1.SSN_ITIN), texts.SSN_ITIN, texts.CONFIRM_SSN_ITIN) },
  paymentmethod: { fields: [paymentMethodField()] },
  id: {
    fields: [
      idTypeField(Object.keys(texts.IdTypes)),
      idNumberField(texts.ID_NUMBER),
      idCountryField(texts.ID_COUNTRY),
      idStateField(),
    ],
  },
  bankaccount: { title: texts.claimStep1.BANK_ACCOUNT_INFORMATION, fields: bankFields() },
  consents: { notice: PrivacyNoticeTmpl({ inFull: true }), fields: consentFields() },
});

/** The claim as the fields of these pages hold it. */
export function editValues(claim: ClaimFields): FormValues {
  // Read as month, day and year: "07-04-1980" gives "07", "04" and "1980". Splitting an empty text
  // gives one empty part, so the defaults keep day and year from being undefined.
  const [dobMM = '', dobDD = '', dobYYYY = ''] = _dobTimeStampToCustomString(
    claim.mobileClaims_personalInfo_dateOfBirth,
  ).split('-');
  // Later spreads win, so their order matters. First each claim property becomes text, with null
  // and undefined blank; then `consentValues` replaces the "UNDEFINED" of an unanswered question
  // by a blank, which the select can show as not chosen.
  return {
    ...Object.fromEntries(Object.entries(claim).map(([name, value]) => [name, String(value ?? '')])),
    ...consentValues(claim),
    ...{ dobMM, dobDD, dobYYYY },
    firstName: claim.mobileClaims_personalInfo_firstName ?? '',
    lastName: claim.mobileClaims_personalInfo_lastName ?? '',
    phone: shownPhoneNumber(claim.mobileClaims_personalInfo_phone_number),
  };
}

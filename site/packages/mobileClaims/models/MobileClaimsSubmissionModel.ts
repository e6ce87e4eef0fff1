/*
 * Turns a claim's answers and photos into the body that the claims service takes. One table holds
 * a function per claim field, and each returns a piece of the body; `of` runs them all, merges the
 * pieces and adds the photos. The table's type demands an entry for every field of ClaimFields, so
 * a new field doesn't compile until someone decides what is sent for it.
 */
import { BaseModel } from 'site/core/models/BaseModel';
import { ClaimTicketTypeEnum } from 'site/externalServices/qz/models/MyClaimsModel';
import { dashedTicketId } from 'site/externalServices/qz/utils/dashedTicketId';
import { texts } from 'site/nls/i18n';
import { type ClaimFields, hasIssuingState, type Photos } from './ClaimFields';

const CITIZENSHIPS = { RESIDENT: 1, NON_RESIDENT: 2 };
const ACCOUNT_TYPES = { ACCOUNT_TYPE_SAVINGS: 1, ACCOUNT_TYPE_CHECKING: 2 };
const PAYMENT_METHODS = { CHECK: 4, ACH_BANK_DEPOSIT: 6 };
const DOCUMENT_TYPES = {
  ID_TYPE_DRIVING_LICENSE: 1,
  ID_TYPE_STATE_ID: 2,
  ID_TYPE_PASSPORT: 3,
  ID_TYPE_OTHER: 4,
  ID_TYPE_PERMANENT_RESIDENT_CARD: 5,
  ID_TYPE_EAC: 6,
};
/** The claims service is told this, whatever a photo's encoding is. */
const PHOTO_TYPE = 'image/png';

/** Asked for the app's own sake. */
const nothing = () => ({});

/** What the service gets for each answer. One without a value is left out of the body; null is sent. */
const toBody: { [Name in keyof Required<ClaimFields>]: (value: ClaimFields[Name], claim: ClaimFields) => object } = {
  mobileClaims_personalInfo_firstName: (firstName) => ({ firstName }),
  mobileClaims_personalInfo_lastName: (lastName) => ({ lastName }),
  mobileClaims_personalInfo_dateOfBirth: (dateOfBirth) => ({ dateOfBirth }),
  mobileClaims_personalInfo_email: (emailAddress) => ({ emailAddress }),
  mobileClaims_personalInfo_address1: (addressLine1) => ({ addressLine1 }),
  // An empty second line becomes undefined and so is left out, unlike the other address parts,
  // which go as they are.
  mobileClaims_personalInfo_address2: (addressLine2) => ({ addressLine2: addressLine2 || undefined }),
  mobileClaims_personalInfo_city: (city) => ({ city }),
  mobileClaims_personalInfo_state: (state) => ({ state }),
  mobileClaims_personalInfo_postalCode: (postalCode) => ({ postalCode }),
  mobileClaims_personalInfo_isoCountryCode: (country) => ({ country: inThreeLetters(country) }),
  mobileClaims_personalInfo_phone_number: (primaryPhoneNumber) => ({ primaryPhoneNumber }),

  mobileClaims_citizenship: (citizenship) => ({ citizenFlag: numberOf(CITIZENSHIPS, citizenship) }),
  mobileClaims_has_itin_work_ssn: nothing,
  mobileClaims_itin_work_ssn: nothing,
  mobileClaims_ssn_itin: (taxId) => ({ taxId: taxId || null }),
  mobileClaims_confirm_ssn_itin: nothing,

  mobileClaims_id_type: (type) => ({ documentIdType: numberOf(DOCUMENT_TYPES, type) }),
  mobileClaims_id_number: (documentIdNumber) => ({ documentIdNumber }),
  mobileClaims_id_country: (country) => ({ documentCountryCode: inThreeLetters(country) }),
  // Needs the whole claim, since the state counts only for some documents: with a passport, a
  // leftover "KV" is left out.
  mobileClaims_id_state: (state, { mobileClaims_id_type: type }) => ({
    documentStateCode: hasIssuingState(type) ? state : undefined,
  }),

  mobileClaims_payment_method: (method) => ({ paymentMethodType: numberOf(PAYMENT_METHODS, method) }),
  mobileClaims_bank_routing_number: (routingNumber) => ({ routingNumber }),
  mobileClaims_bank_account_number: (accountNumber) => ({ accountNumber }),
  mobileClaims_bank_name: (bankName) => ({ bankName }),
  mobileClaims_bank_account_type: (type) => ({ bankAccountType: numberOf(ACCOUNT_TYPES, type) }),
  mobileClaims_bank_name_on_account: (nameOnAccount) => ({ nameOnAccount }),

  // Both consents are built here because the merge is shallow: a second `disclaimers` object would
  // replace the first. Anything but "YES", "UNDEFINED" included, is sent as false.
  mobileClaims_consent_anonimity: (anonymity, { mobileClaims_consent_personal_information: information }) => ({
    disclaimers: { anonymityWaiver: anonymity === 'YES', personalInformationConsent: information === 'YES' },
  }),
  // Goes with the other answer.
  mobileClaims_consent_personal_information: nothing,

  // Only an online ticket's code gets dashes. A missing or empty code is passed on untouched,
  // before the type is looked at.
  mobileClaims_ticketId: (code, { mobileClaims_ticketType: type }) => ({
    ticketId: code && type === ClaimTicketTypeEnum.ONLINE ? dashedTicketId(code) : code,
  }),
  mobileClaims_ticketType: (ticketType) => ({ ticketType }),
};

/** A claim as the claims service takes it. */
export class MobileClaimsSubmissionModel extends BaseModel {
  static of(claim: ClaimFields, photos: Photos) {
    // Runs over the table's names, not the claim's, so an answer that was never given still has
    // its function called with undefined; a missing document type, for example, is sent as null.
    const answer = <Name extends keyof ClaimFields>(name: Name) => toBody[name](claim[name], claim);
    return new MobileClaimsSubmissionModel({
      ...Object.assign({}, ...(Object.keys(toBody) as (keyof ClaimFields)[]).map(answer)),
      sex: 'refuse',
      idImage: photos.ID_FRONT ?? null,
      idImageMimeType: PHOTO_TYPE,
      ticketFrontImage: photos.TICKET_FRONT ?? null,
      ticketFrontImageMimeType: PHOTO_TYPE,
      ticketBackImage: photos.TICKET_BACK ?? null,
      ticketBackImageMimeType: PHOTO_TYPE,
    });
  }
}

/**
 * "CHECK" gives 4 from the payment table; a missing or unknown code gives null, which is sent.
 * Being a const, this exists only after the table above is built, which works because the table's
 * functions run later.
 */
const numberOf = (table: Record<string, number>, code?: string | null) => table[code ?? ''] ?? null;

/**
 * Unlike numberOf, this gives undefined for a missing or unknown country, so the property is left
 * out.
 */
function inThreeLetters(country?: string | null) {
  const codes: Record<string, string> = texts.CountriesAlpha2ToAplha3;
  return codes[country ?? ''];
}

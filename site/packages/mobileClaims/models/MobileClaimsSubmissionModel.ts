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

/** A claim as the claims service takes it. A field without a value is left out of the body; null is sent. */
export class MobileClaimsSubmissionModel extends BaseModel {
  static of(claim: ClaimFields, photos: Photos) {
    const { mobileClaims_ticketId: code, mobileClaims_ticketType: ticketType, mobileClaims_id_type: idType } = claim;
    return new MobileClaimsSubmissionModel({
      firstName: claim.mobileClaims_personalInfo_firstName,
      lastName: claim.mobileClaims_personalInfo_lastName,
      taxId: claim.mobileClaims_ssn_itin || null,
      sex: 'refuse',
      dateOfBirth: claim.mobileClaims_personalInfo_dateOfBirth,
      citizenFlag: numberOf(CITIZENSHIPS, claim.mobileClaims_citizenship),
      primaryPhoneNumber: claim.mobileClaims_personalInfo_phone_number,
      emailAddress: claim.mobileClaims_personalInfo_email,
      addressLine1: claim.mobileClaims_personalInfo_address1,
      addressLine2: claim.mobileClaims_personalInfo_address2 || undefined,
      city: claim.mobileClaims_personalInfo_city,
      state: claim.mobileClaims_personalInfo_state,
      country: inThreeLetters(claim.mobileClaims_personalInfo_isoCountryCode),
      postalCode: claim.mobileClaims_personalInfo_postalCode,
      ticketType,
      ticketId: code && ticketType === ClaimTicketTypeEnum.ONLINE ? dashedTicketId(code) : code,
      routingNumber: claim.mobileClaims_bank_routing_number,
      accountNumber: claim.mobileClaims_bank_account_number,
      bankName: claim.mobileClaims_bank_name,
      bankAccountType: numberOf(ACCOUNT_TYPES, claim.mobileClaims_bank_account_type),
      paymentMethodType: numberOf(PAYMENT_METHODS, claim.mobileClaims_payment_method),
      nameOnAccount: claim.mobileClaims_bank_name_on_account,
      idImage: photos.ID_FRONT ?? null,
      idImageMimeType: PHOTO_TYPE,
      ticketFrontImage: photos.TICKET_FRONT ?? null,
      ticketFrontImageMimeType: PHOTO_TYPE,
      ticketBackImage: photos.TICKET_BACK ?? null,
      ticketBackImageMimeType: PHOTO_TYPE,
      disclaimers: {
        anonymityWaiver: claim.mobileClaims_consent_anonimity === 'YES',
        personalInformationConsent: claim.mobileClaims_consent_personal_information === 'YES',
      },
      documentStateCode: hasIssuingState(idType) ? claim.mobileClaims_id_state : undefined,
      documentIdType: numberOf(DOCUMENT_TYPES, idType),
      documentIdNumber: claim.mobileClaims_id_number,
      documentCountryCode: inThreeLetters(claim.mobileClaims_id_country),
    });
  }
}

const numberOf = (table: Record<string, number>, code?: string | null) => table[code ?? ''] ?? null;

function inThreeLetters(country?: string | null) {
  const codes: Record<string, string> = texts.CountriesAlpha2ToAplha3;
  return codes[country ?? ''];
}

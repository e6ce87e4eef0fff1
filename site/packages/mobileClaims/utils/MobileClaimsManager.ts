import { MobileConfig } from 'site/config/MobileConfig';
import { mobileapp } from 'site/core/mobileapp';
import { _stripCountryCode } from 'site/core/utils/common/masks';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import type { Id } from 'site/externalServices/qz/models/Id';
import type { PersonalInfoModel } from 'site/externalServices/qz/models/PersonalInfoModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { MobileClaimsMockModel } from '../mock/MobileClaimsMockModel';
import type { ClaimFields, PhotoLabel, Photos } from '../models/ClaimFields';
import { MobileClaimsSubmissionModel } from '../models/MobileClaimsSubmissionModel';

export const HOME_STATE = 'KV';

const DEFAULTS: ClaimFields = {
  mobileClaims_payment_method: 'ACH_BANK_DEPOSIT',
  mobileClaims_citizenship: 'RESIDENT',
  mobileClaims_id_type: 'ID_TYPE_STATE_ID',
  mobileClaims_id_country: 'US',
  mobileClaims_id_state: HOME_STATE,
};

const noClaim = () => ({
  fields: {
    mobileClaims_consent_anonimity: 'UNDEFINED',
    mobileClaims_consent_personal_information: 'UNDEFINED',
    mobileClaims_has_itin_work_ssn: 'NO',
    mobileClaims_itin_work_ssn: 'ITIN',
  } as ClaimFields,
  photos: {} as Photos,
  personalInfo: null as PersonalInfoModel | null,
  replies: new Map<string, { id?: Id }>(),
});

/** In memory only: a tax number, a bank account and a photo of an ID belong in no store and no log. */
const claim = ofPlayer(noClaim);

/** The claim that is under way. It may begin before the player signs in, and goes at logout. */
export const MobileClaimsManager = {
  /** For the code as it was scanned, with a type of `ClaimTicketTypeEnum`. A claim that was left goes on. */
  begin(ticketId: string, ticketType: number | null) {
    if (claim.fields.mobileClaims_ticketId === ticketId) return;
    MobileClaimsManager.reset();
    MobileClaimsManager.update({ mobileClaims_ticketId: ticketId, mobileClaims_ticketType: ticketType });
  },

  reset() {
    Object.assign(claim, noClaim());
  },

  /** The same object for as long as it is the same claim. */
  getClaimsModel: (): Readonly<ClaimFields> => claim.fields,

  update(fields: ClaimFields) {
    Object.assign(claim.fields, fields);
  },

  /** What the player has answered stays. */
  populateModelWithDefaults: () => MobileClaimsManager.update({ ...DEFAULTS, ...claim.fields }),
  populateModelWithMockData: () => MobileClaimsManager.update(MobileClaimsMockModel),

  getImageBase64: (label: PhotoLabel) => claim.photos[label] ?? null,
  setImageBase64(label: PhotoLabel, photo: string) {
    claim.photos[label] = photo.replace(/^data:image\/(png|jpeg);base64,/, '');
  },

  getPersonalInfoModel: () => claim.personalInfo,

  /** The claimant is who the account says; what it lacks stays empty. */
  async loadPersonalInfo() {
    const { fields } = claim;
    const { model } = await services.getPlayerPersonalInfo();
    // After a logout, the claim is the next player's.
    if (fields !== claim.fields) return;
    claim.personalInfo = model;
    const { firstName, lastName, dateOfBirth, emails, addresses, phones } = model.attributes;
    const address = addresses?.MAILING;
    const phone = _stripCountryCode(phones?.HOME?.number, MobileConfig.countryCodes.US);
    MobileClaimsManager.update({
      mobileClaims_personalInfo_firstName: firstName,
      mobileClaims_personalInfo_lastName: lastName,
      mobileClaims_personalInfo_dateOfBirth: dateOfBirth,
      mobileClaims_personalInfo_email: emails?.PERSONAL?.address,
      mobileClaims_personalInfo_address1: address?.address1,
      mobileClaims_personalInfo_address2: address?.address2,
      mobileClaims_personalInfo_city: address?.city,
      mobileClaims_personalInfo_state: address?.state,
      mobileClaims_personalInfo_postalCode: address?.postalCode,
      mobileClaims_personalInfo_isoCountryCode: address?.isoCountryCode,
      mobileClaims_personalInfo_phone_number: phone || undefined,
    });
  },

  getSubmissionDTO: () => MobileClaimsSubmissionModel.of(claim.fields, claim.photos),

  getClaimSubmissionResponse: (id: Id) => claim.replies.get(String(id)),
  setClaimSubmissionResponse(id: Id, reply: { id?: Id }) {
    claim.replies.set(String(id), reply);
  },
};

if (MobileConfig.debugMode) {
  mobileapp.debug ??= {};
  mobileapp.debug.mobileclaims = { MobileClaimsManager, MobileClaimsMockModel };
}

import { type ClaimFields, hasIssuingState } from '../models/ClaimFields';
import { HOME_STATE } from './MobileClaimsManager';

const BANK = [
  'mobileClaims_bank_routing_number',
  'mobileClaims_bank_account_number',
  'mobileClaims_bank_name',
  'mobileClaims_bank_account_type',
  'mobileClaims_bank_name_on_account',
] as const;

const NAMES = [
  'mobileClaims_citizenship',
  'mobileClaims_has_itin_work_ssn',
  'mobileClaims_itin_work_ssn',
  'mobileClaims_ssn_itin',
  'mobileClaims_confirm_ssn_itin',
  'mobileClaims_id_type',
  'mobileClaims_id_number',
  'mobileClaims_id_country',
  'mobileClaims_id_state',
  'mobileClaims_payment_method',
  ...BANK,
] as const;

/** The one state that the claimant's form is drawn from. It reaches the claim only when the player goes on. */
export type Answers = Record<(typeof NAMES)[number], string>;

/** The documents that a claimant may choose from; the first is proposed. */
const DOCUMENTS = {
  passport: ['ID_TYPE_PASSPORT'],
  resident: ['ID_TYPE_STATE_ID', 'ID_TYPE_DRIVING_LICENSE', 'ID_TYPE_PERMANENT_RESIDENT_CARD', 'ID_TYPE_OTHER'],
  nonResident: ['ID_TYPE_PASSPORT', 'ID_TYPE_EAC'],
};

/** The first in the list of countries. */
const FIRST_ABROAD = 'AF';

export const isResident = (answers: Answers) => answers.mobileClaims_citizenship !== 'NON_RESIDENT';
export const hasTaxNumber = (answers: Answers) =>
  isResident(answers) || answers.mobileClaims_has_itin_work_ssn === 'YES';
export const paysByCheck = (answers: Answers) => answers.mobileClaims_payment_method === 'CHECK';

export function documentsFor(answers: Answers) {
  // Every ITIN begins with a 9, and its holder shows a passport.
  if (!hasTaxNumber(answers) || answers.mobileClaims_ssn_itin.startsWith('9')) return DOCUMENTS.passport;
  return isResident(answers) ? DOCUMENTS.resident : DOCUMENTS.nonResident;
}

export const answersOf = (claim: ClaimFields) =>
  Object.fromEntries(NAMES.map((name) => [name, claim[name] ?? ''])) as Answers;

/** Makes the answers fit each other after the player has changed one. */
export function settle(before: Answers, changed: Answers): Answers {
  const now = { ...changed };
  if (isResident(now)) now.mobileClaims_has_itin_work_ssn = 'NO';
  const isSameKind = isResident(now) || now.mobileClaims_itin_work_ssn === before.mobileClaims_itin_work_ssn;
  if (!hasTaxNumber(before) || !hasTaxNumber(now) || !isSameKind) {
    now.mobileClaims_ssn_itin = '';
    now.mobileClaims_confirm_ssn_itin = '';
  }

  const documents = documentsFor(now);
  const isOffered = documents.includes(now.mobileClaims_id_type);
  if (!isOffered) now.mobileClaims_id_type = documents[0]!;
  if (!isOffered || (documents === DOCUMENTS.passport && documents !== documentsFor(before)))
    now.mobileClaims_id_number = '';

  if (!isResident(now) && now.mobileClaims_id_country === 'US') now.mobileClaims_id_country = FIRST_ABROAD;
  if (isResident(now) && (!isResident(before) || documents === DOCUMENTS.resident)) now.mobileClaims_id_country = 'US';
  now.mobileClaims_id_state ||= HOME_STATE;
  return now;
}

/** What the form doesn't show isn't part of the claim. */
export function toClaimFields(answers: Answers): ClaimFields {
  const fields: ClaimFields = Object.fromEntries(NAMES.map((name) => [name, answers[name] || null]));
  if (isResident(answers)) fields.mobileClaims_id_country = 'US';
  if (!hasIssuingState(answers.mobileClaims_id_type)) fields.mobileClaims_id_state = null;
  if (paysByCheck(answers)) for (const name of BANK) fields[name] = null;
  return fields;
}

/*
 * Turns a claim into labelled rows for the player to read before sending, and finds out from the
 * same rows what is still lacking. `row` drops empty lines, so a row without lines is one for
 * which the claim holds nothing; `missingRows` relies on that. The rows come in two groups, the
 * account's data and the answers given for this claim, and each carries the address where it can
 * be changed.
 */
import { _dobTimeStampToCustomString } from 'site/core/utils/common/dates';
import { maskAndFormatSSN, phoneNumberSpaceWithDash } from 'site/core/utils/common/masks';
import { texts } from 'site/nls/i18n';
import type { EditPageName } from 'site/packages/player/managePersonalInfo/main';
import type { ClaimFields } from '../models/ClaimFields';
import { FROM_REVIEW, STEPS } from './steps';

type Line = string | null | undefined;

/**
 * A code that the table doesn't know is shown as it is. An empty code is returned unchanged, for
 * `row` to drop.
 */
const nameIn = (table: Record<string, string>, code: Line) => code && (table[code] ?? code);

/** "+1- 555 - 010 - 0117". */
export const shownPhoneNumber = (number: Line) =>
  number ? `+1- ${phoneNumberSpaceWithDash(number, [3, 9], ' - ')}` : '';

/** What will be sent, in words; each row with the page on which it is changed. */
export function reviewRows(claim: ClaimFields) {
  const words = texts.claimSteps;
  // Empty parts go before the join. Otherwise two missing names would give a single space, which
  // counts as a line, and `missingRows` would take the name for present.
  const name = [claim.mobileClaims_personalInfo_firstName, claim.mobileClaims_personalInfo_lastName];
  // These rows lead to pages of the account: the date of birth gets
  // "#player/managepersonalinfo/dob/claim_verify", whose ending brings the player back to the
  // review.
  const account = [
    row(words.name, 'personalInformations', [name.filter(Boolean).join(' ')]),
    row(texts.myProfile.dob, 'dob', [_dobTimeStampToCustomString(claim.mobileClaims_personalInfo_dateOfBirth)]),
    row(words.email, 'mailaddress', [claim.mobileClaims_personalInfo_email]),
    row(texts.myProfile.address, 'address', [
      claim.mobileClaims_personalInfo_address1,
      claim.mobileClaims_personalInfo_address2,
      claim.mobileClaims_personalInfo_postalCode,
      claim.mobileClaims_personalInfo_city,
      nameIn(texts.states, claim.mobileClaims_personalInfo_state),
      nameIn(texts.countries, claim.mobileClaims_personalInfo_isoCountryCode),
    ]),
    row(words.phone, 'contacts', [shownPhoneNumber(claim.mobileClaims_personalInfo_phone_number)]),
  ];
  // `isRequired` has to follow the spread, because `row` sets it to true. A claim without any
  // citizenship still requires the tax number; "NON_RESIDENT" alone lifts that.
  const answers = [
    row(texts.citizenship, undefined, [nameIn(texts.Citizenships, claim.mobileClaims_citizenship)]),
    {
      ...row(texts.SSN_ITIN, undefined, [maskAndFormatSSN(claim.mobileClaims_ssn_itin)]),
      isRequired: claim.mobileClaims_citizenship !== 'NON_RESIDENT',
    },
    row(texts.ID_TYPE, undefined, [
      nameIn(texts.IdTypes, claim.mobileClaims_id_type),
      claim.mobileClaims_id_number,
      nameIn(texts.countries, claim.mobileClaims_id_country),
      nameIn(texts.states, claim.mobileClaims_id_state),
    ]),
    row(words.paymentMethod, undefined, [nameIn(texts.PaymentMethods, claim.mobileClaims_payment_method)]),
  ];
  const bank = row(words.bankAccount, undefined, [
    claim.mobileClaims_bank_routing_number,
    claim.mobileClaims_bank_account_number,
    claim.mobileClaims_bank_name,
    nameIn(texts.BankAccountTypes, claim.mobileClaims_bank_account_type),
    claim.mobileClaims_bank_name_on_account,
  ]);
  // The bank row joins only for a bank deposit. As it is required like the others, `missingRows`
  // would otherwise ask for an account from players who are paid in another way.
  return [account, claim.mobileClaims_payment_method === 'ACH_BANK_DEPOSIT' ? [...answers, bank] : answers];
}

/** What a light account lacks, by the names of its rows. */
export const missingRows = (claim: ClaimFields) =>
  reviewRows(claim)
    .flat()
    .filter(({ isRequired, lines }) => isRequired && !lines.length)
    .map(({ label }) => label);

/** Without a page of the account, the row is changed on the first step. */
const row = (label: string, page: EditPageName | undefined, lines: Line[]) => ({
  label,
  isRequired: true,
  lines: lines.filter(Boolean),
  address: `${page ? `#player/managepersonalinfo/${page}` : STEPS.details}/${FROM_REVIEW}`,
});

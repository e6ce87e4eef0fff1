/*
 * Carries personal information from the account into the upgrade form and back. `toUpgradeValues`
 * flattens the stored record into texts, `enteredAddress` takes the address out of the form, and
 * `toClaimantRecord` builds the record to be saved. That last step gets the address as an argument
 * of its own, so the one saved can differ from the one typed. The player's roles are asked at each
 * call and affect both the opened form and the saved record.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { _dobCustomStringToTimeStamp } from 'site/core/utils/common/dates';
import { removePhoneNumberFormatting } from 'site/core/utils/common/masks';
import { UserRoleManager } from 'site/core/utils/session/UserRoleManager';
import type { Address, PersonalInfo } from 'site/externalServices/qz/models/PersonalInfoModel';
import { texts } from 'site/nls/i18n';
import type {
  PostalAddress,
  SelectedAddress,
} from 'site/packages/player/managePersonalInfo/utils/AddressValidationManager';
import { toFormValues } from 'site/packages/player/managePersonalInfo/utils/formValues';
import { HOME_STATE } from './MobileClaimsManager';

/**
 * Taken off its object, `hasRole` is called without a `this` and must not come to need one.
 */
const { ROLE, hasRole } = UserRoleManager;

/**
 * Follows from the function, so a field added there is known to the whole form.
 */
export type UpgradeValues = ReturnType<typeof toUpgradeValues>;

export const livesInUS = (values: UpgradeValues) => values.mobileClaims_country === 'US';

/** The form as it opens: what the account knows, but for the tax number and the address. */
export function toUpgradeValues(stored: PersonalInfo) {
  // `mnumber` fills the daytime field and `pnumber` the evening one; `toClaimantRecord` has to
  // keep to the same pairing.
  const { firstName, lastName, suffix, dobMM, dobDD, dobYYYY, pnumber, mnumber } = toFormValues(stored);
  // Looked up in lower case and without punctuation: "Jr." is sought as "jr". A suffix that isn't
  // in the list stays as stored.
  const suffixes: Record<string, string> = texts.suffixList;
  // Any citizenship but "NON_RESIDENT", even none, opens as resident. An empty country code counts
  // as missing and becomes "US". `toAddressValues` gets no address here, so its fields are blank
  // except for the home state.
  return {
    ...{ firstName, lastName, dobMM, dobDD, dobYYYY },
    middleName: stored.middleName ?? '',
    suffix: suffixes[suffix.toLowerCase().replace(/\W/g, '')] ?? suffix,
    mobileClaims_citizenship: stored.citizenship === 'NON_RESIDENT' ? 'NON_RESIDENT' : 'RESIDENT',
    mobileClaims_countryOfOrigin: stored.countryOfOrigin ?? '',
    mobileClaims_ssn_itin: '',
    daytimePhoneNumber: mnumber,
    eveningPhoneNumber: pnumber,
    mobileClaims_country: stored.addresses?.MAILING?.isoCountryCode || 'US',
    ...toAddressValues(),
    mobileClaims_nonUSAddress1: '',
    mobileClaims_nonUSState: '',
    mobileClaims_nonUSPostalCode: '',
    mobileClaims_ageConsent: hasRole(ROLE.SECOND_CHANCE) ? 'on' : '',
  };
}

/** The fields of an address in the United States. */
export const toAddressValues = ({ address1, city, state, region, postalCode, postalCodeAddon }: Address = {}) => ({
  mobileClaims_address1: address1 ?? '',
  mobileClaims_city: city ?? '',
  mobileClaims_state: state ?? HOME_STATE,
  mobileClaims_county: region ?? '',
  mobileClaims_postalCode: postalCode ?? '',
  mobileClaims_postalCodeExtn: postalCodeAddon ?? '',
});

/**
 * An address abroad has neither county nor `zipcode4`; `toClaimantRecord` writes an empty text for
 * them.
 */
export const enteredAddress = (values: UpgradeValues): PostalAddress =>
  livesInUS(values)
    ? {
        street: values.mobileClaims_address1,
        city: values.mobileClaims_city,
        state: values.mobileClaims_state,
        county: values.mobileClaims_county,
        zipcode5: values.mobileClaims_postalCode,
        zipcode4: values.mobileClaims_postalCodeExtn,
      }
    : {
        street: values.mobileClaims_nonUSAddress1,
        city: values.mobileClaims_city,
        state: values.mobileClaims_nonUSState,
        zipcode5: values.mobileClaims_nonUSPostalCode,
      };

/** The personal information that makes a player a claimant. */
export function toClaimantRecord(
  values: UpgradeValues,
  stored: PersonalInfo,
  { address, isVerified }: Pick<SelectedAddress, 'address' | 'isVerified'>,
) {
  const { firstName, lastName, middleName, suffix, mobileClaims_citizenship: citizenship } = values;
  // The country comes from the form, because `enteredAddress` doesn't pass it on.
  const CLAIMS: Address = {
    type: 'CLAIMS',
    isoCountryCode: values.mobileClaims_country,
    address1: address.street,
    city: address.city,
    state: address.state,
    region: address.county ?? '',
    postalCode: address.zipcode5,
    postalCodeAddon: address.zipcode4 ?? '',
  };
  // Both roles together give "secondchance+claims"; one alone gives "claims". The country of
  // origin is blanked for residents, even if one was picked before citizenship was changed. The
  // form has no field for emails, so the stored ones are carried over.
  return {
    for: hasRole(ROLE.SECOND_CHANCE) && hasRole(ROLE.MOBILE_CLAIMS) ? 'secondchance+claims' : 'claims',
    ...{ firstName, lastName, middleName, suffix, gender: 'UNSPECIFIED', citizenship },
    countryOfOrigin: citizenship === 'NON_RESIDENT' ? values.mobileClaims_countryOfOrigin : '',
    dateOfBirth: _dobCustomStringToTimeStamp(`${values.dobMM}-${values.dobDD}-${values.dobYYYY}`),
    addresses: { CLAIMS },
    phones: { MOBILE: toPhone('MOBILE', values.daytimePhoneNumber), HOME: toPhone('HOME', values.eveningPhoneNumber) },
    emails: stored.emails,
    verifications: [
      { name: 'kyc.address.CLAIMS', verificationStatuses: [{ status: isVerified ? 'VERIFIED' : 'NOT_VERIFIED' }] },
    ],
  };
}

function toPhone(type: string, typed: string) {
  const number = removePhoneNumberFormatting(typed);
  // An empty number gets an empty calling code, as for an evening phone left blank.
  return { type, number, callingCode: number && String(MobileConfig.countryCodes.US) };
}

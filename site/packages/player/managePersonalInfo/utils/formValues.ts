/*
 * Translates between the stored record and the strings that form fields hold. `toFormValues` goes
 * from record to form, with '' for what is absent, so that fields and `changes` needn't deal with
 * undefined. Phone numbers go both ways, and `isAsStored` brings the typed and the stored one to
 * the same form before comparing, so grouping makes no difference.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { _dobTimeStampToCustomString } from 'site/core/utils/common/dates';
import { _stripCountryCode, formatPhoneNumber, removePhoneNumberFormatting } from 'site/core/utils/common/masks';
import type { PersonalInfo, Phone } from 'site/externalServices/qz/models/PersonalInfoModel';

export type PersonalValues = ReturnType<typeof toFormValues>;

/** Personal information as the fields of a form hold it, by their names. */
export function toFormValues({ firstName, lastName, suffix, dateOfBirth, emails, addresses, phones }: PersonalInfo) {
  // "05-13-1988" gives '05', '13' and '1988'; parts that the split doesn't yield become ''.
  const [dobMM = '', dobDD = '', dobYYYY = ''] = _dobTimeStampToCustomString(dateOfBirth).split('-');
  const { address1, address2, city, state, postalCode } = addresses?.MAILING ?? {};
  return {
    firstName: firstName ?? '',
    lastName: lastName ?? '',
    suffix: suffix ?? '',
    dobMM,
    dobDD,
    dobYYYY,
    email: emails?.PERSONAL?.address ?? '',
    address1: address1 ?? '',
    address2: address2 ?? '',
    city: city ?? '',
    state: state ?? '',
    postalCode: postalCode ?? '',
    pnumber: toShownNumber(phones?.HOME),
    mnumber: toShownNumber(phones?.MOBILE),
  };
}

/** "555-010-0117", whether the platform keeps it behind "+1 " or behind "1". */
export function toShownNumber(phone: Pick<Phone, 'number'> | undefined) {
  const code = MobileConfig.countryCodes.US;
  // Takes off a code of up to three digits if a space follows it, whatever the country: "+44
  // 2079460000" becomes "2079460000". A number kept as "15550100117" passes unchanged and loses
  // its code in the next step.
  const withoutCode = phone?.number?.replace(/^\+\d{1,3}\s+/, '');
  return formatPhoneNumber(_stripCountryCode(withoutCode, code), code);
}

/** "+1 5550100117"; nothing stays nothing. */
export function toStoredNumber(typed: string) {
  // An empty string is returned as it is, since a code with no number behind it would look like a
  // stored number.
  const digits = removePhoneNumberFormatting(typed);
  return digits && `+${MobileConfig.countryCodes.US} ${digits}`;
}

/** Whether a form still shows a number as it was stored. */
export const isAsStored = (typed: string, stored: Pick<Phone, 'number'> | undefined) =>
  toStoredNumber(typed) === toStoredNumber(toShownNumber(stored));

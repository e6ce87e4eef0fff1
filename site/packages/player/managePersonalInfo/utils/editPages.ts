/*
 * Describes the edit pages for personal information: the fields that each one draws, and how their
 * values become the part of the record to be saved. `changes` gets the form's values as strings,
 * named as in `toFormValues`, along with the stored record. Where a page writes into a collection,
 * such as emails or phones, it copies the stored entries first and then puts its own over them, so
 * that the others are kept.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { _dobCustomStringToTimeStamp } from 'site/core/utils/common/dates';
import type { PersonalInfo, Phone } from 'site/externalServices/qz/models/PersonalInfoModel';
import { texts } from 'site/nls/i18n';
import type { EditPageName } from '../main';
import { isAsStored, type PersonalValues, toStoredNumber } from './formValues';
import {
  addressFields,
  birthDateField,
  emailFields,
  type FormField,
  mobilePhoneField,
  nameFields,
  primaryPhoneField,
  suffixField,
} from './personalFields';

export interface EditPage {
  title: string;
  /** Names the page to the analytics. */
  section: string;
  fields: FormField[];
  /** All fields together are one value, as those of an address. */
  isOneValue?: boolean;
  /** The parts of the record that the page writes. */
  changes(values: PersonalValues, stored: PersonalInfo): PersonalInfo;
}

const nicknameField = (): FormField => ({
  name: 'nickname',
  label: texts.nickname,
  attributes: { autocomplete: 'nickname', maxlength: 30 },
});

/** The form shows another country's number without its code, and would give it ours. */
const numberOf = (typed: string, stored: Phone | undefined) =>
  stored?.number?.startsWith('+') && isAsStored(typed, stored) ? stored.number : toStoredNumber(typed);

/**
 * Functions rather than ready objects, so that texts and settings are read when a page is opened
 * and not when this module loads.
 */
export const editPages: Record<EditPageName, () => EditPage> = {
  personalInformations: () => ({
    title: texts.name,
    section: 'name',
    fields: [...nameFields(), suffixField(), ...(MobileConfig.allowNickNameUpdate ? [nicknameField()] : [])],
    // The picker's choice for no suffix has the value '', which is sent as null.
    changes: ({ firstName, lastName, suffix }) => ({ firstName, lastName, suffix: suffix || null }),
  }),

  dob: () => ({
    title: texts.dateOfBirth,
    section: 'date of birth',
    fields: [birthDateField()],
    isOneValue: true,
    // Month, day and year are joined in the order in which `toFormValues` splits them, as in
    // "05-13-1988".
    changes: ({ dobMM, dobDD, dobYYYY }) => ({
      dateOfBirth: _dobCustomStringToTimeStamp(`${dobMM}-${dobDD}-${dobYYYY}`),
    }),
  }),

  mailaddress: () => ({
    title: texts.emailAddress,
    section: 'email',
    fields: emailFields(),
    // The new entry replaces the stored PERSONAL one whole, and the address counts as unverified
    // from then on, even if it is the same as before.
    changes: ({ email }, { emails }) => ({
      emails: { ...emails, PERSONAL: { type: 'PERSONAL', address: email, verified: false } },
    }),
  }),

  address: () => ({
    title: texts.address,
    section: 'address',
    fields: addressFields(),
    isOneValue: true,
    // MAILING is built from the form alone: nothing of the stored MAILING entry is carried over,
    // while addresses of other types stay.
    changes: ({ address1, address2, city, state, postalCode }, { addresses }) => ({
      addresses: {
        ...addresses,
        MAILING: { type: 'MAILING', address1, address2, city, state, postalCode, isoCountryCode: 'US' },
      },
    }),
  }),

  contacts: () => ({
    title: texts.phoneNumber,
    section: 'phone',
    fields: [primaryPhoneField(), mobilePhoneField()],
    // HOME and MOBILE are taken out of the stored phones first. If `mnumber` is empty, spreading
    // it adds nothing, so the result has no MOBILE entry; had the stored one stayed among
    // `others`, clearing the field would have no effect. Other properties of the two entries are
    // kept, with type and number written over them.
    changes({ pnumber, mnumber }, { phones }) {
      const { HOME, MOBILE, ...others } = phones ?? {};
      return {
        phones: {
          ...others,
          HOME: { ...HOME, type: 'HOME', number: numberOf(pnumber, HOME) },
          ...(mnumber && { MOBILE: { ...MOBILE, type: 'MOBILE', number: numberOf(mnumber, MOBILE) } }),
        },
      };
    },
  }),
};

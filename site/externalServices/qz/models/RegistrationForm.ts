/*
 * Turns the flat form into the nested bodies of two requests: toRegistration() for a new player
 * and toUpgrade() for one who becomes a full player. Both share the date check, the digit filter
 * and the citizenship rule, but treat gaps differently: the first writes null or a fixed value,
 * the second mostly passes undefined on, which JSON leaves out. Neither changes the form or sends
 * anything.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { PlayerConsent } from './PlayerConsentsCollection';

type Text = string | null;

/** What the registration and upgrade screens gather, page by page. */
export interface RegistrationForm {
  email?: Text;
  /**
   * Goes out with an upgrade; a registration uses the email as user name.
   */
  username?: Text;
  password?: string;
  nickname?: Text;
  language?: Text;
  firstName?: Text;
  lastName?: Text;
  prefix?: Text;
  suffix?: Text;
  gender?: Text;
  /** Date of birth by its parts. */
  dobMM?: string | number | null;
  dobDD?: string | number | null;
  dobYYYY?: string | number | null;
  resident?: boolean;
  /**
   * Goes out with an upgrade; a registration sends an empty number whatever stands here.
   */
  ssn?: Text;
  securityPrompt1?: Text;
  securityWord1?: Text;

  address1?: Text;
  address2?: Text;
  address3?: Text;
  postalCode?: Text;
  city?: Text;
  state?: Text;
  isoCountryCode?: Text;
  /**
   * Decides for the whole billing address: while it is empty, the other billing fields are ignored
   * and the mailing address is used.
   */
  billing_address1?: Text;
  billing_address2?: Text;
  billing_address3?: Text;
  billing_postalCode?: Text;
  billing_city?: Text;
  billing_state?: Text;

  /**
   * Put before the phones of a registration; an upgrade takes the configured code instead.
   */
  countryCode?: string | number;
  /** First phone. */
  pnumber?: Text;
  /** Mobile phone. */
  mnumber?: Text;
  textReceiveAgree?: boolean;
  /**
   * Exactly "Yes" opts in to the geo check on an upgrade; a registration always sends false.
   */
  cellOptions?: Text;

  promo_code?: Text;
  loyalty?: Text;
  consents?: PlayerConsent[];
  /** The platform finishes the registration before it answers. */
  syncHeader?: boolean;
}

/**
 * "(555) 010-2030" becomes "5550102030"; null and undefined become an empty string.
 */
const digits = (number?: Text) => number?.replace(/\D/g, '') ?? '';
/**
 * An unanswered question counts as not resident.
 */
const citizenship = ({ resident }: RegistrationForm) => (resident ? 'RESIDENT' : 'NON_RESIDENT');

/** Noon in Greenwich keeps the day in every time zone of the country. */
function dateOfBirth({ dobMM, dobDD, dobYYYY }: RegistrationForm): number | null {
  // A missing part becomes NaN or 0, and either makes the comparison below fail, so an incomplete
  // date ends as null.
  const [year, month, day] = [Number(dobYYYY), Number(dobMM), Number(dobDD)];
  const date = new Date(Date.UTC(year, month - 1, day, 12));
  // Date.UTC rolls impossible days over instead of failing: 31 February 1990 comes back as 3
  // March, so month and day differ and the result is null. A year of 90 is read as 1990 and is
  // refused for the same reason.
  const exists = date.getUTCFullYear() === year && date.getUTCMonth() === month - 1 && date.getUTCDate() === day;
  return exists ? date.getTime() : null;
}

/** The body that makes a new player. */
export function toRegistration(form: RegistrationForm) {
  // Read once, so that the date of acceptance and the id of the terms hold the same value.
  const now = Date.now();
  // The body holds the date of birth twice, in the personal and in the nonpublic part; one value
  // keeps them equal.
  const birth = dateOfBirth(form);
  // With country code 1, "(555) 010-2030" becomes "+1 5550102030". Text without digits gives null
  // rather than a bare country code.
  const phone = (number: Text | undefined) => (digits(number) ? `+${form.countryCode} ${digits(number)}` : null);
  // Picks the named fields and turns empty text and undefined into null, so that each key stays in
  // the JSON.
  const orNull = <Name extends keyof RegistrationForm>(...names: Name[]) =>
    Object.fromEntries(names.map((name) => [name, form[name] || null]));

  return {
    password: form.password,
    personalInfo: {
      ...orNull('firstName', 'lastName', 'prefix', 'suffix', 'gender'),
      addresses: { MAILING: orNull('address1', 'address2', 'postalCode', 'city', 'state', 'isoCountryCode') },
      phones: {
        HOME: { type: 'HOME', number: phone(form.pnumber) },
        ...(form.mnumber && { MOBILE: { type: 'MOBILE', number: phone(form.mnumber) } }),
      },
      emails: { PERSONAL: { type: 'PERSONAL', address: form.email || null, verified: false } },
      citizenship: citizenship(form),
      taxCategory: '',
      businessTitle: '',
      timeZone: '',
      passwordHints: [
        {
          securityQuestion: { question: form.securityPrompt1 || null },
          securityAnswer: { answer: form.securityWord1 || null },
        },
      ],
      dateOfBirth: birth,
    },
    profile: {
      acceptedTermsAndConditionsDate: now,
      loyaltyTier: '',
      language: '',
      nickName: '',
      preferredCurrency: '',
      preferredPaymentMode: '',
      acceptsEmail: false,
      acceptsRewards: false,
      registrationDate: 0,
      userName: form.email || null,
      communicationPreferences: null,
      acceptTermsAndConditions: true,
      termsAndConditionsId: now,
      acceptsPromotionalSms: form.textReceiveAgree || false,
    },
    nonpublicPersonalInfo: {
      dateOfBirth: birth,
      feinNumber: '',
      socialSecurityNumber: '',
      securityCode: '',
      // The platform wants a document of every player; this one stands for none.
      identificationNumber: 'FCE34034',
      identificationIssuer: 'DMV',
    },
    playerCard: null,
    promotions: form.promo_code ? [{ type: 'REGISTRATION_PROMO', id: form.promo_code }] : null,
    optIntoGeoCompliance: false,
  };
}

/** The body that makes a full player of a light one; what the form lacks is left out. */
export function toUpgrade(form: RegistrationForm) {
  const countryCode = MobileConfig.countryCodes.US;
  // The country stands apart because the form has just one, which goes into both addresses.
  const { address1, address2, address3, postalCode, city, state, isoCountryCode } = form;
  const mailing = { address1, address2, address3, postalCode, city, state };
  const billing = {
    address1: form.billing_address1,
    address2: form.billing_address2,
    address3: form.billing_address3,
    postalCode: form.billing_postalCode,
    city: form.billing_city,
    state: form.billing_state,
  };

  // Spreading an empty string or undefined adds no key, so a blank mobile phone, nickname or
  // password leaves its entry out altogether. An empty password is thus not sent as a new one.
  return {
    nonpublicPersonalInfo: { dateOfBirth: dateOfBirth(form), socialSecurityNumber: form.ssn },
    optIntoGeoCompliance: form.cellOptions === 'Yes',
    playerCard: form.loyalty ? { type: form.loyalty, id: '0' } : null,
    personalInfo: {
      firstName: form.firstName,
      lastName: form.lastName,
      gender: form.gender,
      addresses: {
        MAILING: { ...mailing, type: 'MAILING', isoCountryCode },
        BILLING: { ...(form.billing_address1 ? billing : mailing), type: 'BILLING', isoCountryCode },
      },
      phones: {
        HOME: { type: 'HOME', number: `${countryCode}${digits(form.pnumber)}`, provider: 'Regular' },
        ...(form.mnumber && { MOBILE: { type: 'MOBILE', number: `${countryCode}${digits(form.mnumber)}` } }),
      },
      emails: { PERSONAL: { type: 'PERSONAL', address: form.email, verified: false } },
      citizenship: citizenship(form),
      taxCategory: '',
      passwordHints: [
        {
          securityQuestion: { question: form.securityPrompt1 },
          securityAnswer: { answer: form.securityWord1 },
        },
      ],
    },
    profile: {
      userName: form.username,
      acceptsEmail: true,
      acceptsRewards: true,
      preferredCurrency: 'USD',
      registrationLevel: MobileConfig.fullRegistrationLevel,
      language: form.language,
      ...(form.nickname && { nickName: form.nickname }),
    },
    consents: form.consents,
    ...(form.password && { password: form.password }),
  };
}

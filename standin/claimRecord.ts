/**
 * Tests a submitted claim field by field and names the fields that fail. Small functions make a
 * check out of a pattern, a list of allowed values or another check that matters only for a
 * deposit, and one table gives each field its check. A check gets the whole claim beside its own
 * value, because some fields depend on another. Fields that the table doesn't list go unnoticed.
 */
type Claim = Record<string, unknown>;
type Check = (value: unknown, claim: Claim) => boolean;

const DEPOSIT = 6;
const CHECK = 4;
const RESIDENT = 1;
const ISSUED_BY_STATE: unknown[] = [1, 2];

const text =
  (pattern = /\S/): Check =>
  (value) =>
    typeof value === 'string' && pattern.test(value);
const oneOf =
  (...allowed: unknown[]): Check =>
  (value) =>
    allowed.includes(value);
/**
 * Unless payment is by deposit, the field must be there as null; leaving it out is a fault.
 */
const forDeposit =
  (check: Check): Check =>
  (value, claim) =>
    claim.paymentMethodType === DEPOSIT ? check(value, claim) : value === null;

const taxNumber = text(/^\d{9}$/);
const country = text(/^[A-Z]{3}$/);
const state = text(/^[A-Z]{2}$/);
/** Base64 text that begins as a JPEG or a PNG does. */
const photo = text(/^(\/9j\/|iVBOR)[A-Za-z\d+/]+=*$/);

const CHECKS: Record<string, Check> = {
  firstName: text(),
  lastName: text(),
  // Null passes for everyone but a resident, while a malformed number fails for all.
  taxId: (value, claim) => taxNumber(value, claim) || (value === null && claim.citizenFlag !== RESIDENT),
  sex: text(),
  dateOfBirth: Number.isInteger,
  citizenFlag: oneOf(1, 2),
  primaryPhoneNumber: text(/^\d{10}$/),
  emailAddress: text(/@/),
  addressLine1: text(),
  city: text(),
  state,
  country,
  postalCode: text(),
  ticketType: oneOf(1, 2),
  ticketId: text(/^(\d{4}-\d{9}-\d{6}|\d{28})$/),
  paymentMethodType: oneOf(DEPOSIT, CHECK),
  routingNumber: forDeposit(text(/^\d{9}$/)),
  accountNumber: forDeposit(text(/^\d{8,17}$/)),
  bankName: forDeposit(text()),
  bankAccountType: forDeposit(oneOf(1, 2)),
  nameOnAccount: forDeposit(text()),
  idImage: photo,
  idImageMimeType: text(/^image\//),
  ticketFrontImage: photo,
  ticketFrontImageMimeType: text(/^image\//),
  ticketBackImage: photo,
  ticketBackImageMimeType: text(/^image\//),
  // Both answers must be given, but either may be false. Without any disclaimers the field is a
  // fault, not an exception.
  disclaimers: (value) =>
    ['anonymityWaiver', 'personalInformationConsent'].every((name) => typeof (value as Claim)?.[name] === 'boolean'),
  documentIdType: oneOf(1, 2, 3, 4, 5, 6),
  documentIdNumber: text(),
  documentCountryCode: country,
  // Here the field must be left out for other documents; null is a fault, unlike in the bank
  // fields.
  documentStateCode: (value, claim) =>
    ISSUED_BY_STATE.includes(claim.documentIdType) ? state(value, claim) : value === undefined,
};

/** The fields of a submitted claim that the claims service doesn't take as they are. */
export const faultsOf = (claim: Claim) => Object.keys(CHECKS).filter((field) => !CHECKS[field]?.(claim[field], claim));

/*
 * Gives the texts for a failed player registration, from a general failure down to a single form
 * field. One row covers reason codes of the whole operation, and the rows whose keys go on with
 * INPUT_VALIDATION_FAILED cover rejected input. Of those, INVALID_NULL and INVALID_VALUE are keyed
 * by the path of the field, while the last row puts the kind of error in front of the path. The
 * same field can thus read differently by failure: password gives 'Password is required' under
 * INVALID_NULL and 'Password is invalid' under INVALID_VALUE. The table is plain data, built once
 * when the module loads.
 */
import type { FailureTable } from 'site/nls/messages/failureRows';
import { withSupport } from 'site/nls/messages/standardTexts';

/**
 * Many codes come in two spellings joined in one key, a short one and one with a longer
 * REGISTRATION prefix, so that both share a text; keep the pair together when editing.
 * REGISTRATION_USER_EMAIL_ALREADY_REGISTERED stands apart from the EMAIL_ALREADY_REGISTERED pair
 * and has its own wording. INVALID_NULL and INVALID_VALUE list the same field paths, so a new form
 * field needs an entry in both. Paths are literal text: those two rows write
 * emails.PERSONAL.address, the last row emails[PERSONAL].address, and the two are different keys.
 * Only the first row has an otherwise text; the validation rows define none for a field they don't
 * list.
 */
export const registration: FailureTable = {
  'ERROR.OVK.Player.Registration.RegisterPlayer': {
    otherwise: withSupport('Player Registration Failed, please try again.'),
    'WITHCARD_EMAIL_VERIFICATION | REGISTRATION_WITHCARD_EMAIL_VERIFICATION':
      'Registration with card unsuccessful, email verification failed.',
    'WITHCARD_EMAIL_ALREADY_REGISTERED | REGISTRATION_WITHCARD_EMAIL_ALREADY_REGISTERED':
      'Registration with card unsuccessful, email already registered.',
    'WITH_THIS_CARD_ALREADY_REGISTERED | REGISTRATION_USER_WITH_THIS_CARD_ALREADY_REGISTERED':
      'Registration with card unsuccessful, card already registered.',
    'PLAYERCARD.ID | REGISTRATION_VALIDATION_ERROR_PLAYERCARD.ID':
      'Registration playercard unsuccessful.  Please try again or call us at 1-877-555-0142 for more help.',
    'PLAYERCARD | REGISTRATION_VALIDATION_ERROR_PLAYERCARD':
      'Registration playercard unsuccessful.  Please try again or call us at 1-877-555-0142 for more help.',
    'PROFILE | REGISTRATION_VALIDATION_ERROR_PROFILE': 'Registration unsuccessful, profile error.',
    'PERSONALINFO.USERNAME | REGISTRATION_VALIDATION_ERROR_PERSONALINFO.USERNAME':
      'Registration unsuccessful, personalinfo username error.',
    'PERSONALINFO.PHONES | REGISTRATION_VALIDATION_ERROR_PERSONALINFO.PHONES':
      'Registration unsuccessful, personalinfo phones error.',
    'PERSONALINFO.PASSWORDHINTS | REGISTRATION_VALIDATION_ERROR_PERSONALINFO.PASSWORDHINTS':
      'Registration unsuccessful, personalinfo password hints error.',
    'PERSONALINFO.LASTNAME | REGISTRATION_VALIDATION_ERROR_PERSONALINFO.LASTNAME':
      'Registration unsuccessful, personalinfo lastname error.',
    'PERSONALINFO.FIRSTNAME | REGISTRATION_VALIDATION_ERROR_PERSONALINFO.FIRSTNAME':
      'Registration unsuccessful, personalinfo firstname error.',
    'PERSONALINFO.EMAILS | REGISTRATION_VALIDATION_ERROR_PERSONALINFO.EMAILS':
      'Registration unsuccessful, personalinfo emails error.',
    'PERSONALINFO.CITIZENSHIP | REGISTRATION_VALIDATION_ERROR_PERSONALINFO.CITIZENSHIP':
      'Registration unsuccessful, personalinfo citizenship error.',
    'PERSONALINFO.ADDRESSES | REGISTRATION_VALIDATION_ERROR_PERSONALINFO.ADDRESSES':
      'Registration unsuccessful, personalinfo address error.',
    'PERSONALINFO.ACCEPTTERMSANDCONDITIONS | REGISTRATION_VALIDATION_ERROR_PERSONALINFO.ACCEPTTERMSANDCONDITIONS':
      'Registration unsuccessful, personalinfo accept terms and conditions error.',
    'PERSONALINFO | REGISTRATION_VALIDATION_ERROR_PERSONALINFO': 'Registration unsuccessful, personalinfo error.',
    'PASSWORD | REGISTRATION_VALIDATION_ERROR_PASSWORD': 'Registration unsuccessful, password error.',
    'NONPUBLICPERSONALINFO.DATEOFBIRTH | REGISTRATION_VALIDATION_ERROR_NONPUBLICPERSONALINFO.DATEOFBIRTH':
      'Registration unsuccessful, Date of Birth error.',
    'NONPUBLICPERSONALINF | REGISTRATION_VALIDATION_ERROR_NONPUBLICPERSONALINF':
      'Registration unsuccessful, Non public info error.',
    REGISTRATION_VALIDATION_ERROR: 'Registration unsuccessful, something went wrong.',
    'EMAIL_MISSING | REGISTRATION_USER_EMAIL_MISSING': 'Registration unsuccessful, email missing.',
    'EMAIL_ALREADY_REGISTERED | REGISTRATION_EMAIL_ALREADY_REGISTERED':
      'Registration unsuccessful. Email aleady exists.',
    REGISTRATION_USER_EMAIL_ALREADY_REGISTERED: 'Registration unsuccessful, email exists.',
    USERNAME_ALREADY_REGISTERED: 'Registration unsuccessful. Username already exists.',
    MOBILE_PHONE_ALREADY_REGISTERED: 'Registration unsuccessful. Mobile number is already used.',
    'SSN_ALREADY_REGISTERED | REGISTRATION_SSN_ALREADY_REGISTERED': 'Registration unsuccessful, SSN exists.',
    'RESERVED_KEY_ALREADY_REGISTERED_FOR_USER | REGISTRATION_RESERVED_KEY_ALREADY_REGISTERED_FOR_USER':
      'Registration unsuccessful, SSN already taken.',
    PLAYER_IS_BLACKLISTED: 'This SSN is blacklisted',
    'MISSING_PASSWORD_HINTS | REGISTRATION_MISSING_PASSWORD_HINTS':
      'Registration unsuccessful. Missing password hints.',
    'INCORRECT_DATE_FORMAT | REGISTRATION_INCORRECT_DATE_FORMAT': 'Registration unsuccessful.incorrect date format.',
    'SMS_ERROR | REGISTRATION_SMS_ERROR':
      'Registration unsuccessful. SMS error. Please try again or call us at 1-877-555-0142 for more help.',
    'FAILED_ADDING_USER_IN_SMS | REGISTRATION_FAILED_ADDING_USER_IN_SMS':
      'Registration unsuccessful. Error adding user in SMS.',
    'CREATING_CONTRACT_FAILED | REGISTRATION_CREATING_CONTRACT_FAILED':
      'Registration unsuccessful.  error during creating player.',
    'CONTRACT_RESERVATION_FAILED | REGISTRATION_CONTRACT_RESERVATION_FAILED':
      'Registration unsuccessful.  error during creating player.',
  },
  'ERROR.OVK.Player.Registration.RegisterPlayer.INPUT_VALIDATION_FAILED.INVALID_NULL': {
    'nonpublicPersonalInfo | nonpublicPersonalInfo.dateOfBirth': 'Date Of Birth is required',
    personalInfo: 'First Name, Last Name, Gender are required',
    'personalInfo.firstName': 'First Name is required',
    'personalInfo.lastName': 'Last Name is required',
    'personalInfo.gender': 'Gender is required',
    'personalInfo.addresses.CONTACT.address1': 'Address is required',
    'personalInfo.addresses.CONTACT.postalCode': 'Zip Code is required',
    'personalInfo.addresses.CONTACT.city': 'City is required',
    'personalInfo.addresses.CONTACT.region': 'State is required',
    'personalInfo.addresses.CONTACT.isoCountryCode': 'Country Code is required',
    'personalInfo.phones.LANDLINE.number': 'Phone Number is required',
    'personalInfo.emails.PERSONAL.address': 'Email Address is required',
    'personalInfo.passwordHints[0].securityQuestion.question': 'Security Question is required',
    'personalInfo.passwordHints[0].securityAnswer.answer': 'Security Answer is required',
    password: 'Password is required',
    'profile | profile.username': 'Username is required',
    'profile.acceptsEmail': 'Marketing is required',
    'profile.acceptsSms': 'Marketing is required',
    'profile.acceptsPromotionalEmail': 'Marketing is required',
    'profile.acceptsPromotionalSms': 'Marketing is required',
  },
  'ERROR.OVK.Player.Registration.RegisterPlayer.INPUT_VALIDATION_FAILED.INVALID_VALUE': {
    'nonpublicPersonalInfo | nonpublicPersonalInfo.dateOfBirth': 'Date Of Birth is invalid',
    personalInfo: 'First Name, Last Name, Gender are required',
    'personalInfo.firstName': 'First Name is invalid',
    'personalInfo.lastName': 'Last Name is invalid',
    'personalInfo.gender': 'Gender is invalid',
    'personalInfo.addresses.CONTACT.address1': 'Address field should accept characters only',
    'personalInfo.addresses.CONTACT.postalCode': 'Zip Code is invalid',
    'personalInfo.addresses.CONTACT.city': 'City field should accept characters only',
    'personalInfo.addresses.CONTACT.region': 'State is invalid',
    'personalInfo.addresses.CONTACT.isoCountryCode': 'Country Code is invalid',
    'personalInfo.phones.LANDLINE.number': 'Phone Number is invalid',
    'personalInfo.emails.PERSONAL.address': 'Email Address is invalid',
    'personalInfo.passwordHints[0].securityQuestion.question': 'Security Question is invalid',
    'personalInfo.passwordHints[0].securityAnswer.answer': 'Security Answer is invalid',
    password: 'Password is invalid',
    'profile | profile.username': 'Username is invalid',
    'profile.acceptsEmail': 'Marketing is invalid',
    'profile.acceptsSms': 'Marketing is invalid',
    'profile.acceptsPromotionalEmail': 'Marketing is invalid',
    'profile.acceptsPromotionalSms': 'Marketing is invalid',
  },
  'ERROR.OVK.Player.Registration.RegisterPlayer.INPUT_VALIDATION_FAILED': {
    'NEW_PASSWORD_CONTAINS_PLAYER_PROPERTY.password': "Player's password contains player property",
    'UNIQUENESS.personalInfo.emails[PERSONAL].address': 'Email already exists',
    'UNIQUENESS.personalInfo.profile.userName': 'Username entered has been registered already',
  },
};

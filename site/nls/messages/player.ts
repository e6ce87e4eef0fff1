/*
 * Gives the texts a player reads when a call about the account, limits, password, personal info,
 * devices, consents, geo compliance, activation or invitations fails. Each key of the table names
 * an operation; its value is either one text for the failure as a whole or a nested object that
 * picks a text by reason code. Nothing here runs per failure: the strings are built once, when the
 * module loads, by withSupport or taken from the ready constants in standardTexts. A change to one
 * of those constants therefore reaches each row that refers to it, while texts written out in
 * place have to be edited one by one.
 */
import type { FailureTable } from 'site/nls/messages/failureRows';
import { accountClosed, accountLocked, someSortOfError, withSupport } from 'site/nls/messages/standardTexts';

/**
 * A key such as 'PLAYER_ACCOUNT_LOCKED | PLAYER_LOCKED' is one string to TypeScript, not a union,
 * so both its spelling and its separator matter. Rows without an otherwise entry, such as
 * AUTH_CHECK, AddFavorites and INVITE, define no general text here for a code they don't list.
 * Dotted names are not nested: GetSecurityQuestions.ForgotPassword is a row beside
 * GetSecurityQuestions, with its own text for PLAYER_NOT_FOUND. The numeric key 76 becomes the
 * string '76' and is enumerated before otherwise, whatever its place in the literal. Several texts
 * spell out the support number themselves, so changing it in withSupport leaves them as they were.
 */
export const player: FailureTable = {
  'ERROR.OVK.Player.Account.GetAccount': withSupport('Error getting player account, please try again.'),
  'ERROR.OVK.Player.Account.UpdateAccount': withSupport('Error updating player account, please try again.'),
  'ERROR.OVK.Player.Account.TransferMoney.FromGamingAccount': withSupport('Error transfering money, please try again.'),
  'ERROR.OVK.Player.Account.TransferMoney.ToGamingAccount': withSupport('Error transfering money, please try again.'),
  'ERROR.OVK.Player.Account.TransferMoney.CashOut': withSupport('Error transfering money, please try again.'),
  'ERROR.OVK.Player.Limits.GetWagerLimits': withSupport('Error getting player limits, please try again.'),
  'ERROR.OVK.Player.Limits.UpdateWagerLimits': {
    otherwise: withSupport('Error updating player limits, please try again.'),
    FINANCIAL_LIMIT_EXCEEDED: 'Tried to create a financial limit greater than system global financial limit',
    INPUT_VALIDATION_FAILED: 'Invalid limits value',
    'WEEKLY_LIMIT_TOO_LOW | WEEKLY_LIMIT_TOO_HIGH': 'Weekly limit lower than daily',
  },
  'ERROR.OVK.Player.Limits.UpdateSessionLimits': 'Unable to save the session limits. Please try again later.',
  'ERROR.OVK.Player.Limits.GetRemainingSessionLimits': 'Unable to retrieve remaining session limits.',
  'ERROR.OVK.Player.Password.UpdatePassword': {
    otherwise: withSupport('Unable to change password, please try again.'),
    OLD_PASSWORD_DOES_NOT_MATCH: 'Old Password does not match',
    OLD_AND_NEW_PASSWORDS_ARE_THE_SAME: 'Player cannot use his past 5 passwords.',
    INVALID_PASSWORD_FORMAT:
      'Invalid password. Password must be a minimum of 8 and maximum of 20 characters and contain a mix of capital letters, lowercase letters, and at least one number. The following special characters may be used: !#$%^&*. Your password cannot contain your username.',
    PASSWORD_OLD_INVALID: 'Old password is invalid',
    NEW_MUST_NOT_EQUAL_OLD: 'Current password and new password should not be same.',
    NEW_RETYPE_MUST_MATCH_NEW: 'Password needs to match to reset.',
    PASSWORD_CHANGE_NOTICE:
      'Although your Tolvern Club password does not expire, you should change it periodically to keep your account secure.',
    PASSWORD_USED_BEFORE: 'Please enter a password that has not been used in the past.',
    PASSWORD_UPDATED_SUCCESSFULLY: 'Your new password was successfully updated.',
    UNABLE_TO_CHANGE_PASSWORD: withSupport('Unable to change password, please try again.'),
  },
  'ERROR.OVK.Player.Security.GetSecurityQuestions': {
    otherwise: withSupport('Please check the entered email address and try again.', 'at'),
    PLAYER_LOCKED: 'Player account locked. You can contact customer support on 1-877-555-0142.',
    PLAYER_NOT_FOUND: 'Player not found. Please verify your email address.',
    PLAYER_CLOSED: 'Player account is closed',
    PLAYER_ACCOUNT_LOCKED: accountLocked,
    PLAYER_ACCOUNT_CLOSED: accountClosed,
    USER_EMAIL_NOT_FOUND: "What you entered doesn't match our records. Please try again or call us at 1-877-555-0142.",
  },
  'ERROR.OVK.Player.Security.GetSecurityQuestions.ForgotPassword': {
    PLAYER_NOT_FOUND: 'Username and Email address do not match. Please correct the problem and try again.',
    PLAYER_ACCOUNT_CLOSED: accountClosed,
    PLAYER_ACCOUNT_LOCKED: accountLocked,
  },
  'ERROR.OVK.Player.Security.ForgottenPassword': {
    otherwise: withSupport('Unable to reset password, please check security answer.'),
    INCORRECT_DATA: "The info you're entering doesn't match our records. Please call us for help at 1-877-555-0142",
    INVALID_PLAYER_PASSWORD_HINT: 'Invalid security answer',
    'PLAYER_ACCOUNT_LOCKED | PLAYER_LOCKED': accountLocked,
    PLAYER_ACCOUNT_CLOSED: accountClosed,
    PLAYER_CLOSED: 'Player account is closed. You can contact customer support on 1-877-555-0142.',
    76: 'Your account has been locked. Please contact customer care for assistance.',
  },
  'ERROR.OVK.Player.PersonalInfo.GetPersonalInfo': withSupport('Error getting personal info, please try again.'),
  'ERROR.OVK.Player.PersonalInfo.UpdatePersonalInfo': {
    otherwise: withSupport('Update Personal Info Failed, please try again.'),
    MOBILE_PHONE_ALREADY_REGISTERED: 'Mobile phone number already registered',
    MOBILE_PHONE_NOT_REGISTERED: 'Please add a mobile phone number to your personal information first.',
    UPDATE_PERSONALINFO_VALIDATION_FAILED: 'Update personal info failed.',
    UPDATE_PERSONALINFO_SECURITY_HINTS_VALIDATION_FAILED: 'Given security question or answer is not valid.',
    UPDATE_PERSONALINFO_IN_SMS_FAILED: 'Update personal info failed due SMS.',
    UPDATE_PERSONALINFO_BUSINESS_VALIDATION_FAILED_COUNTRY: 'Update personal info failed. Not allowed country.',
    UPDATE_PERSONALINFO_BUSINESS_VALIDATION_FAILED_30DAYS:
      "Update Address info failed. You can't change Address before 30 days from registration.",
  },
  'ERROR.OVK.Player.PersonalInfo.UpdatePersonalInfo.INPUT_VALIDATION_FAILED': {
    'INVALID_VALUE.phones[LANDLINE].number': 'Phone number did not pass general validation',
    'INVALID_VALUE.emails[PERSONAL].address': 'Email did not pass general validation',
    'UNIQUENESS.emails[PERSONAL].address': 'Email already exists',
    'NEW_PASSWORD_CONTAINS_PLAYER_PROPERTY.password': "Player's password contains player property.",
    'INVALID_NULL.passwordHints[0].securityQuestion | INVALID_NULL.passwordHints[0].securityQuestion.question':
      'Security Question field cannot be null',
    'INVALID_NULL.passwordHints[0].securityAnswer | INVALID_NULL.passwordHints[0].securityAnswer.answer':
      'Security Answer field cannot be null',
    'INVALID_VALUE.passwordHints': 'Security Question or Security Answer is invalid',
    'INVALID_VALUE.passwordHints[0].securityQuestion.question': 'Security Question is invalid',
    'INVALID_VALUE.passwordHints[0].securityAnswer.answer': 'Security Answer is invalid',
  },
  'ERROR.OVK.Player.UpdateDataAccuracy': {
    DATA_ACCURACY_UPDATE_FAILURE: withSupport('Update data accuracy failed, please try again.'),
    SYSTEM_UNAVAILABLE: withSupport('System unavailable, please try again later.'),
  },
  'ERROR.OVK.Player.Profile.GetProfile': withSupport('Error getting player profile, please try again.'),
  'ERROR.OVK.Player.Profile.UpdateProfile': {
    otherwise: withSupport('Update player profile failed, please try again.'),
    'UPDATE_PROFILE_FAILED | UPDATE_PERSONALINFO_VALIDATION_SYSTEM_EXCEPTION': 'Update profile failed.',
    UPDATE_PERSONALINFO_VALIDATION_FAILED_PASSWORDHINTS: 'Update personal info failed. Incorrect password hints.',
  },
  'ERROR.OVK.Player.AUTH_CHECK': {
    'GEO_COMPLIANCE_DENIED | GEO_COMPLIANCE_REQUIRES_DEVICE_AUTH | GEO_COMPLIANCE_DEVICE_AUTH_FAILED':
      'You are not within state boundries.',
    GEO_COMPLIANCE_OPT_IN_REQUIRED: 'You are using data plan please opt-in.',
  },
  'ERROR.OVK.Player.AddFavorites': {
    TOO_MANY_FAVORITE_WAGERS: 'Too many favorite wagers.',
  },
  'ERROR.OVK.Player.AuthorizedDevices.GetDevices': withSupport('We cannot get the list of authorized devices.'),
  'ERROR.OVK.Player.AuthorizedDevices.UpdateDevice': {
    otherwise: withSupport("We cannot update this device's data."),
    MISSING_FINGERPRINT_DEVICE: withSupport('We cannot find this device.'),
  },
  'ERROR.OVK.Player.AuthorizedDevices.RemoveDevice': {
    otherwise: withSupport('We cannot remove this device.'),
    MISSING_FINGERPRINT_DEVICE: withSupport('We cannot find this device.'),
  },
  'ERROR.OVK.Player.AuthorizedDevices.GetConfiguration': withSupport(
    'We cannot get configuration of the authorized devices.',
  ),
  'ERROR.OVK.Player.LoyaltyServiceManager.GetPoints': withSupport('We cannot get your loyality points.'),
  'ERROR.OVK.Players.Consents.GetConsents': withSupport('We cannot fetch consents.'),
  'ERROR.OVK.Players.Consents.UpdateConsents': withSupport('We cannot update consents.'),
  'ERROR.OVK.Players.Consents.GetConsent': withSupport('We cannot get the consent details.'),
  'ERROR.OVK.Players.Consents.UpdateConsent': withSupport('We cannot update the consent.'),
  'ERROR.OVK.Players.RequestData.GetRequests': withSupport('We cannot get a list of your requests.'),
  'ERROR.OVK.Players.RequestData.SendRequest': {
    otherwise: withSupport('We cannot send your request.'),
    'DATA_EXPORT_PLAYER_TASK_IN_EXECUTION | DATA_EXPORT_TASK_ALREADY_EXECUTED':
      'You have a request in progress. The system does not allow multiple requests.',
  },
  'ERROR.OVK.Players.PlmPush.GET': withSupport('We cannot fetch subscription data.'),
  'ERROR.OVK.Players.PlmPush.UPDATE': withSupport('We cannot update subscription data.'),
  'ERROR.OVK.Players.PlmPush.REGISTER': withSupport('We cannot subscribe this device for push notifications.'),
  'ERROR.OVK.Players.PlmPush.DELETE': withSupport('We cannot unsubscribe this device for push notifications.'),
  'ERROR.OVK.Players.Account.CloseAccount': withSupport('We cannot close your account.'),
  'ERROR.OVK.GeoCompliance.MobileCarriers.GetMobileCarriers': 'Error occurred while obtaining mobile carrier data.',
  'ERROR.OVK.GeoCompliance.Player.MobilePhone.SetMobileInfo': {
    otherwise: 'Error occurred while setting mobile phone info.',
    GMS_MOBILE_NUMBER_NOT_UNIQUE: 'This mobile number is already used.',
  },
  'ERROR.OVK.GeoCompliance.Player.MobilePhone.GetMobileInfo': 'Error occurred while obtaining mobile info data',
  'ERROR.OVK.GeoCompliance.Player.SubmitOptinData': {
    otherwise: 'Error occurred when submitting opt-in data',
    GMS_MOBILE_NUMBER_NOT_UNIQUE: 'This mobile number is already used.',
  },
  'ERROR.OVK.Activation': {
    otherwise: someSortOfError,
    SERVICE_NOT_FOUND: 'Service not found.',
    CREDENTIAL_NOT_FOUND: 'Credentials not found.',
    CONTRACT_NOT_FOUND: 'Contract not found.',
    TOKEN_INVALID: 'Activation token is invalid.',
    TOKEN_TIMED_OUT: 'Token timed out.',
    TOKEN_ALREADY_ACTIVATED: 'User is already active.',
    EMAIL_NOT_DEFINED_FOR_PLAYER: 'Email for a player is not defined.',
    USERNAME_CREDENTIAL_NOT_IN_PREACTIVE_STATE: 'Username credential not in preactive state.',
    SERVICE_STATUS_INVALID: 'Service status invalid.',
    INCORRECT_DATA: 'Incorrect data.',
    TOKEN_CONTACT_INVALID: 'Token contact invalid.',
  },
  'ERROR.TRELVO.AddressValidation': 'We could not check the address. Please try again later.',
  'ERROR.OVK.INVITE': {
    DUPLICATED_INVITATION: 'DUPLICATED INVITATION',
    FRIEND_ALREADY_REGISTERED: 'Player already has an account.',
    GENERIC_ERROR: withSupport('We could not send the invitation. Please try again later.'),
  },
};

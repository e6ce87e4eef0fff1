/*
 * Builds one plain object of English texts that callers read by key, with nested groups where a
 * form or feature has its own set. The object is put together once, when the module loads, from
 * literals, two shared constants and the imported outcome texts. Placeholders such as {0} and $0
 * stay in the texts as they are, so filling them is up to whoever reads the text. Some texts carry
 * markup or a line break, and some are pieces of one sentence, such as registrationTM1 and
 * tandcPopupText, whose trailing space keeps them apart from the words that follow.
 */
import { submissionOutcomes } from 'site/nls/submissionOutcomes';

/**
 * Three keys share this text: registrationSSNReq, registrationSSNLength and
 * registrationSSNLengthNine, so a missing number and one of the wrong length are told in the same
 * words. An edit here changes all three; to word one case differently, give that key its own
 * string instead. The constant has to stand above the object, because the object reads it while it
 * is being built, and a const can't be read before its own line has run.
 */
const invalidTaxNumber = 'Enter a valid SSN/ITIN. (numbers only, no dashes)';
/**
 * SubmissionOutcome uses this text twice, and the order there matters, since a later key in an
 * object literal replaces an earlier one. __DEFAULT__ stands before the spread, so an entry of
 * that name in submissionOutcomes would win over it. SC_SYSTEM stands after the spread, so this
 * text wins whatever submissionOutcomes has for that code; with the spread moved to the end, that
 * would no longer hold. __DEFAULT__ is an ordinary key: a plain lookup of an unlisted code gives
 * undefined, and the reader has to ask for the default itself.
 */
const notProcessed = 'We are having a problem processing your request. Please try again later.';

/** Registering and upgrading an account, paying, purchase triggers, permissions, and the popups of an update. */
export const registration = {
  // Registration pages
  registration: 'Registration',
  register: 'Join Now',
  registerAccount: 'Register Account',
  letMeIn: 'Let me in',
  eventSource: 'How did you hear about us?',
  SAME_AS_PRIMARY_PHONE: 'Same as Primary Phone Number',
  emailBodyTooltip: 'Your email address is also your username. We send messages about your account to it.',
  passwordBodyTooltip:
    'Use 8 to 20 characters with at least 1 uppercase letter, 1 lowercase letter and 1 number. Allowed special characters are ! # $ % ^ & *',
  securityQuestionBodyTooltip: 'We ask this question when you forget your password.',
  eventSourceBodyTooltip: 'If you have a code from an event or a promotion, enter it here.',
  dobBodyTooltip: 'You must be 18 or older to register an account.',
  addressBodyTooltip: 'Please provide the address where you live. It will be used to verify your identity.',
  primaryPhoneBodyTooltip: 'We call this number when we need to reach you about your account or a prize.',
  registrationStep1JoinTolvernClub: 'JOIN THE TOLVERN CLUB',
  registrationStep1body: 'Create your free account to enter second chance drawings and promotions.',
  registrationStep1AccountSetup: 'ACCOUNT SETUP',
  registrationStep2WelcomeTolvernClub: 'WELCOME TO THE TOLVERN CLUB',
  registrationStep2body: 'Your account is ready. Tell us what you would like to hear about.',
  registrationStep2NeedKnow: 'I NEED TO KNOW! MESSAGE ME',
  registrationStep2NeedKnowBody: 'Choose the messages that you want to receive. You can change this at any time.',
  registrationStep5Header: 'Confirm your information',
  registrationHeader: {
    loginInformation: 'Login Information',
    personalInformation: 'Personal Information',
    addressInformation: 'Address Information',
    accountInformation: 'Account Information',
    consentInformation: 'Consent Information',
    tolvernClub: 'Tolvern Club',
  },

  // Results of a registration
  registrationLoggedIn: 'You are logged in - to open registration form you have to be logged out',
  messagePlayerRegistrationRegisterSuccessful: 'Registration Successful.',
  messagePlayerRegistrationRegisterSuccessfulPreferencesError:
    'Registration Successful.\nYour message preferences could not be saved. You can set them in your account.',
  accountUpgraded: 'Your account has been upgraded.',
  welcome: 'Welcome',
  registrationConfirmation: {
    welcomeHeading: 'Welcome!',
    welcomeMessage: 'You are now logged in to KV Lottery!',
    body: 'Add funds to your account to start playing.',
    addFundsButton: 'Add Funds',
    reminder: 'Please confirm your email address. We sent you a message with a link.',
    rejection: 'We could not verify your information. Please contact the Lottery at 1-877-555-0142 for assistance.',
  },

  // Upgrading to a full account
  upgrade: 'Upgrade',
  upgradeYourProfile: 'Upgrade your profile',
  upgradeProfileMessage: 'Upgrade your profile to add funds and purchase tickets.',
  thanksIWantToKeepExploring: 'Thanks, I want to keep exploring',

  // Consents of a light registration
  lightRegistration: {
    consentMainDescription: 'Please tell us how we may use your information.',
    promoOffersConsent: 'I want to receive promotional offers',
    alertsAndNotificationsConsent: 'I want to receive alerts and notifications',
    directMarketingConsent: 'I agree to direct marketing',
    targetedCommunicationConsent: 'I agree to messages that are chosen for me',
    realTimeMonitoringConsent: 'I agree that my play is monitored in real time',
    promotionalOffersTooltipBody: 'We send you news about games, prizes and special offers.',
    promotionalOffersTooltipTitle: 'Promotional offers',
    insufficientRegistrationLevel:
      'Your user level is insufficient to perform purchases, please upgrade your player to be able to wager.',
  },

  // Forms of personal information
  accountForms: {
    month: 'Month',
    day: 'Day',
    year: 'Year',
    mobile: 'mobile',
    notProvided: 'Not provided',
    checkAddress: 'Check your address',
    step: 'Step {0} of {1}',
  },

  // What a player can choose to hear of
  preferences: {
    fineTune: 'Fine tune the way to stay connected!',
    onlyWhatYouWant: 'Receive only the information you want by updating your preferences.',
    eachSelection: 'With each selection you ‘Opt-In’ to know about the Corvallen Lottery.',
    selectAllThatApply: '[Select all that apply]',
    stopPush: 'I would like to stop receiving push notifications on this device.',
    subscribe: 'SUBSCRIBE',
    unsubscribe: 'UNSUBSCRIBE',
    needsConsent:
      'This option is not available due to noticiation consent settings. You can update consent by visiting <a href="#player/consentsManagement">consent management</a>',
    hours: 'Hours',
    minutes: 'Minutes',
    messageDetail: 'Message Detail',
  },
  notices: {
    gameUpdates: 'Games Updates And Offers',
    drawGames: 'Draw Games',
    scratchOffs: 'Scratch Offs',
    jackpotAlerts: 'Jackpot Alerts',
    dailyWinningNumbers: 'Daily Winning Numbers',
    sweepstakes: 'Sweepstakes',
    events: 'Lottery Events In My Area',
    surveys: 'Surveys',
    focusGroups: 'Research Focus Groups',
    claimUpdates: 'Mobile Claim Updates',
    promotionalOffers: 'Promotional Offers',
    selectAll: 'Select All',
    all: 'All',
    unsubscribeFromAll: 'Unsubscribe from all <br>notifications from KV lottery',
    supplyMobileNumber: 'Please supply your mobile number to recieve text updates',
    textConsentRequired: 'Please agree to receive text messages, or choose none.',
    onlyThisDevice: 'Only applicable to this device',
    pushReceiveAgree: 'I agree to receive Push Notifications from the KV Lottery and I have read the',
  },

  // Names
  nickname: 'Nickname',
  suffix: 'Suffix',
  selectSuffix: 'Select a suffix',
  suffixList: { jr: 'Jr.', sr: 'Sr.', ii: 'II', iii: 'III', iv: 'IV', v: 'V' },
  registrationFirstNameReq: 'Please enter your First name',
  registrationFirstNameMin: 'First Name must be at least 2 characters long.',
  registrationFirstNameLength: 'First Name must be between 2 and 30 characters long.',
  registrationFirstNameRegex: 'Please enter valid characters',
  registrationLastNameReq: 'Please enter your Last name',
  registrationLastNameMin: 'Last Name must be at least 2 characters long.',
  registrationLastNameLength: 'Last Name must be between 2 and 30 characters long.',
  registrationLastNameReqex: 'Please enter valid characters',

  // Birth date and tax number
  enterYourDateOfBirth: 'Enter your date of birth',
  enterYourBirthMonthNumerically: 'Enter a your birth month numerically',
  enterYourBirthDayNumerically: 'Enter a your birth day numerically',
  enterYourBirthYear: 'Enter a you birth year',
  registrationDobReq: 'Date of Birth is required.',
  registrationDobValidationError: 'Please enter a valid Date of Birth. You must be 18 or older to register.',
  registrationConfirmDob: 'I confirm that my date of birth is correct',
  registrationSSNReq: invalidTaxNumber,
  registrationSSNLength: invalidTaxNumber,
  registrationSSNLengthNine: invalidTaxNumber,

  // Address
  addressInformation: 'Address information',
  addressInformationTooltipBody: 'Please enter house and street number, zip code, city and social security number',
  enterYourAddressInformation: 'Enter your address information',
  registrationAddresReq: 'Address is required.',
  registrationAddresLength: 'Address must be between 5 and 50 characters long.',
  registrationAddresRegex: 'Please enter a valid Address.',
  registrationAddresSuiteRegex: 'Please enter a valid Suite or Apartment number.',
  registrationCityReq: 'City is required.',
  registrationCityMinLength: 'City must be at least 2 characters long.',
  registrationCityMaxLength: 'You have exceed character limit of 20',
  registrationCityValid: 'Please enter a valid City.',
  registrationStateReq: 'State is required.',
  registrationZipReq: 'ZIP Code is required.',
  registrationZipLength: 'Please enter at least 5 characters',
  registrationZipRegex: 'Please enter a valid ZIP Code.',

  // The postal service's check of an address
  addressEntered: 'Address you entered',
  uspsVerifiedAddress: 'Address verified by the postal service',
  addressSelectAction: 'Please choose the address to use.',
  addressNotFound: 'We could not find this address. Please check it.',
  addressInvalidApartment: 'The apartment or suite number does not belong to this address. Please check it.',
  addressMissingApartment: 'The apartment or suite number is missing. Please add it.',
  certifyAddress: 'I certify that this is my address',
  useSelectedAddress: 'Use selected address',
  useEnteredAddress: 'Use the address as entered',
  editEnteredAddress: 'Edit the address',

  // Email, phone and password
  registrationUserReq: 'Email Address is required.',
  registrationUserLength: 'Username must be between 6 and 40 characters long.',
  registrationUserRegex: 'Please enter a valid Email Address.',
  registrationEmailReq: 'Please enter email address',
  registrationEmailLength: 'Please enter at least 3 characters',
  registrationEmailValid: 'Invalid email address entered',
  registrationEmailConfirmReq: 'Please confirm your Email Address.',
  registrationEmailConfirmEqual: 'The Email Addresses do not match.',
  enterYouPhoneNumber: 'Enter your phone number',
  registrationPnumberReq: 'Please enter a Number. This field is required.',
  registrationPnumberLength: 'Invalild number entered. Phone number must be 10 digits long.',
  registrationPnumberValid: 'Phone Number must contain digits only.',
  registrationMnumberLength: 'Invalild number entered. Mobile number must be 10 digits long.',
  registrationMnumberValid: 'Mobile Number must contain digits only.',
  registrationPasswordReq: 'Please enter password',
  registrationPasswordNotEqual: 'Your password cannot be the same as your username.',
  registrationConfirmPasswordReq: 'Please confirm your password.',
  registrationConfirmPasswordEqual: 'Password does not match',
  registrationAnwserReq: 'Security answer is required.',
  registrationAnwserLen: 'Answer has a maximum of 255 characters.',

  // Codes and terms
  selectCampaignReq: 'Campaign is required.',
  registrationLoyaltyHeader: 'Loyalty Card',
  registrationLoyalty: 'Enter the number of your loyalty card',
  registrationReferTokenHeader: 'Refer a Friend',
  registrationReferToken: 'Enter the code from your friend',
  registrationTM1: 'I accept the ',
  registrationTM2: 'Terms and Conditions',
  registrationTM3Star: '*',
  registrationTermsReq: 'Please accept the Terms and Conditions.',

  // What a scanned document filled in
  scannedData: 'Scanned data',
  scannedDataPersonalInfomation: 'Personal information',
  scannedDataAddressInfomation: 'Address information',

  // The Tolvern Club
  TolvernClub: {
    Registration: {
      ADDRESS: 'Address*',
      ACCOUNT_SETUP: 'Account Setup',
      ANSWER: 'Answer*',
      CITY: 'City*',
      CONFIRM_EMAIL_ADDRESS: 'Confirm Email Address*',
      CONFIRM_PASSWORD: 'Confirm Password*',
      CREATE_ACCOUNT: 'Create Account',
      EMAIL: 'Email',
      EMAIL_ADDRESS: 'Email Address*',
      EVENT_SOURCE_CODE: 'Event / Source Code',
      FIRST_NAME: 'First Name*',
      LAST_NAME: 'Last Name*',
      LET_ME_IN: 'Let me in',
      PASSWORD: 'Password*',
      PRIMARY_PHONE_NUMBER: 'Primary Phone Number*',
      PUSH_NOTIFICATIONS: 'Push Notifications',
      SECURITY_QUESTION: 'Security Question*',
      STATE: 'State*',
      STEP_1_HEADER: 'Join the Tolvern Club',
      STEP_1_NOTE: 'Create your free account to enter second chance drawings and promotions.',
      STEP_2_HEADER: 'Welcome to the Tolvern Club, $0!',
      STEP_2_NOTE: 'Your account is ready.',
      STEP_2_PREFERENCES_HEADER: 'I need to know! Message me',
      STEP_2_PREFERENCES_NOTE: 'Choose the messages that you want to receive. You can change this at any time.',
      STEP_3_HEADER: 'You are all set',
      STEP_3_NOTE: 'Please confirm your email address. We sent you a message with a link.',
      SUITE_APT: 'Suite / Apt#',
      TEXT: 'Text',
      TEXT_RECEIVE_AGREE: 'I agree to receive Text Messages from the KV Lottery short code 50827 and have read the',
      TEXT_UNSUBSCRIBE_ALL: 'Reply STOP to any text message to stop them all.',
      Tooltips: {
        ADDRESS: 'Please provide the address where you live. It will be used to verify your identity.',
        DATE_OF_BIRTH: 'You must be 18 or older to register an account.',
        EMAIL_AS_USERNAME: 'Your email address is also your username.',
        PASSWD:
          'Use 8 to 20 characters with at least 1 uppercase letter, 1 lowercase letter and 1 number. Allowed special characters are ! # $ % ^ & *',
        PRIMARY_PHONE: 'We call this number when we need to reach you about your account or a prize.',
        PROMO_CODE: 'If you have a code from an event or a promotion, enter it here.',
        SECURITY_QUESTION: 'We ask this question when you forget your password.',
      },
      ZIP_CODE: 'Zip Code*',
    },
    // By the outcome code of an entry
    SubmissionOutcome: {
      __DEFAULT__: notProcessed,
      ...submissionOutcomes,
      SC_SYSTEM: notProcessed,
    },
    DELETE_ENTRY: 'Delete Entry',
    DELETE_ENTRY_BODY: 'Are you sure you want to delete? This can not be undone.',
  },

  // Paying
  notEnoughFunds: "You don't have enough funds to finish the transaction, please adjust your purchase.",
  addPaymentSourcePopupHeader: 'Add Payment Source',
  goToPaymentSourceButton: 'Go on my Payment Method',
  goToPaymentSourceText: 'You do not have enough funds to buy this. Please add funds or change your selections.',
  cannotConfirmWagerError:
    'Error receiving successful purchase confirmation. Please check your transaction history to confirm if your purchase has been placed before trying again.',
  touchIDSettings: 'Login Settings (finger print)',
  invalidDateRangeError: 'Please select valid date range',
  sessionLimitExceeded: 'You have reached your session limits.',

  // Purchase triggers
  purchaseTriggers: 'Purchase Triggers',
  setTrigger: 'Set Trigger',
  editTrigger: 'Edit trigger',
  recentWinners: 'Recent winners',
  winAgain: 'Win Again',
  winAgainTitle:
    "It’s easy to Win Again! Simply set your $ threshold for an auto ticket re-purchase and you're back in the game.",
  jackpotTriggersTitle:
    'Jackpot triggers allow you to automatically purchase tickets for your favorite game when a jackpot reaches a certain amount.',

  // Titles of alerts
  alertCallbackGenericTitle: 'Alert',
  successCallbackGenericTitle: 'Success',

  // A new version of the app
  updatePopupTitle: 'New version {0} is available!',
  updatePopupInstallAndUpdateInfo:
    "Press update to proceed.<br>Notice the update process may take some time.<br>Please don't close the app while installing the new version.</p>",
  updatePopupOpenWebpageInfo: 'Please update to the new version.',
  updateButton: 'Update Now',
  updateLater: "No Thanks, I'll update Later",
  updatePopupStatusLoading: 'Loading',
  updatePopupStatusLoaded: '% loaded...',
  updateErrorMessage:
    'Error downloading update. Please try Again. If the problem persists you can contact customer support on 877-555-0142',

  // New terms, new privacy policy
  tandcPopupTitle: 'Update',
  tandcPopupText: 'Terms and Conditions have changed since last accepted. Please Accept new ',
  tandcPopupTextLink: 'Terms and Conditions.',
  tandcPopupButton: 'Accept',
  tandcPopupDeclineButton: 'Decline',
  privacyPolicyPopupTitle: 'Privacy policy',
  privacyPolicyUpdated: 'The Privacy Policy has been updated since you have accepted it last time.',
  privacyPolicyUpdateDate: 'Update date:',
};

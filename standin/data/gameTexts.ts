const DOLLARS = {
  decimalSeparator: '.',
  thousandsSeparator: ',',
  currencySymbol: '$',
  currencySymbolBeforeAmount: true,
  defaultWinsValue: '$0',
};

const site = { en_us: { buy: { USD: DOLLARS }, try: { USD: DOLLARS } } };

/** For the controller of version 2, by site. */
export const currencyFormats = { 4: site, default: site };

const genericErrorText = 'If this happens again, please call the Lottery at 877-555-0142.';
const otherError = 'The game had to stop.';

/** For the controller of version 1. */
export const languageFile = {
  default: {
    ...DOLLARS,
    warningMessage: 'You have been playing for a while. Time for a break?',
    exitButton: 'Exit',
    continueButton: 'Continue',
    outdatedOSMessage: "This phone's system is too old for the game.",
    logInMessage1: 'Enjoying it? Sign in to play for prizes.',
    logInMessage2: 'Free tries win no prizes. Sign in to play for real.',
    logInButtonMessage: 'Sign in',
    declineLogInButtonMessage: 'Keep trying',
    genericErrorText,
    otherError,
    errors: {
      genericErrorText,
      otherError,
      insufficientBalance: 'Your balance is too low for this game.',
      responsibleLimitsReached: 'You have reached one of your limits.',
      networkError: 'The Lottery could not be reached. A game that you have paid for will wait for you.',
      quotaError: 'You have used all your free tries for today.',
      geoLocationError: 'We could not confirm that you are inside the state.',
      geoLocationRequiresDeviceAuthError: 'Please allow the app to see where you are.',
      wagerAlreadyFinished: 'This game has been played already.',
      winPaymentError: 'Your prize could not be paid yet.',
      unfinishedGameError: 'Please finish your open game first.',
      notConfirmedPurchase: 'Nothing was bought.',
      playerIsRestricted: 'Your account may not play this game.',
      wagerError: 'The game could not be bought.',
    },
  },
};

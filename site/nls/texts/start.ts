// biome-ignore-all lint/suspicious/noTemplateCurlyInString: an amount follows its dollar sign

/** What the code of the start reads. A text belongs here only then: every player waits for these. */
export const start = {
  // The header
  header: {
    menu: 'navigation menu',
    logo: 'Korvel Lottery',
    club: 'Tolvern Club',
    signInOrJoin: 'Sign In / Join',
    cart: 'Shopping cart',
    items: 'items',
    cancel: 'cancel',
  },
  backIcon: 'Back Icon',
  sessionTime: 'Session Time',
  balance: 'Balance',
  points: 'points',
  cashout: 'Cashout',
  leaveBoardSelectionWarning: 'All tickets will be reset. Are you sure you want to continue?',
  leavePage: 'Are you sure?',

  // The home page
  menu: {
    title: 'Menu',
    quickActions: 'Quick actions',
    debug: 'Debug',
    appVersion: 'App Version',
    nextKenoDraw: 'Next keno drawing',
  },
  menuNavHome: 'Home',
  menuNavDrawGames: 'Draw Games',
  menuNavDidIWin: 'Check my Ticket',
  menuNavWinningNumbers: 'Winning Numbers',
  menuNavRetailLocator: 'Retailer Locator',
  menuNavTolvern: 'Tolvern Club Second Chance',
  menuNavMyAccountMenu: 'My Account Menu',
  menuNavMyFavorites: 'My Favorites',
  homePageOptions: { activeGames: 'Active Games' },
  estimatedJackpotLabel: 'Estimated Jackpot Amount',
  cashOption: 'Cash Option',
  jackpotDateLabel: 'Next Draw',
  winningNumbersTitle: 'Winning Numbers',
  jadeorbWinningNumbers: 'Jadeorb Winning Numbers',
  resultsPending: 'Results not in',
  viewAll: 'View All',
  pastDraws: 'Past Drawings',
  checkMyTicket: 'Check My Ticket',
  ePlayslip: 'ePLAYSLIP',
  play: 'Play',
  selectYourNumbers: 'Select Your Numbers',
  quickPick: 'Quick Pick',
  quickBuy: 'Quick Buy',
  playFavorites: 'Play Favorites',
  playResponsiblyBody:
    'Must be 18 or older to buy a lottery ticket. Please play responsibly. If you or someone you know has a gambling problem, call <span class="unbroken">1-800-QUILBEX®</span>.',

  // Draws and wagers
  drawWithNumber: 'Draw # {0}',
  drawTypeMidday: 'MIDDAY',
  drawTypeEvening: 'EVENING',
  noOpenDraws: 'There are no current or future draws for this game.',
  qpFlag: 'QP',
  CONTINUOUS_PLAY_VALUE: 'Continuous Play',
  systemWagering: {
    systemLabel: '{name} | {tickets} Tickets | ${price}',
    betName: '{number} Numbers',
    systemWager: 'System Wager',
    systemBetTypeId: 'System Bet Type ID',
  },
  storedTickets: {
    review: 'Review ticket details',
    upcoming: 'Upcoming',
    saveAndExit: 'Save and Exit',
    paper: 'Paper Tickets',
    digital: 'Digital Tickets',
    daily: 'Daily',
    hit: 'drawn',
  },
  notAvailable: "<span class='not-available'>Not Available</span>",
  notAvailableText: 'Not Available',

  // Popups and notices
  ok: 'OK',
  confirm: 'Confirm',
  cancel: 'Cancel',
  close: 'Close',
  closeButton: 'Close',
  popupDialog: 'Popup dialog',
  closePopupDialog: 'Close popup dialog',
  pendingNotification:
    'You have <b class="text-primary">{0}</b> pending notification. <br /><a href="#myTickets">View now</a>',
  pendingNotifications:
    'You have <b class="text-primary">{0}</b> pending notifications. <br /><a href="#myTickets">View now</a>',
  verifyEmailTitle: 'Verify Email',
  verifyEmailBody:
    'Your email address requires verification to use all of our services. Please go to your mailbox and follow instructions provided in the message.',
  selfExcludedPlayerTitle: 'Info',
  selfExcludedPlayerMessage: 'Player is Self-Excluded',

  // What can go wrong anywhere
  pageNotLoaded: {
    title: 'This page did not open',
    body: 'Please check your connection.',
    tryAgain: 'Try Again',
  },
  noNetworkConnection: 'No Internet connection. You need to connect to a Wi-Fi or data network & try again.',
  generalError: 'An error occurred, please try again or contact the Lottery at 1-877-555-0142 for assistance.',
  failureCallbackGenericTitle: 'Error',
  failureCallbackGenericMessage:
    'There has been some sort of error, please try again. If the problem persists you can contact customer support on 1-877-555-0142.',
  unableToLoadContent: 'Unable to load content',
  sessionConflictMessage: 'Looks like you have logged in another location. Please continue using that or relogin.',
  messagePlayerRegistrationRegisterSuccessfulLoginError:
    'Registration Successful, but we could not log you in. Please log in with your new account.',

  // The phone
  thisFeatureIsNotSupported: 'This feature is currently not available on your device.',
  pleaseGrantPermissions: 'You need to grant permissions to continue',
  'android.permission.CAMERA': 'You need to grant Camera permission',
  'android.permission.READ_PHONE_STATE': 'We need to access your phone information to launch the Barcode Scanner',
  getLogs: 'Get Logs',
  logsOnlyOnDevice: 'The logs cannot be stored when not on a real device.',
  logsStored: 'Log grab successful.',
  logsNotStored: 'An error occured when storing the logs.',

  // For screen readers
  ariaLabel: {
    winningNumbersFor: 'Winning numbers for',
    clickForMore: 'click for more',
    clickForMoreInfo: 'Click for more info',
    buttonToDeleteRow: 'Remove play',
    myTicket: 'My Ticket',
    wizzadRowAdded: 'Row added. Numbers ',
    deleteThisWager: 'Remove this wager',
    socialShare: 'social share',
    QcodeImage: 'QR Code Image',
    barcodeImage: 'Barcode Image',
    virtualCardLogo: 'Virtual Card Logo',
    scanAnotherTicket: 'Scan another ticket',
    winners: 'Winners',
    view: 'View',
    edit: 'Edit',
    manageLimits: 'manage limits',
    secondaryNumber: { megamillions: 'Mega Ball', powerball: 'Power Ball' },
  },

  // The names of pages in the analytics
  GAanalytics: {
    instantTicket: 'Instant Ticket',
    secondChance: 'Second Chance',
    retailLocator: 'Retail Locator',
    managepersonalinfo: 'Manage Personal Info',
    howItWorks: 'How it works',
    grabLogs: 'Grab Logs',
    howtoplay: 'How to play',
    tandc: 'Terms and Conditions',
    barcodeScanner: 'Barcode Scanner',
    dynamicMockLoader: 'Dynamic Mock Loader',
    pickGameSummary: 'Pick Game Summary',
    aboutthisapp: 'About this app',
    mytransactions: 'My Transactions',
    myEntries: 'My Entries',
    cartReceipt: 'Cart Receipt',
    dynamicConfig: 'Dynamic Config',
    winNumView: 'Winning Numbers View',
    responsibleGaming: 'Responsible Gaming',
  },
};

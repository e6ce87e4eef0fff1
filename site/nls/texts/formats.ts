// Patterns are compiled without flags, so the Latin letters with accents are spelled out as ranges.
// An accent may also be a sign of its own, after its letter.
const LETTERS = 'a-zA-ZÀ-ÖØ-öø-ɏ\u0300-\u036fḀ-ỿ';
/** A phone's keyboard types the curly apostrophe, and the Hawaiian one. */
const IN_NAMES = String.raw`\s.'’ʻ\-`;
const IN_ADDRESSES = `${IN_NAMES}#/,`;

/** Formats of dates, money and codes, and the patterns that forms check against. */
export const formats = {
  // Money and points
  currencySymbol: '$',
  pointSymbol: 'Points',
  plusSign: '+',
  shortThousand: 'K',
  shortMillion: 'M',
  shortBillion: 'B',
  K: 'Thousand',
  M: 'Million',
  B: 'Billion',
  thousands: 'Thousands',
  millions: 'Millions',
  billions: 'Billions',

  // Masks and examples of what to type
  phoneNumberMask: '000-000-0000',
  mobilePlaceHolder: 'XXXXXXXXXX',
  microTransactionPlaceholder: '0.00',

  // Dates
  dateOfBirthFormat: '(MM/DD/YYYY)',
  dateOfBirthRegexpFormat: '$2/$3/$1',
  dateFormats: {
    winningNumbersDateFormat: 'ddd, MM/DD/YYYY',
    winningNumbersDefaultDateFormat: 'ddd MM/DD/YYYY',
    winningNumbersDateFormatKeno: 'ddd, MMM DD, YYYY hh:mm A',
    winningNumbersDateFormatBubblix: 'MM/DD/YYYY hh:mma',
    winningNumbersDateFormatKenoWizard: 'MM/DD/YYYY hh:mma',
    winningNumbersDateFormatBubblixAndKeno: 'ddd MM/DD/YYYY hh:mm a',
    winningNumbersDateFormatBrisktab: 'ddd, MM/DD/YYYY, hh:mm a',
    winningNumbersDateFormatBrisktabCatalog: 'MM/DD/YYYY, hh:mm a',
    winningNumbersDateFormatHandfort: 'ddd, MM/DD/YYYY, hh:mm a',
    winningNumbersDateFormatHandfortHome: 'ddd, MM/DD/YYYY hh:mm A',
    prizeDateFormatBrisktab: 'dddd MM/DD/YYYY',
    nextDrawDateMainCarousel: 'ddd, MM/DD/YYYY',
    playerHistoryDateFormat: 'ddd MMM. DD, YYYY',
    playerWagerDateFormat: 'ddd, MMM D',
    cartEstimateDateFormat: 'MM/DD/YYYY',
    cartReceiptDateFormat: 'MMM DD, YYYY',
    groupPlayDateFormat: 'DD MMM YYYY',
    cartReceiptStartEndDate: 'MM/DD/YYYY',
    instantTicketDateFormat: 'MM/DD/YYYY',
    drawDateReceiptView: 'MMM DD YYYY',
    drawDateGameSummaryView: 'ddd MMM DD, YYYY',
    wagerGetDrawDate: 'ddd MMM. DD, YYYY',
    nativeDatePickerWidget: 'ddd MMM. DD, YYYY',
    nativeDatePickerWidgetIOS: 'MM/DD/YYYY',
    historyPopupViewTransactionDate: 'ddd, MMM D',
    genericDateFormat: 'MM/DD/YYYY',
    htmlDateTimeFormat: 'YYYY-MM-DD',
    historyDateFormat: 'MM/DD/YY',
    kenoLookupResultsFormat: 'MM/DD/YYYY hh:mmA',
    kenoReciptDateFormat: 'MM/DD/YYYY',
    kenoUtilsDateFormat: 'YYYY-MM-DD-HH:mm',
    notificationDateFormat: 'MM/DD/YYYY h:mm A',
    instantTicketGamesDateFormat: 'MM/DD/YY',
    personalInfoviewDateFormat: 'MM/dd/yyyy',
    personalInfoviewMonthDateFormat: 'MM-yyyy',
    secondChanceDateFormat: 'MM/DD/YYYY h:mm A',
    myTransactionsGroupHeaderDateFormat: 'DD MMM YYYY',
    myTransactionsTransactionDetailDateFormat: 'MM/DD/YYYY',
    myTransactionCustomDateFormat: 'YYYY-MM-DD',
    timeZone: 'America/New_York',
  },
  // Countdowns: days, hours, minutes and seconds left
  ssnDateFormats: {
    myTicketsDays: '%d days %H hrs',
    myTicketsDay: '%d day %H hrs',
    myTicketsHours: '%H:%M:%S',
  },

  // Patterns of form fields
  addressRegex: `^[0-9${LETTERS}][0-9${LETTERS}${IN_ADDRESSES}]*$`,
  address2Regex: `^[0-9${LETTERS}${IN_ADDRESSES}]+$`,
  cityRegex: `^[${LETTERS}${IN_NAMES}]*$`,
  nameRegex: `^[${IN_NAMES}]*[${LETTERS}][${LETTERS}${IN_NAMES}]*$`,
  passwordRegex: String.raw`(?=^.{8,20}$)(?=.*\d)(?=.*[a-z])(?=.*[A-Z])[0-9a-zA-Z!#$%^&*]*$`,
  postalRegex: '^[0-9]{5}$',
  usernameRegex: "^[a-zA-Z0-9-_.+']+@?[a-zA-Z0-9-_.']+$",
};

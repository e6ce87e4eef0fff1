/*
 * Turns a failed request into an error code, and an error code into the texts that the game shows.
 * codeOfFailure goes by words in the reply, then by the status, and then falls back on the unknown
 * error. localizeErrorMessages sees only the code, so a new code needs an entry in TEXT_KEYS if it
 * is to have a text other than the one for other errors.
 */
import { ERROR_CODES as SHARED_CODES } from '../shared/constants';
import type { RequestFailure } from '../shared/request';

/** A stop that is no failure: a declined purchase, a phone that is too old. */
export const NOT_ACTUAL_ERROR_CODE = '00000';

/**
 * The shared codes come first, so a name that is repeated below them takes the value given here.
 */
export const ERROR_CODES = {
  ...SHARED_CODES,
  HWK_ALREADY_INIT: '20770',
  NO_INIT_PARAMS: '20774',
  LANG_FILE_NOT_FOUND: '20760',
  LANG_FILE_ERROR: '20764',
  UNKNOWN_ERROR: '29000',

  INSUFFICIENT_BALANCE: '23730',
  RESPONSIBLE_LIMIT_1: '23732',
  RESPONSIBLE_LIMIT_2: '23734',
  RESPONSIBLE_LIMIT_3: '23736',
  UNFINISHED_GAME: '23738',
  PAYMENT_ERROR: '23740',
  WAGER_ERROR: '23742',
  NETWORK_ERROR_1: '23690',
  NETWORK_ERROR_2: '24790',
  NETWORK_ERROR_3: '20856',
  WAGER_FINISHED: '24800',
  WIN_PAYMENT_ERROR: '24802',
  GEO_COMPLIANCE_ERROR: '29002',
  QUOTA_ERROR: '29003',
  GEO_COMPLIANCE_REQUIRES_DEVICE_AUTH: '29004',
  PLAYER_IS_RESTRICTED_ERROR: '29005',
};

const CODES = ERROR_CODES;

/**
 * How the refusals of one request become codes.
 */
interface Mapping {
  /** The first that a refusal with status 400 holds gives its code. */
  words: Record<string, string>;
  /**
   * Keyed by HTTP status or by timeout. A status without an entry, such as 0 for a server that
   * wasn't reached, ends as UNKNOWN_ERROR.
   */
  statuses: Record<string, string | undefined>;
}

/**
 * Spread into the words of every request, since these refusals aren't tied to one of them.
 */
const ANYWHERE = { OVER_QUOTA: CODES.QUOTA_ERROR, PLAYER_IS_RESTRICTED: CODES.PLAYER_IS_RESTRICTED_ERROR };
/** Of refusals with status 401. */
const LOCATION_WORDS = {
  GEO_COMPLIANCE_REQUIRES_DEVICE_AUTH: CODES.GEO_COMPLIANCE_REQUIRES_DEVICE_AUTH,
  GEO_COMPLIANCE: CODES.GEO_COMPLIANCE_ERROR,
};

/**
 * The check with satisfies keeps the exact request names, from which codeOfFailure takes the type
 * of its parameter. placeWager has an entry for 200 because requestJson also fails a successful
 * reply that isn't JSON.
 */
const ERROR_MAPPING = {
  getReveal: {
    words: ANYWHERE,
    statuses: { timeout: '20806', 400: '20810', 404: '20812', 500: '20814', 503: '20818' },
  },
  getWager: {
    words: ANYWHERE,
    statuses: { timeout: CODES.NETWORK_ERROR_3, 400: '20857', 404: '20855', 500: '20858', 503: '20859' },
  },
  placeWager: {
    words: {
      INSUFFICIENT_BALANCE: CODES.INSUFFICIENT_BALANCE,
      SPENDING_LIMIT_EXCEEDED: CODES.RESPONSIBLE_LIMIT_1,
      TRY_WAGER_LIMIT_EXCEED_ERROR: CODES.RESPONSIBLE_LIMIT_2,
      RESPONSIBLE_LIMIT_EXCEEDED: CODES.RESPONSIBLE_LIMIT_3,
      PAYMENT_ERROR: CODES.PAYMENT_ERROR,
      UNFINISHED_GAME_VALIDATION_ERROR: CODES.UNFINISHED_GAME,
      ...ANYWHERE,
      WAGER_ERROR: CODES.WAGER_ERROR,
    },
    statuses: { timeout: CODES.NETWORK_ERROR_1, 200: '23710', 400: '23700', 500: '23710', 503: '23720', 504: '23720' },
  },
  updateWager: {
    words: { PAYMENT_ERROR: CODES.WIN_PAYMENT_ERROR, ...ANYWHERE },
    statuses: { timeout: CODES.NETWORK_ERROR_2, 400: CODES.WAGER_FINISHED, 500: '24810', 503: '24820' },
  },
} satisfies Record<string, Mapping>;

export function codeOfFailure(request: keyof typeof ERROR_MAPPING, { status, text }: RequestFailure): string {
  const { words, statuses }: Mapping = ERROR_MAPPING[request];
  // Words count only at 400 and 401. For placeWager, a 400 that holds INSUFFICIENT_BALANCE gives
  // 23730, a 400 without a known word 23700, a 504 gives 23720 and a 502 gives 29000.
  const searched = status === 401 ? LOCATION_WORDS : status === 400 ? words : {};
  // Entries are tried in the order in which they are written. GEO_COMPLIANCE is part of
  // GEO_COMPLIANCE_REQUIRES_DEVICE_AUTH, so the longer word has to stay first or it would never be
  // found.
  const named = Object.entries<string>(searched).find(([word]) => text.includes(word));
  return named?.[1] ?? statuses[status] ?? CODES.UNKNOWN_ERROR;
}

/** The codes that have a text of their own, by its key in the language file. */
const TEXT_KEYS = {
  insufficientBalance: [CODES.INSUFFICIENT_BALANCE],
  responsibleLimitsReached: [CODES.RESPONSIBLE_LIMIT_1, CODES.RESPONSIBLE_LIMIT_2, CODES.RESPONSIBLE_LIMIT_3],
  networkError: [CODES.NETWORK_ERROR_1, CODES.NETWORK_ERROR_2, CODES.NETWORK_ERROR_3],
  quotaError: [CODES.QUOTA_ERROR],
  geoLocationError: [CODES.GEO_COMPLIANCE_ERROR],
  geoLocationRequiresDeviceAuthError: [CODES.GEO_COMPLIANCE_REQUIRES_DEVICE_AUTH],
  wagerAlreadyFinished: [CODES.WAGER_FINISHED],
  winPaymentError: [CODES.WIN_PAYMENT_ERROR],
  unfinishedGameError: [CODES.UNFINISHED_GAME],
  notConfirmedPurchase: [NOT_ACTUAL_ERROR_CODE],
  playerIsRestricted: [CODES.PLAYER_IS_RESTRICTED_ERROR],
  wagerError: [CODES.WAGER_ERROR],
};

/** Nothing has gone wrong with these, so that their text stands alone. */
const SINGLE_MESSAGE_ERROR_CODES = [
  NOT_ACTUAL_ERROR_CODE,
  CODES.INSUFFICIENT_BALANCE,
  CODES.QUOTA_ERROR,
  CODES.UNFINISHED_GAME,
  ...TEXT_KEYS.responsibleLimitsReached,
];

/** What the game shows on its error screen. */
export function localizeErrorMessages(errorCode = '', errors: Record<string, string> = {}) {
  // The code 20856 gives networkError; 20806 is in no list and gives otherError, as does an empty
  // code.
  const key = Object.entries(TEXT_KEYS).find(([, codes]) => codes.includes(errorCode))?.[0] ?? 'otherError';
  // Goes straight to the console, so it shows even while getLogger keeps its lines back.
  console.log(`[harnwick] error ${errorCode} is ${key}`);
  return {
    errorCode,
    errorDescriptionSpecific: errors[key],
    errorDescriptionGeneric: SINGLE_MESSAGE_ERROR_CODES.includes(errorCode) ? '' : (errors.genericErrorText ?? ''),
  };
}

/*
 * Gathers the failure texts that belong to no single operation: general platform codes, wallet
 * payment outcomes, a lost network and a test message. Two private tables hold the first two
 * groups, and the exported one spreads them into a single flat level next to its own entries.
 * Codes with the same meaning for the player point to one constant from standardTexts, so
 * rewording noResults changes a whole run of lookup codes at once. The network text comes from the
 * i18n texts instead, which must be loaded before this module is evaluated.
 */
import { texts } from 'site/nls/i18n';
import type { FailureTable } from 'site/nls/messages/failureRows';
import { generalError, noResults, purchaseLimitReached, withSupport } from 'site/nls/messages/standardTexts';

/** Reason codes that read the same under every operation without a text of its own for them. */
const anyOperation: FailureTable = {
  'ERROR.OVK.SPENDING_LIMIT_EXCEEDED': purchaseLimitReached,
  'ERROR.OVK.PROVIDER_ERROR': generalError,
  'ERROR.OVK.SYSTEM_ERROR': generalError,
  'ERROR.OVK.GEO_COMPLIANCE':
    'Our system cannot verify that you are within the borders/boundaries of the State OR you may be using cellular service to access the site, which is prohibited. If you believe that this is in error, please contact the Player Hot line at 1-877-555-0142.',
  'ERROR.OVK.UNKNOWN_SYSTEM_EXCEPTION':
    'Unknown System Exception. Please try again or call us at 1-877-555-0142 for more help.',
  'ERROR.OVK.SERVICEUNAVAILABLE': 'This game is not available. Try a different game, or come back later.',
  'ERROR.OVK.NOT_A_WINNER': noResults,
  'ERROR.OVK.WINNING_TICKET': noResults,
  'ERROR.OVK.LOOKUP_FAILED': noResults,
  'ERROR.OVK.INVALIDPACKSTATUS': noResults,
  'ERROR.OVK.BADCHECKDIGITS': noResults,
  'ERROR.OVK.GAME_NOT_ACTIVE': noResults,
  'ERROR.OVK.INVALIDCHECKSUM': noResults,
  'ERROR.OVK.RECORD_NOT_FOUND': noResults,
  'ERROR.OVK.PIN_REQUIRED': noResults,
  'ERROR.OVK.FILE_CLAIM_AT_LOTTERY': noResults,
  'ERROR.OVK.GENERAL_ERROR': noResults,
};

/** Outcomes of a wallet payment: the payment server's, and the two that the phone itself reports. */
const walletPayment: FailureTable = {
  KO_TX_PROBLEM: 'There was an issue completing your Apple Pay request.',
  KO_ASSEMBLING_RESPONSE_PROBLEM: 'Complete payment request is invalid.',
  KO_INVALID_REQUEST_PARSE_ERROR: 'Could not parse the complete payment request data.',
  KO_INVALID_REQUEST_MISSING_PARAM: 'Could not perform complete payment action because of missing parameters.',
  KO_INVALID_REQUEST_WRONG_PARAM: 'Could not perform complete payment action due to invalid parameters.',
  KO_WRONG_TX_DATA: 'Something went wrong and the transaction is in a wrong state.',
  KO_INVALID_REQUEST_INCOSISTENT_DATA: 'Malformed request data.',
  KO_LOCAL_CONFIG_PROBLEM: 'There was a problem with an Korvel Pay Configuration',
  KO_TX_EXECUTION_PROBLEM: withSupport('Something went wrong when completing the transaction.'),
  APPLEPAY_ERR_NOT_FINISHED: 'Could not complete the transaction. Please try again later.',
  APPLEPAY_ABANDONED: ' Transaction was canceled',
};

/**
 * Spread order decides clashes: a key in walletPayment would replace the same key in anyOperation,
 * and both would replace NO_NETWORK or test above them. No keys overlap at present, so check for
 * that when adding one. The network text is read once at load, so a later change to
 * texts.noNetworkConnection doesn't show up here. The test text keeps {0} and {1} as literal
 * characters; nothing in this module fills them in.
 */
export const shared: FailureTable = {
  NO_NETWORK: texts.noNetworkConnection,
  test: 'test message arg1:{0}  arg2:{1}',
  ...anyOperation,
  ...walletPayment,
};

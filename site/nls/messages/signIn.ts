/*
 * Gives the texts for failures of signing in, refreshing the session, logging out and
 * reauthorizing. Only the login row is split by reason; the others have one text each, whatever
 * the cause. Login reasons come in three forms, which are named codes, bare numbers and numbers
 * behind oauth.error, and all of them are keys of the same object.
 */
import type { FailureTable } from 'site/nls/messages/failureRows';
import { withSupport } from 'site/nls/messages/standardTexts';

/**
 * The bare numbers and the oauth.error numbers are separate lists and must not be merged: 8 says
 * the account is locked, while oauth.error.8 says the password is invalid. Likewise '5 | 6' shares
 * one blacklisted text, but oauth.error.5 means locked and only oauth.error.6 blacklisted. '-1'
 * needs its quotes because a negative number can't be a property name, whereas 1 is accepted and
 * stored as '1'. The text of oauth.error.10 contains HTML, so it shows its link only where it is
 * rendered as markup; shown as plain text, the tags would be visible.
 */
export const signIn: FailureTable = {
  'ERROR.OVK.OAuth.Login': {
    otherwise: withSupport('There has been some sort of error, please try again.', 'at'),
    ACCOUNT_LOCKED: 'Your account has been locked. You can contact customer support on 1-877-555-0142.',
    SELF_EXCLUDED: 'Self excluded account',
    ACCOUNT_CLOSED: 'Your account has been closed.',
    '-1': 'Unexpected error during login. Please try again. If the problem persists please contact customer support on 1-877-555-0142.',
    1: 'You have exeeded your session limits, please log-in once session limits are refreshed',
    2: 'There is some issue with your request, please try again later.',
    3: 'Your login and/or password are not correct',
    4: 'Your account is inactive. Please activate and try again.',
    '5 | 6': 'Your account is blacklisted, please contact customer support on 1-877-555-0142.',
    7: 'You need to accept the Terms & Conditions to be able to log in',
    8: 'Your account is locked, please contact customer support on 1-877-555-0142.',
    12: 'Your player password has expired. Please reset it.',
    NOT_AUTHORIZED: 'Invalid username or password',
    'oauth.error.4': 'You have not activated your account. Upon activation you will be able to access your account.',
    'oauth.error.5': 'Your account has been locked. Please call us for help at 1-877-555-0142',
    'oauth.error.6': 'Your account has been blacklisted. Please call us for help at 1-877-555-0142',
    'oauth.error.7': 'Invalid username',
    'oauth.error.8': 'Invalid password',
    'oauth.error.9': 'You have exceeded the time limit to reset your password.',
    'oauth.error.10':
      '<span class="text-center">Your account has been deleted.<br/>If this is an error, please contact <a href="mailto:club@kvlottery.example">club@kvlottery.example</a>.</span>',
  },
  'ERROR.OVK.OAuth.Token.RefreshAuthToken': withSupport('Refresh session error.'),
  'ERROR.OVK.OAuth.Token.Logout': withSupport('Logout error.'),
  'ERROR.OVK.OAuth.Reauthorize':
    'an unexpected error has occurred during reauthorization. If the problem persists please contact customer support on 1-877-555-0142.',
};

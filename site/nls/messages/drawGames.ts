/*
 * Lists what the player reads when a call about draws, subscriptions, wagers, favorites, vouchers,
 * instant games, tickets or locations fails. Operations with several known reasons map each code
 * to a text and keep the general one under `otherwise`; the others hold a single string. Reasons
 * that recur, such as spending limits, self-exclusion and being outside the state, point to shared
 * constants, so their wording changes in one place for all operations that use them.
 */
import type { FailureTable } from 'site/nls/messages/failureRows';
import {
  cardLimitReached,
  generalError,
  noResults,
  outsideState,
  purchaseLimitReached,
  selfExcluded,
  someSortOfError,
  withSupport,
} from 'site/nls/messages/standardTexts';

/**
 * `placeWager.POINTS_LIMIT_EXCEEDED` and its two neighbours are written as operations of their
 * own, yet flatten to the same form of key as the codes inside `placeWager`; entering one of them
 * there too would make a duplicate row. Codes that share a text must be parted by exactly " | ":
 * `TRY_WAGER_LIMIT_EXCEED_ERROR | OVER_QUOTA` gives two rows, but without the spaces it would stay
 * one key. The numeric codes 321 and 332 become strings, as in `getVoucher.321`. The
 * `LIABILITYLIMIT` text has a `{0}` for the caller to fill and a `<br>` that needs markup.
 */
export const drawGames: FailureTable = {
  'ERROR.OVK.DrawGames.Draws.GetDraw': withSupport('Error getting draw, please try again.'),
  'ERROR.OVK.DrawGames.Subscriptions.GetSubscriptions': {
    otherwise: withSupport('Error getting subscriptions, please try again.'),
    GEO_COMPLIANCE: outsideState,
  },
  'ERROR.OVK.DrawGames.Subscriptions.Predefined.GetSubscriptions': {
    otherwise: withSupport('Error getting subscription configurations, please try again.'),
    GEO_COMPLIANCE: outsideState,
  },
  'ERROR.OVK.DrawGames.Subscriptions.CreateSubscription': {
    otherwise: withSupport('Error creating subscription, please try again.'),
    GEO_COMPLIANCE: outsideState,
  },
  'ERROR.OVK.DrawGames.Subscriptions.ActivateSubscription': {
    otherwise: withSupport('Error activating subscriptions, please try again.'),
    'GEO_COMPLIANCE | GEO_COMPLIANCE_DENIED': outsideState,
    DEPOSIT_LIMITS_EXCEEDED: cardLimitReached,
    PLAYER_IS_SELF_EXCLUDED: selfExcluded,
  },
  'ERROR.OVK.DrawGames.Subscriptions.UpdateSubscription': {
    otherwise: withSupport('Error changing continuous play for subscription, please try again.'),
    GEO_COMPLIANCE: outsideState,
  },
  'ERROR.OVK.DrawGames.Wagers':
    'Error occurred, please try again. If the problem persists you can contact customer support on 1-877-555-0142',
  'ERROR.OVK.DrawGames.Wagers.getWagers': {
    otherwise: withSupport('Error getting wagers, please try again.'),
    GEO_COMPLIANCE: outsideState,
  },
  'ERROR.OVK.DrawGames.Wagers.placeWager': {
    otherwise: withSupport('Error placing wager, please try again.'),
    DEPOSIT_LIMITS_EXCEEDED: cardLimitReached,
    SPENDING_LIMIT_EXCEEDED: purchaseLimitReached,
    PAYMENT_LIMITS_EXCEEDED: purchaseLimitReached,
    DAILY_SPENDING_LIMIT_EXCEEDED: purchaseLimitReached,
    WEEKLY_SPENDING_LIMIT_EXCEEDED: purchaseLimitReached,
    MONTHLY_SPENDING_LIMIT_EXCEEDED: purchaseLimitReached,
    DAILY_LIMIT_EXCEEDED: purchaseLimitReached,
    WEEKLY_LIMIT_EXCEEDED: purchaseLimitReached,
    MONTHLY_LIMIT_EXCEEDED: purchaseLimitReached,
    GEO_COMPLIANCE: outsideState,
    GEO_COMPLIANCE_DEVICE_AUTH_FAILED: outsideState,
    GEO_COMPLIANCE_DENIED: outsideState,
    PLAYER_IS_SELF_EXCLUDED: selfExcluded,
    LIABILITYLIMIT:
      '  numbers {0} have sold out on.<br>Please select another number combination, or select different date range.',
    INVALID_ROLE: 'Light Registration users are not allowed to place wagers. To do this, please update your account.',
    PCCL_REJ_FINANCIAL_PROVIDER_CLOSED: 'Unable to locate Player Card to complete purchase.',
    INSUFFICIENT_BALANCE: 'Insufficient balance',
  },
  'ERROR.OVK.DrawGames.Wagers.placeWager.POINTS_LIMIT_EXCEEDED': 'You have reached your points spending limit.',
  'ERROR.OVK.DrawGames.Wagers.placeWager.GEO_COMPLIANCE_OPT_IN_REQUIRED':
    'Our system cannot verify that you are within the borders/boundaries of the State because you are not opted-in for geolocation. You have to opt-in for geolocation, press OK and opt in.',
  'ERROR.OVK.DrawGames.Wagers.placeWager.OVER_QUOTA': 'You have reached the limit of tries.',
  'ERROR.OVK.DrawGames.Favorites': {
    otherwise:
      'Error occurred with favorites. Please try again. If the problem persists, try creating the favorite again.',
    TOO_MANY_FAVORITE_WAGERS: 'Too many favorite wagers.',
    GEO_COMPLIANCE_DENIED: 'You must be located within the boundaries of the State to perform this action.',
    TOKEN_NOT_AUTHORIZED:
      'Your email address requires verification to use all of our services. Please go to your mailbox and follow instructions provided in the message.',
    MAX_FAVORITE_BOARDS_EXCEEDED: 'Could not save your favorite. Max number of boards reached.',
    FAVORITE_WAGER_INVALID: 'Could not save your favorite. Wager is invalid.',
    FAVORITE_GROUP_ALREADY_EXISTS: 'Could not save your favorite. The group already exists.',
    FAVORITE_NOT_FOUND: 'Could not save your favorite. The favorite was not found.',
    MAX_FAVORITES_EXCEEDED: 'Could not save your favorite. The maximal number of favorites exceeded.',
  },
  'ERROR.OVK.DrawGames.StoreWagers.getWagers': withSupport('We cannot get your wagers.'),
  'ERROR.OVK.DrawGames.StoreWagers.getTicket': withSupport('We cannot get your ticket.'),
  'ERROR.OVK.DrawGames.StoreWagers.saveWager': {
    otherwise: withSupport('We cannot save your wager.'),
    TICKET_ALREADY_EXISTS: 'This ticket is already saved.',
    TICKET_ASSIGNED_TO_ANOTHER_PLAYER: 'We cannot save this ticket, because it is assigned to another player',
  },
  'ERROR.OVK.DrawGames.StoreWagers.updateWager': withSupport('We cannot update your wager.'),
  'ERROR.OVK.DrawGames.StoreWagers.destroyWager': withSupport('We cannot remove your wager.'),
  'ERROR.OVK.DrawGames.Vouchers.getVoucherPdf': withSupport('Error getting voucher PDF file, please try again.'),
  'ERROR.OVK.DrawGames.Vouchers.getVoucher': {
    otherwise: withSupport('Error getting voucher, please try again.'),
    321: withSupport('A voucher with the passed code cannot be found.'),
  },
  'ERROR.OVK.DrawGames.Vouchers.getVouchers': withSupport('Error getting vouchers, please try again.'),
  'ERROR.OVK.DrawGames.Vouchers.addVoucher': {
    otherwise: withSupport('Error adding voucher, please try again.'),
    332: 'A voucher with the passed code is already validated and confirmed.',
  },
  'ERROR.OVK.DrawGames.Vouchers.buyVoucher': withSupport(
    'Error buying voucher, please try again. Please check your transaction history. If the voucher was not created try again later.',
  ),
  'ERROR.OVK.DrawGames.Vouchers.validateVoucher': withSupport('Error validating voucher.'),
  'ERROR.OVK.Einstants.getEinstants': {
    otherwise: generalError,
    'OTHER_ERROR | SYSTEM_UNAVAILABLE': withSupport('Error getting available games, please try again.', 'at'),
    SPENDING_LIMIT_EXCEEDED: purchaseLimitReached,
    DAILY_LIMIT_EXCEEDED: purchaseLimitReached,
    WEEKLY_LIMIT_EXCEEDED: purchaseLimitReached,
    MONTHLY_LIMIT_EXCEEDED: purchaseLimitReached,
    RESPONSIBLE_LIMIT_EXCEEDED: purchaseLimitReached,
    'TRY_WAGER_LIMIT_EXCEED_ERROR | OVER_QUOTA':
      'You have reached the maximum number of TRY attempts. Please wait until tomorrow and try again.',
  },
  'ERROR.OVK.Random.QuickPicks.getQuickPicks': withSupport('Unable to get quick picks, please try again.'),
  'ERROR.OVK.getTicket': {
    otherwise: noResults,
    DRAW_NOT_CLOSED: 'Unable to get results, the draw is not closed, please try again later.',
    GAME_NOT_ACTIVE: 'Unable to get results, the game is expired.',
    'INTERNAL_SERVER_ERROR | SYSTEM_UNAVAILABLE':
      'Unable to process your request at this time.<br/>Please try again later.',
  },
  'ERROR.OVK.Locations': withSupport('Unable to get results, please try again.'),
  'ERROR.OVK.Brisktab.GamePage': {
    otherwise: someSortOfError,
    NOT_FOUND: someSortOfError,
  },
  'ERROR.OVK.Handfort.GamePage': {
    otherwise: someSortOfError,
    NOT_FOUND: someSortOfError,
  },
};

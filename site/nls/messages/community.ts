/*
 * Lists what the player reads when a call about gift vouchers, group play, triggers, second chance
 * or mobile claims fails. Each entry is keyed by operation and holds one text or a set of texts by
 * reason code, which `toRows` later flattens into single keys. Wording used in several places
 * comes from shared constants, and `withSupport` builds many of the general texts from a sentence
 * given here.
 */
import type { FailureTable } from 'site/nls/messages/failureRows';
import { generalError, selfExcluded, withSupport } from 'site/nls/messages/standardTexts';
import { submissionOutcomes } from 'site/nls/submissionOutcomes';

/**
 * Used both for joining a group and for answering an invitation, so the two read the same.
 */
const groupIsFull = 'The group has already reached maximum number of members.';

/**
 * `JoinGroup` becomes five rows: the bare operation key from `otherwise`, and four such as
 * `ERROR.OVK.GroupPlay.JoinGroup.DEADLINE_REACHED`. `ERROR.OVK.MOBILE_CLAIMS` has no `otherwise`,
 * so this table gives no row for its bare key. In `Submissions` the spread comes last and replaces
 * an entry only if the whole key is spelled alike; a lone `SC_SYSTEM` in it would not replace the
 * joined key but add a second row. A code may hold a dot, as `MC_VALIDATION.MC_ALREADY_EXISTS`
 * does, and the dot simply becomes part of the flat key.
 */
export const community: FailureTable = {
  'ERROR.OVK.Vouchers.Gift.GetVouchers': withSupport('We cannot get vouchers.'),
  'ERROR.OVK.Vouchers.Gift.GetVoucher': withSupport('We cannot get the voucher.'),
  'ERROR.OVK.Vouchers.Gift.CreateVoucher': {
    otherwise: withSupport('We cannot create a voucher.'),
    MONTHLY_LIMIT_EXCEEDED: 'We cannot create a voucher, because your monthly game limit has been exceeded.',
    PLAYER_IS_SELF_EXCLUDED: selfExcluded,
  },
  'ERROR.OVK.Vouchers.Gift.VerifyVoucher': {
    otherwise: withSupport('We cannot verify the voucher.'),
    VOUCHER_WRONG_STATE: 'The provided voucher has been already used or rejected.',
    SELF_GIFT_FORBIDDEN: 'You cannot receive the voucher you have created yourself.',
  },
  'ERROR.OVK.Vouchers.Gift.AcceptVoucher': withSupport('We cannot accept the voucher.'),
  'ERROR.OVK.Vouchers.Gift.RejectVoucher': withSupport('We cannot reject the voucher.'),
  'ERROR.OVK.GroupPlay': {
    otherwise:
      'Error receiving successful purchase confirmation. Please check your transaction history to confirm if your purchase has been placed before trying again or contact the Lottery at 877-555-0142 for assistance.',
    PLAYER_IS_SELF_EXCLUDED: selfExcluded,
  },
  'ERROR.OVK.GroupPlay.GetGroup': withSupport('We cannot get the group details.'),
  'ERROR.OVK.GroupPlay.JoinGroup': {
    otherwise: withSupport('We cannot join you to the group.'),
    ALREADY_A_MEMBER: 'You are already a member of this group',
    DEADLINE_REACHED: 'The time to join the group has passed.',
    GROUP_MAX_SIZE_REACHED: groupIsFull,
    PLAYER_IS_SELF_EXCLUDED: selfExcluded,
  },
  'ERROR.OVK.GroupPlay.Invite': {
    otherwise: withSupport('We cannot send your invitations.'),
    PLAYER_IS_SELF_EXCLUDED: selfExcluded,
  },
  'ERROR.OVK.GroupPlay.removeInvitation': withSupport('We cannot remove the invitation.'),
  'ERROR.OVK.GroupPlay.ResponseToInvitation': {
    otherwise: withSupport('We cannot update the invitation.'),
    TOKEN_ALREADY_VALIDATED: withSupport('The invitation has been already validated.'),
    TOKEN_INVALID: withSupport('The link you clicked is invalid.'),
    TOKEN_EXPIRED: 'The link you clicked has expired.',
    DEADLINE_REACHED: 'The time to accept the invitation has passed',
    ALREADY_A_MEMBER: withSupport('You are already a member of this group.'),
    GROUP_MAX_SIZE_REACHED: groupIsFull,
    PLAYER_IS_SELF_EXCLUDED: selfExcluded,
  },
  'ERROR.OVK.GroupPlay.BuyWager': {
    otherwise: withSupport('An error occurred during buying the wager.'),
    PLAYER_IS_SELF_EXCLUDED: selfExcluded,
  },
  'ERROR.OVK.GroupPlay.UpdateError': withSupport('An error occurred while updating the group.'),
  'ERROR.OVK.Triggers.GetTriggers': withSupport('We cannot get triggers.'),
  'ERROR.OVK.Triggers.GetTrigger': withSupport('We cannot get the trigger.'),
  'ERROR.OVK.Triggers.CreateTrigger': withSupport('We cannot create the trigger.'),
  'ERROR.OVK.Triggers.DisableTrigger': withSupport('We cannot disable the trigger.'),
  'ERROR.OVK.Triggers.EnableTrigger': withSupport('We cannot enable the trigger.'),
  'ERROR.OVK.Triggers.UpdateTrigger': withSupport('We cannot update the trigger.'),
  'ERROR.OVK.SecondChance.Players.Submissions': {
    otherwise: 'We are having a problem processing your request. Please try again later.',
    '__DEFAULT__ | SC_SYSTEM': 'We are having a problem processing your request. Please try again later.',
    ...submissionOutcomes,
  },
  'ERROR.OVK.SecondChance.Players.Notifications': {
    otherwise: withSupport('The message could not be acknowledged, please try again.'),
    WINNER_NOTIFICATION_ACKNOWLEDGE_FAIL: withSupport('The message could not be acknowledged, please try again.'),
    'WINNER_NOTIFICATION_ACKNOWLEDGED_ALREADY | SC_NOTIFICATION_ALREADY_ACKNOWLEDGED':
      'This message was already acknowledged.',
  },
  'ERROR.OVK.Alchemy3': {
    otherwise: generalError,
    SC_USER_UNAUTHORIZED: 'Missing email error if using A3 player services',
    SC_USER_ALREADY_REGISTERED: 'Duplicate account if using A3 player services',
    SC_USER_NOT_REGISTERED: 'No account if using A3 player services',
    SC_USER_ERROR: generalError,
    SC_ENTRY_DUPLICATE_OTHER: 'Ticket was entered by someone not the current user',
    SC_ENTRY_DUPLICATE_SELF: 'Ticket was entered by current user',
    SC_ENTRY_EXCEEDED_LIMIT: 'Ticket entry will exceed the configured daily limit',
    SC_ENTRY_GAME_OVER: 'System date is greater than the programmed promotion end date',
    SC_ENTRY_TICKET_EXPIRED: 'Ticket purchase date exceeds 60 day limit',
    SC_ENTRY_UNKNOWN: 'Any server response with status code not equal to 0',
    SC_BONUS_ERROR: 'If bonuses are active, any missing or malformed response in bonus table',
    SC_AD_ERROR: 'Malformed data associated with in-app ad on mobile app enter page',
    SC_IGNORE: "Extra catch for duplicate entries that don't match previous criteria",
  },
  'ERROR.OVK.MOBILE_CLAIMS': {
    'MC_DUPLICATE_OTHER | MC_DUPLICATE_OTHERS': 'Ticket previously claimed by others.',
    MC_DUPLICATE_SELF: 'Ticket previously claimed. Please check My Claims under My Account.',
    MC_REJECTED: 'System not available.<br/>Try again later.',
    'MC_ALREADY_EXISTS | MC_VALIDATION.MC_ALREADY_EXISTS': 'Contact Claim Center.',
  },
};

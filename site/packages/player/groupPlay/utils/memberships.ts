import { Session } from 'site/core/utils/session/Session';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import { persistent } from 'site/core/utils/storage/storage';
import type { GroupModel } from 'site/externalServices/qz/models/GroupModel';
import type { Id } from 'site/externalServices/qz/models/Id';
import { outcomeOf, ServiceError } from 'site/externalServices/qz/services/callService';

/** A buy of which nobody has heard the outcome: its first board, and how often the group had that board before. */
export interface UnansweredBuy {
  board: string;
  timesBefore: number;
}

interface Membership {
  /** "asked" is a join whose answer got lost. */
  state: 'asked' | 'joined' | 'paid';
  unanswered?: UnansweredBuy;
}

const keyOf = (groupId: Id | null | undefined) => `membership-${Session.getUserPlayerID()}-${groupId}`;

/**
 * How far the player has come with joining each group. The platform doesn't say whether a member has paid, so this
 * outlives restarts and logouts: a member who hasn't only buys, and one who has isn't charged again.
 */
export const memberships = {
  of: (groupId: Id | null | undefined) =>
    Session.isAuthenticated() ? persistent.get<Membership>(keyOf(groupId)) : undefined,

  /** A reply that comes after the logout, or brings it about, is nobody's. */
  set(groupId: Id | null | undefined, membership: Membership | undefined) {
    if (!Session.isAuthenticated()) return;
    if (membership) persistent.set(keyOf(groupId), membership);
    else persistent.remove(keyOf(groupId));
  },

  /** For a group that the player has just read: whom the platform doesn't count as a member any more joins anew. */
  check(group: GroupModel) {
    if (group.get('isMember') === false) memberships.set(group.id, undefined);
    return memberships.of(group.id)?.state;
  },
};

/** "Already a member" keeps a member from paying again, unless it answers a request of ours whose answer got lost. */
export async function becomeMember(group: GroupModel, request: () => Promise<unknown>) {
  const state = memberships.of(group.id)?.state;
  if (state === 'joined') return;
  try {
    await whilePlayerStays(request());
  } catch (error) {
    if (outcomeOf(error) === 'unknown' && group.get('isMember') === false)
      memberships.set(group.id, { state: 'asked' });
    const isKnown = error instanceof ServiceError && KNOWN_MEMBER.includes(String(error.code));
    if (state !== 'asked' || !isKnown) throw error;
  }
  memberships.set(group.id, { state: 'joined' });
}

const KNOWN_MEMBER = ['ALREADY_A_MEMBER', 'TOKEN_ALREADY_VALIDATED'];

import { playerStore } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import type { Id } from 'site/externalServices/qz/models/Id';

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

const keyOf = (groupId: Id | null | undefined) => `membership-${groupId}`;

/**
 * How far the player has come with joining each group. The platform doesn't say whether a member has paid, so this
 * outlives a restart: a member who hasn't only buys, and one who has isn't charged again.
 */
export const memberships = {
  of: (groupId: Id | null | undefined) => playerStore.get<Membership>(keyOf(groupId)),

  /** A reply that comes after the logout, or brings it about, leaves nothing for the next player. */
  set(groupId: Id | null | undefined, membership: Membership | undefined) {
    if (membership && Session.isAuthenticated()) playerStore.set(keyOf(groupId), membership);
    else playerStore.remove(keyOf(groupId));
  },
};

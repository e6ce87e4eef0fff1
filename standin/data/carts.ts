import type { SubscriptionRecord } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerRecord } from 'site/externalServices/qz/models/Wager';

export interface CartEntry {
  id: string;
  type: 'WAGER' | 'SUBSCRIPTION' | 'EINSTANT_WAGER' | 'FREE_WAGER';
  wager?: WagerRecord;
  subscription?: SubscriptionRecord;
  einstant?: { revealName: string; amount: number };
}

export interface Cart {
  /** Always a text. */
  id: string;
  entries: CartEntry[];
  /** The ticket that the promotion grants, once it has its numbers. */
  freeWager?: WagerRecord;
  deposits: { id: string }[];
}

/** "slow" is pending when it is paid, "stuck" for good; "refunded" gives the money of its first item back. */
export const ORDER_OUTCOMES = ['slow', 'stuck', 'failed', 'refunded', 'discount'] as const;
export type OrderOutcome = (typeof ORDER_OUTCOMES)[number];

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
  deposits: { id: string }[];
}

import type { Order } from 'site/externalServices/qz/models/OrderModel';
import type { LotteryTransaction } from 'site/externalServices/qz/models/PlayerWagerModel';
import type { SubscriptionRecord } from 'site/externalServices/qz/models/SubscriptionModel';
import type { Trigger } from 'site/externalServices/qz/models/TriggerModel';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import type { AccountTransaction } from 'site/externalServices/qz/services/v1/TransactionsServiceManager';

/** A prize names the wager that won it. */
export type Ticket = LotteryTransaction & { wonBy?: string };

/** What a player has bought and what came of it, newest first. */
export const createPurchases = () => ({
  wagers: [] as Wager[],
  subscriptions: [] as SubscriptionRecord[],
  orders: [] as Order[],
  tickets: [] as Ticket[],
  money: [] as AccountTransaction[],
  triggers: [] as Trigger[],
  cartId: undefined as string | undefined,
});

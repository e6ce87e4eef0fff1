import type { OrderItem } from 'site/externalServices/qz/models/OrderModel';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';

/** A wager as the platform has taken it: for its own draws, or for those of a subscription. */
export interface Bought {
  wager: WagerModel;
  subscription?: SubscriptionModel;
}

export const wasPlaced = ({ status }: OrderItem) => status !== 'REFUNDED' && status !== 'FAILED';

/** Nothing where the item's data can't be read. */
export function dataOf<Data extends object>({ data }: OrderItem): Data | undefined {
  try {
    return JSON.parse(data ?? '') ?? undefined;
  } catch {
    return undefined;
  }
}

export function boughtIn(item: OrderItem): Bought | undefined {
  const data = dataOf(item);
  if (!data) return undefined;
  const subscription = 'wager' in data ? new SubscriptionModel(data as object, { parse: true }) : undefined;
  const wager = subscription?.get('wager') ?? new WagerModel(data as object, { parse: true }).populateRowsFromBoards();
  if (!wager.has('status')) wager.set('status', item.status ?? 'PLACED');
  return { wager, subscription };
}

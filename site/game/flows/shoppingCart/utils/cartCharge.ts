/*
 * Finds the wager in a cart item and adds up what a list of items costs, with money and points
 * kept apart.
 */
import type { CartItem } from 'site/externalServices/qz/models/ShoppingCartModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import type { Charge } from 'site/game/common/managers/UserBalanceManager';
import { chargeOf } from 'site/game/common/utils/wager/prices';

/**
 * A direct wager goes before the one inside the subscription.
 */
export const wagerIn = ({ wager, subscription }: CartItem): WagerModel | undefined =>
  wager ?? subscription?.get('wager') ?? undefined;

export const isEInstant = ({ type }: { type: string }) => type === 'EINSTANT_WAGER';

export function calculateAmount(items: CartItem[]): Charge {
  const total = { money: 0, points: 0 };
  for (const item of items) {
    const wager = wagerIn(item);
    // Without a wager there is nothing to charge, so the item adds 0 to both sums.
    if (!wager) continue;
    const { money, points } = chargeOf(wager, item.subscription?.get('subscriptionDuration'));
    total.money += money;
    total.points += points;
  }
  return total;
}

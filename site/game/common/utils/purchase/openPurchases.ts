import { ofPlayer, playerStore } from 'site/core/utils/session/ofPlayer';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';

// Purchases of which nobody has heard whether they were made. The same again is that purchase, not a second.

/** Sent by itself: it goes again under its request id. */
interface OpenRequest {
  requestId: string;
  cartId?: undefined;
}

/** Handed in with a cart, whose order tells what became of it. */
interface OpenCart {
  cartId: string;
  requestId?: undefined;
}

/** In milliseconds: who tries again so soon wants one ticket, even if a draw has closed in between. */
const SHORTEST_DOUBT = 10 * 60_000;

const open = ofPlayer(() => ({ purchases: new Map<string, (OpenRequest | OpenCart) & { until: number }>() }));

/** By what they are for: the wager or subscription as it is sent. */
export const openPurchases = {
  of: (content: string) => open.purchases.get(content),

  note(content: string, purchase: OpenRequest | OpenCart, wager: WagerModel) {
    const draw = GameConfigurationLoader.latestDraws()?.getOpenDrawByGameName(wager.get('gameName') ?? '');
    const until = Math.max(Number(draw?.getCloseTime()) || 0, Date.now() + SHORTEST_DOUBT);
    open.purchases.set(content, { ...purchase, until });
  },

  close: (content: string) => void open.purchases.delete(content),

  /** The cart holds something else now, and its order won't be theirs. */
  closeCart(cartId: string) {
    for (const [content, purchase] of open.purchases) if (purchase.cartId === cartId) open.purchases.delete(content);
  },

  /** The same numbers for a later draw are a new purchase. */
  closeIfPast(content: string) {
    if ((open.purchases.get(content)?.until ?? 0) < Date.now()) open.purchases.delete(content);
  },
};

const TRIED_CART = 'tried-cart';

/** The cart that was handed in last. It outlives its failed order, which the platform gives until the next try. */
export const triedCart = {
  get: () => playerStore.get<{ cartId: string; failedOrder?: Order['id'] }>(TRIED_CART),
  note: (cartId: string, failedOrder?: Order['id']) => void playerStore.set(TRIED_CART, { cartId, failedOrder }),
};

import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { type Order, OrderModel } from 'site/externalServices/qz/models/OrderModel';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { texts } from 'site/nls/i18n';
import { findOrder, pollForOrderHistoryEntry, settle } from './OrderHistoryUtils';
import type { WagerPurchaseProtocol } from './WagerPurchaseProtocol';

/** No answer came, to the phone or to a gateway on the way: the platform may still be at work. */
const UNANSWERED = [0, 502, 504];

/** The app pays the cart on the platform itself. */
export const HttpWagerPurchaseProtocol: WagerPurchaseProtocol = {
  initialize: async () => undefined,
  hasPermission: async () => undefined,

  async doWagerPurchase(cartId) {
    const cart = await ShoppingCartManager.getCart();
    if (cart.id !== cartId) throw new ErrorForPlayer(texts.buying.cartChanged);
    return checkoutCart(cartId);
  },
};

/** Pays the cart as it was read last. A cart is paid once: where the reply leaves a doubt, its order tells. */
export async function checkoutCart(cartId: string): Promise<Order> {
  await services.validateCart();
  let order: Order;
  try {
    order = (await services.checkoutCart(new OrderModel({ cartId }))).body;
  } catch (error) {
    if (!(error instanceof ServiceError)) throw error;
    if (UNANSWERED.includes(error.reply.status)) return pollForOrderHistoryEntry(cartId);
    const isDoubtful = error.reply.status >= 500 || error.code === 'CART_ALREADY_PROCESSED';
    const made = isDoubtful && (await findOrder(cartId));
    if (!made) throw error;
    return made;
  }
  return settle(cartId, order);
}

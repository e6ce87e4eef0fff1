import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import type { ShoppingCartModel } from 'site/externalServices/qz/models/ShoppingCartModel';
import { asUnsent, outcomeOf, ServiceError } from 'site/externalServices/qz/services/callService';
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
    return checkoutCart(cart);
  },
};

/** A cart is paid once: where the reply leaves a doubt, its order tells. */
export async function checkoutCart(cart: ShoppingCartModel): Promise<Order> {
  const cartId = cart.get('id') ?? '';
  await services.validateCart(cart);
  let order: Order;
  try {
    order = (await services.checkoutCart(cart)).body;
  } catch (error) {
    const isPaid = error instanceof ServiceError && error.code === 'CART_ALREADY_PROCESSED';
    if (outcomeOf(error) !== 'unknown' && !isPaid) throw error;
    if (UNANSWERED.includes((error as ServiceError).reply.status)) return pollForOrderHistoryEntry(cartId);
    const made = await findOrder(cartId);
    // Without an order nothing has happened.
    if (!made) throw asUnsent(error);
    return made;
  }
  return settle(cartId, order);
}

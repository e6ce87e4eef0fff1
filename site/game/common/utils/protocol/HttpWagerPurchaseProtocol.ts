import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import type { ShoppingCartModel } from 'site/externalServices/qz/models/ShoppingCartModel';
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
    const cart = await whilePlayerStays(ShoppingCartManager.getCart());
    if (cart.id !== cartId) throw new ErrorForPlayer(texts.buying.cartChanged);
    return checkoutCart(cart);
  },
};

/** A cart is paid once: where the reply leaves a doubt, its order tells. */
export async function checkoutCart(cart: ShoppingCartModel): Promise<Order> {
  const cartId = cart.get('id') ?? '';
  await whilePlayerStays(services.validateCart(cart));
  let order: Order;
  try {
    order = (await whilePlayerStays(services.checkoutCart(cart))).body;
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

import { playerStore } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import { type CartItem, ShoppingCartModel } from 'site/externalServices/qz/models/ShoppingCartModel';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { WagersCollection } from 'site/externalServices/qz/models/WagersCollection';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';

const CART_ID = 'shopping-cart-id';

/** What the player wants in the cart: wagers, or one subscription. */
export type CartContent = WagerModel[] | SubscriptionModel;

/** The player's cart, which lies on the platform; the phone knows its id. */
export const ShoppingCartManager = {
  getCartId: () => playerStore.get<string>(CART_ID),
  setCartId: (id: string) => void playerStore.set(CART_ID, id),
  deleteCartId: () => playerStore.remove(CART_ID),

  /** Empty when there is none yet, or when it has been paid or given up elsewhere. */
  async getCart(): Promise<ShoppingCartModel> {
    const known = ShoppingCartManager.getCartId();
    if (!known && !Session.isAuthenticated()) return new ShoppingCartModel();
    try {
      const { model: cart } = await services.getShoppingCartItems(known);
      const id = cart.get('id');
      if (id) ShoppingCartManager.setCartId(id);
      return cart;
    } catch (error) {
      const isRefused = error instanceof ServiceError && error.reply.status >= 400 && error.reply.status < 500;
      if (!known || !isRefused) throw error;
      ShoppingCartManager.deleteCartId();
      return ShoppingCartManager.getCart();
    }
  },

  /** All of it or nothing. Gives the id of the (first) new item. */
  async addToCart(content: CartContent): Promise<string | number | undefined> {
    const cartId = ShoppingCartManager.getCartId() || (await createCart());
    if (content instanceof SubscriptionModel) return (await services.addSubscriptionToCart(cartId, content)).body.id;
    return (await services.addWagersToCart(cartId, new WagersCollection(content))).body[0]?.id;
  },

  /** Puts other content into an item of the cart, which stays a wager or a subscription. */
  async changeItem({ id }: CartItem, content: CartContent) {
    const cartId = ShoppingCartManager.getCartId() ?? '';
    if (content instanceof SubscriptionModel) await services.updateSub(cartId, content.set({ id }));
    else if (content[0]) await services.updateWager(cartId, content[0].set({ id }));
  },

  async removeItem({ id }: CartItem) {
    await services.deleteWagerFromCart(ShoppingCartManager.getCartId() ?? '', id);
  },
};

async function createCart() {
  const { body } = await services.createShoppingCart();
  ShoppingCartManager.setCartId(body.id);
  return body.id;
}

import { MobileConfig } from 'site/config/MobileConfig';
import { MessageBus } from 'site/core/utils/messages/MessageBus';

interface Cart {
  id?: string | number;
  items?: unknown[];
}

/** What signing in and out asks of the shopping cart. */
export interface CartManager {
  isLoggedIn: boolean;
  addFreeTicketsIfNeeded(): Promise<unknown>;
  /** Never fails, and doesn't show the player that the app waits. */
  getItemCount(): Promise<{ count: number; total: number }>;
  getCartItems(): Promise<{ body: Cart }>;
  hasCartId(): boolean;
  setCartId(id: string | number): unknown;
  transferShoppingCart(): Promise<Cart>;
  clear(): unknown;
}

let manager: CartManager | undefined;
const cart = () => (MobileConfig.allowShoppingCart ? manager : undefined);

/** The cart's part in a session. Nothing here fails a sign-in. */
export const sessionCart = {
  /** The cart names its manager as it starts; until then a session has no cart. */
  use(cartManager: CartManager) {
    manager = cartManager;
  },

  countItems: async () => (await cart()?.getItemCount())?.count ?? 0,

  addFreeTickets: () => safely(async () => cart()?.addFreeTicketsIfNeeded()),

  leave() {
    const left = cart();
    if (!left) return;
    left.isLoggedIn = false;
    void safely(async () => left.clear());
  },

  /** What lies in the phone's cart moves to the player's. */
  join: () =>
    safely(async () => {
      const joined = cart();
      if (!joined) return;
      joined.isLoggedIn = true;
      const playersCart = await joined.getCartItems().then(
        ({ body }) => body,
        () => undefined,
      );
      if (joined.hasCartId()) {
        const { id, items } = await joined.transferShoppingCart();
        const cartId = playersCart?.id ?? id;
        if (cartId !== undefined) joined.setCartId(cartId);
        if (playersCart?.id !== undefined && items)
          MessageBus.publish(MessageBus.EVENTS.HEADER_UPDATE_CART_ITEM_COUNT, items.length);
      } else if (playersCart?.id !== undefined) {
        joined.setCartId(playersCart.id);
      }
    }),
};

async function safely(step: () => Promise<unknown>) {
  try {
    await step();
  } catch (error) {
    console.warn('[Session] the cart could not follow', error);
  }
}

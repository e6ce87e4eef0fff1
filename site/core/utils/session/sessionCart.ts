import { MobileConfig } from 'site/config/MobileConfig';

/** What signing in asks of the shopping cart. The logout needs nothing: the cart's id goes with the player. */
export interface CartManager {
  addFreeTicketsIfNeeded(): Promise<unknown>;
  /** Doesn't show the player that the app waits. */
  getItemCount(): Promise<number>;
  transferShoppingCart(): Promise<unknown>;
}

let load: (() => Promise<CartManager>) | undefined;

/** The cart's part in a session. Nothing here fails a sign-in. */
export const sessionCart = {
  /** The games say how the cart's manager is loaded; until then a session has no cart. */
  use(loadManager: typeof load) {
    load = loadManager;
  },

  countItems: async () => (load ? (await load()).getItemCount() : 0),

  addFreeTickets: () => ask((cart) => cart.addFreeTicketsIfNeeded()),

  /** What lies in the phone's cart moves to the player's. */
  join: () => ask((cart) => cart.transferShoppingCart()),
};

async function ask<Answer>(step: (cart: CartManager) => Promise<Answer>) {
  try {
    return MobileConfig.allowShoppingCart && load ? await step(await load()) : undefined;
  } catch (error) {
    console.warn('[Session] the cart could not follow', error);
    return undefined;
  }
}

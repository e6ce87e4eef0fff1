/*
 * Calls `sessionCart.join` with a stub of the cart's manager, once for each mix of the player's
 * cart and the phone's, and compares the ids given to `setCartId` with the last value of the row.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { expect, test, vi } from 'vitest';
import { type CartManager, sessionCart } from './sessionCart';

test.each([
  ['the phone has none', { players: { id: 7 }, phones: undefined }, 7],
  ['both have one', { players: { id: 7 }, phones: { id: 3, items: [{}] } }, 7],
  ['the player has none', { players: {}, phones: { id: 3 } }, 3],
  ["the player's can't be read", { players: undefined, phones: { id: 3 } }, 3],
  ['the move fails', { players: { id: 7 }, phones: new Error('refused') }, undefined],
])('which cart the phone goes on with when %s', async (_case, { players, phones }, kept) => {
  MobileConfig.allowShoppingCart = true;
  const setCartId = vi.fn();
  // Undefined and errors reject, while an empty object passes: `{}` is a player without a cart,
  // undefined one whose cart can't be read.
  const succeedWith = async <T>(value: T) => {
    if (!value || value instanceof Error) throw value;
    return value as Exclude<T, Error | undefined>;
  };
  sessionCart.use({
    setCartId,
    // An error counts as a cart too, so in the row where the move fails the phone does have one.
    hasCartId: () => Boolean(phones),
    getCartItems: async () => ({ body: await succeedWith(players) }),
    transferShoppingCart: () => succeedWith(phones),
  } as unknown as CartManager);
  await sessionCart.join();
  // An undefined `kept` means that no call may come at all.
  expect(setCartId.mock.calls.flat()).toEqual(kept === undefined ? [] : [kept]);
});

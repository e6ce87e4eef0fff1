/*
 * Checks what goes when a player does: a record in memory, a running payment, and the cart's id
 * that an earlier run has stored. Each test sets up its state, ends the session and looks at what
 * is left.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { afterEach, expect, test, vi } from 'vitest';
import { ofPlayer } from './ofPlayer';
import { asPayment, isPaying } from './payment';
import { Session } from './Session';
import { storedSession } from './storedSession';

afterEach(() => localStorage.clear());

test("a player's record is made anew at the logout", async () => {
  const claim = ofPlayer<{ photos: string[]; ticket?: string }>(() => ({ photos: [] }));
  claim.photos.push('front');
  claim.ticket = '0412';
  Session.logout(true);
  // The strict comparison would also fail on a `ticket` left as undefined, so the key itself has
  // to be deleted.
  expect(claim).toStrictEqual({ photos: [] });
});

test('a payment is over at the logout, whatever it still waits for', async () => {
  const ended = vi.fn();
  MessageBus.subscribe(MessageBus.EVENTS.PAYMENT_HAS_ENDED, undefined, ended);
  // This work never settles, so only the logout can win the race inside `asPayment` and let the
  // await below return.
  const payment = asPayment(() => new Promise(() => {}));
  Session.logout(true);
  expect(await payment).toBeUndefined();
  expect([isPaying(), ended.mock.calls.length]).toEqual([false, 1]);
});

test.each([
  ['a logout', async () => (await import('./Session')).Session.logout(true), undefined],
  [
    'a player who did not stay signed in',
    async () => (await import('./sharedSession')).sharedSession.autoLogin(),
    undefined,
  ],
  ['a sign-in that failed half-way', async () => (await import('./Session')).Session.forgetPlayer(), 'cart-7'],
])('the cart of an earlier run, after %s', async (_case, end, cartId) => {
  // With no token in the record or the storage, undefined equals undefined and the player is
  // stored; without that record `autoLogin` would return early.
  storedSession.savePlayer({ firstName: 'Sam' });
  ShoppingCartManager.setCartId('cart-7');
  // The imports inside `end` now load new modules, as a new run would, while the
  // `ShoppingCartManager` used here stays the old one.
  vi.resetModules();
  await end();
  expect(ShoppingCartManager.getCartId()).toBe(cartId);
});

/*
 * Runs processMultipleTickets against a simulated platform, then checks the route or error that
 * comes back and what the cart, the subscriptions or the favorites hold. Tickets are told apart by
 * their extra number, so a cart reads as a short list such as WAGER 7, SUBSCRIPTION 8.
 * MobileConfig and Session are shared by the tests, so whatever one of them changes there has to
 * be set back before the next.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { MessageNotifier } from 'site/core/utils/messages/MessageNotifier';
import { Session } from 'site/core/utils/session/Session';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { FinishedWager } from 'site/game/common/FinishedWager';
import type { GameConfig } from 'site/game/common/GameConfig';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { texts } from 'site/nls/i18n';
import { useStandIn } from 'standin/testing';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { processMultipleTickets } from './handOff';
import { createWager } from './newWager';
import { WagerManager } from './WagerManager';

const standIn = useStandIn();
let game: GameConfig;

beforeAll(() => GameFlowConfigurationManager.initialize());
beforeEach(async () => {
  // Set anew before each test, because the favorites test turns convenience on and would otherwise
  // send later tickets away from the cart.
  Object.assign(MobileConfig, {
    convenience: false,
    conveniencePlus: false,
    allowShoppingCart: true,
    enablePlayslip: false,
  });
  // The rule sets have to be loaded before the game is looked up; the lookup can come back empty,
  // hence the cast.
  await GameConfigurationLoader.loadGameRuleSets();
  game = GameConfigurationManager.getGameConfiguration('powerball') as GameConfig;
});

/**
 * The empty subscription has neither status nor wager, so a ticket built here goes to the cart and
 * not to a running subscription.
 */
function build(luckyNumber = 7): FinishedWager {
  const wager = createWager(game);
  wager.addRow([5, 12, 23, 34, 45], [luckyNumber]);
  return { game, wager, subscription: new SubscriptionModel(), quantity: 1, isEditing: false };
}

const subscribeTo = (wager: WagerModel) => new SubscriptionModel({ wager, subscriptionDuration: 10 });

/** Each item's kind and its extra number. */
async function readCart() {
  const items = (await ShoppingCartManager.getCart()).get('items');
  return items.map(({ type, wager, subscription }) => {
    // A subscription item carries its wager inside, so the row is looked for in both places.
    const row = (wager ?? subscription?.get('wager'))?.get('rows')[0];
    return `${type} ${row?.secondary[0]?.number}`;
  });
}

/** Takes an item out of the cart into the wizard, as the cart's own screen does. */
async function editItem(place: number): Promise<FinishedWager> {
  const item = (await ShoppingCartManager.getCart()).get('items')[place];
  const subscription = item?.subscription ?? new SubscriptionModel();
  const wager = (item?.wager ?? subscription.get('wager')) as WagerModel;
  // Each edit ends in the extra number 9, which tells the new self of an item from the old 7 or 8.
  wager.updateRow(0, [1, 2, 3, 4, 6], [9]);
  return { game, wager, subscription, quantity: 1, isEditing: true };
}

test('as many tickets go into the cart as there is room for, or none', async () => {
  const alert = vi.spyOn(MessageNotifier.prototype, 'showAlert').mockReturnValue(undefined);
  expect(await processMultipleTickets({ ...build(), quantity: 9 })).toBe('#cart');
  // 9 + 2 would be 11 of the 10 allowed. The ticket that still had room stays out too, so the
  // count below remains 9.
  expect(await processMultipleTickets({ ...build(), quantity: 2 })).toBeUndefined();
  expect(alert).toHaveBeenCalledWith('Your shopping cart cannot have more than 10 items.', 'Error');
  expect(await readCart()).toHaveLength(9);
});

const wager = 'WAGER 7';
const subscription = 'SUBSCRIPTION 8';

interface Change {
  /**
   * The index in the cart: 0 is the wager with 7, 1 the subscription with 8.
   */
  place: 0 | 1;
  becomes: 'wager' | 'subscription';
  inFullCart?: boolean;
  isRefused?: boolean;
}

// The last column also fixes the order. A wager that becomes a subscription is added at the end
// and its old self goes. After a refusal the old wager keeps its place if there was room, but in a
// full cart it ends up last, since it had to leave first to make room and was put back.
test.each<[what: string, change: Change, left: string[]]>([
  ['has other numbers', { place: 0, becomes: 'wager', inFullCart: true }, ['WAGER 9', subscription]],
  ['has other numbers too', { place: 1, becomes: 'subscription' }, [wager, 'SUBSCRIPTION 9']],
  ['becomes a subscription', { place: 0, becomes: 'subscription' }, [subscription, 'SUBSCRIPTION 9']],
  [
    'becomes one in a full cart',
    { place: 0, becomes: 'subscription', inFullCart: true },
    [subscription, 'SUBSCRIPTION 9'],
  ],
  ['becomes a wager', { place: 1, becomes: 'wager' }, [wager, 'WAGER 9']],
  ['is refused', { place: 0, becomes: 'subscription', isRefused: true }, [wager, subscription]],
  [
    'is refused in a full cart',
    { place: 0, becomes: 'subscription', inFullCart: true, isRefused: true },
    [subscription, wager],
  ],
])('an item that %s is in the cart once', async (_what, { place, becomes, inFullCart, isRefused }, left) => {
  const priced = (luckyNumber: number) => services.setWager(build(luckyNumber).wager, game);
  await ShoppingCartManager.addToCart([priced(7)]);
  await ShoppingCartManager.addToCart(subscribeTo(priced(8)));
  // 2 + 8 items fill the cart to its limit of 10. Their extra number 1 lets the check below filter
  // them out.
  if (inFullCart) await ShoppingCartManager.addToCart(Array.from({ length: 8 }, () => priced(1)));

  const finished = await editItem(place);
  // What the item becomes depends on whether the subscription holds a wager: null turns it back
  // into a plain wager, an item that is a subscription already keeps its own, and a wager is
  // wrapped in a new one.
  if (becomes === 'wager') finished.subscription.set('wager', null);
  else if (!finished.subscription.has('wager')) finished.subscription = subscribeTo(finished.wager);
  const refusal = ServiceError.unsent('Sold out', finished.subscription);
  // Refused only once, so that the second attempt below reaches the platform.
  if (isRefused) vi.spyOn(services, 'addSubscriptionToCart').mockRejectedValueOnce(refusal);
  // A rejection becomes a plain value, so one expectation covers both the route and the very error
  // object that was thrown.
  const outcome = await processMultipleTickets(finished).catch((error) => error);

  expect(outcome).toBe(isRefused ? refusal : '#cart');
  expect((await readCart()).filter((item) => item !== 'WAGER 1')).toEqual(left);
  if (!isRefused) return;
  // Trying again with the same finished wager must still replace the old item, even though that
  // one may have been put back in the meantime.
  expect(await processMultipleTickets(finished)).toBe('#cart');
  expect(await readCart()).toContain('SUBSCRIPTION 9');
  expect(await readCart()).not.toContain(wager);
});

test('an item that can only be added, not taken out, is shown with its old self', async () => {
  const failure = vi.spyOn(MessageNotifier.prototype, 'showFailure').mockReturnValue(undefined);
  await processMultipleTickets(build());
  const finished = await editItem(0);
  finished.subscription = subscribeTo(finished.wager);
  // Set up only after the cart is filled and read, so that the single refusal falls on the removal
  // of the old item.
  await standIn.refuse({ kind: 'error', path: '/items/', times: 1 });
  expect(await processMultipleTickets(finished)).toBe('#cart');
  expect(failure).toHaveBeenCalled();
  // The old item shows 7 again, not the edited 9, and the player still goes on to the cart because
  // the new one is in it.
  expect(await readCart()).toEqual([wager, 'SUBSCRIPTION 9']);
});

test.each<[what: string, spoil: (finished: FinishedWager) => unknown, told: string]>([
  ['without plays', ({ wager }) => wager.set('rows', []), 'You have to select at least one board to continue'],
  [
    'with a number that the game lacks',
    ({ wager }) => wager.addRow([1, 2, 3, 4, 70], [5]),
    'Primary numbers should be in range of 1-69 and secondary numbers should be in range of 1-26 .',
  ],
  [
    'before the e-mail address is verified',
    () => {
      // processMultipleTickets reads the session again before it objects, so the flag has to
      // outlast that for the message to appear.
      vi.spyOn(Session, 'isAuthenticated').mockReturnValue(true);
      Session.accountEmailVerificationNeeded = true;
    },
    texts.verifyEmailBody,
  ],
])('nothing is sold %s', async (_what, spoil, told) => {
  const alert = vi.spyOn(MessageNotifier.prototype, 'showAlert').mockReturnValue(undefined);
  const finished = build();
  spoil(finished);
  // Forgets the requests made while the game was loaded; from here on, none may be sent.
  standIn.sent.length = 0;
  expect(await processMultipleTickets(finished)).toBeUndefined();
  expect(alert).toHaveBeenCalledWith(told, expect.anything());
  expect(standIn.sent).toEqual([]);
  // A plain assignment, which restoring mocks wouldn't undo; left on, it would stop the signed-in
  // test that follows.
  Session.accountEmailVerificationNeeded = undefined;
});

test('a subscription that is played already changes on the platform, not in the cart', async () => {
  await standIn.signIn();
  // Reads from the platform at each call, so the last check sees what was stored and not the model
  // that was edited here.
  const read = async () => (await services.getSubscriptions('ACTIVE', 'Powerball', 0, 10)).model.models[0];
  const subscription = (await read()) as SubscriptionModel;
  const wager = subscription.get('wager') as WagerModel;
  wager.updateRow(0, [1, 2, 3, 4, 6], [9]);
  // Editing a subscription that has both a status and a wager is what leads past the cart to the
  // update.
  const finished = { game, wager, subscription, quantity: 1, isEditing: true };
  expect(await processMultipleTickets(finished)).toBe('#player/mysubscriptions');
  expect((await read())?.get('wager')?.get('boards')[0]?.secondarySelections).toEqual([9]);
});

test('where nothing is sold, each ticket becomes a favorite', async () => {
  MobileConfig.convenience = true;
  const finished = build();
  WagerManager.putWagerModel(finished.wager);
  // Quantity 2 keeps the wager itself and one clone, hence two favorites.
  expect(await processMultipleTickets({ ...finished, quantity: 2 })).toBe('#myFavorites');
  expect((await services.getFavoriteWagerWagers()).model).toHaveLength(2);
});

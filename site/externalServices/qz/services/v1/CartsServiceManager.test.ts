import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { setGameRules } from 'site/externalServices/qz/utils/gameRules';
import { useStandIn } from 'standin/testing';
import { beforeAll, beforeEach, expect, test } from 'vitest';

const standIn = useStandIn();
const game = { classname: 'pick6', apiName: 'Pick 6' };

beforeAll(() => setGameRules({ getGameConfiguration: () => game }));
beforeEach(() => standIn.signIn());

function createWager(draws: number) {
  // The price grows with the draws: 3 draws cost 600 and 90 draws cost 18000.
  const wager = new WagerModel({ gameName: 'Pick 6', duration: draws, stake: 200, price: 200 * draws });
  wager.addRow([6, 13, 22, 30, 39, 46]);
  return wager;
}

const fillCart = async (...draws: number[]) => {
  const { model: cart } = await services.createShoppingCart();
  const id = cart.get('id') as string;
  // Adds one wager after the other, so that the items lie in the cart in the order of `draws`; the
  // checkout test tells them apart by position.
  for (const each of draws) await services.addWagerToCart(id, createWager(each));
  return id;
};

test('a refused checkout leaves the cart whole; what is paid becomes an order', async () => {
  // Together the two wagers cost 18600, which is over the player's daily limit; without the
  // second, 600 remain and the checkout goes through.
  const cartId = await fillCart(3, 90);
  const { model: cart } = await services.getShoppingCartItems(cartId);
  await services.validateCart(cart);
  await expect(services.checkoutCart(cart)).rejects.toMatchObject({ code: 'DAILY_SPENDING_LIMIT_EXCEEDED' });
  const [cheap, dear] = cart.get('items');
  expect(cheap?.wager?.get('rows')[0]?.primary).toHaveLength(6);
  expect(standIn.sent.at(-1)?.body).not.toHaveProperty('cartId');

  await services.deleteWagerFromCart(cartId, dear?.id ?? '');
  // The checkout sends the cart as it was read, so it must be read again after the deletion.
  const { model: changed } = await services.getShoppingCartItems(cartId);
  const { model: paid } = await services.checkoutCart(changed);
  expect(paid.get('price')).toBe(600);
  expect((await services.getOrderByCartId(cartId)).model.get('uuid')).toBe(paid.get('uuid'));
  expect((await services.getWagerModels('PLACED', 'Pick 6')).model.at(0).get('price')).toBe(600);
});

test('a read cart carries its wagers and subscriptions, and tells how many there are', async () => {
  const counts: unknown[] = [];
  // The count is published when a cart is read with its items, not when something is added, hence
  // a single entry of 2 below.
  MessageBus.subscribe(MessageBus.EVENTS.HEADER_UPDATE_CART_ITEM_COUNT, undefined, (count: unknown) =>
    counts.push(count),
  );
  const cartId = await fillCart(1);
  const subscription = new SubscriptionModel({ subscriptionDuration: 4 }).setWager(createWager(1), game, 200);
  await services.addSubscriptionToCart(cartId, subscription);
  const items = (await services.getShoppingCartItems()).model.get('items');
  expect(items.map(({ wager, subscription: taken }) => [wager?.get('price'), taken?.getTicketCount()])).toEqual([
    [200, undefined],
    [undefined, 1],
  ]);
  expect(counts).toEqual([2]);
  // The checksum came as a header of the cart's reply and was stored under the cart's id.
  expect(localStorage.getItem(`cartid_${cartId}`)).toMatch(/[\da-f]{16}/);
});

test('a subscription whose answer was lost starts once', async () => {
  const subscription = new SubscriptionModel({ subscriptionDuration: 4 }).setWager(createWager(1), game, 200);
  // The server carries the request out but its answer never arrives, so the client can't know the
  // outcome. The second activation must therefore be recognised as the same purchase, and the list
  // below holds one subscription instead of two.
  await standIn.refuse({ kind: 'answer-lost', path: '/subscriptions', times: 1 });
  await expect(services.activateSubscription(subscription)).rejects.toThrow();
  const { model } = await services.activateSubscription(subscription);
  expect(model.get('drawTimes')).toHaveLength(4);
  const { model: all } = await services.getSubscriptions('ACTIVE', ['Pick 6'], 0, 10);
  expect(all).toHaveLength(1);
});

test('a refused subscription keeps its request id for a retry only', async () => {
  await standIn.signIn('robin@example.com');
  const subscription = new SubscriptionModel({ subscriptionDuration: 4 }).setWager(createWager(1), game, 200);
  await expect(services.activateSubscription(subscription)).rejects.toMatchObject({ code: 'PLAYER_IS_SELF_EXCLUDED' });
  // The refusal took the id off the wager, and the retry puts it back. It is refused as well, so
  // the plain activation after it asks for a new id.
  await expect(services.retrySubscription(subscription)).rejects.toThrow();
  await expect(services.activateSubscription(subscription)).rejects.toThrow();
  const [first, retried, next] = standIn.sent
    .filter(({ path }) => path.endsWith('/subscriptions'))
    .map(({ body }) => body.wager.requestId);
  expect(retried).toBe(first);
  expect(next).not.toBe(first);
});

/*
 * Keeps carts in `world.carts` and turns them into orders. New entries come in through `add`, and
 * totals are worked out from the entries whenever they are asked for. A cart is paid either by the
 * phone's checkout or at a shop's terminal: both ask `objectionTo` first and then meet in `place`,
 * where `createOrder` charges the player and `buy` records the purchases. What ties a cart to a
 * player is the player's `purchases.cartId`, so a cart may exist without an owner. The lookup
 * helpers end the request through `refuse` when they find nothing, so their callers go on without
 * a test.
 */
import { createHash } from 'node:crypto';
import type { Context } from 'hono';
import type { EinstantWager } from 'site/externalServices/qz/models/EinstantWagerModel';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import type { Cart, CartEntry, OrderOutcome } from '../data/carts';
import type { Player } from '../data/players';
import { requireDeviceHeaders } from '../deviceHeaders';
import { issueTicket } from '../einstantSales';
import {
  charge,
  checkWager,
  costOf,
  freeTicketsFor,
  objectionTo,
  recordMoney,
  recordSubscription,
  recordWager,
} from '../purchase';
import { refuse } from '../refuse';
import { ownerOf, playerOf, tokenOf } from '../tokens';
import type { AddRoutes } from './AddRoutes';

/**
 * Entries that `add` lets into a cart: the tenth still gets in, the eleventh is refused.
 */
const MOST_ITEMS = 10;
const DISCOUNT = 150;

/** What a terminal tells the phone of a cart that was refused. */
const RESULT_CODES: Partial<Record<string, number>> = {
  DAILY_SPENDING_LIMIT_EXCEEDED: 83,
  WEEKLY_SPENDING_LIMIT_EXCEEDED: 84,
  MONTHLY_SPENDING_LIMIT_EXCEEDED: 85,
};
/**
 * The answer for an objection without a number in the table, and for a cart that is empty or tied
 * to no player.
 */
const NOT_PLACED = 1;

/** Carts, with or without a player, and how they are paid. */
export const carts: AddRoutes = (app, world) => {
  app.post('/api/v2/carts', (context) => {
    const cart = newCart();
    // The token is looked up before `playerOf` is called, so a caller without a known one still
    // gets a cart, tied to nobody. For a player the new cart takes the place of the former link,
    // while the former cart stays in `world.carts`.
    if (ownerOf(world, 'access', tokenOf(context))) playerOf(context, world).purchases.cartId = cart.id;
    return answer(context, cart);
  });
  app.get('/api/v2/carts/:cart', (context) => answer(context, cartOf(context)));
  app.get('/api/v1/carts', (context) => {
    const cart = world.carts.get(playerOf(context, world).purchases.cartId ?? '');
    // No cart is a normal state, for instance after a paid order, when `place` has cleared the
    // link.
    return cart ? answer(context, cart) : context.body(null, 204);
  });

  app.post('/api/v1/carts/merge', async (context) => {
    const { purchases } = playerOf(context, world);
    const { fromCart } = await context.req.json();
    const target = world.carts.get(purchases.cartId ?? '') ?? newCart();
    const source = world.carts.get(fromCart.id);
    // Merging a cart into itself would double its entries and then delete it. An unknown source
    // leaves the target as it was.
    if (source && source !== target) {
      target.entries.push(...source.entries);
      world.carts.delete(source.id);
    }
    purchases.cartId = target.id;
    return answer(context, target);
  });

  // Makes the same comparison as checkout, but asks for no player and charges nothing.
  app.post('/api/v1/carts/validate', async (context) => context.json(view(await postedCart(context))));

  app.post('/api/v1/carts/checkout', async (context) => {
    requireDeviceHeaders(context);
    const player = playerOf(context, world);
    const cart = await postedCart(context);
    if (!cart.entries.length) refuse(400, 'CART_EMPTY');
    // Asked before `place`, which uses up the ordered outcome and charges the player.
    const objection = objectionTo(player, totalOf(cart.entries));
    // Checkout has its own code for a lack of money; the other objections go out under the names
    // they come with.
    if (objection) refuse(400, objection === 'INSUFFICIENT_BALANCE' ? 'NOT_ENOUGH_FUNDS' : objection);
    return context.json(place(player, cart));
  });

  app.post('/stand-in/next-order', async (context) => {
    // Holds for one order: `place` takes the outcome and clears it.
    world.nextOrder = (await context.req.json()).outcome;
    return context.json({ outcome: world.nextOrder });
  });

  const wagers = '/api/v1/carts/:cart/draw-games/wagers';
  // The entry's id is spread last and wins over an id inside the wager, because the `/:item`
  // routes search by the entry's. Entries of other types give an empty list, which `flatMap`
  // drops.
  app.get(wagers, (context) =>
    context.json(cartOf(context).entries.flatMap(({ id, wager }) => (wager ? { ...wager, id } : []))),
  );
  app.post(`${wagers}/batch`, async (context) => {
    // Wagers go in one by one. With nine entries in the cart, the first of two is kept and the
    // second ends the request.
    const added = (await context.req.json()).map((wager: CartEntry['wager']) =>
      add(cartOf(context), 'WAGER', { wager }),
    );
    return context.json(added.map(({ wager }: CartEntry) => wager));
  });
  app.post(wagers, async (context) => {
    const { id, wager } = add(cartOf(context), 'WAGER', { wager: await context.req.json() });
    return context.json({ ...wager, id });
  });
  app.get(`${wagers}/:item`, (context) => context.json(entryOf(context).wager));
  app.put(`${wagers}/:item`, async (context) => {
    const entry = entryOf(context);
    const wager = await context.req.json();
    // Comes before the assignment, so that a wager it throws on does not displace the old one.
    checkWager(wager);
    entry.wager = wager;
    return context.json({ ...wager, id: entry.id });
  });

  const subscriptions = '/api/v1/carts/:cart/draw-games/subscriptions';
  app.get(subscriptions, (context) =>
    context.json(
      cartOf(context).entries.flatMap(({ id, subscription }) => (subscription ? { ...subscription, id } : [])),
    ),
  );
  app.post(subscriptions, async (context) => {
    const { subscription } = add(cartOf(context), 'SUBSCRIPTION', { subscription: await context.req.json() });
    return context.json(subscription);
  });
  app.get(`${subscriptions}/:item`, (context) => context.json(entryOf(context).subscription));
  app.put(`${subscriptions}/:item`, async (context) => {
    const entry = entryOf(context);
    entry.subscription = await context.req.json();
    return context.json({ ...entry.subscription, id: entry.id });
  });

  app.post('/api/v1/carts/:cart/draw-games/promotion-wagers', async (context) => {
    const [wager] = await context.req.json();
    checkWager(wager);
    // Kept beside the entries, so it counts neither towards the limit nor in the totals nor in the
    // comparison at checkout. Posting another replaces it; whether it is earned is settled in
    // `createOrder`.
    cartOf(context).freeWager = wager;
    return context.body(null, 204);
  });
  app.post('/api/v2/carts/:cart/einstant-games/wagers', async (context) => {
    add(cartOf(context), 'EINSTANT_WAGER', { einstant: await context.req.json() });
    return context.body(null, 204);
  });

  app.delete('/api/v1/carts/:cart/items/:item', (context) => {
    const cart = cartOf(context);
    // Ends with a 404 when the item is not there, so deleting the same item twice fails the second
    // time.
    const entry = entryOf(context);
    cart.entries = cart.entries.filter((each) => each !== entry);
    return context.body(null, 204);
  });

  app.post('/api/v1/carts/:cart/deposits', async (context) => {
    // The new id comes last and replaces one in the body. It is a string because the route below
    // compares it strictly with a part of the path.
    const deposit = { ...(await context.req.json()), id: String(world.nextId()) };
    cartOf(context).deposits.push(deposit);
    return context.json(deposit);
  });
  app.get('/api/v1/carts/:cart/deposits/:deposit', (context) => {
    const wanted = context.req.param('deposit');
    return context.json(cartOf(context).deposits.find(({ id }) => id === wanted) ?? refuse(404, 'DEPOSIT_NOT_FOUND'));
  });

  // What a shop's terminal asks of the platform. It has no player's token: the cart tells whose it is.
  const atTerminal = '/stand-in/terminal/carts/:cart';
  // The same value that `answer` gives the phone in a header.
  app.get(atTerminal, (context) => context.json({ checksum: checksumOf(cartOf(context)) }));
  app.post(atTerminal, (context) => {
    const cart = cartOf(context);
    const player = world.players.find(({ purchases }) => purchases.cartId === cart.id);
    // From here on a refusal is a number in an ordinary reply, where checkout answers with an
    // error status.
    if (!player || !cart.entries.length) return context.json({ code: NOT_PLACED });
    const objection = objectionTo(player, totalOf(cart.entries));
    if (objection) return context.json({ code: RESULT_CODES[objection] ?? NOT_PLACED });
    place(player, cart);
    return context.json({ code: 0 });
  });

  // Takes the ordered outcome and clears it before anything can throw, so it never reaches a
  // second order. The newest order goes to the front. After a failed one the cart and its link
  // remain, and the player can pay again; otherwise both go, and a repeated checkout no longer
  // finds the cart.
  function place(player: Player, cart: Cart): Order {
    const outcome = world.nextOrder;
    world.nextOrder = undefined;
    const order = createOrder(player, cart, outcome);
    player.purchases.orders.unshift(order);
    if (outcome !== 'failed') {
      player.purchases.cartId = undefined;
      world.carts.delete(cart.id);
    }
    // A slow order is stored with its final status and only this reply says "PENDING", so a later
    // look at the orders shows it done. A stuck one is stored as pending.
    return outcome === 'slow' ? { ...order, status: 'PENDING' } : order;
  }

  function newCart() {
    const cart: Cart = { id: crypto.randomUUID(), entries: [], deposits: [] };
    world.carts.set(cart.id, cart);
    return cart;
  }

  // `refuse` returns `never`, so the type that is left is a `Cart` and callers need no null check.
  const cartOf = (context: Context) =>
    world.carts.get(context.req.param('cart') ?? '') ?? refuse(404, 'CART_NOT_FOUND');

  const entryOf = (context: Context) =>
    cartOf(context).entries.find(({ id }) => id === context.req.param('item')) ?? refuse(404, 'CART_ITEM_NOT_FOUND');

  // Both checks come before the push, so a refused entry leaves the cart unchanged. For a
  // subscription the wager inside it is checked.
  function add(cart: Cart, type: CartEntry['type'], content: Partial<CartEntry>): CartEntry {
    if (cart.entries.length >= MOST_ITEMS) refuse(400, 'SOFT_LIMIT_REACHED');
    const wager = content.wager ?? content.subscription?.wager;
    if (wager) checkWager(wager);
    const entry = { id: String(world.nextId()), type, ...content };
    cart.entries.push(entry);
    return entry;
  }

  /** The cart that is to be paid: what the phone believes to be in it must be what is there. */
  async function postedCart(context: Context) {
    const { id, items } = await context.req.json();
    // `place` deletes a paid cart, so an id that is not found is reported as already processed.
    const cart = world.carts.get(id) ?? refuse(400, 'CART_ALREADY_PROCESSED');
    const idsOf = (list: { id: string | number }[]) => list.map((item) => String(item.id)).join();
    // Order counts: items 2, 1 do not match a cart that holds 1, 2. Ids are compared as text, so 7
    // equals "7".
    if (idsOf(items) !== idsOf(cart.entries)) refuse(400, 'CHECKOUT_REJECTED');
    return cart;
  }

  // Splits the entries into refused and bought ones, charges for the bought ones in one sum, and
  // only then records each purchase through `buy`.
  function createOrder(player: Player, cart: Cart, outcome?: OrderOutcome): Order {
    const id = world.nextId();
    // A failed order refuses all entries, a refunded one the first. With entries of 500 and 300,
    // "refunded" charges 300.
    const refused = outcome === 'failed' ? cart.entries : cart.entries.slice(0, outcome === 'refunded' ? 1 : 0);
    const { money: price, points } = totalOf(cart.entries.filter((entry) => !refused.includes(entry)));
    // Never more than the price: 500 becomes 350, and 100 becomes 0.
    const discount = outcome === 'discount' ? Math.min(DISCOUNT, price) : 0;
    const money = price - discount;
    charge(player, { money, points });
    // Goes by the price before the discount and without refused entries, so a refund can cost the
    // player the free wager.
    const isEarned = cart.freeWager && freeTicketsFor(price).length;
    const free: CartEntry[] = isEarned
      ? [{ id: String(world.nextId()), type: 'FREE_WAGER', wager: cart.freeWager }]
      : [];
    // `buy` runs inside this map, once for each entry that is not refused. A refused one shows its
    // wager or subscription as it was in the cart, with nothing recorded.
    const items: Order['items'] = [...cart.entries, ...free].map((entry) => ({
      id: entry.id,
      type: entry.type,
      status: refused.includes(entry) ? 'REFUNDED' : 'SUCCESS',
      data: JSON.stringify(refused.includes(entry) ? (entry.wager ?? entry.subscription) : buy(player, entry)),
      payment: { amount: costOfEntry(entry).money },
    }));
    // A negative item makes the list add up to what was charged: 500 and -150 give 350.
    if (discount) items.push({ id: world.nextId(), type: 'DISCOUNT', payment: { amount: -discount } });
    return {
      id,
      uuid: `O${id}`,
      cartId: cart.id,
      status: outcome === 'failed' ? 'FAILED' : outcome === 'stuck' ? 'PENDING' : 'SUCCESS',
      items,
      totals: view(cart).totals,
      payments: [
        { source: { name: 'MONEY' as const }, amount: money },
        { source: { name: 'POINTS' as const }, amount: points },
      ].filter(({ amount }) => amount > 0),
      price: points ? undefined : money,
      timestampCreate: world.clock.now(),
    };
  }

  function buy(player: Player, { type, wager, subscription, einstant }: CartEntry) {
    // A free entry carries a wager as well, so this test must come first, or the wager would be
    // recorded at its own price.
    if (wager && type === 'FREE_WAGER') return recordWager(world, player, { ...wager, price: 0 });
    if (wager) return recordWager(world, player, wager);
    if (subscription) return recordSubscription(world, player, subscription);
    recordMoney(world, player, { amount: -(einstant?.amount ?? 0), type: 'WAGER', comment: einstant?.revealName });
    return einstant && { ...einstant, id: issueTicket(world, String(player.id), einstant as EinstantWager).id };
  }
};

function costOfEntry({ type, wager, subscription, einstant }: CartEntry) {
  // Tested first for the same reason as in `buy`: the wager inside has a price that must not
  // count.
  if (type === 'FREE_WAGER') return { money: 0, points: 0 };
  if (wager) return costOf(wager);
  if (subscription) return costOf(subscription.wager, subscription.subscriptionDuration);
  return { money: einstant?.amount ?? 0, points: 0 };
}

const totalOf = (entries: CartEntry[]) => ({
  money: entries.reduce((sum, entry) => sum + costOfEntry(entry).money, 0),
  points: entries.reduce((sum, entry) => sum + costOfEntry(entry).points, 0),
});

/**
 * Built anew from the entries at each call, so it follows every change to the cart. An id that
 * begins with "3f2a9c1e" gives the request id "12+3F2A9C1E". Points do not appear in these totals.
 */
function view(cart: Cart) {
  const amount = totalOf(cart.entries).money;
  const wagers = freeTicketsFor(amount);
  return {
    id: cart.id,
    cartType: 'DEFAULT',
    externalRequestId: `12+${cart.id.slice(0, 8).toUpperCase()}`,
    items: cart.entries.map((entry) => ({
      id: entry.id,
      type: entry.type,
      description: entry.einstant?.revealName ?? null,
      payment: { source: null, amount: costOfEntry(entry).money },
    })),
    totals: [{ source: { id: null, name: 'MONEY' }, amount }],
    cartPromotion: wagers.length ? { wagers } : null,
  };
}

/**
 * Depends on the id alone, so it stays the same while entries come and go.
 */
const checksumOf = ({ id }: Cart) => createHash('sha256').update(id).digest('hex').slice(0, 16);

function answer(context: Context, cart: Cart) {
  context.header('X-CARTID-CHECKSUM', checksumOf(cart));
  return context.json(view(cart));
}

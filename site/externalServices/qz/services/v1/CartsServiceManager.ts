/*
 * Creates, reads, changes and pays carts, with `callService` where a model takes the reply and
 * `callAddress` where the body is enough. A cart as a whole lives under `serviceHost`, its
 * contents under `drawGamesServiceHost` at addresses that `v1Cart` builds. Reading a cart gives
 * its items in outline only; `getShoppingCartItems` then fetches each wager and subscription and
 * puts them into the same cart model, which can be handed on to validation and checkout. `expects`
 * states what a reply must hold to count as an answer.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import { type Expectation, listWith, recordWith } from 'site/core/utils/http/expectations';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { playerStore } from 'site/core/utils/session/ofPlayer';
import type { Id } from 'site/externalServices/qz/models/Id';
import { type Order, OrderModel } from 'site/externalServices/qz/models/OrderModel';
import {
  type CartItem,
  ShoppingCartModel,
  type ShoppingCartRecord,
} from 'site/externalServices/qz/models/ShoppingCartModel';
import {
  SubscriptionModel,
  type SubscriptionRecord,
  SubscriptionsCollection,
} from 'site/externalServices/qz/models/SubscriptionModel';
import type { Wager } from 'site/externalServices/qz/models/Wager';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { WagersCollection } from 'site/externalServices/qz/models/WagersCollection';
import { callAddress, callService, type ServiceOptions } from 'site/externalServices/qz/services/callService';

const ADD_TO_CART = 'ERROR.OVK.Player.ADDTOCART';
const ORDER = 'ERROR.OVK.Player.ORDER';
const SYSTEM_ERROR = 'ERROR.OVK.SYSTEM_ERROR';

interface MoneyDeposit {
  direction: string | null;
  method: string | null;
  /** In cents. */
  amount: number;
  paymentSourceId: Id | null;
}

export class MoneyDepositModel extends BaseModel<MoneyDeposit> {
  override defaults(): MoneyDeposit {
    // Each model gets an object of its own, with an amount of 0 so that it can be used as a number
    // from the start.
    return { direction: null, method: null, amount: 0, paymentSourceId: null };
  }
}

/**
 * Cart 7 with the path "items" and item 3 gives ".../carts/7/items/3". The ids are encoded but the
 * path isn't, because its slashes part the address.
 */
const v1Cart = (cartId: Id, path: string, itemId?: Id) =>
  [`${MobileConfig.drawGamesServiceHost}/carts`, encodeURIComponent(cartId), path]
    .concat(itemId === undefined ? [] : encodeURIComponent(itemId))
    .join('/');
const dongleLock = (cartId: Id) => `${MobileConfig.playersServiceHost}/carts/${encodeURIComponent(cartId)}/dongle-lock`;
/**
 * The time in the query makes the address a new one, so that no cache answers with an older state
 * of the cart.
 */
const unique = () => ({ _: Date.now() });
const withId = recordWith('id');
/**
 * Status 204 has no body, so it must be let through before `withId` looks for an id.
 */
const cartOrNone: Expectation = (body, status) => status === 204 || withId(body, status);

export const CartsServiceManager = {
  async createShoppingCart() {
    const result = await callService<ShoppingCartModel, ShoppingCartRecord & { id: string }>(
      new ShoppingCartModel(),
      'create',
      ADD_TO_CART,
      { expects: withId },
    );
    keepChecksum(result);
    return result;
  },

  /** A new empty cart takes the place of the old one. */
  clearCart: () => CartsServiceManager.createShoppingCart(),

  /** How many items a cart has, and of what type; without an id that of the signed-in player, who may have none yet. */
  async getShoppingCart(cartId?: Id, quiet?: boolean) {
    const result = await callService<ShoppingCartModel, ShoppingCartRecord>(
      new ShoppingCartModel(),
      'read',
      SYSTEM_ERROR,
      cartId === undefined
        ? { url: `${MobileConfig.serviceHost}v1/carts`, expects: cartOrNone, quiet }
        : {
            url: `${MobileConfig.serviceHost}v2/carts/${encodeURIComponent(cartId)}`,
            query: { cartId, ...unique() },
            expects: cartOrNone,
            quiet,
          },
    );
    keepChecksum(result);
    return result;
  },

  /** The same with the wagers and subscriptions themselves. */
  async getShoppingCartItems(cartId?: Id) {
    const result = await CartsServiceManager.getShoppingCart(cartId);
    const { model: cart } = result;
    // The items are read side by side, and `Promise.all` keeps their order. If one read fails the
    // whole call rejects, before the cart is changed or the count published. The empty id serves
    // the types only: a player without a cart has no items to fill.
    const items = await Promise.all(cart.get('items').map((item) => fillItem(cart.get('id') ?? '', item)));
    cart.set('items', items);
    MessageBus.publish(MessageBus.EVENTS.HEADER_UPDATE_CART_ITEM_COUNT, items.length);
    return result;
  },

  async getShoppingCartWagers(cartId: Id): Promise<WagerModel[]> {
    const options = { url: v1Cart(cartId, 'draw-games/wagers'), query: unique() };
    const { model } = await callService(new WagersCollection(), 'read', SYSTEM_ERROR, options);
    return model.map((wager) => wager.populateRowsFromBoards());
  },

  async getShoppingCartSubscriptions(cartId: Id): Promise<SubscriptionModel[]> {
    const options = { url: v1Cart(cartId, 'draw-games/subscriptions'), query: unique() };
    return (await callService(new SubscriptionsCollection(), 'read', SYSTEM_ERROR, options)).model.models;
  },

  /** A wager that has an id is one of the cart, and changes there. */
  addWagerToCart: (cartId: Id, wager: WagerModel) =>
    put(cartId, 'draw-games/wagers', wager.get('id'), { body: wager.toJSON() }),

  updateWager: (cartId: Id, wager: WagerModel) => CartsServiceManager.addWagerToCart(cartId, wager),

  getBatchUrl: (cartId: Id) => v1Cart(cartId, 'draw-games/wagers/batch'),

  async addWagersToCart(cartId: Id, wagers: WagersCollection) {
    const result = await callService<WagersCollection, Wager[]>(wagers, 'create', ADD_TO_CART, {
      url: CartsServiceManager.getBatchUrl(cartId),
      expects: listWith('gameName'),
    });
    // The caller's own collection now holds the wagers as the platform returned them, in place of
    // those that were sent.
    wagers.reset(wagers.parse(result.body));
    return result;
  },

  /** A wager that the cart gives for free. */
  addPromotionWagerToCart: (cartId: Id, wager: WagerModel) =>
    put(cartId, 'draw-games/promotion-wagers', undefined, { body: [wager.toJSON()] }),

  addSubscriptionToCart: (cartId: Id, subscription: SubscriptionModel) =>
    callService<SubscriptionModel, SubscriptionRecord>(subscription, 'create', ADD_TO_CART, {
      url: v1Cart(cartId, 'draw-games/subscriptions'),
      expects: recordWith('wager'),
    }),

  updateSub(cartId: Id, subscription: SubscriptionModel) {
    // This changes the caller's wager itself, not a copy: the payment fields stay gone after the
    // call. A subscription without a wager passes through untouched.
    subscription.get('wager')?.unset('paymentAmount').unset('paymentType');
    return put(cartId, 'draw-games/subscriptions', subscription.get('id'), { body: subscription.toJSON() });
  },

  // Wagers and subscriptions are both deleted at the common "items" address, so the type of the
  // item doesn't matter here.
  deleteWagerFromCart: (cartId: Id, itemId: Id) => callAddress(v1Cart(cartId, 'items', itemId), 'delete', SYSTEM_ERROR),

  deleteSubscriptionFromCart: (cartId: Id, itemId: Id) => CartsServiceManager.deleteWagerFromCart(cartId, itemId),

  addMoneyDepositToCart: (cartId: Id, deposit: MoneyDepositModel) =>
    callService(deposit, 'create', SYSTEM_ERROR, { url: v1Cart(cartId, 'deposits') }),

  getShoppingCartMoneyDeposit: (cartId: Id, depositId: Id) =>
    callService(new MoneyDepositModel(), 'read', SYSTEM_ERROR, {
      url: v1Cart(cartId, 'deposits', depositId),
      query: unique(),
    }),

  /** Moves what lies in the cart into that of the signed-in player. */
  transferShoppingCart: (cartId: Id) =>
    callAddress<ShoppingCartRecord>(`${MobileConfig.serviceHost}v1/carts/merge`, 'create', ADD_TO_CART, {
      body: { fromCart: { id: cartId } },
      expects: withId,
    }),

  validateCart: (cart: ShoppingCartModel) =>
    callAddress(`${MobileConfig.serviceHost}v1/carts/validate`, 'create', ORDER, { body: cart.toJSON() }),

  /** Pays a cart as it was read: the platform refuses one that holds anything else by now. */
  checkoutCart: (cart: ShoppingCartModel) =>
    callService<OrderModel, Order>(new OrderModel(), 'create', ORDER, {
      url: `${MobileConfig.serviceHost}v1/carts/checkout`,
      query: unique(),
      body: cart.toJSON(),
      profiled: true,
      expects: withId,
    }),

  /** Pays a wager with loyalty points, as many as its price unless told otherwise, or with money again. */
  async updatePaymentType(cartId: Id, itemId: Id, usePoints: boolean, points?: number) {
    // The update sends the whole wager, so its present state has to be read first.
    const { model, body, options } = await readWager(cartId, itemId);
    // The old payment fields are taken out in either case; going back to money means sending the
    // wager without them.
    const { paymentType: _type, paymentAmount: _amount, ...wager } = body;
    // For a wager with a price of 600, leaving `points` out gives 600 points, and so does 0; 250
    // gives 250.
    const payment = { paymentType: 'POINTS', paymentAmount: points || wager.price };
    const changed = await put(cartId, 'draw-games/wagers', itemId, {
      body: usePoints ? { ...wager, ...payment } : wager,
    });
    // `body` is the reply to the change, whereas `model` and `options` come from the read before
    // it and still show the earlier payment.
    return { model, body: changed.body, options };
  },

  /** Books one of a shop's terminals for the cart. */
  reserveBleDongle: (cartId: Id, dongles: { id: Id }[], lockMode: 'NOWAIT' | 'WAIT') =>
    callAddress<{ id: Id }>(dongleLock(cartId), 'update', SYSTEM_ERROR, {
      body: dongles,
      headers: { 'X-LOCK-MODE': lockMode },
      expects: withId,
      quiet: true,
    }),

  // The address names only the cart, so the terminal to let go is named in the body.
  releaseBleDongle: (cartId: Id, dongle: { id: Id }) =>
    callAddress(dongleLock(cartId), 'delete', SYSTEM_ERROR, { body: dongle, quiet: true }),
};

/**
 * The item id decides between adding and changing: without one a new item is created under the
 * path, with one that item is updated. The methods above can use this constant although it is
 * defined below them, because they look it up only when called.
 */
const put = (cartId: Id, path: string, itemId: Id | undefined, options: ServiceOptions) =>
  callAddress(v1Cart(cartId, path, itemId), itemId === undefined ? 'create' : 'update', ADD_TO_CART, options);

const readWager = (cartId: Id, itemId: Id) =>
  callService(new WagerModel(), 'read', SYSTEM_ERROR, {
    url: v1Cart(cartId, 'draw-games/wagers', itemId),
    expects: recordWith('gameName'),
  });

const readSubscription = (cartId: Id, itemId: Id) =>
  callService(new SubscriptionModel(), 'read', SYSTEM_ERROR, {
    url: v1Cart(cartId, 'draw-games/subscriptions', itemId),
    expects: recordWith('wager'),
  });

/**
 * Returns a copy of the item with its wager or subscription added, and leaves the given item
 * alone. An item of a type not handled here comes back as it is.
 */
async function fillItem(cartId: Id, item: CartItem): Promise<CartItem> {
  const { id, type, description: gameName, amount: price } = item;
  if (type === 'WAGER') {
    const { model } = await readWager(cartId, id);
    // The id is set last, so that the model carries the id of the cart item, which is the one that
    // updates and deletions need.
    return { ...item, wager: model.populateRowsFromBoards().set({ id }) };
  }
  if (type === 'SUBSCRIPTION') {
    const { model } = await readSubscription(cartId, id);
    return { ...item, subscription: model.set({ id }) };
  }
  // No request is made for this type: the wager is put together from the item itself, with the
  // description as game name and the amount as price.
  return type === 'EINSTANT_WAGER' ? { ...item, wager: new WagerModel({ id, price, gameName }) } : item;
}

/** A shop's terminal proves by the checksum that it reads this cart. */
function keepChecksum({ body, options }: { body: ShoppingCartRecord; options: { reply?: { headers: Headers } } }) {
  const checksum = options.reply?.headers.get('X-CARTID-CHECKSUM');
  // Without the header an earlier checksum stays in place. The body is touched only when the
  // header is there, so a 204 reply without either does no harm.
  if (checksum) playerStore.set(`cartid_${body.id}`, checksum);
}

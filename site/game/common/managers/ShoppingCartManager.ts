import { MobileConfig } from 'site/config/MobileConfig';
import { ErrorForPlayer, failWith } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { ofPlayer, playerStore } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import { type CartItem, ShoppingCartModel } from 'site/externalServices/qz/models/ShoppingCartModel';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { WagersCollection } from 'site/externalServices/qz/models/WagersCollection';
import { outcomeOf, ServiceError } from 'site/externalServices/qz/services/callService';
import { MoneyDepositModel } from 'site/externalServices/qz/services/v1/CartsServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { playFreeTicket } from 'site/game/common/utils/wager/quickPicks';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';

const CART_ID = 'shopping-cart-id';

/** What the player wants in the cart: wagers, or one subscription. */
export type CartContent = WagerModel[] | SubscriptionModel;

const last = ofPlayer(() => ({ order: undefined as Order | undefined }));

const counting = ofPlayer(() => ({ count: undefined as Promise<number> | undefined }));

/** The player's cart, which lies on the platform; the phone knows its id. */
export const ShoppingCartManager = {
  getCartId: () => playerStore.get<string>(CART_ID),
  setCartId: (id: string) => void playerStore.set(CART_ID, id),
  deleteCartId: () => playerStore.remove(CART_ID),

  /** Empty when there is none yet, or when it has been paid or given up elsewhere. One that can't be read fails. */
  async getCart(read = services.getShoppingCartItems): Promise<ShoppingCartModel> {
    const known = ShoppingCartManager.getCartId();
    if (!known && !Session.isAuthenticated()) return new ShoppingCartModel();
    const player = Session.playerData;
    try {
      const { model: cart } = await read(known);
      const id = cart.get('id');
      // Meanwhile the player may have left, or the phone gone on to another cart.
      if (id && player === Session.playerData && known === ShoppingCartManager.getCartId())
        ShoppingCartManager.setCartId(id);
      if (id || !known) return cart;
    } catch (error) {
      if (!known || !isGone(error)) throw error;
    }
    if (known === ShoppingCartManager.getCartId()) ShoppingCartManager.deleteCartId();
    return ShoppingCartManager.getCart(read);
  },

  /** Who asks meanwhile shares the answer. */
  getItemCount(): Promise<number> {
    counting.count ??= ShoppingCartManager.getCart((id) => services.getShoppingCart(id, true))
      .then(countIn)
      .finally(() => {
        counting.count = undefined;
      });
    return counting.count;
  },

  /** For how many more items. */
  roomIn: (cart: ShoppingCartModel) => MobileConfig.maximumShoppingCartItems - countIn(cart),

  /** All of it or nothing; `before` is what lay in the cart. */
  async addToCart(content: CartContent, before: CartItem[] = []) {
    const cartId = await ShoppingCartManager.createCart();
    try {
      if (content instanceof SubscriptionModel) await services.addSubscriptionToCart(cartId, content);
      else await services.addWagersToCart(cartId, new WagersCollection(content));
    } catch (error) {
      if (outcomeOf(error) !== 'unknown') throw error;
      await ShoppingCartManager.findAdded(before, [content].flat().length, error);
    }
  },

  /** After a failed addition of so many items: what is in the cart has been added. The failure stands if nothing is. */
  async findAdded(before: CartItem[], wanted: number, failure: unknown): Promise<CartItem[]> {
    const known = before.map(({ id }) => String(id));
    const cart = await ShoppingCartManager.getCart().catch(failWith(texts.buying.additionUnconfirmed));
    const added = cart.get('items').filter(({ id }) => !known.includes(String(id)));
    if (!added.length) throw failure;
    if (added.length < wanted)
      GlobalMessageNotifier.queueMessage({ message: format(texts.buying.partlyAdded, added.length, wanted) });
    return added;
  },

  /** The id of the cart that the phone knows, of the player's own, or else of a new one. */
  async createCart(): Promise<string> {
    const known = ShoppingCartManager.getCartId() ?? (await ShoppingCartManager.getCart()).get('id');
    const id = known ?? (await services.createShoppingCart()).body.id;
    ShoppingCartManager.setCartId(id);
    return id;
  },

  /** Puts other content into an item of the cart, which stays a wager or a subscription. */
  async changeItem({ id }: CartItem, content: CartContent) {
    if (content instanceof SubscriptionModel) await services.updateSub(cartId(), content.set({ id }));
    else if (content[0]) await services.updateWager(cartId(), content[0].set({ id }));
  },

  async removeItem({ id }: CartItem) {
    await services.deleteWagerFromCart(cartId(), id);
  },

  /** Takes out item after item, and gives the id of the empty cart. */
  async clearAllItemFromCart(): Promise<string> {
    const cart = await ShoppingCartManager.getCart();
    for (const item of cart.get('items')) await ShoppingCartManager.removeItem(item);
    return ShoppingCartManager.createCart();
  },

  /** Pays a wager with so many points, or without a number with money again. */
  async updatePaymentType({ id }: CartItem, points?: number) {
    await services.updatePaymentType(cartId(), id, points !== undefined, points);
  },

  /** From the player's preferred card. */
  async addMoneyDepositToCart(amount: number) {
    const { model: cards } = await services.getPSPlayerCards();
    const paymentSourceId = cards.filter((card) => !!card.get('preferred')).at(-1)?.id;
    if (paymentSourceId === undefined) throw new ErrorForPlayer(texts.goToPaymentSourceText);
    await services.addMoneyDepositToCart(cartId(), new MoneyDepositModel({ amount, paymentSourceId }));
  },

  /** Gives numbers to the tickets that a promotion adds to the cart. */
  async addFreeTicketsIfNeeded() {
    const cart = await ShoppingCartManager.getCart();
    for (const granted of cart.get('cartPromotion')?.wagers ?? []) {
      const freeWager = await playFreeTicket(granted);
      await services.addPromotionWagerToCart(cartId(), freeWager);
    }
  },

  /** What a visitor has gathered joins the cart of the player who signs in. */
  async transferShoppingCart() {
    const visitors = ShoppingCartManager.getCartId();
    const joined = visitors && (await services.transferShoppingCart(visitors)).body.id;
    if (joined) ShoppingCartManager.setCartId(joined);
    MessageBus.publish(MessageBus.EVENTS.HEADER_UPDATE_CART_ITEM_COUNT);
  },

  /** A new, empty cart takes the place of this one. Never fails: the next addition makes one anyway. */
  async clear() {
    ShoppingCartManager.deleteCartId();
    MessageBus.publish(MessageBus.EVENTS.HEADER_UPDATE_CART_ITEM_COUNT, 0);
    await services.clearCart().catch((error) => console.warn('[cart] no new one was made', error));
  },

  /** Keeps an order for the cart's receipt, which takes it once. */
  setOrder(order: Order) {
    last.order = order;
  },
  takeOrder() {
    const { order } = last;
    last.order = undefined;
    return order;
  },
};

export const cartIsFull = () =>
  MobileConfig.enablePlayslip ? texts.MAXIMUM_PAYSLIP_ITEMS_REACHED : texts.MAXIMUM_SHOPPING_CART_ITEMS_REACHED;

/** Keno and e-instant games only pass through the cart, unless several of them can be paid at once. */
export const passesThrough = ({ type, wager }: CartItem) =>
  !MobileConfig.multipleEinstantsCheckout && (type === 'EINSTANT_WAGER' || !!(wager && gameOf(wager).isKeno));

const countIn = (cart: ShoppingCartModel) => cart.get('items').filter((item) => !passesThrough(item)).length;

const cartId = () => ShoppingCartManager.getCartId() ?? '';

/** The cart itself, not one of its items; and a refused token or a busy platform says nothing of the cart. */
const isGone = (error: unknown) =>
  error instanceof ServiceError &&
  error.model instanceof ShoppingCartModel &&
  ([404, 410].includes(error.reply.status) || /^CART_(NOT_FOUND|ALREADY_PROCESSED)$/.test(String(error.code)));

import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { pageMessages } from 'site/core/views/pageMessages';
import type { CartItem, ShoppingCartModel } from 'site/externalServices/qz/models/ShoppingCartModel';
import { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { FinishedWager } from 'site/game/common/FinishedWager';
import { type CartContent, cartIsFull, ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { announcedDraws } from 'site/game/common/utils/purchase/announcedDraws';
import { ownsCart } from 'site/game/common/utils/purchase/buyer';
import { texts } from 'site/nls/i18n';
import { calculateSubscriptionPricePerDraw } from './prices';
import { WagerManager } from './WagerManager';

/** Adds a wager or a subscription to the cart, or changes the item that it was made from. Answers as `processMultipleTickets`. */
export async function putIntoCart(finished: FinishedWager, whenFull = cartIsFull()): Promise<string | undefined> {
  const { wager, subscription, quantity, isEditing, draw } = finished;
  const messages = pageMessages();
  if (!(await ownsCart())) return undefined;
  const cart = await ShoppingCartManager.getCart();
  const items = cart.get('items');
  const room = ShoppingCartManager.roomIn(cart);
  const editedId = isEditing ? (subscription.id ?? wager.id) : undefined;
  const edited = items.find(({ id }) => String(id) === String(editedId));
  const isGone = isEditing && !edited;
  const content = toContent(finished);

  if (edited) {
    await replace(edited, content, {
      items,
      hasRoom: room > 0,
      renamed: (id) => (subscription.id ? subscription.set({ id }) : wager.set({ id })),
    });
  } else if (isGone) {
    // It was paid or removed elsewhere meanwhile: in a cart again, it would be paid once more.
    messages.showAlert(texts.buying.cartChanged, texts.failureCallbackGenericTitle);
  } else {
    if (quantity > room) {
      messages.showAlert(whenFull, texts.failureCallbackGenericTitle);
      return undefined;
    }
    if (!(await UserBalanceManager.mayFillCart(totalWith(cart, content)))) return undefined;
    await ShoppingCartManager.addToCart(content, items);
  }
  // Nothing is kept of what was paid, removed or edited since the last addition.
  const others = announcedDraws.of(items.filter((item) => item !== edited));
  const added = draw && !isGone ? wagersIn(content).map((each) => ({ wager: each, draw })) : [];
  announcedDraws.keep([...others, ...added]);
  // The player may be building another one by now.
  const built = WagerManager.getSubscriptionModel().get('wager') ?? WagerManager.getWagerModel();
  if (built === wager) WagerManager.clear();
  MessageBus.publish(MessageBus.EVENTS.DRAW_GAME_REFRESH_PAGE);
  return '#cart';
}

/** Copies with today's price, which know nothing of an item that they may have been before. */
function toContent({ game, wager, subscription, quantity }: FinishedWager): CartContent {
  const priced = services.setWager(wager.clone().unset('id'), game);
  if (!subscription.get('wager'))
    return Array.from({ length: quantity }, () => new WagerModel({ ...priced.attributes }));
  return subscription.clone().setWager(priced, game, calculateSubscriptionPricePerDraw(wager));
}

interface Circumstances {
  items: CartItem[];
  hasRoom: boolean;
  /** The item is still there, by another id. */
  renamed(id: string | number | undefined): unknown;
}

/** At no time is neither in the cart, unless it is full: then the old one comes back if the new one is refused. */
async function replace(edited: CartItem, content: CartContent, { items, hasRoom, renamed }: Circumstances) {
  const isSubscription = content instanceof SubscriptionModel;
  if (isSubscription === (edited.type === 'SUBSCRIPTION')) return ShoppingCartManager.changeItem(edited, content);
  if (hasRoom) {
    await ShoppingCartManager.addToCart(content, items);
    return ShoppingCartManager.removeItem(edited).catch((error) => GlobalMessageNotifier.showFailure(error));
  }
  await ShoppingCartManager.removeItem(edited);
  try {
    await ShoppingCartManager.addToCart(content, items);
  } catch (error) {
    await putBack(edited, items, error).then(renamed, (cause) =>
      console.warn('[cart] an item could not be put back', cause),
    );
    throw error;
  }
}

/** The platform doesn't say which id the item has by now: the cart does. */
async function putBack({ wager, subscription }: CartItem, items: CartItem[], failure: unknown) {
  await ShoppingCartManager.addToCart(subscription?.clone() ?? (wager ? [wager.clone().unset('id')] : []), items);
  return (await ShoppingCartManager.findAdded(items, 1, failure))[0]?.id;
}

const wagersIn = (content: CartContent): WagerModel[] =>
  content instanceof SubscriptionModel ? [content.get('wager') ?? []].flat() : content;

/** What the cart would cost in money with this in it. */
function totalWith(cart: ShoppingCartModel, content: CartContent) {
  const priceOf = (wager: WagerModel) => (wager.has('paymentType') ? 0 : (wager.get('price') ?? 0));
  return wagersIn(content).reduce((sum, wager) => sum + priceOf(wager), cart.get('totals')[0]?.amount ?? 0);
}

import { MobileConfig } from 'site/config/MobileConfig';
import type { Currency } from 'site/core/utils/managers/CurrencyManager';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import type { SubscriptionModel } from 'site/externalServices/qz/models/SubscriptionModel';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import type { GameConfig } from 'site/game/common/GameConfig';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { UserBalanceManager } from 'site/game/common/managers/UserBalanceManager';
import { buyInVenue, requireDrawGames } from 'site/game/common/utils/protocol/buyInVenue';
import { findOrder } from 'site/game/common/utils/protocol/OrderHistoryUtils';
import { flattenRow } from 'site/game/common/utils/wager/boards';
import { gameOf } from 'site/game/common/utils/wager/gameOf';
import { unbought } from 'site/game/common/utils/wager/newWager';
import { calculateSubscriptionPricePerDraw, chargeOf } from 'site/game/common/utils/wager/prices';
import { playFreeTicket } from 'site/game/common/utils/wager/quickPicks';
import { texts } from 'site/nls/i18n';
import { openPurchases } from './openPurchases';
import { type Bought, boughtIn, wasPlaced } from './orders';
import { payThenShow } from './payThenShow';
import { leaveForReceipt, type Receipt, receiptOf } from './receipt';
import { tellWagerFailure } from './wagerFailures';

/** What the player wants to buy at once. Both models stay as they are: the platform gets copies. */
export interface Wanted {
  wager: WagerModel;
  /** Where the player subscribes to the wager. */
  subscription?: SubscriptionModel;
  /** Dollars without it. */
  currency?: Currency;
  /** Without the wizard: online the platform alone judges the balance then, as it does for every subscription. */
  isQuickBuy?: boolean;
}

export const isUnanswered = (wanted: Wanted) => !!openPurchases.of(contentOf(wanted));

/** Buys without the cart's screen, for a player who is signed in and a game whose rules are known. */
export const buyWager = (wanted: Wanted) => tryToBuy(wanted, contentOf(wanted));

/** A retry is the same purchase, also when the next draw has opened while the player was asked. */
function tryToBuy(wanted: Wanted, content: string): Promise<void> {
  const sent = price(wanted);
  return payThenShow({
    receipt: receiptOf(sent),
    async pay() {
      const canPay = async () => !!sent.subscription || UserBalanceManager.canPay(chargeOf(sent.wager));
      if (MobileConfig.venuo) return venuoBuyWager(sent, content, canPay);
      // What may have been paid already needs no money.
      return wanted.isQuickBuy || openPurchases.of(content) || (await whilePlayerStays(canPay()))
        ? standardBuyWager(sent, content)
        : undefined;
    },
    show: leaveForReceipt,
    tellFailure: (error) => tellWagerFailure(error, sent.wager, () => tryToBuy(wanted, content)),
  });
}

function price({ wager: chosen, subscription: subscribed, currency }: Wanted): Bought {
  const game = gameOf(chosen) as GameConfig;
  const payment = currency === 'POINTS' ? { paymentType: currency } : {};
  const wager = services.setWager(unbought(chosen).set(payment), game);
  const subscription = subscribed?.clone().setWager(wager, game, calculateSubscriptionPricePerDraw(wager));
  return { wager: subscription?.get('wager') ?? wager, subscription };
}

/** What is known of an earlier purchase of the same is up to date then. */
function contentOf(wanted: Wanted) {
  const { wager, subscription } = price(wanted);
  const content = JSON.stringify(subscription ?? wager);
  openPurchases.closeIfPast(content);
  return content;
}

const teach = (wager: WagerModel) => MessageBus.publish(MessageBus.EVENTS.TEACH, { ...wager.toJSON(), type: 'wager' });

async function standardBuyWager(sent: Bought, content: string): Promise<Receipt> {
  const { wager, subscription } = sent;
  teach(wager);
  const earlier = openPurchases.of(content);
  if (earlier) wager.set('requestId', earlier.requestId);
  try {
    await (subscription ? services.activateSubscription(subscription) : services.sendWager(wager));
    openPurchases.close(content);
  } catch (error) {
    // A wager keeps its request id for as long as its outcome is unknown.
    const requestId = wager.get('requestId');
    if (requestId) openPurchases.note(content, { requestId }, wager);
    else openPurchases.close(content);
    throw error;
  }
  return { ...sent, ...(await claimFreeTicket(wager)) };
}

/** The wager is bought by now, whatever becomes of the ticket that it has earned. */
async function claimFreeTicket(placed: WagerModel): Promise<Pick<Receipt, 'freeWager'>> {
  const [granted] = placed.get('freeTickets') ?? [];
  if (!granted) return {};
  try {
    const freeWager = await whilePlayerStays(playFreeTicket(granted));
    const claimed = placed.clone().set({ freeTickets: [freeWager.toJSON()], discountAmount: null });
    await whilePlayerStays(services.sendWager(claimed));
    return { freeWager };
  } catch (error) {
    console.warn('[purchase] no free ticket', error);
    GlobalMessageNotifier.queueMessage({ message: texts.buying.freeTicketFailed, title: texts.freeTicket });
    return {};
  }
}

/** Through a cart that holds nothing else. */
async function venuoBuyWager(
  sent: Bought,
  content: string,
  canPay: () => Promise<boolean>,
): Promise<Receipt | undefined> {
  const { wager, subscription } = sent;
  requireDrawGames();
  let order = await earlierOrder(wager, content);
  if (!order && !(await whilePlayerStays(canPay()))) return undefined;
  order ??= await buyInVenue(async () => {
    const cartId = await ShoppingCartManager.clearAllItemFromCart();
    openPurchases.closeCart(cartId);
    await ShoppingCartManager.addToCart(subscription ?? [wager]);
    openPurchases.note(content, { cartId }, wager);
    teach(wager);
    return cartId;
  });
  if (!order) return undefined;
  openPurchases.close(content);
  const item = order.items.find(({ type }) => type === 'WAGER' || type === 'SUBSCRIPTION');
  if (!item || !wasPlaced(item)) throw new ErrorForPlayer(texts.cartReciptFailedWagerMsgNew);
  return boughtIn(item) ?? sent;
}

/** The cart of an earlier try may have been paid since, with this wager in it or with others. */
async function earlierOrder(wager: WagerModel, content: string) {
  const cartId = openPurchases.of(content)?.cartId;
  const order = cartId ? await findOrder(cartId) : undefined;
  const numbers = (each?: WagerModel) => JSON.stringify([each?.get('gameName'), each?.get('rows').map(flattenRow)]);
  return order?.items.some((item) => numbers(boughtIn(item)?.wager) === numbers(wager)) ? order : undefined;
}

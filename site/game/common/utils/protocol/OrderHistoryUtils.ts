import { MobileConfig } from 'site/config/MobileConfig';
import { TaskRetryManager } from 'site/core/utils/managers/TaskRetryManager';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { whilePlayerStays } from 'site/core/utils/session/whilePlayerStays';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { triedCart } from 'site/game/common/utils/purchase/openPurchases';
import { texts } from 'site/nls/i18n';

// What became of a cart that was handed in. Each gives an order that went through, and throws the player's text for one
// that failed or can't be confirmed.

export class OrderFailed extends ErrorForPlayer {}

/** Asks seven times, ever more slowly, until the order is there and final. */
export async function pollForOrderHistoryEntry(cartId: string): Promise<Order> {
  const balance = Session.getPlayerData()?.balance;
  const order = await retry('OrderHistoryUtils.pollForOrderHistoryEntry', async () => {
    const { body } = await whilePlayerStays(services.getOrderByCartId(cartId, true));
    if (!isFinal(body)) throw new Error('The order is not final');
    if (body.status === 'FAILED' && body.id === triedCart.get()?.failedOrder) throw new Error('No new order yet');
    return body;
  }).catch(() => undefined);
  if (order?.status !== 'FAILED')
    refreshBalance(balance).catch(() => console.log('[orders] the balance stays as it was'));
  if (!order) throw unconfirmed();
  return settle(cartId, order);
}

/** For a cart that may not have been paid at all: nothing, if it has no order or a failed one. */
export async function findOrder(cartId: string): Promise<Order | undefined> {
  const order = await readOrder(cartId);
  return order && settle(cartId, order);
}

/** Whether the platform says that the cart is paid, or being paid. */
export const hasOrder = (cartId: string) => readOrder(cartId).then(Boolean, () => false);

/** Before a cart is handed in. An earlier try may have failed after the phone had stopped asking. */
export async function noteEarlierFailure(cartId: string) {
  if (triedCart.get()?.cartId === cartId) await hasOrder(cartId);
  else triedCart.note(cartId);
}

async function readOrder(cartId: string) {
  const order = await services.getOrderByCartId(cartId).then(
    ({ body }) => body,
    (error) => {
      if (error instanceof ServiceError && error.reply.status === 404) return undefined;
      throw unconfirmed();
    },
  );
  if (order?.status !== 'FAILED') return order;
  triedCart.note(cartId, order.id);
  return undefined;
}

/** For an order that is at hand, in whatever state. */
export async function settle(cartId: string, order: Order): Promise<Order> {
  if (!isFinal(order)) return pollForOrderHistoryEntry(cartId);
  if (order.status === 'FAILED') {
    triedCart.note(cartId, order.id);
    throw new OrderFailed(texts.orderNotPlaced);
  }
  forgetCart(cartId);
  MessageBus.publish(MessageBus.EVENTS.HEADER_UPDATE_CART_ITEM_COUNT, 0);
  return order;
}

/** Unless the phone has gone on to another. */
export function forgetCart(cartId: string) {
  if (ShoppingCartManager.getCartId() === cartId) ShoppingCartManager.deleteCartId();
}

const isFinal = ({ status }: Order) => !!status && status !== 'PENDING' && status !== 'CREATED';

const unconfirmed = () => new ErrorForPlayer(texts.orderSentButConfirmationNotReceived);

/** The account may hear of an order later than the list of orders does. A reload that fails ends the wait. */
const refreshBalance = (before: number | undefined) =>
  retry('OrderHistoryUtils._refreshBalance', async () => {
    const isRead = await Session.loadPlayerAccount(true).then(Session.isAuthenticated, () => false);
    if (!isRead) return;
    if (Session.getPlayerData()?.balance === before) throw new Error('The balance is the same');
    MessageBus.publish(MessageBus.EVENTS.DRAW_GAME_REFRESH_PAGE);
  });

const retry = <Result>(label: string, retryLogicFunction: () => Promise<Result>) =>
  TaskRetryManager.runWithRetry({
    label,
    retryLogicFunction,
    retryLimit: 7,
    timeBetweenAttempts: MobileConfig.transactionPollingStartingDelay,
    timeBetweenAttemptsMultiplier: 1.5,
  });

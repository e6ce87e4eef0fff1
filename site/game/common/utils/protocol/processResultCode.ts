import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import { texts } from 'site/nls/i18n';
import { forgetCart, hasOrder, OrderFailed, pollForOrderHistoryEntry } from './OrderHistoryUtils';

const PLACED = 0;
/** The terminal has sent the cart and heard nothing; so says the phone, too, when it hears nothing of the terminal. */
export const UNCONFIRMED = 68;

const LIMITS_REACHED = new Map<number | undefined, () => string>([
  [83, () => texts.dailyLimitReachedErrorMessage],
  [84, () => texts.weeklyLimitReachedErrorMessage],
  [85, () => texts.monthlyLimitReachedErrorMessage],
]);

/** The order that the terminal's answer leads to. Only a cart that a limit has stopped is kept for another try. */
export async function processResultCode(cartId: string, code: number | undefined): Promise<Order> {
  console.log(`[ble] Result code ${code}`);
  // A terminal that gets a cart twice, after a write or an answer was lost, places the first and refuses the second.
  const isPlaced = code === PLACED || code === UNCONFIRMED || (await hasOrder(cartId));
  const limitReached = !isPlaced && LIMITS_REACHED.get(code);
  if (limitReached) throw new ErrorForPlayer(limitReached(), { title: texts.SHOW_ERROR });
  try {
    if (isPlaced) return await pollForOrderHistoryEntry(cartId).catch(tellRefund);
    throw new ErrorForPlayer(texts.orderSentButConfirmationNotReceived, { title: texts.SHOW_ERROR });
  } finally {
    forgetCart(cartId);
  }
}

/** For `catch`: in a venue an order that failed is told together with its refund. */
export function tellRefund(error: unknown): never {
  throw error instanceof OrderFailed ? new OrderFailed(texts.cartReciptFailedWagerMsg) : error;
}

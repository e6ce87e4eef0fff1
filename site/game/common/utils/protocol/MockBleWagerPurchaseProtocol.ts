/*
 * Plays a venue purchase through without a terminal, holding a reservation while the HTTP protocol
 * pays the cart and passing failures through `tellRefund`.
 */
import { requestBluetoothPermissions } from 'site/core/utils/bluetooth/central';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { texts } from 'site/nls/i18n';
import { HttpWagerPurchaseProtocol } from './HttpWagerPurchaseProtocol';
import { forgetCart, OrderFailed } from './OrderHistoryUtils';
import { tellRefund } from './processResultCode';
import { Transfer } from './Transfer';
import type { WagerPurchaseProtocol } from './WagerPurchaseProtocol';

/** A venue without radio and terminal: an invented reader is reserved, and the app places the cart itself. */
export const MockBleWagerPurchaseProtocol: WagerPurchaseProtocol = {
  initialize: async () => undefined,
  hasPermission: requestBluetoothPermissions,
  doWagerPurchase: (cartId) => Transfer.run(cartId, purchase),
};

async function purchase(transfer: Transfer) {
  // Gives an id from 1 to 999, since the rounded product runs from 0 to 998.
  const reservation = await transfer.reserve([{ id: 1 + Math.floor(Math.random() * 999) }], 'NOWAIT');
  try {
    await ShoppingCartManager.addFreeTicketsIfNeeded();
    transfer.say(texts.bleMessages.disconnecting);
    // Without `await` the `catch` would miss a rejection, and the reader would be released before
    // the payment ends.
    return await HttpWagerPurchaseProtocol.doWagerPurchase(transfer.cartId);
  } catch (error) {
    if (error instanceof OrderFailed) forgetCart(transfer.cartId);
    return tellRefund(error);
  } finally {
    // Not awaited, so the player's result doesn't wait for the release.
    void reservation.release();
  }
}

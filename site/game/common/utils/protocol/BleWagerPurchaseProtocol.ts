/*
 * Turns a cart id into a final order by way of a terminal in reach. Each purchase gets its own
 * `Transfer`, which carries the retry counts and the time of the last contact through every step.
 * The phone first advertises itself if it can, and otherwise, or when that brings no
 * acknowledgement, looks for a reader itself. The result code then decides, or, after a failed
 * hand-over, the order history.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { requestBluetoothPermissions, requireBluetooth } from 'site/core/utils/bluetooth/central';
import { canAdvertise, startServer } from 'site/core/utils/bluetooth/peripheral';
import { TestStatus } from 'site/core/utils/bluetooth/TestRecord';
import { pause } from 'site/core/utils/bluetooth/waiting';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { playerStore } from 'site/core/utils/session/ofPlayer';
import type { Order } from 'site/externalServices/qz/models/OrderModel';
import { texts } from 'site/nls/i18n';
import { handOverAsCentral } from './centralRole';
import { findOrder, forgetCart, noteEarlierFailure } from './OrderHistoryUtils';
import { handOverAsPeripheral } from './peripheralRole';
import { processResultCode } from './processResultCode';
import { GivenUp, Transfer } from './Transfer';
import type { WagerPurchaseProtocol } from './WagerPurchaseProtocol';

/** What a terminal gets to place a cart, before the player hears that it hasn't. */
const PLACING_TIME = 5000;

/** The app names its cart to a shop's terminal by Bluetooth, and the terminal places it. */
export const BleWagerPurchaseProtocol: WagerPurchaseProtocol = {
  async initialize() {
    await requireBluetooth();
    if (MobileConfig.blePeripheralMode) startServer();
  },
  hasPermission: requestBluetoothPermissions,
  doWagerPurchase: (cartId) => Transfer.run(cartId, purchase),
};

async function purchase(transfer: Transfer): Promise<Order> {
  transfer.logStartIteration();
  let isHandedOver = false;
  try {
    // Both handlers sit in one `then`, so an error from `processResultCode` doesn't reach
    // `placedAllTheSame`: a terminal that has answered needs no second guess.
    const order = await handOver(transfer).then(
      ({ code }) => {
        // Set before the code is judged, so that a refusal is recorded as FAILED and not as
        // ABORTED.
        isHandedOver = true;
        return processResultCode(transfer.cartId, code);
      },
      (error) => placedAllTheSame(transfer, error),
    );
    transfer.note({ testStatus: TestStatus.SUCCESS, ...checkoutEnd('Checkout Success') });
    return order;
  } catch (error) {
    transfer.note(
      isHandedOver
        ? { testStatus: TestStatus.FAILED, OrderStatus: 'Checkout Failed', ...checkoutEnd('Checkout Failed') }
        : { testStatus: TestStatus.ABORTED, wagerMessage: reasonForRecord(error), testEndTime: Date.now() },
    );
    // The player may try again at once, and needs the radio and the reader for that.
    await transfer.windingUp;
    throw error;
  }
}

async function handOver(transfer: Transfer) {
  const checksum = playerStore.get<string>(`cartid_${transfer.cartId}`);
  if (!checksum) throw new ErrorForPlayer(texts.problemPlacingWager, { cause: 'Checksum Not Found' });
  // Has to come before the hand-over: it notes the failed order of an earlier try, which polling
  // would otherwise take for the outcome of this one.
  await noteEarlierFailure(transfer.cartId);
  const asPeripheral = MobileConfig.blePeripheralMode && (await canAdvertise());
  const acknowledgement = asPeripheral && (await handOverAsPeripheral(transfer, checksum));
  return acknowledgement || handOverAsCentral(transfer, checksum);
}

/** "Please try again" is no answer for a cart that the terminal has taken without a word. */
async function placedAllTheSame({ cartId, lastContact }: Transfer, error: unknown) {
  if (lastContact) {
    // Waits for what is left of the terminal's time: with contact at 10000 and the error at 12000,
    // that is 3000 ms.
    await pause(lastContact + PLACING_TIME - Date.now());
    const order = await findOrder(cartId);
    if (order) return order;
  }
  // Reached when no order was found. If the history can't be read, `findOrder` throws its own
  // error and the cart is kept.
  if (foundNoTerminal(error)) forgetCart(cartId);
  throw error;
}

const foundNoTerminal = (error: unknown) => error instanceof GivenUp && error.action === 'SCAN';

function reasonForRecord(error: unknown) {
  const { cause, title, message } = error as ErrorForPlayer;
  return foundNoTerminal(error) ? 'Iteration TimeOut' : String(cause ?? title ?? message);
}

const checkoutEnd = (wagerMessage: string) => ({
  wagerMessage,
  checkoutCompletedTime: Date.now(),
  testEndTime: Date.now(),
});

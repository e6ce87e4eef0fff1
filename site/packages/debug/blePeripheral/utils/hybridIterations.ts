/*
 * Builds the function that a Runner calls for each iteration of a run, in which a new cart id goes
 * to a terminal. The phone advertises first if it is given time for that, and without a result it
 * turns central: scan, reserve, connect, write, and wait for the answer. The steps write their
 * times and the outcome into one record per iteration. The iteration's signal cuts short whichever
 * step is under way, and the record is then closed if it was still open.
 */
import { connect, type Link, requestBluetoothPermissions, scan } from 'site/core/utils/bluetooth/central';
import {
  buff2Str,
  getCartIdWithChecksumToWrite,
  getSecurityCheckSumForAdvertising,
  TEST_CHECKSUM,
  validateSecurityCheckSum,
} from 'site/core/utils/bluetooth/frames';
import { openRecord, successIn, type TestRecord, TestStatus } from 'site/core/utils/bluetooth/TestRecord';
import { expected, unlessStopped } from 'site/core/utils/bluetooth/waiting';
import { generateUUID } from 'site/core/utils/common/identifiers';
import type { BleDevice } from 'site/core/utils/plugins/types/bluetooth';
import { reserveDongle } from 'site/game/common/utils/protocol/reserveDongle';
import { offerCart } from './offerCart';
import { type Iteration, TIMED_OUT, withRescans, withRetries } from './Runner';

interface HybridSettings {
  timeout: number;
  /** How long the phone advertises before it turns central: 0 not at all, `timeout` to the end. */
  peripheralTimeout: number;
  /**
   * Gets the record as the iteration begins; the steps go on changing that same object.
   */
  keep(record: TestRecord): void;
}

interface Attempt extends Iteration {
  cartId: string;
  record: TestRecord;
}

/** Ends in the iteration's number, so that the terminal's log can be matched with ours. */
const cartIdOf = (number: number) =>
  generateUUID().slice(0, 24) + String(number).padStart(2, '0').repeat(6).slice(0, 12);

/** The iterations of one run. Each hands a new cart id to a terminal: as a peripheral, a central, or one after the other. */
export function hybridIterations({ timeout, peripheralTimeout, keep }: HybridSettings) {
  // Asking covers the page, and with it the Stop button: once a run is enough.
  let permission: Promise<void> | undefined;

  return async (iteration: Iteration) => {
    const { number, signal } = iteration;
    const cartId = cartIdOf(number);
    const record = openRecord(number, cartId);
    const attempt = { ...iteration, cartId, record };
    keep(record);
    // Registered before the first wait, so that a record is closed at the moment of the abort and
    // not after the radio has come to rest.
    signal.addEventListener('abort', () => cutShort(record, signal.reason));
    iteration.armTimeout(timeout);

    if (peripheralTimeout) {
      // With a timeout of 30000 and a peripheralTimeout of 10000, advertising gives up after 10
      // seconds and leaves the rest to the central role. When the two are equal nothing is passed,
      // and only the signal ends it.
      const ending = await asPeripheral(attempt, peripheralTimeout === timeout ? undefined : peripheralTimeout);
      // An acknowledgement counts also when it came while the advertising was being stopped.
      if (record.sucessMode || ending === 'UNABLE_TO_START') return;
    }
    // The signal may have been given while the advertising was being stopped; nobody should be
    // asked for permission then.
    signal.throwIfAborted();
    // A refusal is kept like a grant. It stays outside withRescans, so it ends the run instead of
    // being tried again.
    permission ??= requestBluetoothPermissions().catch(logRefusal);
    await unlessStopped(permission, signal);
    // A failure in any central step, the write included, leads back to a new scan and a new
    // reservation.
    await withRescans(signal, () => asCentral(attempt));
  };
}

function logRefusal(refusal: unknown): never {
  console.log('[ble] Request permission error - stoping test');
  throw refusal;
}

function cutShort(record: TestRecord, reason: unknown) {
  // An outcome already reached is left alone. A stopped test keeps the status STARTED, which the
  // summaries count among the failures but not among the rejected.
  if (record.testStatus === TestStatus.STARTED) {
    if (reason === TIMED_OUT) end(record, { testStatus: TestStatus.ABORTED, wagerMessage: 'Iteration TimeOut' });
    else end(record, { wagerMessage: 'Test Stopped' });
  } else if (record.sucessMode && reason === TIMED_OUT) {
    console.log('[ble] iteration timeout called but write successful');
  }
}

const end = (record: TestRecord, outcome: Partial<TestRecord>) =>
  Object.assign(record, outcome, { testEndTime: Date.now() });

function asPeripheral({ cartId, record, signal, makeLast }: Attempt, giveUpAfter?: number) {
  console.log(`[ble] start of advertising with cart id ${cartId}`);
  const offer = { cart: cartId, advertisement: getSecurityCheckSumForAdvertising(cartId, TEST_CHECKSUM) };
  return offerCart(offer, {
    record,
    signal,
    giveUpAfter,
    reactions: {
      // Closes the record at the event itself, so the time it takes to stop advertising is not
      // part of the total.
      TERMINAL_ACKNOWLEDGEMENT({ bytes }) {
        console.log(`[ble] Acknowledgement: ${buff2Str(bytes)}`);
        end(record, successIn('PERIPHERAL'));
      },
      UNABLE_TO_START() {
        end(record, { testStatus: TestStatus.ABORTED, wagerMessage: 'Unable to start Advertising.Stopping tests.' });
        makeLast();
      },
    },
  });
}

async function asCentral(attempt: Attempt) {
  const { record, signal } = attempt;
  const scanning = scan(signal);
  // The scan goes on while a dongle is being reserved, and its finds are read anew for each try.
  // It is stopped before connecting, whether or not the reservation succeeded.
  const reservation = await scanning.firstFound
    .then(() => withRetries(signal, () => reserve(attempt, scanning.found)))
    .finally(scanning.stop);
  let link: Link | undefined;
  try {
    link = await withRetries(signal, () =>
      connect(reservation.id, { characteristic: 'first', withNotice: true, signal }),
    );
    record.connectedTime = Date.now();
    await write(attempt, link);
  } finally {
    // Awaited also after a failure, because the Runner counts on the radio being at rest when an
    // iteration ends. There is no link if connecting failed.
    await link?.close();
    if (link) console.log('[ble] Central Mode disconnect Completed');
    await reservation.release();
  }
}

async function reserve({ cartId, record, signal }: Attempt, found: BleDevice[]) {
  // A device without a strength goes last: -40 comes before -70, and both before -Infinity. Two
  // without one give NaN, which sort takes as equal.
  const strength = ({ rssi = -Infinity }: BleDevice) => rssi;
  const strongestFirst = [...found].sort((one, other) => strength(other) - strength(one));
  // Stamped anew at each try, so the measured time is that of the last one.
  record.reserveDongleStartTime = Date.now();
  const reservation = await reserveDongle(cartId, strongestFirst, 'NOWAIT', signal);
  record.reserveDongleEndTime = Date.now();
  return reservation;
}

async function write({ cartId, record, signal }: Attempt, link: Link) {
  const { arrival, arrive } = expected<Uint8Array>();
  const writeOnce = () => {
    // Listening comes before the write, or a quick answer could be missed.
    link.listen(arrive);
    return link.write(getCartIdWithChecksumToWrite(cartId, TEST_CHECKSUM));
  };
  // Retries make sense only while the link holds; otherwise the error passes on and a rescan
  // begins.
  await withRetries(signal, writeOnce, link.isConnected);
  record.cartReadTime = Date.now();
  const notification = await unlessStopped(arrival, signal);
  // The test measures the radio: any answer is a success, and only the log tells of a wrong one.
  console.log(`[ble] Notification: ${buff2Str(notification)}`);
  console.log(`[ble] validateSecurityCheckSum =${validateSecurityCheckSum(notification, TEST_CHECKSUM)}`);
  end(record, successIn('CENTRAL'));
}

/*
 * Carries out one iteration of the peripheral test by advertising a cart id through offerCart and
 * turning the radio's events into fields of the record. A success, once noted, is not undone by a
 * later disconnection or time-out. The iteration ends only after the advertising has stopped and a
 * notice about a failed start has gone.
 */
import { type TestRecord, TestStatus } from 'site/core/utils/bluetooth/TestRecord';
import { generateUUID } from 'site/core/utils/common/identifiers';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { escapeHtml } from 'site/nls/format';
import { offerCart } from './offerCart';
import { type Iteration, TIMED_OUT } from './Runner';
import { showBriefly } from './showBriefly';

interface Settings {
  /** Begins every cart id, to tell phones apart that are tested side by side. */
  deviceId: string;
  timeout: number;
}

/**
 * The device id takes the place of the first two characters, so an id of two keeps the length and
 * a longer one adds to it.
 */
const getRandomCartId = (deviceId: string) => (deviceId ? deviceId + generateUUID().slice(2) : generateUUID());

/** Advertises a bare cart id, without a checksum; any write of a terminal is its acknowledgement. */
export async function peripheralAttempt(iteration: Iteration, record: TestRecord, { deviceId, timeout }: Settings) {
  const { signal } = iteration;
  const note = (fields: Partial<TestRecord>) => Object.assign(record, fields);
  const fail = (wagerMessage: string) =>
    record.testStatus === TestStatus.SUCCESS || note({ testStatus: TestStatus.ABORTED, wagerMessage });
  signal.addEventListener('abort', () => signal.reason === TIMED_OUT && fail('Timeout before connect'));

  let notice: Promise<void> | undefined;
  const offer = { cart: getRandomCartId(deviceId) };
  await offerCart(offer, {
    record,
    signal,
    reactions: {
      // The time runs from the start of advertising, not of the iteration. Should the event come
      // again, the runner keeps the first timer.
      START_ADVERTISING: () => iteration.armTimeout(timeout),
      TERMINAL_READ: () => isIOSPlatform() && note({ wagerMessage: 'CartId read  successfully' }),
      TERMINAL_ACKNOWLEDGEMENT: ({ response }) =>
        note({
          testStatus: TestStatus.SUCCESS,
          acknowledgementReceivedTime: Date.now(),
          wagerMessage: isIOSPlatform() ? 'Write Successful, Acknowledgement Received' : String(response),
        }),
      // Doesn't end the wait: advertising goes on, and an acknowledgement that comes later still
      // turns the record into a success.
      TERMINAL_DISCONNECTED: () => fail('Advertisement Timeout'),
      UNABLE_TO_START({ response }) {
        notice = showBriefly(escapeHtml(String(response)));
      },
      START_FAILED({ response }) {
        if (isIOSPlatform()) console.log('[ble]Unable to start ble Perpheral mode');
        console.log(`[ble]BLE Error is ${response}`);
      },
      UNSUPPORTED_DEVICE() {
        void showBriefly('Unsupported device. Please changes the device for testing', 5000);
        // Another iteration would meet the same device, so the run ends here.
        iteration.makeLast();
      },
    },
  }).finally(() => {
    console.log('[ble] Stop acknowledgement from Native API');
    // Stamped after the advertising has stopped, and also when the signal cut the attempt short.
    note({ testEndTime: Date.now() });
  });
  // One notice after another would keep Stop covered for good.
  await notice;
}

/*
 * Runs one advertising cycle at a time and turns what the radio reports into an acknowledgement,
 * an unconfirmed result, nothing, or a thrown `RadioFailure`. Events go through a table of
 * reactions, which update the captions and may settle a single promise with the cycle's ending.
 * The cycle waits for that ending or its time limit, stops advertising, and only then decides.
 * Contact with the terminal is kept on the transfer, so it outlasts the cycle that noted it.
 */
import {
  type Acknowledgement,
  getSecurityCheckSumForAdvertising,
  readAcknowledgement,
  str2ab,
  validateSecurityCheckSum,
} from 'site/core/utils/bluetooth/frames';
import { advertise, type PeripheralEvent } from 'site/core/utils/bluetooth/peripheral';
import { successIn, TestStatus, TIME_OF_EVENT } from 'site/core/utils/bluetooth/TestRecord';
import { expected, pause, RadioFailure, within } from 'site/core/utils/bluetooth/waiting';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { texts } from 'site/nls/i18n';
import { hasOrder } from './OrderHistoryUtils';
import { UNCONFIRMED } from './processResultCode';
import type { Transfer } from './Transfer';

/**
 * In milliseconds, for the whole cycle: connecting, reading and answering share it, and no event
 * extends it.
 */
const bleTimeoutInterval = () => (isIOSPlatform() ? 30_000 : 10_000);
/** For the player to read why the phone tries another way. */
const READING_TIME = 2000;

type Ending = 'acknowledged' | 'invalid' | 'unsupported' | 'failed';

/** The phone offers the cart, cycle after cycle, until a terminal acknowledges it. Nothing, if it can't advertise. */
export const handOverAsPeripheral = (transfer: Transfer, checksum: string) =>
  transfer.actionHandler('SCAN', () => runCycle(transfer, checksum));

async function runCycle(transfer: Transfer, checksum: string): Promise<Acknowledgement | undefined> {
  const captions = texts.blePeripheralMessages;
  const { arrival: ended, arrive: end } = expected<Ending>();
  let acknowledgement: Acknowledgement | undefined;
  // True between a terminal's read and its acknowledgement, so that a disconnection outside that
  // span changes nothing.
  let isAnswerDue = false;

  const reactions: Partial<Record<PeripheralEvent['type'], (bytes: Uint8Array) => unknown>> = {
    START_ADVERTISING: () => transfer.say(isIOSPlatform() ? captions.discovering : captions.advertising),
    TERMINAL_CONNECTED: () => transfer.say(captions.connected),
    TERMINAL_READ() {
      isAnswerDue = true;
      transfer.say(captions.terminalread);
    },
    // A checksum that matches leaves the cycle waiting; only a mismatch ends it.
    TERMINAL_VALIDATION: (bytes) => validateSecurityCheckSum(bytes, checksum) || end('invalid'),
    TERMINAL_ACKNOWLEDGEMENT(bytes) {
      isAnswerDue = false;
      // The first readable answer stays. An unreadable one leaves this empty, and the cycle waits
      // on.
      acknowledgement ??= readAcknowledgement(bytes, checksum);
      if (!acknowledgement) return;
      transfer.say(captions.acknowledgereceived);
      transfer.note(successIn('PERIPHERAL'));
      end('acknowledged');
    },
    // Stops the advertising but doesn't settle `ended`, so an acknowledgement can still count
    // until the time is up.
    async TERMINAL_DISCONNECTED() {
      if (!isAnswerDue) return;
      transfer.say(captions.timeoutafterconnect);
      if (!(await advertising.stop())) transfer.say(captions.unableToStop);
    },
    UNABLE_TO_START: () => end('unsupported'),
    UNSUPPORTED_DEVICE: () => end('unsupported'),
    START_FAILED: () => end('failed'),
    UNREADABLE: () => transfer.say(captions.moveToOrderVerify),
  };

  transfer.say(isIOSPlatform() ? texts.bleMessages.scanning : captions.starting);
  const { cartId } = transfer;
  const offer = { cart: str2ab(cartId), advertisement: getSecurityCheckSumForAdvertising(cartId, checksum) };
  const advertising = advertise(offer, ({ type, bytes }) => {
    const time = TIME_OF_EVENT[type];
    // On iOS the start is our own word, not the radio's.
    if (time && !(isIOSPlatform() && type === 'START_ADVERTISING')) transfer.note({ [time]: Date.now() });
    // Start events don't count as contact: without any, the order lookup below is skipped.
    if (type.startsWith('TERMINAL_') || type === 'UNREADABLE') transfer.lastContact = Date.now();
    reactions[type]?.(bytes);
  });
  const ending = await within(bleTimeoutInterval(), ended);
  await advertising.stop();

  // It counts also when it came while the advertising was being stopped.
  if (acknowledgement) return acknowledgement;
  // A cart that is paid isn't offered again because the answer got lost.
  if (transfer.lastContact && (await hasOrder(cartId))) return { code: UNCONFIRMED };
  if (ending === 'failed') return undefined;
  // Left here are 'invalid' and a wait that ran out: after 10,000 ms off iOS `ending` is
  // undefined, and the failure says 'no acknowledgement'.
  if (ending !== 'unsupported') throw new RadioFailure('Advertising', ending ?? 'no acknowledgement');
  const wagerMessage = 'Unable to start Advertising.Stopping tests.';
  transfer.note({ testStatus: TestStatus.ABORTED, wagerMessage, testEndTime: Date.now() });
  transfer.say(captions.unsupported);
  await pause(READING_TIME);
  return undefined;
}

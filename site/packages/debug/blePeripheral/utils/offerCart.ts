import { advertise, type Offer, type PeripheralEvent } from 'site/core/utils/bluetooth/peripheral';
import { type TestRecord, TIME_OF_EVENT } from 'site/core/utils/bluetooth/TestRecord';
import { expected, unlessStopped, within } from 'site/core/utils/bluetooth/waiting';
import { isIOSPlatform } from 'site/core/utils/common/platform';
import { showBriefly } from './showBriefly';

type EventType = PeripheralEvent['type'];

const ENDINGS: EventType[] = ['TERMINAL_ACKNOWLEDGEMENT', 'UNABLE_TO_START', 'UNSUPPORTED_DEVICE'];

interface Options {
  record: TestRecord;
  signal: AbortSignal;
  /** What a page does beyond stamping the event's time. */
  reactions: Partial<Record<EventType, (event: PeripheralEvent) => unknown>>;
  /** Without it, only the signal ends the wait. */
  giveUpAfter?: number;
}

/** Advertises until a terminal acknowledges or the phone can't, and tells which; nothing, if it gave up. */
export async function offerCart(offer: Offer, { record, signal, reactions, giveUpAfter }: Options) {
  const { arrival, arrive } = expected<EventType>();
  const hear = (event: PeripheralEvent) => {
    const { type, response } = event;
    const time = TIME_OF_EVENT[type];
    // On iOS the start is our own word, not the radio's.
    if (time && !(isIOSPlatform() && type === 'START_ADVERTISING')) record[time] = Date.now();
    if (type === 'STATE_CHANGED' && response === 'off') void showBriefly('Bluetooth turned off');
    reactions[type]?.(event);
    if (ENDINGS.includes(type)) arrive(type);
  };
  const advertising = advertise(offer, hear, signal);
  const ending = unlessStopped(arrival, signal);
  try {
    return await (giveUpAfter === undefined ? ending : within(giveUpAfter, ending));
  } finally {
    record.stoppedTime = Date.now();
    await advertising.stop();
  }
}

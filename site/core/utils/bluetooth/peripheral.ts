// The peripheral role: the phone offers a cart, and a terminal comes to read it.
import { isAndroidPlatform, isIOSPlatform } from 'site/core/utils/common/platform';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { ab2str, base64ToBuffer, charUUID, serviceId, str2ab } from './frames';
import { ask, describe, endOnce, RadioFailure, succeeds } from './waiting';

/** In the words of Android's plug-in. iOS tells only of the start, a read, an acknowledgement and the state. */
export interface PeripheralEvent {
  type:
    | 'START_ADVERTISING'
    | 'TERMINAL_CONNECTED'
    | 'TERMINAL_READ'
    | 'TERMINAL_VALIDATION'
    | 'TERMINAL_ACKNOWLEDGEMENT'
    | 'TERMINAL_DISCONNECTED'
    | 'STOP_ADVERTISING'
    | 'UNABLE_TO_START'
    | 'UNSUPPORTED_DEVICE'
    // Ours: the plug-in refused to begin, sent what can't be understood, or Bluetooth went "on" or "off".
    | 'START_FAILED'
    | 'UNREADABLE'
    | 'STATE_CHANGED';
  response?: unknown;
  /** What the terminal wrote, with a validation or an acknowledgement; else empty. */
  bytes: Uint8Array;
}

export interface Offer {
  /** As a text, Android's plug-in makes the bytes itself. */
  cart: Uint8Array | string;
  advertisement?: Uint8Array;
}

export interface Advertising {
  /** Never fails, and may be called again; tells whether the radio stopped. Events come until it has answered. */
  stop(): Promise<boolean>;
}

type Report = (type: PeripheralEvent['type'], response?: unknown, bytes?: Uint8Array) => void;

/** Android needs it before it advertises. */
export const startServer = () => phonePlugin('blePeripheralAndroid')?.startServer();

export const canAdvertise = async () =>
  isAndroidPlatform()
    ? succeeds(ask('Asking for the peripheral role', (yes, no) => android().canAdvertise(yes, no)))
    : isIOSPlatform();

/** Goes on until it is stopped or the signal is given, also after a failure. No event comes within this call. */
export function advertise(offer: Offer, hear: (event: PeripheralEvent) => void, signal?: AbortSignal): Advertising {
  signal?.throwIfAborted();
  let isOver = false;
  const report: Report = (type, response, bytes = new Uint8Array()) => {
    console.log(`[ble] Type: ${type}, Message: ${response ?? ''}`);
    if (!isOver && !signal?.aborted) hear({ type, response, bytes });
  };
  const role = isIOSPlatform() ? onIOS : onAndroid;
  const started = Promise.resolve()
    .then(() => role.start(offer, report))
    .catch((error) => report('START_FAILED', describe(error)));
  const stop = endOnce(signal, async () => {
    // A start that is under way would switch it on again.
    await started;
    const hasStopped = await succeeds(role.stop());
    isOver = true;
    return hasStopped;
  });
  return { stop };
}

function required<Plugin>(plugin: Plugin | undefined) {
  if (!plugin) throw new RadioFailure('Finding the plug-in');
  return plugin;
}
const android = () => required(phonePlugin('blePeripheralAndroid'));
const ios = () => required(phonePlugin('blePeripheralIOS'));

const onAndroid = {
  async start({ cart, advertisement }: Offer, report: Report) {
    const hear = (message: string) => message && report(...readMessage(message));
    android().start(hear, (cause) => report('START_FAILED', cause), cart, advertisement);
  },
  stop: () => ask('Stopping to advertise', (done, fail) => android().stop(done, fail)),
};

function readMessage(message: string): Parameters<Report> {
  try {
    const { type, response } = JSON.parse(message);
    if (type === 'TERMINAL_VALIDATION') return [type, response, Uint8Array.from(response)];
    if (type === 'TERMINAL_ACKNOWLEDGEMENT') return [type, response, base64ToBuffer(response)];
    return [type, response];
  } catch (error) {
    console.log(`[ble]Unexpected error: ${(error as Error).message}`);
    return ['UNREADABLE', message];
  }
}

const awaited = (step: string, call: () => Promise<void>) => ask(step, (done, fail) => call().then(done, fail));

const onIOS = {
  async start({ cart, advertisement = new Uint8Array() }: Offer, report: Report) {
    const plugin = ios();
    const value = typeof cart === 'string' ? str2ab(cart) : cart;
    const properties = plugin.properties.WRITE | plugin.properties.READ;
    const permissions = plugin.permissions.WRITEABLE | plugin.permissions.READABLE;
    const characteristics = [{ uuid: charUUID, properties, permissions, value }];
    await awaited('Creating the service', () => plugin.createService({ uuid: serviceId, characteristics }));
    await awaited('Advertising', () => plugin.startAdvertising(serviceId, ab2str(advertisement)));
    plugin.setValue(serviceId, charUUID, value);
    plugin.onRead(() => report('TERMINAL_READ', 'CartId Read Success'));
    plugin.onWrite((bytes) => report('TERMINAL_ACKNOWLEDGEMENT', ab2str(bytes), bytes));
    plugin.onStateChange((state) => report('STATE_CHANGED', state));
    report('START_ADVERTISING', 'Started');
  },
  stop() {
    console.log('[ble] Stopping advertising now');
    return awaited('Stopping to advertise', () => ios().stopAdvertising(serviceId));
  },
};

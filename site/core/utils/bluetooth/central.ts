// The steps of the central role: the phone finds a terminal's reader and writes to it. When the signal of a step is given,
// what waits fails with the signal's reason, and what the step has begun on the radio is ended.
import { isAndroidPlatform } from 'site/core/utils/common/platform';
import { DevicePermissionsPlugin } from 'site/core/utils/plugins/DevicePermissionsPlugin';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import type { BleChannel, BleConnection, BleDevice } from 'site/core/utils/plugins/types/bluetooth';
import { centralModeServiceId, DISCONNECT_NOTICE } from './frames';
import { ask, endOnce, logFailure, RadioFailure, succeeds, unlessStopped } from './waiting';

const PERMISSIONS =
  'android.permission.BLUETOOTH,android.permission.BLUETOOTH_ADMIN,android.permission.ACCESS_COARSE_LOCATION';

export const requestBluetoothPermissions = () => DevicePermissionsPlugin.requestPermissions(PERMISSIONS);

function radio() {
  const plugin = phonePlugin('bleCentral');
  if (!plugin) throw new RadioFailure('Finding the plug-in');
  return plugin;
}

/** Fails unless Bluetooth is on, or the player of an Android phone switches it on when asked. */
export async function requireBluetooth() {
  if (await succeeds(ask('Finding Bluetooth on', (on, off) => radio().isEnabled(on, off)))) return;
  if (!isAndroidPlatform()) throw new RadioFailure('Switching Bluetooth on');
  await new Promise<void>((on, refused) => radio().enable(on, refused));
}

export interface Scan {
  /** Each reader once, in the order found. It grows until the scan has stopped. */
  found: BleDevice[];
  /** Waits for as long as it takes; fails when the scan can't run. */
  firstFound: Promise<BleDevice>;
  /** Never fails, and may be called again. */
  stop(): Promise<unknown>;
}

export function scan(signal?: AbortSignal): Scan {
  signal?.throwIfAborted();
  const found: BleDevice[] = [];
  const first = new Promise<BleDevice>((resolve, reject) => {
    const seen = (device: BleDevice) => {
      if (!device.id || found.some(({ id }) => id === device.id)) return;
      console.log(`[ble] Found ${device.id}, signal ${device.rssi}`);
      found.push(device);
      resolve(device);
    };
    radio().startScan([centralModeServiceId], seen, (cause) => reject(new RadioFailure('Scanning', cause)));
  });
  const stop = endOnce(signal, () => succeeds(ask('Stopping the scan', (done, fail) => radio().stopScan(done, fail))));
  return { found, firstFound: unlessStopped(first, signal), stop };
}

/** What answered isn't a terminal's reader; it has been disconnected again. */
export class NoReaderService extends Error {}

export interface Link {
  id: string;
  write(bytes: Uint8Array): Promise<void>;
  /** Hears every notification until the link is closed. A subscription that fails is only logged. */
  listen(notified: (bytes: Uint8Array) => void): void;
  isConnected(): Promise<boolean>;
  /** Ends the notifications and disconnects. Never fails, and may be called again; tells whether the radio let go. */
  close(): Promise<boolean>;
}

interface LinkOptions {
  /** Which of the service's characteristics is spoken to. */
  characteristic: 'first' | 'last';
  /** Whether the reader is told before the link is dropped. */
  withNotice: boolean;
  /** How often notice and disconnect are tried while the radio doesn't let go; once without it. */
  closingTries?: number;
  signal?: AbortSignal;
}

export async function connect(id: string, options: LinkOptions): Promise<Link> {
  const { characteristic, withNotice, closingTries = 1, signal } = options;
  signal?.throwIfAborted();
  const disconnect = () => succeeds(ask('Disconnecting', (done, fail) => radio().disconnect(id, done, fail)));
  let channel: BleChannel;
  try {
    const connection = await ask<BleConnection>('Connecting', (done, fail) => radio().connect(id, done, fail), signal);
    signal?.throwIfAborted();
    channel = { id, ...channelOf(connection, characteristic) };
  } catch (error) {
    await disconnect();
    throw error;
  }
  console.log(`[ble] Connected to ${id}`);

  let isListening = false;
  const close = endOnce(signal, async () => {
    const wasListening = isListening;
    isListening = false;
    if (wasListening)
      await succeeds(ask('Ending notifications', (done, fail) => radio().stopNotification(channel, done, fail)));
    for (let tries = 0; tries < closingTries; tries++) {
      if (withNotice)
        await succeeds(
          ask('The disconnect notice', (done, fail) =>
            radio().writeWithoutResponse(channel, DISCONNECT_NOTICE, done, fail),
          ),
        );
      if (await disconnect()) return true;
    }
    return false;
  });

  return {
    id,
    write: (bytes) => ask('Writing', (done, fail) => radio().write(channel, bytes, done, fail), signal),
    listen(notified) {
      signal?.throwIfAborted();
      isListening = true;
      radio().startNotification(
        channel,
        (bytes) => isListening && notified(bytes),
        (cause) => logFailure(new RadioFailure('Subscribing', cause)),
      );
    },
    isConnected: () => succeeds(ask('Finding the link up', (yes, no) => radio().isConnected(id, yes, no))),
    close,
  };
}

function channelOf({ services, characteristics }: BleConnection, which: 'first' | 'last') {
  const service = services.find((uuid) => uuid.toLowerCase() === centralModeServiceId);
  const channel = characteristics.filter((each) => each.service === service).at(which === 'first' ? 0 : -1);
  if (!channel) throw new NoReaderService();
  return channel;
}

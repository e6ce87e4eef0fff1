/*
 * Simulates the phone as the side that advertises while a terminal comes to it. The Android and
 * iOS plug-ins each wrap their callbacks in a Phone and pass it to advertise, which plays the
 * visit: connect, read the cart id, get the frames from serve, write them and disconnect. One
 * variable holds the phone on the air; replacing or clearing it ends a running visit at its next
 * step.
 */
import { TEST_CHECKSUM } from 'site/core/utils/bluetooth/frames';
import type { Answer } from 'site/core/utils/plugins/types/answers';
import type { BluetoothPlugins } from 'site/core/utils/plugins/types/bluetooth';
import { soon, tell } from '../phone';
import { AIR_TIME, hex, radioIs, serve, terminalIs } from './terminal';

/** A terminal comes to phones that advertise this service. */
const SERVICE = '19843928-60CA-4312-979E-13FEA280376A';

/**
 * What a visit needs from a platform. The optional calls are left out on iOS, which has no such
 * events here.
 */
interface Phone {
  /**
   * Hexadecimal digits: 8 that must begin SERVICE, 8 of the checksum, then the cart id. May be
   * empty.
   */
  advertisement: string;
  connected?(): void;
  /** Gives the cart id, in hexadecimal digits. */
  read(): string;
  write(frame: Uint8Array): void;
  disconnected?(): void;
}

const moment = () => new Promise((resolve) => setTimeout(resolve, AIR_TIME));

/** The phone that is on the air. */
let advertising: Phone | undefined;

async function advertise(phone: Phone) {
  advertising = phone;
  tell(`The radio advertises: ${phone.advertisement}`);
  // Takes one AIR_TIME and then compares by identity, so a phone that stopped and started again
  // with the same data doesn't revive its old visit.
  const isStillThere = () => moment().then(() => advertising === phone);
  // A phone that advertises no checksum is one under test.
  const [, group, proof] = /^(.{8})(.{8})/.exec(phone.advertisement) ?? ['', '', TEST_CHECKSUM.slice(0, 8)];
  // Without an advertisement the group is empty and passes, as each string starts with the empty
  // one.
  if (terminalIs('absent') || !SERVICE.toLowerCase().startsWith(group ?? '') || !(await isStillThere())) return;
  phone.connected?.();
  if (!(await isStillThere())) return;
  const cart = phone.read();
  // The cart that is read must be the one advertised. If it differs, nothing is written, but the
  // terminal still disconnects.
  const frames = phone.advertisement && phone.advertisement.slice(16) !== cart ? [] : await serve(proof + cart);
  // Asked before each frame, which spaces the frames and drops the rest once the phone leaves the
  // air.
  for (const frame of frames) if (await isStillThere()) phone.write(frame);
  if (await isStillThere()) phone.disconnected?.();
}

function stopAdvertising() {
  if (advertising) tell('The advertising has stopped.');
  advertising = undefined;
}

export function peripheralOnAndroid(): BluetoothPlugins['blePeripheralAndroid'] {
  let hasServer = false;
  // Set by a start that gets on the air, so that stop can report to the same listener, and does so
  // once.
  let report: ((type: string, response?: unknown) => void) | undefined;
  return {
    canAdvertise: (yes, no) => soon(() => (radioIs('centralOnly') ? no('No peripheral role') : yes())),
    startServer() {
      hasServer = true;
    },
    start(listener, failure, cart, advertisement = new Uint8Array()) {
      // The listener gets JSON text, with an empty response where an event has none.
      const send = (type: string, response: unknown = '') => soon(() => listener(JSON.stringify({ type, response })));
      // This obstacle goes to failure, while those below are events for the listener.
      if (radioIs('advertise')) return soon(() => failure('The advertiser could not start'));
      if (radioIs('unsupported') || radioIs('centralOnly')) return send('UNSUPPORTED_DEVICE');
      // startServer must have been called before.
      if (!hasServer || radioIs('off') || radioIs('staysOff')) return send('UNABLE_TO_START', 'The server is down');
      report = send;
      send('START_ADVERTISING', 'Started');
      void advertise({
        advertisement: hex(advertisement),
        connected: () => send('TERMINAL_CONNECTED', '-48'),
        read() {
          send('TERMINAL_READ');
          // serve takes bare digits, so the hyphens of a cart id given as text are removed.
          return typeof cart === 'string' ? cart.replaceAll('-', '') : hex(cart);
        },
        // One frame makes two events: its bytes as signed numbers, where 200 becomes -56, and the
        // unsigned bytes in base64.
        write(frame) {
          // Android's bytes have a sign.
          send('TERMINAL_VALIDATION', [...Int8Array.from(frame)]);
          send('TERMINAL_ACKNOWLEDGEMENT', btoa(String.fromCharCode(...frame)));
        },
        disconnected: () => send('TERMINAL_DISCONNECTED'),
      });
    },
    stop(stopped) {
      stopAdvertising();
      report?.('STOP_ADVERTISING');
      report = undefined;
      soon(stopped);
    },
  };
}

/**
 * Shared by the iOS objects and outside them, so that changeState can reach the app. They are
 * looked up at the moment of use, so a listener set after advertising began still counts.
 */
const listeners: { read?: Answer; write?: Answer<Uint8Array>; state?: Answer<string> } = {};

export const changeState = (state: string) => listeners.state?.(state);

export function peripheralOnIOS(): BluetoothPlugins['blePeripheralIOS'] {
  const values = new Map<string, Uint8Array | undefined>();
  return {
    properties: { READ: 2, WRITE: 8 },
    permissions: { READABLE: 1, WRITEABLE: 2 },
    // Only the first characteristic's value is kept, under the uuid of its service.
    async createService({ uuid, characteristics: [first] }) {
      await moment();
      if (radioIs('advertise') || radioIs('off') || radioIs('staysOff')) throw new Error('No service can be added');
      values.set(uuid, first?.value);
    },
    async startAdvertising(service, localName) {
      await moment();
      // Not awaited, so the app's call ends once the phone is on the air and the visit goes on by
      // itself. The name carries the advertisement, one byte for each character: A gives 41.
      void advertise({
        advertisement: hex(Uint8Array.from(localName, (character) => character.charCodeAt(0))),
        read() {
          // Called first, so that a listener can still put the cart in place with setValue before
          // it is read.
          listeners.read?.();
          // The service must be spelt exactly like SERVICE here, capitals included. Without a
          // value the terminal reads nothing.
          return hex((service === SERVICE && values.get(service)) || new Uint8Array());
        },
        write: (frame) => listeners.write?.(frame),
      });
    },
    stopAdvertising: async () => stopAdvertising(),
    setValue: (service, _characteristic, bytes) => void values.set(service, bytes),
    onRead: (read) => void Object.assign(listeners, { read }),
    onWrite: (write) => void Object.assign(listeners, { write }),
    onStateChange: (state) => void Object.assign(listeners, { state }),
  };
}

/*
 * Simulates the phone's radio as the side that scans, connects and writes. The app finds a reader,
 * connects, asks for notifications and writes its digits; these go to the terminal's serve, whose
 * frames come back through the callback kept with that connection. One timer for the scan and one
 * map of open links are the whole state, and the tester's radio choices make single steps fail.
 */
import type { Answer, Failure } from 'site/core/utils/plugins/types/answers';
import type { BleChannel, BluetoothPlugins } from 'site/core/utils/plugins/types/bluetooth';
import { memory, platform, soon, tell } from '../phone';
import { AIR_TIME, hex, radioIs, serve, terminalIs } from './terminal';

const SERVICE = 'e20a39f4-73f5-4bc4-a12f-17d1ad07a961';
const CHARACTERISTIC = '08590f7e-db05-467e-8757-72f6faeb13d4';
const BATTERY = { service: '180f', characteristic: '2a19' };
/**
 * The second reader has the stronger signal, as -48 is nearer to zero than -71.
 */
const READERS = [
  { id: 'C4:7F:51:00:00:01', rssi: -71 },
  { id: 'C4:7F:51:00:00:02', rssi: -48 },
];

/**
 * Connections name and compare our service in capitals on iOS. startScan compares with the small
 * letters of SERVICE on either platform.
 */
const spelt = (uuid: string) => (platform() === 'iOS' ? uuid.toUpperCase() : uuid);

/** The phone in the central role, with two readers in reach. */
export function central(): BluetoothPlugins['bleCentral'] {
  let scanning: ReturnType<typeof setInterval> | undefined;
  const links = new Map<string, { notified?: Answer<Uint8Array> }>();
  const isOff = () => radioIs('off') || radioIs('staysOff');
  const reaches = ({ id, service, characteristic }: BleChannel) =>
    links.has(id) && service === spelt(SERVICE) && characteristic === spelt(CHARACTERISTIC);

  // The caller settles works before the delay, so a switch changed meanwhile doesn't alter the
  // outcome. The message is told at once, and only on success.
  function answer(works: boolean, done: Answer, failure: Failure, did?: string) {
    if (works && did) tell(did);
    setTimeout(() => (works ? done() : failure('The radio could not do that')), AIR_TIME);
  }

  return {
    isEnabled: (on, off) => answer(!isOff(), on, off),
    enable(on, refused) {
      // Only off can be lifted. staysOff remains, so the check that follows refuses.
      if (radioIs('off')) memory.set('radio', 'usual');
      answer(!isOff(), on, refused, 'Bluetooth is switched on.');
    },

    startScan(services, seen, failure) {
      if (isOff() || radioIs('scan')) return soon(() => failure('The scan could not start'));
      tell('The radio scans.');
      // A new scan replaces a running one, whose timer would otherwise go on with nothing left to
      // stop it.
      clearInterval(scanning);
      scanning = setInterval(() => {
        // Both readers are reported again every 120 ms, as copies, so that a caller who changes
        // one leaves READERS as it is.
        if (services.includes(SERVICE) && !terminalIs('absent')) for (const reader of READERS) seen({ ...reader });
      }, AIR_TIME * 2);
    },
    stopScan(stopped, failure) {
      // scanning must be looked at before it is cleared, since the message is told only if a scan
      // ran. Stopping without one succeeds too.
      answer(true, stopped, failure, scanning && 'The scan has stopped.');
      clearInterval(scanning);
      scanning = undefined;
    },

    connect(id, connected, failure) {
      // Neither callback is called, so the app waits until it gives up by itself.
      if (radioIs('hangs')) return;
      const works = !isOff() && !radioIs('connect') && READERS.some((reader) => reader.id === id);
      const own = { service: spelt(SERVICE), characteristic: spelt(CHARACTERISTIC) };
      const characteristics = radioIs('service') ? [BATTERY] : [own, BATTERY];
      const services = characteristics.map(({ service }) => service);
      // The link exists before connected is called. Connecting again puts a new link in its place,
      // without the earlier notification callback.
      if (works) links.set(id, {});
      answer(works, () => connected({ services, characteristics }), failure, `Connected to the reader ${id}.`);
    },
    isConnected: (id, yes, no) => answer(links.has(id), yes, no),
    // delete says whether there was a link, which decides on the message; the answer is a success
    // either way.
    disconnect: (id, done, failure) =>
      answer(true, done, failure, links.delete(id) ? `Disconnected from the reader ${id}.` : undefined),

    write(channel, bytes, written, failure) {
      const link = links.get(channel.id);
      // The write is confirmed before the terminal does its work, which can take seconds, so
      // written says nothing about the frames. The callback is looked up for each frame, and
      // frames after stopNotification go nowhere.
      const arrived = async () => {
        written();
        for (const frame of await serve(hex(bytes))) setTimeout(() => link?.notified?.(frame), AIR_TIME);
      };
      answer(reaches(channel) && !radioIs('write'), arrived, failure, `Written to the reader: ${hex(bytes)}`);
    },
    // These bytes are only told; they don't reach the terminal's serve.
    writeWithoutResponse: (channel, bytes, sent, failure) =>
      answer(reaches(channel) && !radioIs('notice'), sent, failure, `Sent to the reader: ${hex(bytes)}`),

    startNotification(channel, notified, failure) {
      // Success has no answer of its own: the callback stays silent until a frame comes.
      if (reaches(channel)) Object.assign(links.get(channel.id) ?? {}, { notified });
      else soon(() => failure('No such characteristic'));
    },
    stopNotification(channel, stopped, failure) {
      delete links.get(channel.id)?.notified;
      answer(reaches(channel), stopped, failure);
    },
  };
}

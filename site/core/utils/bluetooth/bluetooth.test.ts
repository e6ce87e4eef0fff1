/*
 * Tests how frames are built and read, and how the central and peripheral steps behave against
 * simulated plug-ins. Before each test `install` puts the plug-ins on `window` for iOS; a test for
 * Android installs again. Timers are faked, so they fire only when a test advances the clock, and
 * the last line in `told` shows how a step ended.
 */
import { told } from 'standin/phone/phone';
import bluetooth from 'standin/phone/plugins/bluetooth';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { connect, scan } from './central';
import { readAcknowledgement, str2ab, validateSecurityCheckSum } from './frames';
import { advertise } from './peripheral';

const READER = 'C4:7F:51:00:00:01';

function install(platform: 'Android' | 'iOS') {
  window.platform = platform;
  document.documentElement.dataset.platform = platform;
  window.plugins = bluetooth.plugins();
}

beforeEach(() => {
  vi.useFakeTimers();
  // The array is shared with the module that exports it, so it is emptied in place.
  told.length = 0;
  install('iOS');
});
afterEach(() => vi.useRealTimers());

test('a text gives bytes without its dashes and its odd digit', () => {
  expect([...str2ab('0a1b-2c3')]).toEqual([0x0a, 0x1b, 0x2c]);
  // `1g` isn't hexadecimal and becomes 0; `FF` becomes 255.
  expect([...str2ab('1gFF')]).toEqual([0, 255]);
});

// The second half of the checksum is `0a00fe01` in small letters. Validation finds it anywhere,
// but reading wants it in the first four bytes: with `ff` in front a frame validates and still
// isn't read. The fifth byte is the code, 0x53 in the first row.
test.each([
  { frame: '0a00fe0153', validates: true, read: { code: 0x53 } },
  { frame: '0a00fe01', validates: true, read: { code: undefined } },
  { frame: 'ff0a00fe0100', validates: true, read: undefined },
  { frame: '0a00fe', validates: false, read: undefined },
  { frame: '1111111100', validates: false, read: undefined },
])('the answer $frame to a checksum with small bytes and capitals', ({ frame, validates, read }) => {
  expect(validateSecurityCheckSum(str2ab(frame), '111111110A00FE01')).toBe(validates);
  expect(readAcknowledgement(str2ab(frame), '111111110A00FE01')).toEqual(read);
});

const link = (signal: AbortSignal) => connect(READER, { characteristic: 'first', withNotice: true, signal });
const offer = (signal: AbortSignal) => advertise({ cart: '0a1b' }, () => {}, signal);

// `after` is the time in milliseconds before the abort: 0 catches a step under way, 1000 a
// finished connection.
test.each([
  { step: 'a scan', begin: (signal: AbortSignal) => scan(signal).firstFound, after: 0, last: /scan has stopped/ },
  { step: 'a connection being made', begin: link, after: 0, last: /^Disconnected/ },
  { step: 'a connection', begin: link, after: 1000, last: /^Disconnected/ },
  { step: 'advertising being started', begin: offer, after: 0, last: /advertising has stopped/ },
])('$step ends with its signal', async ({ begin, after, last }) => {
  const stop = new AbortController();
  // Aborting makes a waiting step fail with the signal's reason; without the `catch` that would be
  // an unhandled rejection.
  Promise.resolve(begin(stop.signal)).catch(() => {});
  await vi.advanceTimersByTimeAsync(after);
  stop.abort();
  await vi.advanceTimersByTimeAsync(1000);
  expect(told.at(-1)).toMatch(last);
  expect(vi.getTimerCount()).toBe(0);
});

test("of a reader's characteristics the one asked for is written", async () => {
  // Capitals check that the service is found whatever its case.
  const service = 'E20A39F4-73F5-4BC4-A12F-17D1AD07A961';
  const characteristics = ['one', 'two'].map((characteristic) => ({ service, characteristic }));
  const written: string[] = [];
  Object.assign(window.plugins?.bleCentral ?? {}, {
    connect: (_id: string, done: (data: object) => void) => done({ services: [service], characteristics }),
    // `push` returns the new length, which is at least 1, so `done` is called.
    write: (to: { characteristic: string }, _bytes: unknown, done: () => void) =>
      written.push(to.characteristic) && done(),
  });
  for (const characteristic of ['last', 'first'] as const)
    await (await connect(READER, { characteristic, withNotice: false })).write(str2ab('00'));
  expect(written).toEqual(['two', 'one']);
});

test("Android's messages that are empty or can't be read stop nothing", async () => {
  install('Android');
  const messages = ['', 'no JSON', '{"type":"TERMINAL_ACKNOWLEDGEMENT","response":"%"}', '{"type":"TERMINAL_READ"}'];
  Object.assign(window.plugins?.blePeripheralAndroid ?? {}, {
    start: (report: (message: string) => void) => messages.map((message) => report(message)),
  });
  const heard: string[] = [];
  advertise({ cart: '0a1b' }, ({ type }) => heard.push(type));
  // `advertise` isn't awaited; advancing by 0 lets pending callbacks run before `heard` is read.
  await vi.advanceTimersByTimeAsync(0);
  expect(heard).toEqual(['UNREADABLE', 'UNREADABLE', 'TERMINAL_READ']);
});

/*
 * Runs whole purchases over Bluetooth against a simulated phone, terminal and platform, and checks
 * what the player is told, whether the cart is kept and whether the radio and the readers are
 * given back. Before each test the player is signed in and a Powerball wager is put in the cart,
 * whose id is remembered in `cartId`. `buy` then sets up the phone, runs the protocol on a fake
 * clock and gives its outcome with the seconds it took. What happened on the way is read from two
 * shared logs: `told` for the phone and `standIn.sent` for the requests.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { isLoading } from 'site/core/utils/loader/Loader';
import type { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { playerStore } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { createWager } from 'site/game/common/utils/wager/newWager';
import { requireGame } from 'site/game/common/utils/wager/quickPicks';
import { memory, told } from 'standin/phone/phone';
import bluetooth from 'standin/phone/plugins/bluetooth';
import type { RADIO, TERMINAL } from 'standin/phone/radio/terminal';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { BleWagerPurchaseProtocol } from './BleWagerPurchaseProtocol';
import { MockBleWagerPurchaseProtocol } from './MockBleWagerPurchaseProtocol';
import { reserveDongle } from './reserveDongle';
import { Transfer } from './Transfer';

const standIn = useStandIn();
const READERS = [{ id: 'C4:7F:51:00:00:01' }, { id: 'C4:7F:51:00:00:02' }];
const NOTICE = 'Sent to the reader: 646973636f6e6e65637400';
const BOUGHT = /^SUCCESS$/;
const UNCONFIRMED = /^Error: We have sent out your order but did not receive the confirmation/;
const NO_TERMINAL = /^ERROR: SCAN: Bluetooth not connected/;
const REFUNDED = /^Error: We were unable to place the following wager/;
let cartId: string;

/**
 * One purchase's surroundings; what is left out falls back to the defaults of `buy`, an Android
 * phone in the central role with a usual terminal and radio.
 */
interface Setting {
  on?: 'Android' | 'iOS';
  role?: 'central' | 'peripheral' | 'mock';
  terminal?: keyof typeof TERMINAL;
  radio?: keyof typeof RADIO;
  /** Comes when the phone is set up. */
  before?(): unknown;
}

const count = (pattern: RegExp) => told.filter((line) => pattern.test(line)).length;
/**
 * A PUT to the lock path reserves a reader and a DELETE releases it.
 */
const locks = (method: string) => standIn.sent.filter((each) => each.method === method && /lock$/.test(each.path));
/**
 * Gives a function instead of sending at once, so that it can serve as `before` and run when the
 * phone is set up.
 */
const nextOrder = (outcome: string) => () =>
  fetch('/stand-in/next-order', { method: 'POST', body: JSON.stringify({ outcome }) });
const isKept = () => ShoppingCartManager.getCartId() === cartId;

/** Gives the order's status or the alert, and checks that nothing is left on the air or reserved. */
async function buy({ on = 'Android', role = 'central', terminal = 'usual', radio = 'usual', before }: Setting) {
  window.platform = on;
  document.documentElement.dataset.platform = on;
  window.plugins = bluetooth.plugins();
  memory.set('terminal', String(terminal));
  memory.set('radio', radio);
  MobileConfig.blePeripheralMode = role === 'peripheral';
  // Runs after the plugins are in place, so it can wrap them, and before the clock is faked, so
  // its own requests are answered in real time.
  await before?.();

  vi.useFakeTimers();
  const protocol = role === 'mock' ? MockBleWagerPurchaseProtocol : BleWagerPurchaseProtocol;
  const start = Date.now();
  let end: { result: string; seconds: number } | undefined;
  // Not awaited, because the protocol waits on timers that move only in the loop below. Success
  // and failure both end as a text, so one pattern can match either.
  void protocol
    .initialize()
    .then(() => protocol.doWagerPurchase(cartId))
    .then(
      (order) => String(order?.status),
      ({ title = 'Error', message }: ErrorForPlayer) => `${title}: ${message}`,
    )
    .then((result) => {
      end = { result, seconds: Math.floor((Date.now() - start) / 1000) };
    });
  // Steps of 50 ms also let promises settle between the timers. The limit of 200 seconds is above
  // the longest run expected here, 150; a purchase that hangs leaves `end` undefined and fails the
  // caller's check.
  while (!end && Date.now() - start < 200_000) await vi.advanceTimersByTimeAsync(50);
  // Lets timers that outlast the result run out, so that late cleaning up is done before the
  // counts are compared.
  await vi.runAllTimersAsync();
  vi.useRealTimers();

  // What was begun must have ended equally often: scans, advertising and connections. This holds
  // for failed purchases too.
  expect(count(/scan has stopped/)).toBe(count(/scans/));
  expect(count(/advertising has stopped/)).toBe(count(/advertises/));
  expect(count(/^Disconnected/)).toBe(count(/^Connected/));
  expect(isLoading()).toBe(false);
  return end;
}

async function expectReadersFree() {
  // A reader that the tested cart still holds couldn't be reserved for another cart, and with
  // 'NOWAIT' that would show as a rejection.
  for (const reader of READERS) await reserveDongle('another cart', [reader], 'NOWAIT');
}

beforeAll(() => GameFlowConfigurationManager.initialize());
beforeEach(async () => {
  // Emptied in place, since the simulated phone writes to this same array.
  told.length = 0;
  Object.assign(MobileConfig, { allowWagering: true, enableLogInIntegrationMode: true, testData: [] });
  MobileConfig.currentIteration = 0;
  Object.assign(Session, { playerData: { balance: 12_550 }, sessionTimeout: Infinity });
  // Keeps the account from being loaded anew, so the balance set above stays.
  vi.spyOn(Session, 'loadPlayerAccount').mockResolvedValue(undefined);
  await standIn.signIn();
  const game = await requireGame('powerball');
  const wager = createWager(game);
  wager.addRow([5, 12, 23, 34, 45], [7]);
  await ShoppingCartManager.addToCart([services.setWager(wager, game)]);
  cartId = ShoppingCartManager.getCartId() ?? '';
});
// If a check inside `buy` throws before it restores the clock, the next test would otherwise start
// with a fake one.
afterEach(() => vi.useRealTimers());

const ways = (['Android', 'iOS'] as const).flatMap((on) =>
  (['central', 'peripheral'] as const).map((role) => ({ on, role })),
);

describe.each(ways)('as $on in the $role role', (way) => {
  test('the terminal gets the frame, and the purchase leaves its record', async () => {
    expect(await buy(way)).toEqual({ result: 'SUCCESS', seconds: 0 });
    // The frame is the first 8 characters of what is stored for the cart, followed by the cart's
    // id without its dashes. In the central role it is written to the reader; in the peripheral
    // role it is advertised behind a fixed prefix.
    const frame = playerStore.get<string>(`cartid_${cartId}`)?.slice(0, 8) + cartId.replaceAll('-', '');
    const isCentral = way.role === 'central';
    expect(told).toContain(isCentral ? `Written to the reader: ${frame}` : `The radio advertises: 19843928${frame}`);
    expect(told.includes(NOTICE)).toBe(isCentral && way.on === 'iOS');
    // Only the central role reserves a reader, with one request that offers both; the peripheral
    // role connects to none.
    expect(locks('PUT').map(({ body }) => body)).toEqual(isCentral ? [READERS] : []);
    await expectReadersFree();

    const [record] = MobileConfig.testData ?? [];
    const sucessMode = way.role.toUpperCase();
    expect(record).toMatchObject({ id: 1, cartId, testStatus: 1, wagerMessage: 'Checkout Success', sucessMode });
    // A missing start time becomes Infinity, so the comparison fails instead of passing by
    // accident.
    expect(record?.cartReadTime).toBeGreaterThan(record?.testStartTime ?? Infinity);
    expect(!!record?.advertisingStartTime).toBe(!isCentral && way.on === 'Android');
  });

  // The numbers are the terminal's answers: 68 is a purchase, 83 to 85 are the daily, weekly and
  // monthly limits, and 99 leaves the order unconfirmed. Only the limits keep the cart. A 'wrong'
  // or 'deaf' terminal ends differently by role: in the central role the order may have gone out,
  // in the peripheral role no terminal was found.
  test.each<Setting & { gives: RegExp; keeps?: boolean }>([
    { terminal: 68, gives: BOUGHT },
    { terminal: 83, gives: /^Error: .* daily purchase limit/, keeps: true },
    { terminal: 84, gives: /^Error: .* weekly purchase limit/, keeps: true },
    { terminal: 85, gives: /^Error: .* monthly purchase limit/, keeps: true },
    { terminal: 99, gives: UNCONFIRMED },
    { terminal: 'short', gives: UNCONFIRMED },
    { terminal: 'late', gives: BOUGHT },
    { terminal: 'twice', gives: BOUGHT },
    { terminal: 'mute', gives: BOUGHT },
    { terminal: 'wrong', gives: way.role === 'central' ? UNCONFIRMED : NO_TERMINAL },
    { terminal: 'deaf', gives: way.role === 'central' ? UNCONFIRMED : NO_TERMINAL },
    { terminal: 'usual', before: nextOrder('failed'), gives: REFUNDED },
  ])('a terminal that is $terminal gives $gives', async ({ gives, keeps = false, ...setting }) => {
    expect((await buy({ ...way, ...setting }))?.result).toMatch(gives);
    expect(isKept()).toBe(keeps);
    // Exactly one record is left whatever the outcome, and both its status and its message tell of
    // success only after a purchase.
    expect(
      MobileConfig.testData?.map(({ testStatus, wagerMessage }) => [testStatus === 1, /Success/.test(wagerMessage)]),
    ).toEqual([[gives === BOUGHT, gives === BOUGHT]]);
    await expectReadersFree();
  });
});

const refuseLock = (code: string, times?: number) => () =>
  standIn.refuse({ kind: 'error', path: '/dongle-lock', status: 409, code, times });

const placeCart = () => fetch(`/stand-in/terminal/carts/${cartId}`, { method: 'POST' });

/**
 * Holds back the terminal's answer until the platform has the cart's order. So the limit reported
 * with 83 is one that this very order has used up, and the purchase must count as bought.
 */
function placeBeforeAnswering() {
  const radio = window.plugins!.bleCentral!;
  const { startNotification } = radio;
  radio.startNotification = (channel, notified, failure) =>
    startNotification(channel, (bytes) => placeCart().then(() => notified(bytes)), failure);
}

/**
 * The bytes do reach the terminal, but the phone is told that the write failed. The protocol has
 * to find out from the order that it was placed.
 */
function loseConfirmations() {
  const radio = window.plugins!.bleCentral!;
  const { write } = radio;
  radio.write = (channel, bytes, _written, failure) => write(channel, bytes, () => failure('lost'), failure);
}

/**
 * Takes the place of the first scan only, and announces another screen a moment after it was asked
 * for.
 */
function leaveWhileScanning() {
  vi.spyOn(window.plugins!.bleCentral!, 'startScan').mockImplementationOnce(() =>
    setTimeout(() => MessageBus.publish(MessageBus.EVENTS.CONTENT_SHOWN)),
  );
}

// `tries` gives a pattern and how many lines of the phone's log must match it, `seconds` the exact
// duration in whole seconds. Without a reader there are 5 scans in 10 seconds. A phone that can't
// advertise goes over to writing to a reader, which is why 'no advertising' still ends in a
// purchase with one write.
test.each<Setting & { name: string; gives: RegExp; tries?: [RegExp, number]; seconds?: number }>([
  { name: 'no reader', terminal: 'absent', gives: NO_TERMINAL, tries: [/scans/, 5], seconds: 10 },
  { name: 'no scan', radio: 'scan', gives: NO_TERMINAL, seconds: 0 },
  { name: 'no connection', radio: 'connect', gives: /^ERROR: CONNECT: Bluetooth not connected/ },
  { name: 'a connection that hangs', radio: 'hangs', gives: /^ERROR: CONNECT/, seconds: 50 },
  { name: 'no service', radio: 'service', gives: /^Error: Bluetooth found, service is not/, tries: [/^Connected/, 1] },
  { name: 'no write', radio: 'write', gives: /^ERROR: WRITE: Unable to place wager/ },
  { name: 'writes that arrive, but are told as failed', terminal: 'late', before: loseConfirmations, gives: BOUGHT },
  { name: 'a limit that the cart itself has used up', terminal: 83, before: placeBeforeAnswering, gives: BOUGHT },
  { name: 'another screen meanwhile', terminal: 'absent', before: leaveWhileScanning, gives: NO_TERMINAL },
  { name: 'no notice', on: 'iOS', radio: 'notice', gives: BOUGHT },
  { name: 'a reservation that fails', before: refuseLock('SYSTEM_ERROR'), gives: /^Error: .* reserve a dongle/ },
  { name: 'readers busy 7 times', before: refuseLock('DONGLE_NOT_AVAILABLE', 7), gives: BOUGHT },
  { name: 'readers busy 8 times', before: refuseLock('DONGLE_NOT_AVAILABLE', 8), gives: /^ERROR: RESERVE: Unable/ },
  {
    name: 'no checksum',
    // Without the stored value no frame can be built, so the purchase ends before the phone has
    // logged a single line.
    before: () => playerStore.remove(`cartid_${cartId}`),
    gives: /^Error: There was a problem placing/,
    tries: [/./, 0],
  },
  { name: 'Bluetooth off on Android', radio: 'off', gives: BOUGHT },
  { name: 'Bluetooth off on iOS', on: 'iOS', radio: 'off', gives: /Switching Bluetooth on failed/ },

  { name: 'no terminal', role: 'peripheral', terminal: 'absent', gives: NO_TERMINAL, seconds: 50 },
  { name: 'no terminal on iOS', on: 'iOS', role: 'peripheral', terminal: 'absent', gives: NO_TERMINAL, seconds: 150 },
  { name: 'a failed validation', role: 'peripheral', terminal: 'wrong', gives: NO_TERMINAL, seconds: 5 },
  { name: 'a lost answer', role: 'peripheral', terminal: 'mute', gives: BOUGHT, tries: [/advertises/, 1], seconds: 10 },
  { name: 'no such role', role: 'peripheral', radio: 'centralOnly', gives: BOUGHT, seconds: 0 },
  { name: 'no advertising', role: 'peripheral', radio: 'advertise', gives: BOUGHT, tries: [/^Written/, 1] },
  { name: 'no service on iOS', on: 'iOS', role: 'peripheral', radio: 'advertise', gives: BOUGHT },
  {
    name: 'an unsupported phone and no reader',
    role: 'peripheral',
    radio: 'unsupported',
    terminal: 'absent',
    gives: NO_TERMINAL,
    tries: [/scans/, 4],
    seconds: 10,
  },
])('$name gives $gives', async ({ gives, tries, seconds, ...setting }) => {
  const end = await buy(setting);
  expect(end?.result).toMatch(gives);
  // Here the cart is gone after a purchase and also when no terminal was found; the other failures
  // leave it.
  expect(isKept()).toBe(gives !== BOUGHT && gives !== NO_TERMINAL);
  if (tries) expect(count(tries[0])).toBe(tries[1]);
  if (seconds !== undefined) expect(end?.seconds).toBe(seconds);
  // Refusals that weren't used up would also hit the reservations of the next check.
  await fetch('/stand-in/refusals', { method: 'DELETE' });
  await expectReadersFree();
});

test.each<Setting & { gives: RegExp }>([
  { terminal: 'usual', before: nextOrder('failed'), gives: REFUNDED },
  { terminal: 99, before: () => nextOrder('failed')().then(placeCart), gives: UNCONFIRMED },
])(
  "a cart tried again after $gives doesn't take its failed order for the late terminal's",
  async ({ gives, ...first }) => {
    // The first try leaves a failed order under the same cart id. The second has a terminal that
    // is late, so the old order is there to be found first and must not be taken for the new one.
    expect((await buy(first))?.result).toMatch(gives);
    expect((await buy({ terminal: 'late' }))?.result).toMatch(BOUGHT);
  },
);

test("a failed order that came after the phone had given up isn't taken for the next try's", async () => {
  expect((await buy({ terminal: 'deaf' }))?.result).toMatch(UNCONFIRMED);
  // The failed order arrives only after the first try is over, so that try can't have seen it. The
  // second pair of brackets runs the function that nextOrder gives.
  await nextOrder('failed')().then(placeCart);
  expect((await buy({ terminal: 'late' }))?.result).toMatch(BOUGHT);
});

// The try under way still runs to its end: 2 seconds of scanning or 10 of advertising, a fifth of
// the 10 and 50 seconds that an absent terminal takes otherwise. No second try may follow.
test.each<Setting & { tries: RegExp; seconds: number }>([
  { role: 'central', tries: /scans/, seconds: 2 },
  { role: 'peripheral', tries: /advertises/, seconds: 10 },
])('after a logout the $role role looks for a terminal no more', async ({ role, tries, seconds }) => {
  // With the first caption, so the first try has begun.
  const before = () => vi.spyOn(Transfer.prototype, 'say').mockImplementationOnce(() => Session.logout(true));
  const end = await buy({ role, terminal: 'absent', before });
  expect(end).toEqual({ result: expect.stringMatching(/problem placing your wager/), seconds });
  expect(count(tries)).toBe(1);
});

test('the phone connects to the reader that the platform gives it', async () => {
  // Another cart takes the first reader beforehand, so the platform can only give the second one,
  // ending in 02.
  await buy({ before: () => reserveDongle('another cart', READERS, 'NOWAIT') });
  expect(told).toContain('Connected to the reader C4:7F:51:00:00:02.');
});

test('a reservation that is given up on its way is released when it arrives', async () => {
  const stop = new AbortController();
  const reserving = reserveDongle(cartId, READERS, 'NOWAIT', stop.signal);
  // The request is already on its way, so the caller is let go at once with the reason of the
  // abort while the platform still reserves a reader.
  stop.abort('stopped');
  await expect(reserving).rejects.toBe('stopped');
  // The release can follow only when the answer has told which reader was reserved, so it is
  // waited for.
  await vi.waitFor(() => expect(locks('DELETE').map(({ body }) => body)).toEqual([READERS[0]]));
});

// The flag is on for the other tests; with it off a purchase leaves the list empty.
test('no record is kept unless a tester asks for them', async () => {
  MobileConfig.enableLogInIntegrationMode = false;
  await buy({});
  expect(MobileConfig.testData).toEqual([]);
});

// The mock protocol buys even without the stored value for the cart, which stops the real one. An
// order that is stuck stays unconfirmed and keeps the cart, unlike an unconfirmed one over the
// radio.
test.each<Setting & { gives: RegExp; keeps?: boolean }>([
  { gives: BOUGHT, before: () => playerStore.remove(`cartid_${cartId}`) },
  { gives: REFUNDED, before: nextOrder('failed') },
  { gives: UNCONFIRMED, keeps: true, before: nextOrder('stuck') },
  {
    gives: /^Error: .*limit/,
    keeps: true,
    before: () =>
      standIn.refuse({ kind: 'error', path: '/checkout', status: 400, code: 'DAILY_SPENDING_LIMIT_EXCEEDED' }),
  },
])(
  'the mock protocol gives $gives without the radio, and releases its reader',
  async ({ gives, keeps = false, before }) => {
    expect((await buy({ role: 'mock', before }))?.result).toMatch(gives);
    // An empty log shows that the radio was never used.
    expect([isKept(), told]).toEqual([keeps, []]);
    // There is exactly one release, and it names the same reader as the first reservation did.
    expect(locks('DELETE').map(({ body }) => [body])).toEqual([locks('PUT')[0]?.body]);
  },
);

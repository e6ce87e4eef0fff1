/*
 * Follows anonymous vouchers through sign-in, the choice of popup, closing, playing again and
 * deletion, against a simulated server. The scanner, redirects, alerts and the ticket list are
 * mocked, while the session and the stores do their own work unless a test overrides them. Which
 * voucher was used last depends on the store, so several tests set `dateUsed` by hand.
 */
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { requests } from 'site/core/utils/http/requests';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { BarcodeScannerPlugin } from 'site/core/utils/scanner/BarcodeScannerPlugin';
import { Session } from 'site/core/utils/session/Session';
import { storedSession } from 'site/core/utils/session/storedSession';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { storedVouchers } from 'site/externalServices/qz/utils/storedVouchers';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { ScanStoreNotifyManager } from 'site/packages/player/scanStoreNotify/utils/ScanStoreNotifyManager';
import * as platformSession from 'site/packages/player/session/platformSession';
import type { OrderedRefusal } from 'standin/refusals';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { AnonymousUtils } from './anonymousVouchers/utils/AnonymousUtils';
import { welcomeBack } from './anonymousVouchers/utils/greetGuest';
import { closeSpentVoucher, forgetVoucher, playVoucher } from './userVouchers/utils/keptVouchers';

const standIn = useStandIn();

const [RICH, EXPIRED, CENTS_99, CENTS_49] = ['7204418800', '7204418803', '7204418804', '7204418805'];
const WON = { balances: { wallet: { type: 'wallet', balance: 549 } } };
/**
 * The raw text ends in `KEY` and the code, such as KEY7204418804 for CENTS_99, so a test can tell
 * whose key was sent.
 */
const voucher = (code: string) => ({ code, rawcode: `X-${code}-000000KEY${code}` });
const statusOf = (code: string) => storedVouchers.getStoredVoucher(code)?.status;

/**
 * Replaces the plugin's result alone; reading the barcode and signing in go through the code under
 * test.
 */
function scan(code: string) {
  vi.spyOn(BarcodeScannerPlugin, 'scan').mockResolvedValue({ data: voucher(code).rawcode, type: 'PDF417' });
  return AnonymousUtils.scanBarcode();
}

/**
 * Fills the store without a sign-in and returns the record as the store gives it back.
 */
function stored(code: string) {
  storedVouchers.addStoredVoucher(voucher(code));
  return storedVouchers.getStoredVoucher(code)!;
}

beforeAll(() => {
  Session.connect(async () => platformSession);
  // A request that brings its own Authorization header keeps it, and an anonymous one goes out
  // without the token.
  requests.addHooks({
    beforeSend({ headers, anonymous }) {
      if (Session.playerData && !anonymous) headers.Authorization ??= `OAuth ${Session.playerData.oAuthToken}`;
    },
  });
});
beforeEach(() => {
  vi.spyOn(NavigationUtils, 'redirect').mockReturnValue(undefined);
  vi.spyOn(GlobalMessageNotifier, 'showAlert').mockReturnValue(undefined);
  vi.spyOn(ScanStoreNotifyManager, 'getTickets').mockResolvedValue([]);
});
// Logs out while the mocks still stand, so whatever the logout sets off meets them and not the
// real functions.
afterEach(async () => {
  Session.logout(true);
  vi.restoreAllMocks();
});

// The rows sit on the edges: 100 cents gives the big popup and 99 the small one, while 99 reopens
// the voucher and 50 leaves it closed.
test.each([
  { balance: 100, mode: 'AnonymousBigBalancePopupView', status: 'active' },
  { balance: 99, mode: 'AnonymousSmallBalancePopupView', status: 'active' },
  { balance: 50, mode: 'AnonymousSmallBalancePopupView', status: 'closed' },
])('a closed voucher that comes back with $balance cents is $status', async ({ balance, mode, status }) => {
  storedVouchers.markVoucherAsClosed(stored(RICH).code);
  vi.spyOn(Session, 'loadPlayerAccount').mockImplementation(async () => Session.update({ balance }));
  expect(await AnonymousUtils.login(voucher(RICH))).toBe(mode);
  expect(statusOf(RICH)).toBe(status);
  // A scan gives its own popup whatever the balance, which is still the imposed one here.
  expect(await scan(RICH)).toBe('AnonymousVoucherScanCallbackPopupView');
});

// Runs once signed out and once over a voucher session, and both marks must stay as they were,
// false or true.
test.each([false, true])('a refused sign-in leaves the marks as they were (in a voucher session: %s)', async (was) => {
  if (was) await scan(RICH);
  // Ordered after the first scan, which needs its sign-in to succeed.
  await standIn.refuse({ kind: 'error', path: '/oauth/login', status: 401 });
  await expect(scan(CENTS_99)).rejects.toThrow();
  expect([Session.anonymousVoucherLogin, storedSession.wasVoucherSession()]).toEqual([was, was]);
  expect(statusOf(CENTS_99)).toBeUndefined();
});

test("the session's own key is sent, though its account is unread and its record closed", async () => {
  // Leaves a second voucher in the store, whose key could be sent by mistake.
  await scan(RICH);
  await standIn.refuse({ kind: 'error', path: '/self/account', times: 1 });
  await expect(scan(CENTS_99)).rejects.toThrow();
  // The scan rejects because of the account, yet the sign-in before it went through, so the
  // voucher is kept as active.
  expect(statusOf(CENTS_99)).toBe('active');
  // With its record closed, the key can't come from a search among the active vouchers.
  storedVouchers.markVoucherAsClosed(CENTS_99);
  await services.getUpgradeToken();
  expect(standIn.sent.at(-1)?.headers.get('X-SECRET-KEY')).toBe(`KEY${CENTS_99}`);
});

test("an account's upgrade carries no key of a voucher on the phone", async () => {
  await scan(RICH);
  Session.logout();
  await Session.login('lee@example.com', 'Lottery1');
  // Whether the upgrade succeeds doesn't matter, as only the headers that were sent are examined.
  await services.upgradePlayer({}).catch(() => undefined);
  // Had no upgrade been requested, this would be undefined and fail the check as well.
  expect(standIn.sent.find(({ path }) => path.endsWith('/upgrade'))?.headers.has('X-SECRET-KEY')).toBe(false);
});

test('a guest gets nothing of the player who was signed in', async () => {
  await Session.login('toni@example.com', 'Lottery1');
  await ShoppingCartManager.createCart();
  await scan(RICH);
  expect(ShoppingCartManager.getCartId()).toBeUndefined();
  expect([Session.hasRegistrationLevelName('anonymous'), storedSession.wasVoucherSession()]).toEqual([true, true]);
});

// An expired voucher or a refused sign-in closes the record. A lost answer, a server error, a lost
// session or a missing profile says nothing about the voucher itself, so it stays active.
test.each<{ code: string; status: string; refusal?: OrderedRefusal }>([
  { code: EXPIRED, status: 'closed' },
  { code: CENTS_99, status: 'closed', refusal: { kind: 'error', path: '/oauth/login', status: 401 } },
  { code: CENTS_99, status: 'active', refusal: { kind: 'no-answer', path: '/vouchers' } },
  { code: CENTS_99, status: 'active', refusal: { kind: 'error', path: '/vouchers' } },
  { code: CENTS_99, status: 'active', refusal: { kind: 'signed-out', path: '/vouchers' } },
  { code: CENTS_99, status: 'active', refusal: { kind: 'error', path: '/profile', status: 404 } },
])(
  'a failed "Play" ($refusal.kind, $refusal.path) leaves the tapped voucher $status, and the last used one',
  async ({ code, status, refusal }) => {
    const tapped = stored(code);
    // One second ahead makes RICH the last used voucher, so closing that one instead of the tapped
    // one would show.
    storedVouchers.updateStoredVoucher(stored(RICH).code, { dateUsed: Date.now() + 1000 });
    if (refusal) await standIn.refuse(refusal);
    await playVoucher(tapped);
    expect([statusOf(code), statusOf(RICH)]).toEqual([status, 'active']);
    expect(GlobalMessageNotifier.showAlert).toHaveBeenCalledWith(expect.any(String), 'Log In Failed.');
  },
);

test('the home page signs no other voucher in while a tapped one is on its way', async () => {
  const tapped = stored(CENTS_99);
  storedVouchers.updateStoredVoucher(stored(RICH).code, { dateUsed: Date.now() + 1000 });
  storedSession.setVoucherSession(true);
  // `playVoucher` starts its sign-in before its first wait, so `welcomeBack` finds one under way.
  // Otherwise it would go on with RICH, and the balance would not be 99.
  await Promise.all([playVoucher(tapped), welcomeBack()]);
  expect(Session.getPlayerData()?.balance).toBe(99);
});

// Each row alters one thing after the scan, and only the first, which alters nothing, lets the
// voucher close. In the row with the win, the session still holds the old balance at the first
// check, and the reloaded 549 cents keep the voucher at the second.
test.each<[string, () => unknown, string]>([
  ['nothing left', () => {}, 'closed'],
  ['50 cents', () => Session.update({ balance: 50 }), 'active'],
  ['a win since the balance was read', () => standIn.answer('/self/account', WON), 'active'],
  ['a game to play', () => standIn.answer('wager-history', { wagers: [{ revealVersionId: 1 }] }), 'active'],
  ['games that cannot be read', () => standIn.refuse({ kind: 'error', path: 'wager-history' }), 'active'],
  ['another barcode scanned since', () => AnonymousUtils.parsePDFResult(voucher(RICH).rawcode), 'active'],
])('a spent voucher with %s', async (_, arrange, status) => {
  await scan(CENTS_49);
  await arrange();
  await closeSpentVoucher();
  expect(statusOf(CENTS_49)).toBe(status);
});

test('a deleted voucher leaves no trace in the store, and takes nothing of another with it', async () => {
  await scan(RICH);
  // The oldest possible use leaves RICH as the last used voucher, so deleting CENTS_99 must not
  // touch the session's mark or the last scan.
  storedVouchers.updateStoredVoucher(stored(CENTS_99).code, { dateUsed: 1 });
  forgetVoucher(CENTS_99);
  expect([storedSession.wasVoucherSession(), AnonymousUtils.getLastScannedCode()]).toEqual([true, RICH]);
  forgetVoucher(RICH);
  expect(storedSession.wasVoucherSession()).toBe(false);
  // Searches the whole local storage, because a raw code left under some other key would still
  // sign in.
  expect(JSON.stringify({ ...localStorage })).not.toContain(voucher(RICH).rawcode);
});

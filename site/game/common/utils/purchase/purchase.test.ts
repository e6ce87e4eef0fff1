/*
 * Runs purchases from the player's tap to the popup, receipt or request that results, with
 * `standIn` answering the services. `beforeEach` puts a signed-in player with 12,550 cents outside
 * a venue; a test then changes the balance, the protocol or an answer, and buys through `buyWager`
 * or a neighbour of it. What happened is read from three places: the popups gathered from the
 * message bus, the payment requests that were sent, and the receipt that was left. Popups and
 * requests add up within a test, so a test that buys repeatedly compares running totals.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { UserActionsLearner } from 'site/core/utils/common/UserActionsLearner';
import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { AnonymousVoucherServiceManager as vouchers } from 'site/externalServices/qz/services/v2/AnonymousVoucherServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { storedVouchers } from 'site/externalServices/qz/utils/storedVouchers';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { checkoutCart } from 'site/game/common/utils/protocol/HttpWagerPurchaseProtocol';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { GameFlowConfigurationManager } from 'site/game/common/utils/rules/GameFlowConfigurationManager';
import { createWager } from 'site/game/common/utils/wager/newWager';
import { requireGame } from 'site/game/common/utils/wager/quickPicks';
import { useStandIn } from 'standin/testing';
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { buyWager } from './buyWager';
import { payThenShow } from './payThenShow';
import { quickBuyManager } from './quickBuyManager';
import { takeReceipt } from './receipt';

const standIn = useStandIn();
let popups: PopupRequest[];

/** The texts of the alerts, and the names of all other popups. */
const told = () => popups.map(({ data, createElPopupSelector }) => createElPopupSelector ?? data?.body);
/**
 * Counts attempts, not successes: a request that was refused or whose answer was lost is in the
 * list too. A wager bought directly ends in `draw-games/wagers`, one bought through the cart in
 * `checkout`.
 */
const payments = () => standIn.sent.filter(({ path }) => /(draw-games\/wagers|checkout)$/.test(path));
/**
 * Fits direct purchases only, whose body is an array of wagers. The body of a cart's checkout is
 * an object with `items` and can't be taken apart this way.
 */
const requestIds = () => payments().map(({ body: [wager] }) => wager.requestId);

/**
 * The balance is in cents. An endless session timeout keeps the session from running out in tests
 * that move the clock.
 */
function enter(balance: number, withVoucher = false) {
  Object.assign(Session, { playerData: { balance }, sessionTimeout: Infinity, anonymousVoucherLogin: withVoucher });
}

/**
 * One board for one draw, which costs 200 cents. Each call builds a new model with the same
 * numbers, so when two tickets are taken for the same purchase, that is due to their content and
 * not to a shared object.
 */
async function ticket() {
  const wager = createWager(await requireGame('powerball'));
  wager.addRow([5, 12, 23, 34, 45], [7]);
  return wager;
}

beforeAll(() => {
  GameFlowConfigurationManager.initialize();
  // Subscribed once for all tests. The handler looks up `popups` when a request arrives, so it
  // fills the new array that `beforeEach` assigns.
  MessageBus.subscribe(MessageBus.EVENTS.OPEN_POPUP, undefined, (request) => popups.push(request));
});
beforeEach(async () => {
  popups = [];
  // Taking the receipt also removes it, so none from an earlier test can be mistaken for this
  // one's.
  takeReceipt();
  Object.assign(MobileConfig, { venuo: false, allowWagering: true, wagerPurchaseProtocol: 'HTTP' });
  vi.spyOn(NavigationUtils, 'redirect').mockReturnValue(undefined);
  // The account isn't read again after a purchase, so the balance stays as `enter` has set it
  // unless a test replaces this mock.
  vi.spyOn(Session, 'loadPlayerAccount').mockResolvedValue(undefined);
  await standIn.signIn();
  // Comes after the sign-in, so that this balance is the one that stands.
  enter(12_550);
});

// All three balances are below the 200 cents of the ticket. Between the two vouchers the balance
// alone decides: 40 cents end the matter, 60 cents still leave something to adjust. Without a
// voucher the player is offered a way to pay instead.
test.each([
  { balance: 40, withVoucher: true, popup: '#noFundPopup' },
  { balance: 60, withVoucher: true, popup: expect.stringContaining('please adjust your purchase') },
  { balance: 160, withVoucher: false, popup: '#addPaymentSourcePopup' },
])('$balance cents buy nothing in a venue', async ({ balance, withVoucher, popup }) => {
  MobileConfig.venuo = true;
  enter(balance, withVoucher);
  await buyWager({ wager: await ticket(), isQuickBuy: true });
  expect(told()).toEqual([popup]);
  expect(payments()).toEqual([]);
});

test.each([
  { currency: 'USD', addonStake: 0, cost: 200 },
  { currency: 'USD', addonStake: 100, cost: 300 },
  { currency: 'POINTS', addonStake: 0, cost: 200 },
] as const)('exactly $cost $currency buy, and one less does not', async ({ currency, addonStake, cost }) => {
  // Both rounds share one list of requests and one of popups. For a cost of 200, holding 199 gives
  // no payment and one popup, and holding 200 then adds a payment but no popup: [0, 1], then [1,
  // 1].
  for (const [held, bought] of [
    [cost - 1, 0],
    [cost, 1],
  ] as const) {
    // The other currency is held at zero, so a purchase can't succeed by drawing on the wrong one.
    enter(currency === 'USD' ? held : 0);
    standIn.answer('/self/loyalty', { points: currency === 'USD' ? 0 : held });
    const wager = await ticket();
    if (addonStake) wager.setFendrelAddOnWager({ boards: [{ selections: [1], stake: addonStake }] });
    await buyWager({ wager, currency });
    expect([payments().length, told().length]).toEqual([bought, 1]);
  }
});

test.each([false, true])('a wager is learned when it is paid (in a venue: %s), until the logout', async (venuo) => {
  MobileConfig.venuo = venuo;
  UserActionsLearner.initialize();
  const learned = () => UserActionsLearner.getRecentWagersLearned('Powerball');
  // 160 cents don't pay for the 200 of the ticket, so this attempt must teach nothing.
  enter(160);
  await buyWager({ wager: await ticket() });
  expect(learned()).toEqual([]);

  enter(12_550);
  await buyWager({ wager: (await ticket()).set('duration', 3) });
  // Three draws at 200 cents make the price of 600.
  expect(learned()).toMatchObject([{ duration: 3, price: 600, boards: [{ quickpick: false }] }]);
  Session.logout(true);
  expect(learned()).toEqual([]);
});

test.each([true, false])("only a voucher's own purchase (%s) ends its game and notes its draw", async (withVoucher) => {
  // A voucher is noted in both cases. Without the voucher login it must stay untouched, even
  // though it is there to be found.
  storedVouchers.noteVoucherInUse({ code: '1', rawcode: '1' });
  enter(220, withVoucher);
  // The account as it stands after paying: 220 less 200 leaves 20 cents, too little for another
  // ticket.
  vi.mocked(Session.loadPlayerAccount).mockImplementation(async () => Session.update({ balance: 20 }));
  await buyWager({ wager: await ticket() });
  // The draw date is noted after `buyWager` has returned, hence the waiting.
  await vi.waitFor(() => expect(storedVouchers.getLastUsedVoucher()?.upcomingDrawDate !== undefined).toBe(withVoucher));
  expect(told()).toEqual(withVoucher ? ['#gameOverPopup'] : []);
  expect(standIn.sent.some(({ path }) => path.includes('transactions'))).toBe(withVoucher);
});

test.each([
  { wagers: [], status: 'closed' },
  { wagers: [{ revealVersionId: 1 }], status: 'active' },
])('a voucher that is spent with $wagers.length games to play is $status', async ({ wagers, status }) => {
  storedVouchers.noteVoucherInUse({ code: '1', rawcode: '1' });
  enter(0, true);
  vi.spyOn(vouchers, 'getMaxPendingDraws').mockResolvedValue(0);
  const asked = vi.spyOn(vouchers, 'hasGamesToPlay');
  standIn.answer('wager-history', { wagers });
  // The purchase itself is left out: `pay` succeeds at once, so the test sees just what
  // `payThenShow` does afterwards for a voucher with a balance of 0.
  await payThenShow({ receipt: 'cartReceipt', pay: async () => 'order', show: () => '#cartReceipt' });
  // The spy lets the real method run on the history given above. The status is settled by its
  // result, so it can't be checked before that has resolved.
  await vi.waitFor(() => expect(asked).toHaveResolved());
  expect(storedVouchers.getStoredVoucher(1)?.status).toBe(status);
});

test("a purchase stands although the draws of the voucher that paid it can't be read", async () => {
  const logged = vi.spyOn(console, 'warn');
  storedVouchers.noteVoucherInUse({ code: '1', rawcode: '1' });
  enter(12_550, true);
  // Fails after the payment, while the voucher is being brought up to date. That ends in a console
  // warning, and the player gets no popup about it.
  vi.spyOn(vouchers, 'getMaxPendingDraws').mockRejectedValueOnce(new Error('No history'));
  await buyWager({ wager: await ticket() });
  await expect.poll(() => logged.mock.calls.join()).toContain('[purchase] the stored voucher is not up to date');
  expect(told()).toEqual([]);
});

// The first text is put together from the wager that was sent: the game's name and the numbers of
// its first row. The last code has no text of its own, so even a status of 400 counts as
// unexplained and the player is sent to the history.
test.each([
  { code: 'LIABILITYLIMIT', text: /^Powerball +numbers 5 - 12 - 23 - 34 - 45 have sold out/ },
  { code: 'POINTS_LIMIT_EXCEEDED', text: /points spending limit/ },
  { code: 'NEVER_HEARD_OF', text: /check your transaction history/ },
])('a wager that is answered with $code is told so', async ({ code, text }) => {
  await import('site/nls/messages');
  standIn.answer('/draw-games/wagers', { code }, 400);
  await buyWager({ wager: await ticket() });
  expect(told()).toEqual([expect.stringMatching(text)]);
  expect(takeReceipt()).toBeUndefined();
});

test('a repetition that is turned away leaves the first try open, and the next is still that purchase', async () => {
  const path = '/draw-games/wagers';
  // The faults are met in this order: the first try loses its answer and may have been carried
  // out, the second is turned away with 429, the third goes through. The 429 speaks for the second
  // request alone and so must not settle the first.
  await standIn.refuse({ kind: 'answer-lost', path, times: 1 });
  await standIn.refuse({ kind: 'error', path, status: 429, times: 1 });
  for (let tries = 0; tries < 3; tries++) await buyWager({ wager: await ticket() });
  const [first] = requestIds();
  // One id for all three, so that a first try that did arrive isn't bought a second time.
  expect(requestIds()).toEqual([first, first, first]);
  expect(takeReceipt()).toBeDefined();
});

// An hour before the close and one minute after it make two purchases, but one minute before and
// eight after make one, so passing the close isn't enough by itself for a new id. A retry that the
// player has agreed to keeps its id where new numbers would get another.
test.each([
  { first: -60, next: 0, isRetry: false, ids: 1 },
  { first: -60, next: 1, isRetry: false, ids: 2 },
  { first: -60, next: 1, isRetry: true, ids: 1 },
  { first: -1, next: 8, isRetry: false, ids: 1 },
])(
  'numbers sent $first and $next minutes after the close (as a retry: $isRetry) are $ids purchase(s)',
  async ({ first, next, isRetry, ids }) => {
    const wager = await ticket();
    // Read after the ticket, whose game has to be loaded first, and before the clock is set
    // relative to it.
    const close = Number(GameConfigurationLoader.latestDraws()?.getOpenDrawByGameName('Powerball')?.getCloseTime());
    const clock = vi.spyOn(Date, 'now').mockReturnValue(close + first * 60_000);
    onTestFinished(() => clock.mockRestore());
    await standIn.refuse({ kind: 'error', path: '/draw-games/wagers', times: 1 });
    // The time passes while the question is open. Its answer decides who sends the second request:
    // the retry inside the first `buyWager`, or the separate call below. Both ways make two
    // requests.
    vi.spyOn(GlobalMessageNotifier, 'askToConfirm').mockImplementationOnce(async () => {
      clock.mockReturnValue(close + next * 60_000);
      return isRetry;
    });
    await buyWager({ wager });
    if (!isRetry) await buyWager({ wager });
    expect([requestIds().length, new Set(requestIds()).size]).toEqual([2, ids]);
  },
);

test("each offer to retry disarms one of a tester's faults, the wager's first", async () => {
  // The subscription's flag is written first on purpose: the wager's is still the first to be
  // cleared, so the order of these keys has no say. `Object.values` gives them in this order,
  // hence [true, false] after the first round.
  const flags = { internalServerErrorOnSubscriptionSubmission: true, internalServerErrorOnWagerSubmission: true };
  MobileConfig.dynamicMockLoader = flags;
  // Without `times` the fault lasts for both rounds.
  await standIn.refuse({ kind: 'error', path: '/draw-games/wagers' });
  for (const left of [
    [true, false],
    [false, false],
  ]) {
    // The offer is declined, which shows that a fault is disarmed by the question and not by the
    // retry.
    vi.spyOn(GlobalMessageNotifier, 'askToConfirm').mockResolvedValueOnce(false);
    await buyWager({ wager: await ticket() });
    expect(Object.values(flags)).toEqual(left);
  }
});

test('a wager that comes back unprocessed gets no receipt', async () => {
  // The request succeeds, yet the wager in it is not processed. A good status alone must not lead
  // to a receipt.
  standIn.answer('/draw-games/wagers', [{ id: 1, status: 'UNKNOWN' }]);
  await buyWager({ wager: await ticket() });
  expect(told()).toEqual([expect.stringMatching(/check your transaction history/)]);
  expect(takeReceipt()).toBeUndefined();
});

test("in a venue a refused wager doesn't take the order of another with its numbers for its own", async () => {
  MobileConfig.venuo = true;
  await standIn.refuse({ kind: 'error', path: '/carts/checkout', status: 400, times: 1 });
  // The first wager, for three draws, is refused; the second, for one draw, is bought for 200
  // cents. Had the third taken that order for its own, the receipt would show 200 instead of 600.
  for (const draws of [3, 1, 3]) await buyWager({ wager: (await ticket()).set('duration', draws) });
  expect(takeReceipt()?.wager.get('price')).toBe(600);
});

test("a checkout that a gateway has given up on is waited for, and isn't told as failed", async () => {
  const cartId = await ShoppingCartManager.createCart();
  standIn.answer('/carts/validate', {});
  standIn.answer('/carts/checkout', {}, 504);
  // Not awaited yet: the order becomes readable only further down, so waiting here would never get
  // there.
  const order = checkoutCart(await ShoppingCartManager.getCart());
  // The checkout has been answered with 504 by now, and the order is being looked up by its cart.
  await vi.waitFor(() => expect(standIn.sent.at(-1)?.path).toContain('/orders/cart/'));
  standIn.answer('/orders/cart/', { id: 1, cartId, status: 'SUCCESS', items: [] });
  expect((await order).status).toBe('SUCCESS');
});

test('in a venue the cart is emptied for the wager, but not by a phone that cannot hand it over', async () => {
  Object.assign(MobileConfig, { venuo: true, wagerPurchaseProtocol: 'BLE' });
  // Three draws, 600 cents, so that it can be told from the ticket of 200 that is bought below.
  const other = services.setWager((await ticket()).set('duration', 3), await requireGame('powerball'));
  await ShoppingCartManager.addToCart([other]);
  await buyWager({ wager: await ticket() });
  expect(told()).toEqual(['You need to enable bluetooth to play the games.']);
  // The phone can't hand the wager over, so the purchase stops before the cart is touched.
  expect(await ShoppingCartManager.getItemCount()).toBe(1);

  MobileConfig.wagerPurchaseProtocol = 'HTTP';
  await buyWager({ wager: await ticket() });
  // A single item was checked out: the other one had to leave the cart first, and the price of 200
  // shows which one stayed.
  expect(payments().map(({ body }) => body.items.length)).toEqual([1]);
  expect(takeReceipt()?.wager.get('price')).toBe(200);
});

test('a voice buys one fresh play each time, after the sign-in that it waits for', async () => {
  const login = vi.fn();
  MessageBus.subscribe(MessageBus.EVENTS.OPEN_LOGIN_POPUP, undefined, login);
  Session.playerData = undefined;
  await quickBuyManager.buyByVoice('quickbuy?game=cash5');
  expect(payments()).toEqual([]);
  enter(12_550);
  // Signing in resumes the purchase through the callback that the login popup was given. The
  // player has to be entered before it runs.
  await login.mock.calls[0]?.[0].loginSuccessCallback();
  await quickBuyManager.buyByVoice('quickbuy?game=cash5');
  const [first, second] = payments().map(({ body: [wager] }) => wager);
  expect([first.boards.length, second.boards.length]).toEqual([1, 1]);
  // The first purchase was answered, so its numbers aren't kept for another try and the second is
  // a purchase of its own.
  expect(second.requestId).not.toBe(first.requestId);
});

test('a cart is counted without its tickets', async () => {
  await ShoppingCartManager.addToCart([services.setWager(await ticket(), await requireGame('powerball'))]);
  // Taken after the cart has been filled, so that the requests for filling it don't count.
  const before = standIn.sent.length;
  expect(await ShoppingCartManager.getItemCount()).toBe(1);
  expect(standIn.sent.length - before).toBe(1);
});

test.each([
  { status: 404, isKept: false },
  { status: 429, isKept: true },
  { status: 500, isKept: true },
])('a cart that is answered with $status is kept: $isKept', async ({ status, isKept }) => {
  ShoppingCartManager.setCartId('known');
  standIn.answer('/v2/carts/known', {}, status);
  // A failed count rejects, which the `catch` turns into `undefined`. That keeps "not known" apart
  // from the 0 of a cart that is gone.
  expect(await ShoppingCartManager.getItemCount().catch(() => undefined)).toBe(isKept ? undefined : 0);
  // Only the 404 says that the cart no longer exists. After 429 or 500 it may still hold tickets,
  // so its id must survive.
  expect(ShoppingCartManager.getCartId()).toBe(isKept ? 'known' : undefined);
});

/*
 * Drives the venue's purchase manager from the launch of a game to the ticket it receives, against
 * the server that `useStandIn` provides. Each test starts with a signed-in voucher player, a
 * balance of 5000 and the game Jadevault in hand. What the app sends to the game is caught by a
 * spy on the popup's `post`, and the checkout requests that reached the server show whether
 * anything was bought. Popup, session and spies are cleared after each test, since an open game
 * would block the next launch.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { $ } from 'site/core/framework';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { DeviceBlackList } from 'site/core/utils/plugins/DeviceBlackList';
import { Session } from 'site/core/utils/session/Session';
import { persistent } from 'site/core/utils/storage/storage';
import { EinstantGamesServiceManager } from 'site/externalServices/qz/services/v1/EinstantGamesServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { HttpWagerPurchaseProtocol } from 'site/game/common/utils/protocol/HttpWagerPurchaseProtocol';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { heldGame } from '../launch/launchGame';
import { EinstantPopupView, openGame } from '../views/EinstantPopupView';
import { EinstantsActionManager } from './EinstantsActionManager';
import { EinstantsShoppingCartPurchaseManager as manager } from './EinstantsShoppingCartPurchaseManager';
import { addToCart } from './gamesForLater';

const standIn = useStandIn();

/**
 * Polls, because a popup can appear only after the awaited call has returned.
 */
const shown = () => expect.poll(() => $('dialog').text(), { interval: 10 });
/**
 * Each call of `post` has one argument, so flattening the calls gives the plain list of messages.
 */
const posted = () => vi.mocked(EinstantPopupView.prototype.post).mock.calls.flat();
const checkouts = () => standIn.sent.filter(({ path }) => path.endsWith('checkout'));
const cartSize = async () => (await ShoppingCartManager.getCart()).get('items').length;

/**
 * The popup has to be open before a test goes on: without one, `serveGame` drops the game's
 * request silently.
 */
async function launch() {
  await manager.buyWager();
  await expect.poll(openGame, { interval: 10 }).toBeTruthy();
}

/**
 * Asks for a ticket as the game in the popup would.
 */
const buy = () =>
  manager.prepareShoppingCartAndDoBuyWagerPurchase?.({ wagerType: 'BUY', revealId: heldGame().id, amount: 1000 });

beforeAll(() => {
  // The test's document has no modal dialogs.
  Object.assign(HTMLDialogElement.prototype, { showModal() {}, close() {} });
  document.body.innerHTML = '<div id="container"></div>';
  PopupViewManager.registerEvents();
  void DeviceBlackList.initialize(async () => []);
});
beforeEach(async () => {
  await standIn.signIn();
  const playerData = { registrationLevelName: 'anonymous', balance: 5000 };
  Object.assign(Session, { playerData, sessionTimeout: Date.now() + 60_000, anonymousVoucherLogin: true });
  Object.assign(MobileConfig, { venuo: true, multipleEinstantsCheckout: true, wagerPurchaseProtocol: 'HTTP' });
  // The manager reloads the account before it compares the balance with a price; the mock keeps
  // the balance that a test has set.
  vi.spyOn(Session, 'loadPlayerAccount').mockResolvedValue(undefined);
  vi.spyOn(EinstantPopupView.prototype, 'post').mockReturnValue(undefined);
  RevealManager.setReveal((await services.getEinstants()).model.findWhere({ name: 'Jadevault' }));
});
afterEach(() => {
  PopupViewManager.forceCurrentPopupToClose();
  services.oAuthLogout();
  vi.restoreAllMocks();
});

test('two requests buy one ticket, and the game gets it even while the platform lists only an older one', async () => {
  await launch();
  // The second request arrives while the first is still being served, and is dropped.
  await Promise.all([buy(), buy()]);
  expect(checkouts()).toHaveLength(1);

  // Read after the first purchase. The next one gets this list twice, as its record of older
  // tickets and as the answer to its first look for the new one, so it has to look again. Two
  // different ids prove that the first ticket wasn't handed out a second time.
  const older = await EinstantGamesServiceManager.getEinstanceUnattemptedWagers();
  vi.spyOn(EinstantGamesServiceManager, 'getEinstanceUnattemptedWagers')
    .mockResolvedValueOnce(older)
    .mockResolvedValueOnce(older);
  await buy();
  const tickets = posted().map((message) => (message as { wager: Record<string, string> }).wager.externalTransactionId);
  expect(new Set(tickets).size).toBe(2);
});

test.each([
  { isAllowed: true, paid: 1, left: 0 },
  { isAllowed: false, paid: 0, left: 2 },
])('a cart is emptied only with consent ($isAllowed)', async ({ isAllowed, paid, left }) => {
  await addToCart(heldGame(), 1000, 2);
  await launch();
  const buying = buy();
  // The purchase can't be awaited yet, as it hangs on the answer. Once the question has been
  // posted, the resolver is in place too.
  await expect.poll(posted, { interval: 10 }).toEqual([{ message: 'confirmCartPurge' }]);
  manager.answerCartPurge?.(isAllowed);
  await buying;
  expect(checkouts().map(({ body }) => body.items.length)).toEqual(Array(paid).fill(1));
  expect([await cartSize(), !!openGame()]).toEqual([left, isAllowed]);
});

// A balance of 999 is one short of the 1000 asked for. Without the stored count the limit is NaN,
// and no number of unfinished games is within it, not even 0.
test.each([
  ['No Funds available', () => Session.update({ balance: 999 })],
  ['unfinished game', () => persistent.remove('unfinished_wager_count')],
])('"%s" closes the game and leaves the cart as it is', async (text, arrange) => {
  await addToCart(heldGame(), 1000, 1);
  await launch();
  // Comes after the launch, which has checks of its own and might otherwise open no game.
  arrange();
  await buy();
  await shown().toContain(text);
  expect([posted(), await cartSize()]).toEqual([[], 1]);
});

// In the second case the popup closes before the cart is prepared; `prepareCart` then no longer
// finds its own game open and gives no cart to pay for.
test.each<[string, () => unknown]>([
  ['the player is excluded', () => vi.spyOn(Session, 'isSelfExcluded', 'get').mockReturnValue(true)],
  [
    'the game ends while the phone asks for a permission',
    () => vi.spyOn(HttpWagerPurchaseProtocol, 'hasPermission').mockImplementation(async () => void openGame()?.close()),
  ],
])('nothing is bought when %s', async (_, arrange) => {
  await launch();
  arrange();
  await buy();
  expect([checkouts(), openGame()]).toEqual([[], undefined]);
});

test('a refused checkout closes the game and says why', async () => {
  await import('site/nls/messages');
  await launch();
  await standIn.refuse({ kind: 'error', path: 'checkout', status: 400, code: 'DAILY_SPENDING_LIMIT_EXCEEDED' });
  await buy();
  await shown().toContain('limit');
  expect(openGame()).toBeUndefined();
});

// A failed request for the cards counts as having none, so the balance of 999 decides. A voucher
// session ends and loses the game in hand, while other players keep it and are asked for a card.
test.each([
  [true, 'Game Over'],
  [false, 'Please add a card'],
])('without card and money the way on goes by the session (a voucher: %s)', async (anonymousVoucherLogin, text) => {
  vi.spyOn(services, 'getPlayerCards').mockRejectedValue(new Error('No cards'));
  Object.assign(Session, { anonymousVoucherLogin }).update({ balance: 999 });
  await manager.buyWager();
  await shown().toContain(text);
  expect(!!RevealManager.getReveal()).toBe(!anonymousVoucherLogin);
});

test('a player who is excluded gets no game in a venue either', async () => {
  const { model: catalog } = await services.getEinstants();
  vi.spyOn(Session, 'isSelfExcluded', 'get').mockReturnValue(true);
  vi.spyOn(manager, 'initializeProtocol');
  await EinstantsActionManager.itemClickHandler(catalog.findWhere({ name: 'Cloverlane' })!);
  // Still the game from the setup: the handler turned the player away before it took Cloverlane in
  // hand.
  expect(heldGame().name).toBe('Jadevault');
  await manager.buyWager();
  expect(manager.initializeProtocol).not.toHaveBeenCalled();
});

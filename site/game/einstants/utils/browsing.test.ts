import { MobileConfig } from 'site/config/MobileConfig';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { DeviceBlackList } from 'site/core/utils/plugins/DeviceBlackList';
import { Session } from 'site/core/utils/session/Session';
import type { EinstantReveal } from 'site/externalServices/qz/models/EinstantCatalogCollection';
import { type EinstantWager, EinstantWagerModel } from 'site/externalServices/qz/models/EinstantWagerModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { ShoppingCartManager } from 'site/game/common/managers/ShoppingCartManager';
import { texts } from 'site/nls/i18n';
import { useStandIn } from 'standin/testing';
import { afterEach, describe, expect, test, vi } from 'vitest';
import { EinstantImageURLResourceResolver } from './EinstantImageURLResourceResolver';
import { EinstantsActionManager } from './EinstantsActionManager';
import { EinstantsCatalogUtils } from './EinstantsCatalogUtils';
import { purchaseManager } from './EinstantsPurchaseManagerFactory';
import { oddsInformation, overallChance, readGameContent } from './gameDetails';
import { addToCart, roomForTickets } from './gamesForLater';

const standIn = useStandIn();
const { getCatalogItems } = EinstantsCatalogUtils;

/**
 * The cast hides a name that the catalogue does not have: the result is then undefined, and the
 * test fails only where the game is used.
 */
const gameCalled = async (name: string) =>
  (await getCatalogItems()).find((game) => game.get('name') === name)?.attributes as EinstantReveal;

afterEach(() => {
  vi.restoreAllMocks();
  services.oAuthLogout();
  // Without this, the next test could go on filling the same cart, and its counts of free places
  // would be off.
  ShoppingCartManager.deleteCartId();
  Object.assign(Session, { playerData: undefined, sessionTimeout: undefined, anonymousVoucherLogin: false });
  Object.assign(MobileConfig, { venuo: false, multipleEinstantsCheckout: false });
});

describe('the catalogue', () => {
  test('leaves out what the phone cannot run, and offers the filters of the rest whatever the limit', async () => {
    vi.spyOn(DeviceBlackList, 'isGameAvailableForDevice').mockImplementation(async (key) => key !== '9013-90131');
    // Two games come back although one was blocked, so the limit counts after the device check and
    // not before it.
    expect((await getCatalogItems(true, 2)).pluck('name')).toEqual(['Starlitdiner', 'Lanternquest']);
    // The request still names the blocked game, so it is not left out by asking for less.
    expect(standIn.sent.at(-1)?.query.gameIds).toMatch(/^9013-90131,9012-90121,/);
    // The filters are written to MobileConfig as a side effect of loading. They hold seven themes
    // and five prices while only two games were returned, so they are built before the limit cuts
    // the list.
    const { themes, prices } = MobileConfig.einstantsCatalogFilters;
    expect(themes).toEqual(['Retro', 'Adventure', 'Nature', 'Winter', 'Sport', 'Luck', 'Riches']);
    expect(prices.map(({ text }) => text)).toEqual(['$0.50', '$1', '$2', '$3', '$5']);
  });

  // The last column is a pattern for the steps of play. For Berrypatch it matches only an empty
  // text: a game without content gives no steps, and the plain picture in place of the large one.
  test.each([
    ['Jadevault', '9013-90131/en_us/game-image-large.png', /Buy a ticket/],
    ['Luckyorbit', '8001-80011/en_us/game-image-large.png', /how many numbers/],
    ['Berrypatch', '9001-90011/en_us/game-image.png', /^$/],
  ])('%s has the picture and the texts that the content site has for it', async (name, picture, steps) => {
    const game = await gameCalled(name);
    expect(EinstantImageURLResourceResolver.getGameImage(game)).toContain(picture);
    expect((await readGameContent(game)).howToPlay ?? '').toMatch(steps);
  });

  test('fails with its content, and is logged without the token', async () => {
    standIn.answer('catalogContent', {}, 500);
    await expect(getCatalogItems()).rejects.toThrow(texts.unableToLoadContent);
    // Drops anything the first load may have stored, so that the second one has to ask the server.
    localStorage.clear();
    standIn.answer('einstant-games/catalog', {}, 500);
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    await expect(getCatalogItems()).rejects.toThrow();
    // The second argument has to be a string. An error object, which could carry the request and
    // its token along, would fail here.
    expect(warn).toHaveBeenLastCalledWith('[EinstantsCatalogUtils] _getCatalogItems', expect.any(String));
  });
});

// Each row gives the ticket's fields, what the held game must then contain, and whether it counts
// as suspended. Ids come as numbers or as strings and must find the same game. With another grid,
// the ticket's own name and grid 7 win over the catalogue. A withdrawn game is built from the
// ticket alone, its price of 100 coming from the amount.
test.each<[string, Partial<EinstantWager>, object, boolean]>([
  [
    'is far down the catalogue',
    { revealId: 9003, revealVersionId: 90031, lotteryGridNumber: 410 },
    { name: 'Cloverlane' },
    false,
  ],
  [
    'has no content',
    { revealId: '9001', revealVersionId: '90011', lotteryGridNumber: '412' },
    { name: 'Berrypatch' },
    false,
  ],
  [
    'has another grid now',
    { revealId: 9003, revealVersionId: 90031, lotteryGridNumber: 7 },
    { name: 'Old', lotteryGridNumber: 7 },
    false,
  ],
  [
    'is withdrawn',
    { revealId: 8000, revealVersionId: 80001, lotteryGridNumber: 415 },
    { id: 8000, price: 100, lotteryGridNumber: 415 },
    true,
  ],
])('a ticket is played whose game %s', async (_which, fields, game, isSuspended) => {
  const launch = vi.spyOn(purchaseManager(), 'launchUnfinishedGame').mockResolvedValue();
  // Both flags start as the opposite of what is expected, so a value left untouched cannot pass.
  RevealManager.setSuspendedWO(!isSuspended);
  RevealManager.setIsTryMode(true);
  const ticket = new EinstantWagerModel({
    wagerType: 'BUY',
    gameSystem: '1',
    revealName: 'Old',
    amount: 100,
    ...fields,
  });
  await EinstantsActionManager.openUncompletedGame(ticket);
  expect(RevealManager.getReveal()?.attributes).toMatchObject(game);
  expect([RevealManager.getTicket(), RevealManager.getSuspendedWO(), RevealManager.getIsTryMode()]).toEqual([
    ticket,
    isSuspended,
    false,
  ]);
  expect(launch).toHaveBeenCalledOnce();
});

test('a ticket that was finished on another phone is not played again', async () => {
  const launch = vi.spyOn(purchaseManager(), 'launchUnfinishedGame').mockResolvedValue();
  const tell = vi.spyOn(GlobalMessageNotifier, 'showAlert').mockImplementation(() => {});
  await standIn.signIn();
  Object.assign(Session, { playerData: {}, sessionTimeout: Date.now() + 60_000 });
  const { model: open } = await services.getEinstanceUnattemptedWagers();
  const ticket = open.first() as EinstantWagerModel;
  await EinstantsActionManager.openUncompletedGame(ticket);
  // From here on the history is empty, as if the ticket had been finished elsewhere. The launch
  // count stays at one over both calls, so the second one has only told the player.
  standIn.answer('wager-history', { wagers: [] });
  await EinstantsActionManager.openUncompletedGame(ticket);
  expect(launch).toHaveBeenCalledOnce();
  expect(tell).toHaveBeenCalledWith(texts.eInstantGameFinished, expect.anything());
});

// Prices are in cents: 150,000 becomes $1,500.00. The price of 50 has no prizes and drops out,
// leaving one entry. With no unsold tickets the first form says "Sold Out", the second shows the
// bare numbers "2 / 0".
test('odds leave out prices without prizes, and name no chance where nothing is left to win', () => {
  const prizeStructure = [{ division: 1, prize: 150_000, numberOfRemainingWinners: 2, numberOfUnsoldWagers: 0 }];
  const game = {
    prizeDetails: [
      { price: 50, prizeStructure: [] },
      { price: 100, prizeStructure },
    ],
  } as EinstantReveal;
  expect(oddsInformation(game, true)).toMatchObject([
    { price: '$1.00', table: [{ prize: '$1,500.00', odds: 'Sold Out' }] },
  ]);
  expect(oddsInformation(game, false)[0]?.table[0]?.odds).toBe('2 / 0');
  // 340 unsold tickets over 100 winners give 1 in 3.40. With zero winners, or no number at all,
  // the text is empty, so there is never a division by zero to show.
  const chanceWith = (numberOfRemainingWinners?: number) =>
    overallChance({ ...game, numberOfUnsoldWagers: 340, numberOfRemainingWinners });
  expect([chanceWith(100), chanceWith(0), chanceWith()]).toEqual([expect.stringContaining('1 in 3.40 '), '', '']);
});

describe('tickets for later', () => {
  const saved = () => standIn.sent.filter(({ path }) => path.endsWith('einstant-games/wagers')).map(({ body }) => body);

  // Seven tickets make seven requests, each with its own client id. Of ten places three are left,
  // so four more are refused as a whole and three fit. A full cart then rejects and does not
  // answer with zero.
  test('are a wager each, and never more than the cart holds', async () => {
    MobileConfig.multipleEinstantsCheckout = true;
    const game = await gameCalled('Luckyorbit');
    await addToCart(game, 200, 7);
    expect(saved()[0]).toMatchObject({ amount: 200, revealId: 8001, revealVersionId: 80011, wagerType: 'BUY' });
    expect(saved()[0]).not.toHaveProperty('spots');
    expect(new Set(saved().map(({ clientWagerId }) => clientWagerId)).size).toBe(7);
    expect(await roomForTickets()).toBe(3);
    await expect(addToCart(game, 200, 4)).rejects.toThrow(/more than 10 items/);
    await addToCart(game, 200, 3);
    await expect(roomForTickets()).rejects.toThrow(/more than 10 items/);
  });

  test("in a venue stay within the voucher's balance, and end at the first failure", async () => {
    Object.assign(MobileConfig, { venuo: true, multipleEinstantsCheckout: true });
    const game = await gameCalled('Luckyorbit');
    Object.assign(Session, { anonymousVoucherLogin: true, playerData: { balance: 600 } });
    await addToCart(game, 200, 1);
    expect(saved()).toMatchObject([{ spots: 4 }]);
    // The first ticket takes 200 of the 600, which leaves 400. A price of 500 would fit the
    // balance alone, so what is already in the cart has to be counted.
    await expect(addToCart(game, 500, 1)).rejects.toThrow(texts.notEnoughFunds);
    standIn.answer('einstant-games/wagers', {}, 500);
    await expect(addToCart(game, 200, 2)).rejects.toThrow(texts.failureCallbackGenericMessage);
    // One request from the first ticket and one from the failed attempt. The refused 500 was never
    // sent, and neither was the second ticket after the failure.
    expect(saved()).toHaveLength(2);
  });

  // The result counts new tickets only, not the one already in the cart. When all three answers
  // are lost the wagers are still there, so the count is 3; when one of three is refused, the
  // other two go in.
  test.each([
    ['answer-lost', 3, 3],
    ['error', 1, 2],
  ] as const)('after a failure (%s) the cart tells how many are in it', async (kind, times, added) => {
    MobileConfig.multipleEinstantsCheckout = true;
    const game = await gameCalled('Luckyorbit');
    await addToCart(game, 200, 1);
    await standIn.refuse({ kind, path: 'einstant-games/wagers', times });
    expect(await addToCart(game, 200, 3)).toBe(added);
  });
});

import { Session } from 'site/core/utils/session/Session';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { getInitializationConfiguration } from '../launch/EinstantConfigProviderFactory';
import { type BackendParameters, JBackendCommService } from './backend/JBackendCommService';
import type { Game } from './shared/records';
import { HarnwickVersion1 } from './version1/HarnwickVersion1';
import { HarnwickVersion2 } from './version2/HarnwickVersion2';

const standIn = useStandIn();
const reveal = { id: 9013, versionId: 90131, name: 'Jadevault', defaultPrice: 1000, lotteryGridNumber: 400 };

const calls = 'init startAssetLoading initialize reInitialize startUserInteraction reStartUserInteraction error'.split(
  ' ',
);
/**
 * Fresh mocks keep call counts from leaking between tests. There is none for updateBalance, so
 * showing a balance would throw inside callGame and end in an error.
 */
const newGame = () =>
  Object.fromEntries([...calls, 'enterResultScreenState'].map((name) => [name, vi.fn()])) as Record<
    keyof Game,
    ReturnType<typeof vi.fn>
  >;

let game: ReturnType<typeof newGame>;
/** What the frame's page was asked and told, in order. */
let heard: unknown[];

beforeEach(async () => {
  heard = [];
  game = newGame();
  document.body.innerHTML = '<div id="game_div_id"></div>';
  // An ordinary function, since an arrow function cannot be called with `new`. As it returns an
  // object, `new Main()` gives the mocks of the current test.
  const Main = function Main() {
    return game;
  };
  window.game = { threeAlike: { lib: { Main: Main as unknown as new () => Game } } };
  await standIn.signIn();
  // The session ends a minute from now, so it does not run out while a test is under way.
  Object.assign(Session, { playerData: {}, sessionTimeout: Date.now() + 60_000 });
  await services.getEinstantsOAuthToken();
});
afterEach(() => {
  // Signs out and empties the session, so the next test starts from its own sign-in.
  services.oAuthLogout();
  Object.assign(Session, { playerData: undefined, sessionTimeout: undefined });
});

function start(version: number, own: object = {}) {
  const launch = getInitializationConfiguration({ reveal, ticket: {}, isTry: false, suspended: false });
  // Says yes synchronously. It is handed to the parameters and to the backend alike, and the
  // ticket test expects a single "asked" in either version.
  const confirm = (answer: (yes: true) => void) => {
    heard.push('asked');
    answer(true);
  };
  // The test's own values are spread last and so replace any default here. The delay of 0.05
  // seconds lets saves follow each other after 50 ms.
  const parameters = {
    ...launch.configObject,
    urlHarnwickFolder: `/content/dam/einstants/reveals/harnwick${version}`,
    balanceDisplayInGame: false,
    secondsDelayUpdateRevealData: 0.05,
    playerMovedToMoneyGameFunction: () => heard.push('moved'),
    playerWantsToBuyFunction: confirm,
    // An exit with an error is noted by its code and a plain one by its message, so both can be
    // checked in one list.
    exitFunction: ({ message, data }: { message: string; data?: { errorCode: string } }) =>
      heard.push(data?.errorCode ?? message),
    ...own,
  };
  const backend: BackendParameters = {
    ...(launch.configJBC as unknown as BackendParameters),
    isAnalyticsEnabled: false,
    showConfirmationFunction: confirm,
    showErrorFunction: ({ errorCode }) => heard.push(errorCode),
  };
  const controller = version === 1 ? new HarnwickVersion1() : new HarnwickVersion2();
  controller.initialize(parameters, new JBackendCommService(backend));
  return controller;
}

const called = async (name: keyof Game) => {
  // Waits for exactly one call. If a second has already come, the count does not return to 1 and
  // the poll fails.
  await expect.poll(() => game[name].mock.calls.length, { interval: 5 }).toBe(1);
  return game[name].mock.calls[0]?.[0];
};
const firstHeard = () => expect.poll(() => heard[0], { interval: 5 });

async function load(version: number, own?: object) {
  const controller = start(version, own);
  // The game may report only after init, because initGame puts the state back to
  // NEW_WEB_VIEW_SCREEN and would undo an earlier advance.
  await called('init');
  controller.gamePreInited();
  controller.assetsLoadedAndGameReady();
  return controller;
}

const sentBy = (method: string) =>
  standIn.sent.filter((request) => request.method === method && request.path.includes('/wager/'));

describe.each([1, 2])('version %i', (version) => {
  test.each<[string, object, string]>([
    ['a required parameter that is empty', { locale: '' }, '20782'],
    ['a phase that is a text', { harnwickPhase: '2' }, '20786'],
    ['a try of a game that has none', { wagerType: 'TRY', demoSupported: false }, '20786'],
    ['phase 1 without a ticket', { harnwickPhase: 1, harnwickFlow: 1 }, '20786'],
    ['a folder without a game', { urlGameFolder: '/content/dam/einstants/reveals/none' }, '207'],
  ])('does not start with %s', async (_, own, code) => {
    start(version, own);
    // Compares by substring, so "207" accepts any code that contains it, while the longer codes
    // are in effect matched in full.
    await firstHeard().toContain(code);
    // One message and no init: a failed start reports once and never reaches the game.
    expect([heard.length, game.init.mock.calls]).toEqual([1, []]);
  });

  test('a ticket is finished once, after its last save, and its prize paid once', async () => {
    const balance = async () => (await services.getPlayerAccount()).model.getBalance() ?? 0;
    const before = await balance();
    const controller = await load(version, { secondsDelayUpdateRevealData: 0.5 });
    // A price of 0 gives way to the price point, so this buys for 1000.
    controller.playerWantsToPlay({ price: 0, pricePoint: 1000 });
    const { prizeDivision, prizeValue } = await called('startUserInteraction');
    // Three saves in a row within the 500 ms gap. The first goes out at once and the last after
    // it; "12" is overwritten before it can be sent.
    for (const wagerDataSave of ['1', '12', '123']) controller.revealDataSave({ revealDataSave: 'r', wagerDataSave });
    controller.ticketResultHasBeenSeen({ tierPrizeShown: prizeDivision });
    // Comes while the final update is still unconfirmed and the state is still PLAYING_SCREEN, yet
    // only one final request may result.
    controller.ticketResultHasBeenSeen();
    await called('enterResultScreenState');

    expect(sentBy('PUT').map(({ body }) => [body.revealStatus, body.revealData])).toEqual([
      [undefined, expect.stringContaining(':"1"')],
      [undefined, expect.stringContaining(':"123"')],
      [0, version === 1 ? '{"hW":"r"}' : 'r'],
    ]);
    // The account ends 4000 higher: a prize of 5000 less the price of 1000.
    expect([heard, prizeValue, await balance()]).toEqual([['asked'], 5000, before + 4000]);
  });

  test('a game that shows another prize than the ticket has finishes nothing', async () => {
    const controller = await load(version);
    controller.playerWantsToPlay({ price: 1000 });
    const { prizeDivision } = await called('startUserInteraction');
    // The same division as a text. The controller compares strictly, so this already counts as
    // another prize.
    controller.ticketResultHasBeenSeen({ tierPrizeShown: String(prizeDivision) });
    expect([controller.currentState, sentBy('PUT')]).toEqual([-1, []]);
  });

  test('the page knows of a move to the money game before the purchase, and the free ticket stays out of it', async () => {
    const controller = await load(version, { wagerType: 'TRY', playerWantsToBuyFunction: undefined });
    controller.playerWantsToPlay({ price: 1000 });
    controller.playerWantsToMoveToMoneyGame();
    // Follows in the same turn, before the timer of the move can fire, so startPurchase itself has
    // to tell the page. The free purchase is still unanswered at this point.
    controller.playerWantsToPlay({ price: 1000 });
    expect(heard[0]).toBe('moved');
    await called('startUserInteraction');
    // The ticket that was started is the bought one, not the late free one.
    expect(controller.currentWager?.wagerType).toBe('BUY');
  });
});

test.each([
  [0, 'moved'],
  [-1, '20855'],
])('version 2 takes a restart in a try for a move to the money game (%i)', async (demosB4Move2MoneyButton, told) => {
  const controller = (await load(2, { wagerType: 'TRY', demosB4Move2MoneyButton })) as HarnwickVersion2;
  controller.playerWantsToPlay({ price: 1000 });
  controller.reInitialize();
  await firstHeard().toBe(told);
});

test('in version 2 a call out of turn has the code of its state, and nothing leaves the error', async () => {
  const controller = await load(2);
  // No ticket has been bought, so the state is still LOADED_SCREEN and the call is refused with
  // that state's code.
  controller.ticketResultHasBeenSeen();
  // After the error this must neither report a second time nor bring the game back to a playable
  // state.
  controller.playerWantsToMoveToMoneyGame();
  expect([heard, controller.currentState]).toEqual([['23780'], -1]);
});

test.each([
  [400, 'INSUFFICIENT_BALANCE', 'Your balance is too low for this game.'],
  [400, 'PLAYER_IS_RESTRICTED', 'Your account may not play this game.'],
  [401, 'GEO_COMPLIANCE_REQUIRES_DEVICE_AUTH', 'Please allow the app to see where you are.'],
  [401, 'GEO_COMPLIANCE_DENIED', 'We could not confirm that you are inside the state.'],
  [403, 'OVER_QUOTA', 'The game had to stop.'],
] as const)('version 1 has the game tell of %i with %s', async (status, code, text) => {
  // Arranged before the purchase, so that the first buy request already meets the refusal.
  await standIn.refuse({ kind: 'error', path: 'wager/buy', status, code });
  (await load(1)).playerWantsToPlay({ price: 1000 });
  expect((await called('error')).errorDescriptionSpecific).toBe(text);
});

test('version 1 reminds of the sign-in after three tries, and leaves when the player follows', async () => {
  sessionStorage.setItem('tryCount', '3');
  const encourageToLogInFunction = (answer: (goes: boolean) => void) => answer(true);
  const controller = await load(1, { wagerType: 'TRY', encourageToLogIn: true, encourageToLogInFunction });
  controller.playerWantsToPlay({ price: 1000 });
  // The player left before any free ticket was asked for, and the count of tries begins anew.
  expect([heard, sessionStorage.getItem('tryCount'), sentBy('POST')]).toEqual([['close'], '0', []]);
});

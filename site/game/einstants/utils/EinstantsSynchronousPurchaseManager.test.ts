import { MobileConfig } from 'site/config/MobileConfig';
import { $ } from 'site/core/framework';
import { PopupViewManager } from 'site/core/utils/managers/PopupViewManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { DeviceBlackList } from 'site/core/utils/plugins/DeviceBlackList';
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import { Session } from 'site/core/utils/session/Session';
import { pageVisit } from 'site/core/views/pageVisit';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { RevealManager } from 'site/game/common/managers/RevealManager';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { LaunchConfiguration } from '../frame/protocol';
import { EinstantsSynchronousPurchaseManager as manager } from './EinstantsSynchronousPurchaseManager';

const standIn = useStandIn();
/**
 * MobileConfig.odr is a nested object that one test changes in place, so a deep copy is kept. A
 * plain reference would carry that change into the tests after it.
 */
const shipped = structuredClone({ harnwickPhase: 2, harnwickFolder: 'harnwick2', odr: MobileConfig.odr });

/**
 * Polls, because a dialog appears only after several promises have settled. What it returns must
 * be awaited, or the check is never waited for.
 */
const shown = () => expect.poll(() => $('dialog').text(), { interval: 10 });
const purchases = () => standIn.sent.filter(({ path }) => path.endsWith('/wager/buy'));
const frame = () => document.querySelector('iframe');

async function choose(name: string) {
  RevealManager.setReveal((await services.getEinstants()).model.findWhere({ name }));
}

/**
 * Waits for the question before it clicks. A trigger on an element that is not there yet does
 * nothing, and the purchase would then wait for an answer for good.
 */
async function confirm(question: string) {
  await shown().toContain(question);
  $('#confirmButton').trigger('click');
}

/**
 * Hands out the very configuration object of the open popup, not a copy, so two calls can be
 * compared by identity to see whether the same game is still running.
 */
async function launched(): Promise<LaunchConfiguration> {
  await expect.poll(frame, { interval: 10 }).toBeTruthy();
  return PopupViewManager.getCurrentPopup()?.options.configuration;
}

/**
 * Builds the message by hand so that source and origin can be forged. Passing undefined as the
 * source picks the default, the game's own frame, which lets a test change the origin alone.
 * dispatchEvent is synchronous: the listeners have run when this returns, so a check of the frame
 * may follow without waiting.
 */
function post(data: unknown, source: unknown = frame()?.contentWindow, origin = window.origin) {
  window.dispatchEvent(Object.assign(new Event('message'), { data, source, origin }));
}

beforeAll(() => {
  // The test's document has no modal dialogs.
  Object.assign(HTMLDialogElement.prototype, { showModal() {}, close() {} });
  document.body.innerHTML = '<div id="container"></div>';
  PopupViewManager.registerEvents();
  void DeviceBlackList.initialize(async () => []);
});
beforeEach(async () => {
  await standIn.signIn();
  Object.assign(Session, { playerData: { registrationLevelName: 'full' }, sessionTimeout: Date.now() + 60_000 });
  // Clones again for each test, so that a test may write to MobileConfig.odr without touching the
  // kept copy. Tests start in phase 2 unless they set the phase themselves.
  Object.assign(MobileConfig, structuredClone(shipped), { multipleEinstantsCheckout: true });
  // A reload that never ends: the frame has to close without it.
  vi.spyOn(Session, 'loadPlayerAccount').mockReturnValue(new Promise(() => {}));
  await choose('Jadevault');
});
afterEach(() => {
  // Comes before the mocks are restored, so a popup that closes here still meets the mocked
  // account reload and not the real one.
  PopupViewManager.forceCurrentPopupToClose();
  services.oAuthLogout();
  vi.restoreAllMocks();
  Object.assign(window, { platform: '', plugins: undefined });
});

// The second call is made while the first is still waiting, so it meets the guard in alone. One
// answer to one question then leads to exactly one purchase request.
test('in phase 1 two taps buy one ticket, which the game then gets', async () => {
  MobileConfig.harnwickPhase = 1;
  void manager.buyWager();
  void manager.buyWager();
  await confirm('deduct $10.00');
  const { configObject } = await launched();
  expect(purchases()).toHaveLength(1);
  expect(configObject).toMatchObject({ gameType: 'ticketReady', gameTypeInfo: { ticketId: expect.any(String) } });
  post({ message: 'close' });
  await shown().toContain('For $10.00 play again');
});

test('in phase 1 an account that may not play is not charged', async () => {
  MobileConfig.harnwickPhase = 1;
  // buy checks this permission before start, so the refusal comes before any question about the
  // price and before any request to buy.
  vi.spyOn(Session, 'getACL').mockReturnValue({ eInstants: false as never });
  await manager.buyWager();
  await shown().toContain('You need to activate your account');
  expect(purchases()).toEqual([]);
});

test('a player who is excluded is offered no purchase, by "Play" as on the way from a try', async () => {
  await manager.tryWager();
  await launched();
  // The exclusion is switched on only after the free game is open, which covers the way from a try
  // to a purchase. The frame's message then has to close the game, and a later tap on "Play" has
  // to stop at the first check in buy.
  vi.spyOn(Session, 'isSelfExcluded', 'get').mockReturnValue(true);
  post({ message: 'checkRegistrationLevel' });
  expect(frame()).toBeNull();
  await manager.buyWager();
  expect(frame()).toBeNull();
});

// The numbers are asked for before the price is worked out. With 10 spots the question names
// $1.00, and the request carries the same price as 100 cents together with the spots.
test('a game with spots names the price that is then sent', async () => {
  MobileConfig.harnwickPhase = 1;
  await choose('Luckyorbit');
  void manager.buyWager();
  await shown().toContain('Select numbers to play');
  $('[data-qz-selector=play]').trigger('click');
  await confirm('deduct $1.00');
  await launched();
  expect(purchases()[0]?.body).toMatchObject({ amount: 100, spots: 10 });
});

// The purchase belongs to the first visit, which the second begin ends. It must not open its game
// on the new page, nor keep the guard closed there: the try that follows still starts, as the
// wager type TRY shows.
test('a game opens only on the page where it was asked for, and holds up no other', async () => {
  pageVisit.begin({});
  void manager.buyWager();
  pageVisit.begin({});
  await manager.tryWager();
  expect((await launched()).configObject).toMatchObject({ wagerType: 'TRY' });
});

// Codes arrive as numbers or as strings, and an unknown one such as ANYTHING ends in the general
// text. After each refusal the progress mark must be off again.
test.each([
  [1601, 'You do not have enough funds'],
  ['OVER_QUOTA', 'You have reached the limit of tries.'],
  ['GEO_COMPLIANCE_OPT_IN_REQUIRED', 'not opted-in for geolocation'],
  ['ANYTHING', 'Error placing wager'],
])('in phase 1 the refusal %s is told', async (code, text) => {
  MobileConfig.harnwickPhase = 1;
  await standIn.refuse({ kind: 'error', path: 'wager/buy', status: 400, code });
  void manager.buyWager();
  await confirm('Confirm purchase');
  await shown().toContain(text);
  expect(RevealManager.getBuyProcessInProgressStatus()).toBe(false);
});

test('in phase 1 a purchase whose answer is lost is told as unknown, and the balance is read again', async () => {
  MobileConfig.harnwickPhase = 1;
  await standIn.refuse({ kind: 'answer-lost', path: 'wager/buy' });
  void manager.buyWager();
  await confirm('Confirm purchase');
  await shown().toContain('Please check your transaction history');
  // The mocked reload never settles, so this also shows that the message does not wait for the new
  // balance.
  expect(Session.loadPlayerAccount).toHaveBeenCalledOnce();
});

test('a purchase that goes on late after a sign-in leaves a running game alone', async () => {
  await manager.tryWager();
  const running = await launched();
  await manager.buyWager();
  // Compared with toBe, so a second game with an equal configuration would fail too. The try mode
  // must survive as well, since the running game is still a try.
  expect(await launched()).toBe(running);
  expect(RevealManager.getIsTryMode()).toBe(true);
});

test('after a refusal as unfinished, "Play Now" opens the unfinished game', async () => {
  MobileConfig.harnwickPhase = 1;
  await standIn.refuse({ kind: 'error', path: 'wager/buy', status: 400, code: 2_000_201 });
  void manager.buyWager();
  // The switch below may only be turned once this question is open. By then buy has read the
  // history and found nothing to finish; turned earlier, the unfinished game would be offered
  // before any purchase was sent.
  await shown().toContain('Confirm purchase');
  // From now on the history names the game that the player has bought for later.
  MobileConfig.multipleEinstantsCheckout = false;
  await confirm('Confirm purchase');
  await confirm('Unfinished Game!');
  expect((await launched()).configObject).toMatchObject({
    revealVersionId: '90071/406',
    gameTypeInfo: { ticketId: 'E8100002' },
  });
});

test('a purchase that waited for a sign-in goes on once, though a screen has resumed it too', async () => {
  const { playerData } = Session;
  Session.playerData = undefined;
  // Swallows only the first publish, so no login popup opens, and the test can take the callback
  // out of the recorded call and run it itself.
  const publish = vi.spyOn(MessageBus, 'publish').mockReturnValueOnce(MessageBus);
  await manager.buyWager();
  const [topic, login] = publish.mock.calls[0] as [string, { displayPopupWhenLoginComplete(): unknown }];
  expect(topic).toBe(MessageBus.EVENTS.OPEN_LOGIN_POPUP);

  Session.playerData = playerData;
  // Plays the screen that resumes the purchase after the login. The login's own callback comes
  // second and must find nothing left to do; one request for the history shows that buy ran once.
  await manager.buyWager();
  await login.displayPopupWhenLoginComplete();
  expect(standIn.sent.filter(({ path }) => path.endsWith('wager-history'))).toHaveLength(1);
});

// The messages that must be ignored come first, while the frame is still open: a foreign source, a
// foreign origin, the origin "null" on a normal page, and an error sent from the app's own window.
test('the frame is heard only from its own window and origin, and the app only when it says "close"', async () => {
  await manager.tryWager();
  await launched();
  post({ message: 'close' }, {});
  post({ message: 'close' }, undefined, 'https://elsewhere.example');
  post({ message: 'close' }, undefined, 'null');
  post({ message: 'error' }, window);
  expect(frame()).toBeTruthy();
  post({ message: 'close' }, window);
  expect(frame()).toBeNull();
});

test('an app that was opened as plain files, without an origin, hears its frame', async () => {
  await manager.tryWager();
  await launched();
  vi.stubGlobal('location', { protocol: 'file:', hash: '' });
  post({ message: 'close' }, undefined, 'null');
  // restoreAllMocks does not undo stubbed globals, so the location is put back here, before a
  // failing check could end the test.
  vi.unstubAllGlobals();
  expect(frame()).toBeNull();
});

/**
 * The extra fields xhr and textMsg are strings as the game sends them, with JSON inside or not.
 */
const failure = (errorCode: string, more?: object) => ({ message: 'error', data: { errorCode, ...more } });

// Some rows guard the lookup itself. The code "constructor" exists on every plain object and must
// still give the general text, and an xhr that is no JSON must not throw. In the row with 602, the
// code is read out of the xhr string and put in brackets behind the text.
test.each<[string, unknown, string]>([
  ['harnwick2', failure('OVER_QUOTA'), 'You have reached the limit of free tries.'],
  ['harnwick2', failure('INSUFFICIENT_BALANCE'), 'You do not have enough funds'],
  ['harnwick2', failure('RESPONSIBLE_LIMIT_EXCEEDED'), 'daily, weekly or monthly purchase limit'],
  ['harnwick2', failure('UNFINISHED_GAME_VALIDATION_ERROR'), 'You have an unfinished game'],
  ['harnwick2', failure('GEOCOMPLY_MOBILESDK_ERROR', { xhr: '{"code":"602"}' }), 'no network connection (602)'],
  ['harnwick2', failure('GEO_COMPLIANCE', { xhr: 'no JSON' }), 'could not confirm your location'],
  ['harnwick2', failure('10151'), 'Please check your transaction history'],
  ['harnwick2', failure('constructor'), 'An error occurred'],
  ['harnwick2', { message: 'getGeoToken', data: { callbackFn: 'eval' } }, 'An error occurred'],
  ['harnwick2', 'generic_app_error', 'An error occurred'],
  ['harnwick1', failure('20746', { textMsg: '404 : ' }), 'An error occured while launching the game (20746).'],
  ['harnwick1', failure('23740', { textMsg: '{"code":"PAYMENT_ERROR"}' }), 'You do not have enough funds'],
])('under %s the message %j ends the game with its text', async (harnwickFolder, message, text) => {
  MobileConfig.harnwickFolder = harnwickFolder;
  await manager.buyWager();
  await launched();
  post(message);
  expect(frame()).toBeNull();
  await shown().toContain(text);
});

test('an iPhone serves a downloaded game itself, until its frame closes', async () => {
  // Calls back at once, as the fake server's other methods do, so the whole start and stop runs
  // without a device.
  const stop = vi.fn((done) => done());
  const plugins: Partial<PhonePlugins> = {
    onDemandResources: {
      getPath: (_tag, answer) => answer('/packages/jadevault'),
    } as PhonePlugins['onDemandResources'],
    webServer: { getUrl: (answer) => answer(''), start: (_folder, _options, answer) => answer(''), stop },
  };
  Object.assign(window, { platform: 'iOS', plugins });
  MobileConfig.odr.enabled = true;
  await manager.tryWager();
  expect((await launched()).assetsToEmbed).toEqual([
    'site/game/einstants/libs/Harnwick2.js',
    'site/game/einstants/libs/pruvel.js',
    'http://localhost:8080/reveal-jadevault-1000-v1.0/game.js',
  ]);
  // A bare string closes the game just as the object with a message field does.
  post('close');
  expect(stop).toHaveBeenCalledOnce();
});

test('an old Android plays in an activity of its own, whose last message is told', async () => {
  // Returns the message as JSON text, the way it comes back from the other activity; the player
  // must read the same text as after a message from the frame.
  const goToXwalkActivity = vi.fn((_start, returned) => returned(JSON.stringify(failure('OVER_QUOTA'))));
  Object.assign(window, {
    platform: 'Android',
    plugins: { device: { version: '4.4.2' }, xwalk: { goToXwalkActivity } },
  });
  await manager.tryWager();
  await shown().toContain('the limit of free tries');
  // Sorted because toEqual compares arrays in order. The list is exact, so a further key handed to
  // the activity fails the test.
  expect(Object.keys(goToXwalkActivity.mock.calls[0]?.[0].storageData).sort()).toEqual([
    'accessToken',
    'accessTokenRefreshPeriod',
    'refreshToken',
  ]);
});

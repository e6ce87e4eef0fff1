import { AjaxInit } from 'site/core/bootstrap/AjaxInit';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { requests } from 'site/core/utils/http/requests';
import { PlayerHasLeft } from 'site/core/utils/messages/ErrorForPlayer';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { texts } from 'site/nls/i18n';
import * as platformSession from 'site/packages/player/session/platformSession';
import { reauthorize } from 'site/packages/player/session/reauthorize';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import type { RegistrationLevelName } from './PlayerData';
import { refreshTokens } from './refreshTokens';
import { Session } from './Session';
import { sharedSession } from './sharedSession';
import { storedSession } from './storedSession';

const { EVENTS } = MessageBus;
const HOUR = 3_600_000;
const standIn = useStandIn();
const login = () => Session.login('sam@example.com', 'Lottery1');
const stored = () => JSON.stringify({ ...localStorage });
/**
 * One path can be asked several times in a test, so the latest request counts; it is undefined if
 * there was none.
 */
const lastSent = (path: string) => standIn.sent.filter((request) => request.path === path).at(-1);

/** The app is closed, and opened again once the session has run out. */
function restart() {
  // Only the end of the session is changed in storage. The stored player stays, and memory loses
  // both fields, so nobody counts as signed in until the record is read again.
  localStorage.setItem('QZMobileApp-sessionTimeout', '0');
  Object.assign(Session, { playerData: undefined, sessionTimeout: undefined });
  return sharedSession.autoLogin();
}

// Until connect is called, whatever needs the platform rejects with "The session is not
// connected".
beforeAll(() => {
  AjaxInit.initialize();
  Session.connect(async () => platformSession);
});
// Resets memory and the stored record without telling the platform, so no late request runs into
// the next test.
afterEach(() => Session.forgetPlayer());

describe('permissions', () => {
  const signedIn = { playerData: {}, sessionTimeout: Date.now() + HOUR };
  const levelled = (registrationLevelName: RegistrationLevelName) => ({
    ...signedIn,
    playerData: { registrationLevelName },
  });

  // In the light account, "full" is neither its level nor a permission, and a level below full
  // gives 0 (UPGRADE). Nobody has no level, so the same word gives -1, while "Logged" gives 2
  // (SIGN_IN). The ended session stops at the very moment the table is built, which is enough
  // because the end itself no longer counts as signed in.
  test.each([
    ['nobody', {}, { View: 1, Edit: -1, full: -1, 'Edit Logged': 2 }],
    ['a light account', levelled('light'), { View: 1, Edit: 1, full: 0 }],
    ['a full account', levelled('full'), { View: 1, Edit: 1, full: 1 }],
    ['a voucher', levelled('anonymous'), { View: 1, Edit: 1, full: 0 }],
    ['a phone known by its push identifier', { ...signedIn, convenienceLogin: true }, { View: 1, Edit: -1, full: -1 }],
    ['a session that has ended', { ...levelled('full'), sessionTimeout: Date.now() }, { View: 1, Edit: -1, full: -1 }],
  ])('of %s', (_who, state, answers) => {
    Object.assign(Session, state);
    // The words are compared along with the answer, so that a failure shows which of them went
    // wrong.
    for (const [words, answer] of Object.entries(answers))
      expect([words, Session.hasPermission(words)]).toEqual([words, answer]);
    expect(Session.hasPermission()).toBe(1);
  });
});

test('signing in tells its steps in order and fills the record; later calls carry the token', async () => {
  const told: string[] = [];
  const note = (text: string) => told.push(text);
  MessageBus.subscribe(EVENTS.PROGRESS_MESSAGE_CHANGE, undefined, note);
  await login();
  MessageBus.unsubscribe(EVENTS.PROGRESS_MESSAGE_CHANGE, note);
  const { handleLogin, getPlayerServices, loadPlayerInfo, savePlayerData, checkVerification, updateOauth } =
    texts.loginProgress;
  expect(told).toEqual([
    handleLogin,
    getPlayerServices,
    loadPlayerInfo,
    savePlayerData,
    checkVerification,
    updateOauth,
  ]);

  // This call comes after the sign-in, so the last account request is its own, and its header must
  // carry the token now in the record.
  await Session.loadPlayerAccount();
  const { oAuthToken, ...player } = Session.playerData ?? {};
  expect(player).toMatchObject({ registrationLevelName: 'full', postalCode: '41077' });
  expect(player.balance).toBeGreaterThan(0);
  expect(lastSent('/api/v2/players/self/account')?.headers.get('Authorization')).toBe(`OAuth ${oAuthToken}`);
});

test('whoever signs in is asked for new terms before the next page', async () => {
  await Session.login('alex@example.com', 'Lottery1');
  expect(gateKeepers.consents.hasNewVersionOfTermsAndConditions()).toBe(true);
  Session.logout();
  await login();
  expect(gateKeepers.consents.hasNewVersionOfTermsAndConditions()).toBe(false);
});

test('a self-exclusion is known after a sign-in and after a restart, and goes with the player', async () => {
  await Session.login('robin@example.com', 'Lottery1');
  expect(Session.isSelfExcluded).toBe(true);
  // Without this mark the restart would forget the player, and there would be nobody to ask about.
  localStorage.setItem('QZMobileApp-keepLoggedIn', 'true');
  // The restart clears only the player and the timeout, so a leftover true would let the check
  // below pass without a new answer.
  Session.isSelfExcluded = false;
  await restart();
  await expect.poll(() => Session.isSelfExcluded).toBe(true);
  Session.logout();
  expect(Session.isSelfExcluded).toBe(false);
  await login();
  expect(Session.isSelfExcluded).toBe(false);
});

test('a player whose self-exclusion cannot be read is signed in all the same', async () => {
  await standIn.refuse({ kind: 'error', path: '/session-check' });
  await login();
  expect([Session.isAuthenticated(), Session.isSelfExcluded]).toEqual([true, false]);
});

test('the phone keeps the player but none of the tokens, apart from the one for the frames of games', async () => {
  await login();
  const { oAuthToken = '' } = Session.playerData ?? {};
  const refreshToken = (await refreshTokens.read(oAuthToken)) ?? '';
  expect(localStorage.getItem('QZaccessToken')).toBe(oAuthToken);
  // This copy is the one exception. It has to go before the search, which would otherwise find the
  // access token in it.
  localStorage.removeItem('QZaccessToken');
  expect(stored()).toContain('playerData');
  expect(stored()).not.toContain(oAuthToken);
  expect(stored()).not.toContain(refreshToken);
});

test('a sign-in that fails after its tokens came leaves nobody signed in, here and on the platform', async () => {
  await standIn.refuse({ kind: 'error', path: '/players/self/profile' });
  await expect(login()).rejects.toThrow();
  expect([Session.isAuthenticated(), stored()]).toEqual([false, expect.not.stringContaining('playerData')]);
  // Only the profile was refused, so the tokens had already been issued and have to be ended on
  // the platform too.
  expect(lastSent('/api/v1/oauth/self/tokens')?.method).toBe('DELETE');
});

test('a player who leaves while signing in stays out', async () => {
  // The progress text serves as a clock: the player leaves at the third of six steps, while the
  // sign-in is still waiting for replies.
  const leave = (caption: string) => {
    if (caption === texts.loginProgress.loadPlayerInfo) Session.logout(true);
  };
  MessageBus.subscribe(EVENTS.PROGRESS_MESSAGE_CHANGE, undefined, leave);
  await expect(login()).rejects.toThrow();
  MessageBus.unsubscribe(EVENTS.PROGRESS_MESSAGE_CHANGE, leave);
  expect(Session.isAuthenticated()).toBe(false);
});

describe('the next start', () => {
  beforeEach(login);

  test('goes on when the player chose so, with one renewal for everybody who asks', async () => {
    localStorage.setItem('QZMobileApp-keepLoggedIn', 'true');
    const resumed = restart();
    // Waits for the restart, since loadPlayerAccount does nothing while nobody is signed in. The
    // refresh below doesn't wait, and so meets the renewal under way.
    const account = resumed.then(() => Session.loadPlayerAccount());
    await Promise.all([resumed, account, Session.refreshSessionTimeout()]);
    // Whoever asks during a renewal gets the same promise from whileUnknown; a second PUT would
    // mean that somebody had started another.
    expect(standIn.sent.filter(({ method }) => method === 'PUT')).toHaveLength(1);
    expect(Session.isAuthenticated()).toBe(true);
    expect(Session.playerData?.balance).toBeGreaterThan(0);
  });

  test('forgets the player otherwise', async () => {
    await restart();
    expect([Session.isAuthenticated(), stored()]).toEqual([false, expect.not.stringContaining('playerData')]);
    expect(localStorage.getItem('QZaccessToken')).toBeNull();
  });

  test('without an answer keeps the player for later, with a refusal it does not', async () => {
    localStorage.setItem('QZMobileApp-keepLoggedIn', 'true');
    // An error counts as no answer here: in both cases the player is kept. The refusal holds for
    // one request, so resumeKept then succeeds.
    for (const kind of ['no-answer', 'error'] as const) {
      await standIn.refuse({ kind, path: '/oauth/self/tokens', times: 1 });
      await restart();
      expect(Session.isAuthenticated()).toBe(false);
      await Session.resumeKept();
      expect(Session.isAuthenticated()).toBe(true);
    }

    await standIn.refuse({ kind: 'signed-out', path: '/oauth/self/tokens' });
    await restart();
    expect(stored()).not.toContain('playerData');
  });
});

test('a session that ends before the script to resume it has come is not announced', async () => {
  await login();
  const announce = vi.fn();
  MessageBus.subscribe(EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE, undefined, announce);
  const resumed = Session.resume();
  // Runs before resume goes on, because that first awaits the platform. By then isAuthenticated is
  // false, and the platform's own resume isn't called.
  Session.sessionTimeout = 0;
  await resumed;
  MessageBus.unsubscribe(EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE, announce);
  expect(announce).not.toHaveBeenCalled();
});

test('a session that runs out while the player is read is not prolonged', async () => {
  await login();
  // Each completed request ends the session, so readAgain would have to set a later end for the
  // player to count as signed in afterwards.
  const removeHook = requests.addHooks({ completed: () => void Object.assign(Session, { sessionTimeout: 0 }) });
  await Session.readAgain();
  removeHook();
  expect(Session.isAuthenticated()).toBe(false);
});

test('a renewal without an answer keeps only those from the sign-in who stay signed in', async () => {
  await login();
  await standIn.refuse({ kind: 'error', path: '/oauth/self/tokens' });
  // The failure leaves isUnanswered true, since it is set before the renewal and taken back only
  // after a success.
  await Session.refreshSessionTimeout().catch(() => undefined);
  Session.sessionTimeout = 0;
  // The session has run out and had no answer, so only the kept mark decides: without it a sign-in
  // is needed, with it the password would not help.
  expect(Session.needsSignIn()).toBe(true);
  storedSession.setKept(true);
  expect(Session.needsSignIn()).toBe(false);
});

test('logout forgets what was kept for the player and ends the session of the token', async () => {
  await login();
  localStorage.setItem('consents:player:1001', '{}');
  // Read before the logout, which drops playerData at once.
  const { oAuthToken } = Session.playerData ?? {};
  Session.logout();
  expect(stored()).not.toMatch(/player/);
  // Polled because logout returns before the platform has been told.
  await expect
    .poll(() => lastSent('/api/v1/oauth/self/tokens'))
    .toMatchObject({ method: 'DELETE', body: { token: oAuthToken } });
});

test.each([
  ['a renewal', () => Session.refreshSessionTimeout()],
  ['a re-authorisation', reauthorize],
])('new tokens of %s that arrive after a logout sign nobody in', async (_case, renew) => {
  await login();
  // Logs out just before the renewal's request leaves, so its tokens come back to nobody. The
  // check of playerData keeps the logout's own request from starting another logout.
  const removeHook = requests.addHooks({ beforeSend: () => void (Session.playerData && Session.logout()) });
  await renew().catch(() => undefined);
  removeHook();
  expect([Session.playerData, localStorage.getItem('QZaccessToken')]).toEqual([undefined, null]);
  expect(stored()).not.toContain('playerData');
});

test('the last sign-in counts: one that it overtook enters nothing', async () => {
  await standIn.refuse({ kind: 'slow', path: '/oauth/login', times: 1 });
  const first = Session.login('toni@example.com', 'Lottery1');
  // The first sign-in must be on its way before the second begins; its slow answer then arrives
  // after it has been overtaken.
  await expect.poll(() => standIn.sent).toHaveLength(1);
  await login();
  await expect(first).rejects.toThrow(PlayerHasLeft);
  expect([Session.isAuthenticated(), Session.playerData?.firstName]).toEqual([true, 'Sam']);
});

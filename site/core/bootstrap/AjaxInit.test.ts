/*
 * Tests the hooks that AjaxInit puts on every request, by sending requests with fetch replaced.
 * The headers of each call are kept in `sent`, and `answer` makes the reply, which stays in force
 * until a test sets another. The hooks are added once for the file, while the player is signed in
 * before each test and forgotten after it.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { requests } from 'site/core/utils/http/requests';
import { isLoading } from 'site/core/utils/loader/Loader';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { texts } from 'site/nls/i18n';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { AjaxInit } from './AjaxInit';

const sent: Headers[] = [];
let answer = () => Response.json({});

function signIn() {
  Session.begin([{ tokenType: 'OAuth', token: 'abc', tokenParams: { expiresIn: '60' } }]);
  MessageBus.publish(MessageBus.EVENTS.SESSION_LOGIN_ALL_PROCESSES_COMPLETE);
}

beforeAll(() => AjaxInit.initialize());
beforeEach(() => {
  vi.stubGlobal('fetch', async (_url: string, { headers }: RequestInit) => {
    sent.push(new Headers(headers));
    return answer();
  });
  signIn();
});
afterEach(() => {
  Session.forgetPlayer();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/**
 * A refused request may reject, but the tests look at what the hooks did, so the rejection is
 * swallowed here.
 */
const send = (settings: Parameters<typeof requests.send>[0]) => requests.send(settings).catch(() => undefined);
const refuse = (status: number, code: string) => {
  answer = () => Response.json({ code }, { status });
};

test('the token goes to our services alone', async () => {
  // The hosts are kept aside and put back at the end, since the tests of this file share the
  // configuration object.
  const { serviceHostExact, claimsTRELVOHost } = MobileConfig;
  Object.assign(MobileConfig, {
    serviceHostExact: 'https://platform.example',
    claimsTRELVOHost: 'https://claims.example',
  });
  const tokenFor = async (settings: Parameters<typeof requests.send>[0]) => {
    await send(settings);
    return sent.at(-1)?.get('Authorization');
  };
  expect(await tokenFor({ url: 'https://platform.example/api/x' })).toBe('OAuth abc');
  expect(await tokenFor({ url: 'https://claims.example/x' })).toBe('OAuth abc');
  // This address begins like the service's own, yet its origin is another one; comparing only the
  // beginnings would let the token out.
  expect(await tokenFor({ url: 'https://platform.example.evil/api' })).toBeNull();
  expect(await tokenFor({ url: 'https://platform.example/content.json', anonymous: true })).toBeNull();
  expect(await tokenFor({ url: 'https://platform.example/x', headers: { Authorization: 'own' } })).toBe('own');
  Object.assign(MobileConfig, { serviceHostExact, claimsTRELVOHost });
});

test('a session that the platform has ended ends here, with one message each time', async () => {
  const told: unknown[] = [];
  const note = (data: unknown) => told.push(data);
  MessageBus.subscribe(MessageBus.EVENTS.OPEN_SESSION_EXPIRED_POPUP, undefined, note);
  refuse(400, 'SESSION_DOES_NOT_EXIST');
  // Two requests with the same token are refused together, and still a single message is expected.
  await Promise.all([send({ url: '/api/x' }), send({ url: '/api/y' })]);
  expect(Session.isAuthenticated()).toBe(false);
  await vi.waitFor(() => expect(told).toEqual([{ message: texts.sessionConflictMessage }]));
  signIn();
  refuse(401, 'TOKEN_NOT_AUTHORIZED');
  await send({ url: '/api/x' });
  await vi.waitFor(() => expect(told).toHaveLength(2));
  MessageBus.unsubscribe(MessageBus.EVENTS.OPEN_SESSION_EXPIRED_POPUP, note);
});

test('of an unconfirmed address the player hears only where they wait', async () => {
  const tell = vi.spyOn(GlobalMessageNotifier, 'showAlert').mockImplementation(() => {});
  const hasRead = vi.spyOn(Session, 'readAgain').mockResolvedValue();
  Session.accountEmailVerificationNeeded = true;
  refuse(401, 'TOKEN_NOT_AUTHORIZED');
  // A quiet request counts as seen while a loader is up, so what earlier requests have left must
  // be gone first.
  await vi.waitFor(() => expect(isLoading()).toBe(false));
  await send({ url: '/api/x', quiet: true });
  // An alert would come only after the session has been read again, so the check for silence waits
  // for that.
  await hasRead.mock.results[0]?.value;
  expect(tell).not.toHaveBeenCalled();
  await send({ url: '/api/x' });
  await vi.waitFor(() => expect(tell).toHaveBeenCalledOnce());
});

test('a refusal of another kind, or of an earlier token, says nothing of the session', async () => {
  refuse(401, 'OTHER');
  await send({ url: '/api/x' });
  refuse(401, 'TOKEN_NOT_AUTHORIZED');
  // The code is the one that ends a session above, but the token isn't the session's, so it must
  // be ignored.
  await send({ url: '/api/x', headers: { Authorization: 'OAuth earlier' } });
  expect(Session.isAuthenticated()).toBe(true);
});

test('a server error asks whether the lottery is under maintenance, unless that very question or a claim failed', async () => {
  vi.spyOn(gateKeepers.maintenance, 'checkCMSMaintenanceMode');
  refuse(500, 'SYSTEM_ERROR');
  // Only the last of the three may lead to a check. This first one is the maintenance question
  // itself, which would otherwise be asked again after each failure of its own.
  await send({ url: MobileConfig.cms.endPoints.maitenanceModeContent.url });
  await send({ url: '/api/v1/mobile-claims/players/self/claims' });
  await send({ url: '/api/x' });
  await vi.waitFor(() => expect(gateKeepers.maintenance.checkCMSMaintenanceMode).toHaveBeenCalledOnce());
});

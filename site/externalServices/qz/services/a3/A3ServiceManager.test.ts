import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import type { NativeReply } from 'site/core/utils/plugins/types/network';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { A3Session } from './A3Session';

const standIn = useStandIn();
const signOns = () => standIn.sent.filter(({ path }) => path.endsWith('loginOneTime')).length;

/** The phone sends these requests itself and keeps their cookies; it refuses as often as it is told. */
const asked: string[] = [];
let refusals = 0;
const get: PhonePlugins['webRequests']['get'] = (url, _data, _headers, success, failure) => {
  asked.push(url);
  const reply = { url, headers: { 'set-cookie': 'JSESSIONID=S1; Path=/' } };
  const refused: NativeReply = { ...reply, status: 401, error: '{"code":"SC_USER_UNAUTHORIZED"}' };
  // The counter drops with each request: 2 refuses the next two and lets the third through.
  if (refusals-- > 0) failure(refused);
  else success({ ...reply, status: 200, data: '{"list":[{"id":1}]}' });
};

beforeEach(async () => {
  asked.length = 0;
  refusals = 0;
  localStorage.setItem('QZaccessToken', await standIn.signIn());
  const removeCookies = vi.fn((_url: string, done: () => void) => done());
  window.platform = 'iOS';
  window.plugins = { webRequests: { get, removeCookies } as unknown as PhonePlugins['webRequests'] };
});
afterEach(() => {
  // The session lives in module memory, so without this the next test would start with it still
  // open.
  MessageBus.publish(MessageBus.EVENTS.SESSION_LOGOUT_COMPLETE);
  window.platform = '';
  window.plugins = undefined;
});

test('the token opens a session, which travels as a cookie until the player leaves', async () => {
  // Both calls start without a token, so they have to share one sign-on.
  await Promise.all([services.getA3Entries({ promotion: 12 }), services.getA3Coupons()]);
  expect(signOns()).toBe(1);
  expect(asked[0]).toMatch(/entries\?promotion=12&token=[\w+/=]+$/);
  await services.getA3Tickets();
  // No token follows the path, since the session is open by now.
  expect(asked.at(-1)).toMatch(/protected\/tickets$/);
  MessageBus.publish(MessageBus.EVENTS.SESSION_LOGOUT_COMPLETE);
  expect([A3Session.isSessionOpen(), A3Session.isAuthenticated()]).toEqual([false, false]);
});

test('a session that has ended is renewed once', async () => {
  await services.getA3Entries();
  // One refusal costs a second sign-on, and the repeated request succeeds.
  refusals = 1;
  expect((await services.getA3Entries()).model.length).toBe(1);
  expect(signOns()).toBe(2);
  // Two refusals use up the first try and its only repeat, so the error reaches the caller.
  refusals = 2;
  await expect(services.getA3Entries()).rejects.toMatchObject({ code: 'SC_USER_UNAUTHORIZED' });
});

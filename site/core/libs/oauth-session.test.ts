import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { OAuthSession } from './oauth-session';

const HOUR = 3_600_000;
const standIn = useStandIn();
const renewals = () => standIn.sent.filter(({ method }) => method === 'PUT').length;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('tokens are renewed in the middle third of their life, until the player leaves', async () => {
  const session = new OAuthSession('http://localhost', '4');
  expect(session.accessToken()).toBeUndefined();
  await session.login('anonymous');
  const first = session.accessToken();
  await vi.advanceTimersByTimeAsync(HOUR / 3 - 1000);
  expect(renewals()).toBe(0);
  await vi.advanceTimersByTimeAsync(HOUR / 3 + 1000);
  expect(renewals()).toBe(1);
  expect(session.accessToken()).not.toBe(first);
  session.logout();
  await vi.advanceTimersByTimeAsync(HOUR);
  expect([renewals(), session.accessToken()]).toEqual([1, undefined]);
});

test('a renewal that fails leaves no token to use; one that comes a month ahead is not sent at once', async () => {
  const session = new OAuthSession('http://localhost', '4');
  await session.login('anonymous');
  await standIn.refuse({ kind: 'error', path: '/oauth/self/tokens' });
  await vi.advanceTimersByTimeAsync(HOUR);
  expect(session.accessToken()).toBeUndefined();

  const month = String((90 * 24 * HOUR) / 1000);
  standIn.answer('/oauth/login', [{ tokenType: 'OAuth', token: 'long', tokenParams: { expiresIn: month } }]);
  await session.login('anonymous');
  await vi.advanceTimersByTimeAsync(HOUR);
  expect(session.accessToken()).toBe('long');
});

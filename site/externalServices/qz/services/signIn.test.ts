import { MobileConfig } from 'site/config/MobileConfig';
import { Session } from 'site/core/utils/session/Session';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { useStandIn } from 'standin/testing';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';

const standIn = useStandIn();

/**
 * Gives the shared `Session` a player and an end one minute ahead. The tests that expect
 * `lastLoginAnonymous: false` call it after `standIn.signIn()`.
 */
const enterSession = () => Object.assign(Session, { playerData: {}, sessionTimeout: Date.now() + 60_000 });

afterEach(() => {
  window.platform = '';
  window.plugins = undefined;
  // `services` is one object for all tests here, so a token left over would change what the next
  // test sees.
  services.oAuthLogout();
  Object.assign(Session, { playerData: undefined, sessionTimeout: undefined });
  vi.restoreAllMocks();
});

test('a sign-in names the phone, without the marks that part the header', async () => {
  window.platform = 'Android';
  window.plugins = { device: { platform: 'Android', version: '14', model: 'Nova: 7 – Ü' } };
  localStorage.setItem(`${MobileConfig.appName}_PUSH_lastDeviceID`, '"push-1"');
  const { body } = await services.login('sam@example.com', 'Lottery1', true);
  expect(body.map(({ tokenType }) => tokenType)).toEqual(['OAuth', 'REFRESH']);
  const [{ headers, body: sent } = { headers: new Headers(), body: {} }] = standIn.sent;
  // From "Nova: 7 – Ü" the colon, the dash and the Ü drop out while the blanks stay, which leaves
  // two blanks before the colon that parts the name from the 36-character id.
  expect(headers.get('X-DEVICE-NAME')).toMatch(/^Nova 7 {2}:[\da-f-]{36}$/);
  expect(headers.get('X-FINGERPRINT-LOGIN')).toBe('true');
  expect(headers.get('X-CLIENT-DEVICE-ID')).toBe('push-1');
  expect(sent).toEqual({
    siteId: '4',
    clientId: 'KVMobileApp',
    resourceOwnerCredentials: { USERNAME: 'sam@example.com', PASSWORD: 'Lottery1' },
  });
});

test('a refusal keeps its number as code, and no secret reaches the console', async () => {
  const lines = [vi.spyOn(console, 'warn'), vi.spyOn(console, 'log')];
  await expect(services.login('kit@example.com', 'Lottery1')).rejects.toMatchObject({
    code: 12,
    message: 'Your player password has expired. Please reset it.',
  });
  // The calls of both spies become one string, so a secret nested in a logged object is found too.
  expect(JSON.stringify(lines.flatMap(({ mock }) => mock.calls))).not.toMatch(/kit@|Lottery1/);
});

test('tokens are renewed once, exchanged after a change of rights, and end with the session', async () => {
  const [access, refresh] = (await services.login('sam@example.com', 'Lottery1')).body;
  await standIn.signIn();
  expect((await services.reauthorize()).body[0]?.token).toMatch(/^access/);
  expect((await services.refreshAuthToken(refresh?.token ?? '')).body[0]?.token).not.toBe(access?.token);
  // The renewal above used this refresh token up, so a second use gets status 401.
  await expect(services.refreshAuthToken(refresh?.token ?? '')).rejects.toMatchObject({ reply: { status: 401 } });
  await services.logout(access?.token ?? '');
  expect(standIn.sent.at(-1)).toMatchObject({ method: 'DELETE', body: { token: access?.token, tokenType: 'OAuth' } });
});

test('the e-instant servers see a player once, and people without an account as anonymous', async () => {
  await expect(services.getEinstantsOAuthToken()).resolves.toMatchObject({ lastLoginAnonymous: true });
  await standIn.signIn();
  enterSession();
  // Both calls start before either has its answer; the single `loginOneTime` request counted below
  // shows that they share it.
  const [first, second] = await Promise.all([services.getEinstantsOAuthToken(), services.getEinstantsOAuthToken()]);
  expect(first).toEqual(second);
  expect(first).toMatchObject({ token: expect.stringMatching(/^einstant\.100117/), lastLoginAnonymous: false });
  expect(standIn.sent.filter(({ path }) => path.endsWith('loginOneTime'))).toHaveLength(1);
});

test('a failed sign-on at the e-instant servers is tried again by the next request', async () => {
  await standIn.signIn();
  enterSession();
  // The reply holds a REFRESH token but no OAuth one, so there is nothing to sign on with.
  standIn.answer('loginOneTime', [{ tokenType: 'REFRESH', token: 'r' }]);
  await expect(services.getEinstantsOAuthToken()).rejects.toThrow('Error obtaining SSO token!');
  // Without a body this lifts the fixed reply again.
  standIn.answer('loginOneTime');
  await expect(services.getEinstantsOAuthToken()).resolves.toMatchObject({ lastLoginAnonymous: false });
});

test("the remote game server gets the second one-time token, and isn't asked twice", async () => {
  MobileConfig.rgsMode = true;
  // Runs even when an expectation fails, and removes the property instead of setting it to false.
  onTestFinished(() => void delete MobileConfig.rgsMode);
  expect((await services.login('sam@example.com', 'Lottery1')).body[0]?.token).toMatch(/^access/);
  await standIn.signIn();
  enterSession();
  const { body } = await services.loginOneTime();
  // The made-up token goes in front, so the second entry is one that the server issued itself.
  standIn.answer('loginOneTime', [{ tokenType: 'OAuth', token: 'first' }, ...body]);
  const { token } = await services.getEinstantsOAuthToken();
  expect(await services.getEinstantsOAuthToken(true)).toMatchObject({ token });
});

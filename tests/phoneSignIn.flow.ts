/*
 * Drives biometric sign-in on a phone platform: a player types credentials, takes the offer, comes
 * back, and answers the sensor dialog. acceptOffer ends right after the offer is taken, enrol goes
 * on until success is announced, and comeBack reloads the page and opens the sign-in again. The
 * steps share the browser's localStorage, which survives that reload, so enrol has to run before
 * comeBack. The later tests then vary what happens to the stored sign-in: refused, expired, taken
 * over by a second player, or not stored.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { goTo } from './support/buying';
import { setSwitch } from './support/phone';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { openSignIn, readMessage, signedInAs, signInPopup, typeCredentials } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();

const offer = (page: Page) => page.getByRole('dialog', { name: /^Enable .* login on this device/ });
/**
 * Either wording matches, so one helper answers both the fingerprint prompt and the face prompt.
 */
const sensor = (page: Page) => page.getByRole('dialog', { name: /Touch the sensor|Look at the phone/ });
const answerSensor = (page: Page, name: string) => sensor(page).getByRole('button', { name, exact: true }).click();
/**
 * A missing key reads as null, which counts as not enabled.
 */
const isEnabled = (page: Page) => page.evaluate(() => localStorage.getItem('FingerprintScanner-Enabled') === 'true');

async function acceptOffer(platform: Visit['platform'], switches = {}) {
  // The caller's switches are spread last, so they add to enableFingerprint and could also
  // override it.
  const page = await player.open({
    platform,
    switches: { enableFingerprint: true, ...switches },
    expectedErrors: /401/,
  });
  await openSignIn(page);
  await typeCredentials(page);
  await offer(page).waitFor();
  await expectAccessible(page);
  await offer(page).getByRole('button', { name: 'Enable' }).click();
  return page;
}

/** Nobody stays signed in here. */
async function comeBack(page: Page) {
  // replaceState changes the address without navigating, so the reload starts from an empty route
  // and not from the page where the player was.
  await page.evaluate(() => history.replaceState(null, '', '#'));
  await page.reload();
  await openSignIn(page);
}

async function enrol(platform: Visit['platform']) {
  const page = await acceptOffer(platform);
  // On Android the sensor has to be answered before enrolment succeeds; on iOS the message follows
  // without an answer from the test.
  if (platform === 'Android') await answerSensor(page, 'Recognized');
  await readMessage(page, `${platform === 'Android' ? 'Fingerprint' : 'Face'} login has been enabled`);
  return page;
}

test.each(['Android', 'iOS'] as const)(
  'on %s a player who took the offer signs in without typing',
  async (platform) => {
    const page = await enrol(platform);
    await comeBack(page);
    // Cancelling must not undo the enrolment: once the popup is closed and opened again, the
    // sensor asks again.
    await answerSensor(page, 'Cancel');
    await signInPopup(page).getByRole('button', { name: 'close' }).click();
    await openSignIn(page);
    // Both waits are set up before the sensor is answered, because the traffic could be over
    // before a later wait began to listen.
    const signIn = page.waitForRequest('**/oauth/login');
    const devices = page.waitForResponse('**/biometric-devices');
    await answerSensor(page, 'Recognized');
    await signedInAs(page, 'Sam');
    expect((await signIn).headers()['x-fingerprint-login']).toBe('true');
    expect(await (await devices).json()).toMatchObject([
      { name: "Sam's Android Tablet" },
      { authenticationEnabled: true, name: expect.stringMatching(/^Sam's/) },
    ]);
  },
);

test('a password that the platform refuses is given up, and the offer comes again', async () => {
  const page = await enrol('iOS');
  await comeBack(page);
  // The refusal holds for one request, so the typed sign-in further down can go through.
  await refuse(page, { kind: 'error', status: 401, code: 3, path: '/oauth/login', times: 1 });
  await answerSensor(page, 'Recognized');
  // The filter passes over an alert element that is still empty.
  await signInPopup(page).getByRole('alert').filter({ hasText: /\w/ }).waitFor();
  expect(await isEnabled(page)).toBe(false);
  // The whole storage is searched as one string, so a readable password is found under whatever
  // key it sits.
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('Lottery1');
  await typeCredentials(page);
  await offer(page).waitFor();
});

test('after the days that the platform allows, the password is typed once more', async () => {
  const page = await enrol('iOS');
  const KEY = 'QZMobileApp-fingerprintLastUsed';
  // The key holds a moment in the future, in milliseconds, and 864e5 is one day. Rounding absorbs
  // the time that the test itself takes: 29.9999 days still counts as 30.
  const daysLeft = () =>
    page.evaluate((key) => Math.round((Number(localStorage.getItem(key)) - Date.now()) / 864e5), KEY);
  expect(await daysLeft()).toBe(30);
  // One millisecond after the epoch is long past, so the stored sign-in counts as expired.
  await page.evaluate((key) => localStorage.setItem(key, '1'), KEY);
  await comeBack(page);
  await typeCredentials(page);
  await expect.poll(daysLeft, { timeout: 30_000 }).toBe(30);
  expect(await sensor(page).count()).toBe(0);
});

test('who switches it on where another player uses it already types, and takes it over', async () => {
  const page = await enrol('iOS');
  await comeBack(page);
  await answerSensor(page, 'Cancel');
  await typeCredentials(page, 'toni@example.com');
  await signedInAs(page, 'Toni');
  await goTo(page, 'devicesManager');
  await page.getByText('Current device').click();
  await press(page, 'enable');
  await press(page, 'Confirm');
  await typeCredentials(page, 'toni@example.com');
  await readMessage(page, 'Face login has been enabled');
  await comeBack(page);
  await answerSensor(page, 'Recognized');
  // The device was enrolled by the first player; the sensor now has to sign in the second one.
  await signedInAs(page, 'Toni');
});

test("the phone's own password keeps nothing, and switches nothing on", async () => {
  const page = await acceptOffer('Android', { enableFingerprintLoginBackup: true });
  await answerSensor(page, "Use the phone's password");
  // The message has to come first: isEnabled reads the storage once, and before the answer is
  // handled it would be false anyway.
  await readMessage(page, 'We could not store your password');
  expect(await isEnabled(page)).toBe(false);
});

test('a host with a registration of its own shows that one, and its new player is signed in', async () => {
  const page = await player.open({ platform: 'Android' });
  await setSwitch(page, 'hostRegistration');
  await comeBack(page);
  await page.getByRole('button', { name: 'Join Now' }).click();
  await page.getByRole('dialog', { name: "The host's registration" }).getByRole('button', { name: 'Register' }).click();
  await signedInAs(page, 'Lee');
});

/*
 * Drives the list of a player's devices in a browser. One flow renames and removes another device,
 * with a failed read and an ended session on the way; the other switches face login on, then off
 * for each device in turn. Renames are checked against the list the server sends next, and face
 * login against the phone's `localStorage`, not just the screen.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { goTo } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { outliveSession } from './support/session';
import { openSignIn, readMessage, signedInAs, signInPopup, typeCredentials } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();

const row = (page: Page, text: string) => page.getByRole('group').filter({ hasText: text });
/** With what the pretend phone locks away. */
const keptByPhone = (page: Page) => page.evaluate(() => JSON.stringify(localStorage));
const isEnabled = (page: Page) => page.evaluate(() => localStorage.getItem('FingerprintScanner-Enabled') === 'true');

test('another device is renamed, past a sign-in too, and removed; a failed read shows no list', async () => {
  const page = await player.open({ route: 'myAccount', prepare: keptPlayer(), expectedErrors: /401|500/ });
  // Holds for one request, so the list fails on opening and the press of "try again" gets a real
  // answer.
  await refuse(page, { kind: 'error', path: '/biometric-devices', times: 1 });
  await goTo(page, 'devicesManager');
  await page.getByRole('button', { name: /try again/i }).click();
  await page.getByText('Your current device is not present here').waitFor();
  await page.locator('summary').click();
  await page.getByText('3 days ago (biometric scanner)').waitFor();
  await expectAccessible(page);
  // What is typed is not always what is stored: an empty name gives "Sam's Android Tablet", and
  // the colon is dropped while `<b>` stays as plain text.
  for (const [typed, stored] of [
    ['', "Sam's Android Tablet"],
    ['Kitchen: <b>', 'Kitchen <b>'],
  ] as const) {
    await press(page, 'edit');
    await page.getByRole('textbox', { name: 'Device name' }).fill(typed);
    // Listening starts before the press, or a quick answer could slip by unheard.
    const read = page.waitForResponse('**/biometric-devices');
    await press(page, 'Update');
    expect(await (await read).json()).toMatchObject([{ name: stored }]);
  }
  await press(page, 'edit');
  await page.getByRole('textbox', { name: 'Device name' }).fill('Cellar: <b>');
  await outliveSession(page);
  await press(page, 'Update');
  await typeCredentials(page);
  await signInPopup(page).waitFor({ state: 'detached' });
  // The first press ran into the ended session, so it has to be repeated. The name typed before
  // the sign-in is still in the field, as the summary then shows.
  await press(page, 'Update');
  const renamed = page.locator('summary').filter({ hasText: 'Cellar <b>' });
  await renamed.waitFor();
  await press(page, 'Remove device');
  await page.getByRole('dialog').getByText('Remove Cellar <b> from list').waitFor();
  await press(page, 'Confirm');
  await renamed.waitFor({ state: 'detached' });
});

test('face login is switched on by a new sign-in, and off for this phone alone', async () => {
  const page = await player.open({ platform: 'iOS', switches: { enableFingerprint: true } });
  await openSignIn(page);
  await typeCredentials(page);
  await page
    .getByRole('dialog', { name: /^Enable face/ })
    .getByRole('button', { name: 'Cancel' })
    .click();
  await goTo(page, 'myAccount');
  await page.getByRole('link', { name: 'Login Preferences' }).click();
  await page.getByText('Current device').click();
  expect(await row(page, 'Current device').getByText('Remove device').count()).toBe(0);
  await press(page, 'enable');
  await press(page, 'Confirm');
  await typeCredentials(page);
  await readMessage(page, 'Face login has been enabled');
  await signedInAs(page, 'Sam');

  await goTo(page, 'devicesManager');
  // The order matters: the tablet goes first to prove that this phone keeps its login, and the
  // second round finds flag and stored text gone. Swapped, the tablet's round would expect `true`
  // from a phone already cleared.
  for (const [device, staysOn] of [
    ['Android Tablet', true],
    ['Current device', false],
  ] as const) {
    await row(page, device).getByText('Enabled').click();
    await row(page, device).getByRole('button', { name: 'disable' }).click();
    await press(page, 'Confirm');
    await row(page, device).getByText('Enabled').waitFor({ state: 'detached' });
    expect(await isEnabled(page)).toBe(staysOn);
    expect((await keptByPhone(page)).includes('Lottery1')).toBe(staysOn);
  }
});

/*
 * Checks what players can do with their data: switch consents, erase data, ask for a copy and
 * close the account. Tests that need no change of player start with a kept one through openAt; the
 * one that closes an account and hands over to another player signs in by hand. Refusals are set
 * just before the action they should hit, and a later visit to the page shows whether the stored
 * state was kept. All of them work on the routes below HOME.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { goTo } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { openSignIn, readMessage, signedInAs, signInPopup, typeCredentials } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();
const HOME = 'player/consentsManagement';
/**
 * Who overrides parts of the kept player, such as the registration level. The pattern lets answers
 * of 400, 401 and 500 pass as expected.
 */
const openAt = (route: string, who?: Parameters<typeof keptPlayer>[0]) =>
  player.open({ route, prepare: keptPlayer(who), expectedErrors: /40[01]|500/ });

/**
 * The state is part of the search: waiting for a switch with checked true means waiting until it
 * is on. After a click the same locator no longer finds the switch.
 */
const consent = (page: Page, name: string, checked: boolean) => page.getByRole('switch', { name, checked });

test('a consent is stored at once and renews the tokens; erasing withdraws them all and closes nothing', async () => {
  const page = await openAt('myAccount');
  await page.getByRole('link', { name: 'Consents Management' }).click();
  // Starts listening before the click, because the tokens are renewed as soon as the consent is
  // stored.
  const renewed = page.waitForResponse('**/oauth/reauthorize');
  await consent(page, 'Promotions', false).click();
  await renewed;
  await expectAccessible(page);
  await refuse(page, { kind: 'error', status: 400, code: 'UNEXPLAINED', path: '/self/consents/11', times: 1 });
  await consent(page, 'Alerts', true).click();
  await readMessage(page, 'We cannot update the consent');
  // The refused change must not stay on the screen: Alerts is on again, and Promotions keeps the
  // change that succeeded.
  await consent(page, 'Alerts', true).waitFor();
  await consent(page, 'Promotions', true).waitFor();

  await goTo(page, `${HOME}/eraseData`);
  await press(page, 'Request Deletion');
  await page.getByText('Your account stays open').waitFor();
  // Returns to the list, where both consents, on a moment ago, must now be off.
  await goTo(page, HOME);
  await consent(page, 'Alerts', false).waitFor();
  await consent(page, 'Promotions', false).waitFor();
});

test('a light account has no optional consents', async () => {
  const page = await openAt(HOME, { email: 'lee@example.com', registrationLevelName: 'light' });
  await page.getByText('Mandatory Consents').waitFor();
  // The count is taken after the mandatory part has shown; on a page still empty, zero would prove
  // nothing.
  expect(await page.getByRole('switch').count()).toBe(0);
});

test('the warning before a deletion leads to the data request, of which the next player sees nothing', async () => {
  const page = await player.open({ expectedErrors: /500/ });
  await openSignIn(page);
  await typeCredentials(page);
  await signedInAs(page, 'Sam');
  await goTo(page, `${HOME}/closeAccount`);
  await press(page, 'Request Closure and Data Deletion');
  // The warning offers the copy of the data as a way out before anything is deleted.
  await press(page, 'Request Data');
  await page.getByRole('dialog').getByText('sam@example.com').waitFor();
  await press(page, 'Confirm');
  await readMessage(page, 'You will receive a mail within 30 days.');
  await press(page, 'Data Request Status');
  await page.getByText(/Transaction #\d+/).waitFor();
  await expectAccessible(page);
  await readMessage(page, 'In progress');

  await page.getByRole('link', { name: 'Request closure' }).click();
  // The anchored pattern with its small c cannot match Request Closure and Data Deletion, which
  // would be the other kind of closure.
  await press(page, /^Request closure$/);
  await press(page, 'Yes');
  await page.getByText('your data will stay in our database').waitFor();
  await page.getByRole('heading', { name: 'Your Account Closure Request is sent' }).waitFor();
  // Closing without deletion keeps the data, so the words about removal must be absent.
  expect(await page.getByText('will be removed').count()).toBe(0);
  await openSignIn(page);
  await typeCredentials(page, 'robin@example.com');
  await signedInAs(page, 'Robin');
  // Given without a number of times, so Robin's own request cannot be read at all. A Last request
  // on the page could then only be left over from Sam.
  await refuse(page, { kind: 'error', code: 'UNEXPLAINED', path: '/export/data' });
  await goTo(page, HOME);
  await page.getByRole('button', { name: 'Request your data' }).waitFor();
  expect(await page.getByText('Last request').count()).toBe(0);
});

test('a refused closure keeps the session; one with deletion ends it and says what becomes of the data', async () => {
  const page = await openAt(`${HOME}/closeAccount`);
  // Asks for the closure with deletion and goes on past the warning. The second call works without
  // a new sign-in, which shows that the refused closure left the session alone.
  const closeAndDelete = async () => {
    await press(page, 'Request Closure and Data Deletion');
    await press(page, 'Continue Closure');
  };
  await refuse(page, { kind: 'error', status: 400, code: 'UNEXPLAINED', path: '/close', times: 1 });
  await closeAndDelete();
  await readMessage(page, 'We cannot close your account');
  await expectAccessible(page);
  const sent = page.waitForRequest('**/self/close');
  await closeAndDelete();
  // The whole body is compared: the wish for deletion and nothing else.
  expect((await sent).postDataJSON()).toEqual({ removeData: true });
  await page.getByText('Your data will be removed').waitFor();
  await openSignIn(page);
  await typeCredentials(page);
  // The closed account can no longer sign in. An alert without any text is passed over, so there
  // has to be a message.
  await signInPopup(page).getByRole('alert').filter({ hasText: /\w/ }).waitFor();
});

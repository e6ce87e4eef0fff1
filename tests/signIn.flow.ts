/*
 * Takes players through the sign-in popup and the dialogs that can follow it: refused passwords,
 * new terms, the privacy policy and the check of the email. The helper fills in the form and
 * returns at once, so each test waits for the outcome it expects. The player with new terms has to
 * accept them and then the policy before reaching the next page, and declining ends the session.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { expectAccessible, refuse, usePlayer } from './support/player';

const player = usePlayer();

async function signIn(page: Page, email: string, password = 'Lottery1') {
  const popup = page.getByRole('dialog', { name: 'Sign in' });
  // After a refusal the popup is still open, so a second attempt reuses it. The button behind it
  // is used only when there is no popup yet.
  if (!(await popup.isVisible())) await page.getByRole('button', { name: 'Sign In / Join' }).click();
  await popup.getByLabel('Email').fill(email);
  await popup.getByLabel('password').fill(password);
  // Needed by the test that reloads the page and expects the player to be signed in still.
  await popup.getByLabel('Keep me logged in').check();
  await popup.getByRole('button', { name: 'Sign In' }).click();
  return popup;
}

test('a player who is refused tries again, and is still signed in after a reload', async () => {
  const page = await player.open({ expectedErrors: /401/ });
  const popup = await signIn(page, 'sam@example.com', 'Lottery2');
  // Asks for at least one letter or digit, so an alert that is present but empty does not count.
  await popup.getByRole('alert').filter({ hasText: /\w/ }).waitFor();
  await expectAccessible(page);
  await signIn(page, 'sam@example.com');
  // The popup closes once the sign-in is through; reloading sooner could cut it off.
  await popup.waitFor({ state: 'hidden' });
  await page.reload();
  await page.locator('#header').getByText('Sam').waitFor();
});

test('new terms are asked for before the next page, which comes once they are accepted', async () => {
  const page = await player.open();
  await signIn(page, 'alex@example.com');
  const terms = page.getByRole('dialog', { name: 'Update' });
  await terms.waitFor();
  await expectAccessible(page);
  await terms.getByRole('button', { name: 'Accept' }).click();
  const policy = page.getByRole('dialog', { name: 'Privacy policy' });
  await policy.getByRole('button', { name: 'Accept' }).click();
  await page.getByRole('dialog', { name: 'Verify Email' }).locator('#closeButton').click();
  await page.locator('#header').getByText('Alex').waitFor();
  // The dialogs stood between the sign-in and this page, so the route is checked after the last of
  // them is closed.
  expect(new URL(page.url()).hash).toBe('#player/tolvernclub/home');
});

test('a privacy policy that did not come is asked for again, and accepted only then', async () => {
  const page = await player.open({ expectedErrors: /500/ });
  // Fails the first request for the policy only, so that Try Again can succeed.
  await refuse(page, { kind: 'error', path: '/players/consents/10', times: 1 });
  await signIn(page, 'alex@example.com');
  await page.getByRole('dialog', { name: 'Update' }).getByRole('button', { name: 'Accept' }).click();
  const policy = page.getByRole('dialog', { name: 'Privacy policy' });
  await policy.getByText('Unable to load content').waitFor();
  // Nobody may accept a text that was not shown, so the button has to be absent until the policy
  // has loaded.
  expect(await policy.getByRole('button', { name: 'Accept' }).count()).toBe(0);
  await policy.getByRole('button', { name: 'Try Again' }).click();
  await policy.getByRole('button', { name: 'Accept' }).click();
  await page.getByRole('dialog', { name: 'Verify Email' }).waitFor();
});

test('whoever declines the new terms is signed out', async () => {
  const page = await player.open();
  await signIn(page, 'alex@example.com');
  await page.getByRole('button', { name: 'Decline' }).click();
  await page.getByText('You will not be able to log in without accepting').waitFor();
  await page.getByRole('dialog').locator('#closeButton').click();
  // The button for visitors is back once the player has been signed out. It comes before the
  // count, which does not wait.
  await page.getByRole('button', { name: 'Sign In / Join' }).waitFor();
  expect(await page.getByRole('dialog').count()).toBe(0);
});

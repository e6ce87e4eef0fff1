/*
 * Covers recovering, renewing and changing a password, from the sign-in popup, from pages and from
 * links opened on a phone. The recovery goes by e-mail address, then the secret question, then a
 * link whose id opens the form for the new password. Wrong entries come before right ones in the
 * same form, so the tests also show that a mistake can be corrected without starting over.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { happen } from './support/phone';
import { expectAccessible, usePlayer } from './support/player';
import { openSignIn, readMessage, signedInAs, signInPopup, typeCredentials } from './support/signIn';

const player = usePlayer();

const submit = (page: Page) => page.getByRole('button', { name: 'Submit' }).click();

/**
 * `again` defaults to the password, so a mismatch has to be asked for. The exact label is needed
 * because "Password" would also match "Confirm password".
 */
async function chooseNewPassword(page: Page, password: string, again = password) {
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByLabel('Confirm password').fill(again);
  await submit(page);
}

test('from the forgotten password, by question and link, to a sign-in with the new one', async () => {
  const page = await player.open({ platform: 'Android', expectedErrors: /40[04]/ });
  await openSignIn(page);
  await page.getByRole('button', { name: 'Forgotten password?' }).click();
  const popup = page.getByRole('dialog', { name: 'Reset Password' });
  // The popup has one text box at a time, so no label is needed and the same helper serves the
  // address and the answer.
  const enter = async (text: string) => {
    await popup.getByRole('textbox').fill(text);
    await popup.getByRole('textbox').press('Enter');
  };
  await enter('ab');
  await popup.getByText('Please enter at least 3 characters').waitFor();
  await enter('nobody@example.com');
  await popup.getByText('Player not found.').waitFor();
  // The spaces around the address are cut off: the message further down names it without them.
  await enter(' sam@example.com ');
  await popup.getByLabel("What is your pet's name?").waitFor();
  // Typed key by key, unlike fill, so a space that the popup swallowed or took as a command would
  // show up in the value.
  await popup.getByRole('textbox').pressSequentially('Tom Cat');
  expect(await popup.getByRole('textbox').inputValue()).toBe('Tom Cat');
  await popup.getByRole('button', { name: 'Confirm' }).click();
  await popup.getByText('Attempts(1/2).').waitFor();
  await expectAccessible(page);
  await enter('Rex');
  await readMessage(page, 'An email has been sent to sam@example.com.');

  // The link carries a second parameter besides the id, which must not get in the way of opening
  // the form.
  await happen(page, 'link', { url: 'https://kvlottery.example/resetPassword?id=100117&gclid=7' });
  await chooseNewPassword(page, 'Lottery22', 'Lottery23');
  await page.getByText('Password does not match').waitFor();
  await expectAccessible(page);
  await chooseNewPassword(page, 'Lottery22');
  await readMessage(page, 'Password has been changed');
  await openSignIn(page);
  // Signing in with the new password proves that it was really changed, beyond the message that
  // says so.
  await typeCredentials(page, 'sam@example.com', 'Lottery22');
  await signedInAs(page, 'Sam');
});

test('whoever leaves the recovery is back at the sign-in', async () => {
  const page = await player.open();
  await openSignIn(page);
  await page.getByRole('button', { name: 'Forgotten password?' }).click();
  await page.getByRole('dialog', { name: 'Reset Password' }).getByRole('button', { name: 'close' }).click();
  await signInPopup(page).waitFor();
});

test('an expired password is renewed on the pages', async () => {
  const page = await player.open({ expectedErrors: /40[01]/ });
  await openSignIn(page);
  await typeCredentials(page, 'kit@example.com');
  await page.getByText('Your player password has expired.').waitFor();
  await page.getByLabel('Email').fill('kit@example.com');
  await submit(page);
  const answer = page.getByLabel("What is your pet's name?");
  await answer.fill('Tom');
  // The address travels in the route, with its @ encoded as %40.
  expect(page.url()).toMatch(/\/kit%40example\.com$/);
  await submit(page);
  await readMessage(page, 'please check security answer');
  await answer.fill('Rex');
  await submit(page);
  await readMessage(page, 'An email has been sent to kit@example.com.');
  await page.getByRole('heading', { name: 'Draw Games' }).waitFor();
});

test("a link's token reaches the platform decoded once, and a refusal keeps what was typed", async () => {
  const page = await player.open({ platform: 'iOS', expectedErrors: /400/ });
  // Decoded once, a%2Fb%2525= gives a/b%25=, as expected below. Decoding it a second time would
  // give a/b%= and spoil the token.
  await happen(page, 'link', { url: 'kvlottery://resetPassword?id=a%2Fb%2525=' });
  const sent = page.waitForRequest('**/reset-password');
  await chooseNewPassword(page, 'Lottery22');
  expect((await sent).postDataJSON().oneTimeToken).toBe('a/b%25=');
  await readMessage(page, 'Unable to change password');
  expect(await page.getByLabel('Confirm password').inputValue()).toBe('Lottery22');
});

test('whoever chooses the password that they have is led to the sign-in', async () => {
  // Lottery1 is the password this player has already, so the platform refuses it.
  const page = await player.open({ route: 'player/resetPassword/newPassword/100117', expectedErrors: /400/ });
  await chooseNewPassword(page, 'Lottery1');
  await readMessage(page, 'Error');
  await signInPopup(page).waitFor();
});

test('a player changes the password, after a mistake of each kind', async () => {
  const page = await player.open({ route: 'player/changePassword', prepare: keptPlayer(), expectedErrors: /400/ });
  const save = page.getByRole('button', { name: 'Save Changes' });
  const fill = async (current: string, wanted: string, again: string) => {
    await page.getByLabel('Enter current password').fill(current);
    await page.getByLabel('Enter new password').fill(wanted);
    await page.getByLabel('Confirm Password').fill(again);
  };
  expect(await save.isDisabled()).toBe(true);
  // Two mistakes at once, the old password as the new one and a different confirmation; both
  // messages must appear together.
  await fill('Lottery1', 'Lottery1', 'Lottery3');
  await save.click();
  await page.getByText('Current password and new password should not be same.').waitFor();
  await page.getByText('Password needs to match to reset.').waitFor();
  await expectAccessible(page);
  await fill('Lottery9', 'Lottery2', 'Lottery2');
  await save.click();
  await readMessage(page, 'Old Password does not match');

  const changes: unknown[] = [];
  // Starts listening after the refused attempt, so the list holds just the requests from here on.
  page.on('request', (request) => request.url().endsWith('/self/password') && changes.push(request.postDataJSON()));
  await page.getByLabel('Enter current password').fill('Lottery1');
  // Enter twice in a row must send one change, which comparing the whole list proves. The new
  // password and its confirmation are still filled in from the refused attempt.
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await page.waitForURL('**/*#myAccount');
  await readMessage(page, 'Your New Password Was Successfully Updated');
  expect(changes).toEqual([{ oldPassword: 'Lottery1', newPassword: 'Lottery2' }]);
});

/*
 * Scenarios in which a request that changes something gets no answer, so the player can't know
 * whether it took effect. `lose` sets this up for one request just before the step that sends it.
 * Depending on the action, the page then says that the change may have happened, points to a list
 * where it would show, or lets the player try again. One scenario cuts the network instead, and
 * its second try has to go through.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { loseNetworkBeforeAnswer } from '../support/network';
import { refuse } from '../support/player';
import { CREDENTIALS, fillIn, PERSON } from '../support/registration';
import { walk } from '../support/roads';
import { readMessage, signedInAs } from '../support/signIn';

/**
 * Matches the whole name of a button, so that "Continue" or "Yes" can't hit one with a longer
 * label.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
/**
 * Only the first matching request loses its answer. A second try is answered, which the scenarios
 * that repeat a step depend on.
 */
const lose = (page: Page, method: string, path: string) =>
  refuse(page, { kind: 'answer-lost', method, path, times: 1 });

walk([
  {
    road: 'a new password',
    event: 'a lost answer',
    visit: { route: 'player/changePassword' },
    async walk(page) {
      await page.getByLabel('Enter current password').fill('Lottery1');
      for (const label of ['Enter new password', 'Confirm Password']) await page.getByLabel(label).fill('Lottery2');
      await lose(page, 'PUT', '/self/password');
      await press(page, 'Save Changes');
      await readMessage(page, 'The new one may be in force already');
    },
  },
  {
    road: 'a new e-mail address',
    event: 'a lost answer',
    visit: { route: 'player/managepersonalinfo/mailaddress' },
    async walk(page) {
      // Puts the player's address into the notification settings as the page reads them, so there
      // is something to move to the new address. Requests other than GET pass untouched, as the
      // scenario watches the PUT. The replacement works on the raw text and needs
      // `"contactIDs":[]` written without spaces.
      await page.route('**/notifications-preferences', async (route) => {
        if (route.request().method() !== 'GET') return route.continue();
        const reply = await route.fetch();
        const body = (await reply.text()).replaceAll('"contactIDs":[]', '"contactIDs":["sam@example.com"]');
        await route.fulfill({ response: reply, body });
      });
      for (const label of ['Email Address*', 'Confirm Email Address*'])
        await page.getByLabel(label, { exact: true }).fill('sam@example.org');
      await lose(page, 'PUT', '/personal-info');
      await press(page, 'Save Changes');
      await page.getByText('Update Personal Info Failed').waitFor();
      // Begins to listen before the second save, since the request could be gone by the time the
      // click returns. The address may have changed with the first save, yet the repeated one must
      // still bring the notices along.
      const notices = page.waitForRequest((sent) => sent.method() === 'PUT' && sent.url().includes('notifications-'));
      await press(page, 'Save Changes');
      expect((await notices).postData()).toContain('sam@example.org');
    },
  },
  {
    road: 'a new account',
    event: 'a lost answer',
    visit: { route: 'player/register', prepare: undefined },
    async walk(page) {
      await fillIn(page, { ...CREDENTIALS, ...PERSON });
      await press(page, 'Continue');
      await press(page, 'Accept');
      await lose(page, 'POST', '/players');
      await press(page, 'Create Account');
      // The lost answer stays hidden from the player: the account was created, and the page goes
      // on to the welcome and a sign-in.
      await page.getByRole('dialog', { name: 'Welcome!' }).waitFor();
      await press(page, 'Let me in');
      await signedInAs(page, 'Dana');
    },
  },
  {
    road: 'a new account',
    event: 'no network before the answer, and a second try',
    visit: { route: 'player/register', prepare: undefined },
    async walk(page) {
      await fillIn(page, { ...CREDENTIALS, ...PERSON });
      await press(page, 'Continue');
      await press(page, 'Accept');
      // Unlike `lose`, this leaves the page offline, so the network has to be restored before the
      // second try.
      await loseNetworkBeforeAnswer(page, '**/v2/players');
      await press(page, 'Create Account');
      await page.getByRole('alert').getByText('No Internet connection').waitFor();
      await page.context().setOffline(false);
      await press(page, 'Create Account');
      await page.getByRole('dialog', { name: 'Welcome!' }).waitFor();
    },
  },
  {
    road: 'the closure of an account',
    event: 'a lost answer, and a reload',
    visit: { route: 'player/consentsManagement/closeAccount' },
    async walk(page) {
      await lose(page, 'POST', '/self/close');
      await press(page, 'Request closure');
      await press(page, 'Yes');
      const summary = page.getByRole('heading', { name: 'is not confirmed' });
      await summary.waitFor();
      await page.reload();
      // The same heading again after a reload: the unconfirmed outcome has to outlast the page,
      // although the player is signed out by then.
      await summary.waitFor();
      await page.getByRole('button', { name: 'Sign In / Join' }).waitFor();
    },
  },
  {
    road: 'a ticket for the second chance',
    event: 'a lost answer',
    visit: { route: 'secondChance/manualEntry' },
    async walk(page) {
      await page.getByRole('textbox').first().fill('0170900110203410004481270001');
      await lose(page, 'POST', '/self/submissions');
      await press(page, 'Submit Code');
      await readMessage(page, 'Please look under My Entries');
      // The message and the change of page belong together: the player lands on the list where the
      // entry would show up.
      await page.waitForURL('**#secondChance/myEntries');
    },
  },
  {
    road: 'the removal of a stored ticket',
    event: 'a lost answer',
    visit: { route: 'myTickets', switches: { allowSSN: true } },
    async walk(page) {
      // Both taps, since the removal is asked for twice: once with a lost answer, once with a real
      // one.
      const remove = async () => {
        await press(page, 'Remove wager');
        await press(page, 'Confirm');
      };
      await page
        .getByRole('link', { name: /^Powerball Draws in/ })
        .first()
        .click();
      await lose(page, 'DELETE', '/ticket-store/');
      await remove();
      await page.locator('#closeButton').click();
      // The first request may have removed the ticket already. The second must still end in the
      // message of success and not in an error about a missing ticket.
      await remove();
      await readMessage(page, 'Wager has been removed');
    },
  },
]);

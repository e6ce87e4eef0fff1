/*
 * Changes deposit, purchase and session limits through their forms and checks what holds at once,
 * what waits and what is refused. Most tests start with `openAt` as a signed-in player and go
 * through `save`, which fills fields, confirms and waits for the answer. Fields that are not named
 * keep what they show, so the order of the saves within a test matters.
 */
import type { Page } from 'playwright-core';
import { DAY } from 'standin/data/durations';
import { expect, test } from 'vitest';
import { asBuyer, buildTicket, confirm, goTo } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { expectAccessible, moveClock, refuse, usePlayer } from './support/player';
import { openSignIn, readMessage, signedInAs, typeCredentials } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();
/**
 * Server errors are expected on every page opened this way, since several tests cause them on
 * purpose.
 */
const openAt = (route: string) => player.open({ route, prepare: keptPlayer(), expectedErrors: /500/ });

/**
 * Returns the polling assertion itself, so a caller adds the matcher and awaits it: `await
 * amountIn(page, label).toBe(...)`. It retries because a field may be filled a moment after the
 * page shows it.
 */
const amountIn = (page: Page, label: string) => expect.poll(() => page.getByLabel(label).inputValue());
const pending = (page: Page) => page.getByRole('button', { name: 'Limit change pending' });

/**
 * Labels are filled in the order of `values`, and an empty object submits the form as it stands.
 * The helper presses 'Confirm' in any case, so it suits refusals that come after the confirmation,
 * not objections that come before it.
 */
async function save(page: Page, button: string, values: Record<string, string>, answer: string) {
  for (const [label, value] of Object.entries(values)) await page.getByLabel(label).fill(value);
  await press(page, button);
  await press(page, 'Confirm');
  await readMessage(page, answer);
}

test('a raise waits for its day, and a lower limit holds at once, also over a raise', async () => {
  const page = await openAt('myAccount');
  await page.getByRole('link', { name: 'Manage My Limits' }).click();
  const raises = { 'Daily deposit': '300', 'Weekly deposit': '1,000' };
  await save(page, 'Save Changes', raises, 'limit to $1,000.00. Due to cool off period');
  // The raise to 300 is only noted: the field goes back to the 200 that still holds.
  await amountIn(page, 'Daily deposit').toBe('$ 200.00');
  await expectAccessible(page);
  await pending(page).first().click();
  await page.getByRole('dialog').getByText('limit to $300.00').waitFor();
  await page.keyboard.press('Escape');

  await save(page, 'Save Changes', { 'Daily deposit': '50.1' }, 'Your limits have been updated.');
  await amountIn(page, 'Daily deposit').toBe('$ 50.10');
  // Two raises were waiting. Lowering the daily limit has dropped the daily one, and the weekly
  // one is left.
  expect(await pending(page).count()).toBe(1);

  // A day later the weekly raise holds, while the daily limit stays at 50.10: had the earlier
  // raise to 300 survived the lower limit, it would show up now. Clearing the storage and signing
  // in again makes the page start without anything it had kept.
  await moveClock(page, { by: DAY });
  await page.evaluate(() => localStorage.clear());
  await page.reload();
  await openSignIn(page);
  await typeCredentials(page);
  await signedInAs(page, 'Sam');
  await goTo(page, 'player/managelimits');
  await amountIn(page, 'Weekly deposit').toBe('$ 1,000.00');
  await amountIn(page, 'Daily deposit').toBe('$ 50.10');
  expect(await pending(page).count()).toBe(0);
});

test('a raise is told as waiting even when the limits cannot be read again', async () => {
  const page = await openAt('player/managelimits');
  await page.getByLabel('Weekly deposit').waitFor();
  let wasSent = false;
  // Reads succeed until something has been written. The first GET goes through, the save sets
  // `wasSent` and goes through too, and every GET after that is answered with 500. The flag is
  // never set back.
  await page.route('**/self/limits*', (route) => {
    const isRead = route.request().method() === 'GET';
    wasSent ||= !isRead;
    return wasSent && isRead ? route.fulfill({ status: 500, json: {} }) : route.continue();
  });
  const told = 'Weekly deposit limit:You recently updated your limit to $900.00. Due to cool off period';
  await save(page, 'Save Changes', { 'Weekly deposit': '900' }, told);
  await page.getByText('Error getting player limits').waitFor();
});

test('a refused save can be made again, and a purchase above the new limit is refused', async () => {
  const page = await player.open(asBuyer({ route: 'player/managelimits/1', expectedErrors: /500|40\d/ }));
  await page.getByLabel('Daily purchase').waitFor();
  // Limited to one PUT, so reading the limits still works and the second save succeeds.
  await refuse(page, { kind: 'error', code: 'UNEXPLAINED', path: '/limits', method: 'PUT', times: 1 });
  await save(page, 'Save Changes', { 'Daily purchase': '37' }, 'Error updating player limits');
  // No values are given: the 37 typed before must have outlived the refusal, or the purchase below
  // would not meet the new limit.
  await save(page, 'Save Changes', {}, 'Your limits have been updated.');
  await buildTicket(page);
  await press(page, 'Buy Now');
  await confirm(page);
  await page.getByRole('dialog').getByText('purchase limit').waitFor();
});

test('nothing is sent after a failed read, nor with amounts that are wrong or unchanged', async () => {
  const page = await openAt('myAccount');
  // No method is named, so the one refusal falls on the read that fills the form. 'Try again' then
  // finds the limits readable.
  await refuse(page, { kind: 'error', code: 'UNEXPLAINED', path: '/limits', times: 1 });
  await page.getByRole('link', { name: 'Manage My Limits' }).click();
  await page.getByText('Error getting player limits').waitFor();
  expect(await page.getByRole('button', { name: 'Save Changes' }).count()).toBe(0);
  await page.getByRole('button', { name: /try again/i }).click();

  const daily = page.getByLabel('Daily deposit');
  // Enter submits the form with the amounts as they were read, which has to be turned down as no
  // change.
  await daily.press('Enter');
  await readMessage(page, 'Update daily or weekly or monthly limits');
  // One amount for each rule: empty, below 1, three decimals, a comma that does not group
  // thousands, and one cent above the maximum of 500. The '1,000' in the first test shows that a
  // comma in its proper place is accepted.
  for (const [amount, objection] of [
    ['', 'Daily Limit is required'],
    ['0.50', 'Please enter 1 or more.'],
    ['5.123', 'Please enter dollars and cents'],
    ['1,50', 'Please enter dollars and cents'],
    ['500.01', 'Please enter 500 or less.'],
  ] as const) {
    await daily.fill(amount);
    await daily.press('Enter');
    await page.getByText(objection).waitFor();
  }
  await press(page, 'Reset Limits');
  await amountIn(page, 'Monthly deposit').toBe('$ 6,000.00');
});

test('session limits are compared with what was saved last, and the lists keep 31 days', async () => {
  const page = await openAt('player/managelimits/2');
  // Letters and points do not count. The timer expected below, 1 day 06 hrs, is 24 + 6 = 30 hours,
  // so the 3 and the 0 were taken.
  await page.getByLabel('Weekly Limit Hours').fill('3x0.5');
  await save(page, 'Update Limits', {}, 'Your limits have been updated.');
  await page
    .getByRole('timer')
    .getByText(/^1 day 06 hrs/)
    .waitFor();
  await expectAccessible(page);
  // Days and hours add up, so the days go to 0 to bring the limit down to 20 hours. The next save
  // names the hours alone and relies on that 0: the week then has 3 hours, less than the daily
  // limit allows.
  await save(page, 'Update Limits', { 'Weekly Limit Days': '0', 'Weekly Limit Hours': '20' }, 'have been updated');
  await save(page, 'Update Limits', { 'Weekly Limit Hours': '3' }, 'Daily limit cannot be greater than weekly');
  await press(page, 'Reset Limits');
  await readMessage(page, 'have been reset');

  await goTo(page, 'player/session/editSessionLimits');
  await page
    .getByRole('timer')
    .getByText(/^30 days 23:5\d:\d\d$/)
    .waitFor();
  await expectAccessible(page);
  await page.getByLabel('Session Limit hrs').selectOption('1');
  // Starts listening before the save, which would otherwise be over by the time anyone waited for
  // its request.
  const sent = page.waitForRequest((request) => request.method() === 'PUT' && request.url().endsWith('session-limits'));
  await save(page, 'Update Limits', {}, 'successfully updated');
  // One hour is 3,600,000 milliseconds. The monthly limit was not touched, and has to go back as
  // the full 31 days rather than be cut to what the lists can show.
  expect((await sent).postDataJSON()).toMatchObject({ singleSessionLimit: 3_600_000, monthlyLimit: 31 * DAY });
  await page.waitForURL('**/*#myAccount');
});

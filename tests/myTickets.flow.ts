/*
 * Takes tickets through scanning, saving, filtering, buying again, the second chance and removal,
 * and checks the switch for result notices. Most tests start in asSam with a kept player; the last
 * signs in by hand, because the push registration is announced after that. Several assertions read
 * once without waiting, so they follow a wait that proves the screen is ready.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { scan } from './support/phone';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { readMessage, signedInAs, typeCredentials } from './support/signIn';

const player = usePlayer();
/**
 * `more` is spread last and not merged: switches given there replace allowSSN altogether.
 */
const asSam = (route: string, more: Visit = {}) =>
  player.open({ route, prepare: keptPlayer(), switches: { allowSSN: true }, ...more });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const tab = (page: Page, name: string) => page.getByRole('tab', { name });
/**
 * Takes the first match, since several tickets can fit a pattern and a wait on more than one
 * element would fail. Its count is therefore 0 or 1.
 */
const ticket = (page: Page, name: RegExp) => page.getByRole('link', { name }).first();

test('tickets are scanned, reviewed and saved, and no failure loses the list', async () => {
  const page = await asSam('menu', { expectedErrors: /500/ });
  await page.getByRole('link', { name: 'My Tickets' }).click();
  await ticket(page, /^Powerball Draws in: \d\d/).waitFor();
  // Mega Millions must be absent now, or finding it after the save would prove nothing.
  expect(await ticket(page, /^Mega Millions/).count()).toBe(0);
  await expectAccessible(page);

  const add = async (code: string) => {
    await button(page, 'Scan my Ticket now').click();
    await scan(page, code);
  };
  await button(page, 'Add a Ticket').click();
  await add('0412031000000613751400');
  await button(page, 'Scan another ticket').click();
  // A code that is refused must not cost the ticket scanned before it: after the next good scan
  // the popup counts "1 / 2".
  await add('1234');
  await page.getByRole('dialog').getByText('We cannot get your ticket.').waitFor();
  await add('0412031000000116791900');
  await page.getByText('1 / 2').waitFor();
  await page.getByRole('radio', { name: 'Ticket Details' }).check();
  // Traced from the code 0412031000000116791900: the first four digits are 0412, digits 6 to 14
  // are 310000001, and digits 15 to 20 are 167919.
  await page.getByText('0412-310000001-167919').waitFor();
  await expectAccessible(page);

  // Fails the save of the second ticket, recognised by its number in the request body. Other
  // requests fall back to the handlers set up before this one, so the first ticket, 310000006, is
  // saved.
  await page.route('**/ticket-store/**', (route) =>
    route.request().postData()?.includes('310000001') ? route.fulfill({ status: 500, json: {} }) : route.fallback(),
  );
  await button(page, 'Save and Exit').click();
  await page.getByRole('dialog').getByText('We cannot save your wager.').waitFor();
  // The other is saved, and in the list beneath.
  await page.getByText('1 / 1').waitFor();
  await page.locator('a').filter({ hasText: 'Mega Millions' }).first().waitFor();
  // Takes the failing handler away, so that saving the ticket left in the popup now succeeds.
  await page.unrouteAll();
  await button(page, 'Save and Exit').click();
  await ticket(page, /^Mega Millions Draws in/).waitFor();
  await tab(page, 'Past Drawings').click();
  await ticket(page, /^Pick.3.*Winning Ticket!.*\$ 275\.00/).waitFor();
});

test('the filter narrows one tab; a winner shows its hits whatever the route says, and is bought again', async () => {
  const page = await asSam('myTickets/tab/1');
  await page.getByText('Draw not processed').first().waitFor();
  await button(page, 'Filter').click();
  await button(page, 'All Games').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Powerball' }).click();
  await page.getByText('Draw not processed').first().waitFor({ state: 'detached' });
  // With both kinds unchecked nothing can match, which brings up the empty message. Checking paper
  // again returns the winner used below.
  await page.getByLabel('Digital Tickets').uncheck();
  await page.getByLabel('Paper Tickets').uncheck();
  await page.getByText('You have no past tickets').waitFor();
  await page.getByLabel('Paper Tickets').check();
  await expectAccessible(page);

  const address = await ticket(page, /Winning Ticket!/).getAttribute('href');
  // The address now claims a lost ticket, yet the page must still say "Winning Ticket!": the
  // heading has to follow the ticket, not the route. The hash is passed as an argument because the
  // function runs in the browser.
  await page.evaluate((hash) => location.assign(hash), String(address).replace('past-won', 'past-lost'));
  await page.getByRole('heading', { name: 'Winning Ticket!' }).waitFor();
  expect(await page.locator('.board__line .is-match').count()).toBe(3);
  await expectAccessible(page);
  await button(page, 'Playslip').click();
  await page.getByRole('dialog').getByText('$6.00').last().waitFor();
  await page.keyboard.press('Escape');
  await button(page, 'Re-Buy Now').click();
  await page.locator('.bottom-bar').getByText('$6.00').waitFor();
});

test('a loser is offered the second chance until it has entered, and is then deleted', async () => {
  const page = await asSam('myTickets/tab/1');
  // Matches the end of the link, and is looked up again after the removal.
  const loser = page.locator('a[href$="/310000004"]');
  await loser.click();
  await tab(page, 'Second Chance').click();
  await expectAccessible(page);
  await button(page, 'Remove wager').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Enter Second Chance' }).click();
  await readMessage(page, 'Wager has been submitted for Second Chance');
  await page.waitForURL(/#secondChance$/);
  await button(page, 'Submit a ticket').waitFor();

  await page.goBack();
  await button(page, 'Remove wager').click();
  // Counted by CSS because the popup is open: getByRole would skip tabs that are hidden from
  // assistive technology behind it.
  expect(await page.locator('[role=tab]').count()).toBe(2);
  await button(page, 'Confirm').click();
  await readMessage(page, 'Wager has been removed');
  await tab(page, 'Past Drawings').click();
  // Waits for another past ticket first; on a list that has not loaded yet, a count of zero would
  // mean nothing.
  await ticket(page, /Winning Ticket!/).waitFor();
  expect(await loser.count()).toBe(0);
});

test("the browser's Back from a past ticket finds its tab again", async () => {
  const page = await asSam('myTickets');
  await tab(page, 'Past Drawings').click();
  await ticket(page, /Winning Ticket!/).click();
  await page.getByRole('heading', { name: 'Winning Ticket!' }).waitFor();
  await page.goBack();
  await page.getByRole('tab', { name: 'Past Drawings', selected: true }).waitFor();
});

test('a notice of results is switched, and a refused change is taken back', async () => {
  const switches = { allowSSN: true, allowPushNotifications: true };
  const page = await player.open({ platform: 'iOS', switches, expectedErrors: /500/ });
  await button(page, 'Sign In / Join').click();
  await typeCredentials(page);
  await signedInAs(page, 'Sam');
  await readMessage(page, 'registered for push notifications');
  await page.evaluate(() => location.assign('#myTickets'));
  await button(page, 'Winning Notifications').click();
  const notice = page.getByRole('switch', { name: 'Non-Winning Tickets' });
  // Remembers the state instead of assuming one, so the test holds whichever way the switch
  // starts.
  const wasOn = await notice.isChecked();
  await refuse(page, { kind: 'error', path: '/notifications-preferences', times: 1 });
  await notice.click();
  await readMessage(page, 'problem while updating your push notifications');
  expect(await notice.isChecked()).toBe(wasOn);

  // Set up before the click and awaited before leaving, so the change has been accepted by the
  // time the panel is opened again.
  const saved = page.waitForResponse((reply) => reply.request().method() === 'PUT' && reply.ok());
  await notice.click();
  await saved;
  await tab(page, 'Past Drawings').click();
  await button(page, 'Winning Notifications').click();
  expect(await notice.isChecked()).toBe(!wasOn);
});

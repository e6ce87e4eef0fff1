/*
 * Follows players through the club's promotions: entering scanned tickets, looking at entries and
 * prizes, and meeting closed or failing drawings. Most tests start signed in on a club route
 * through inClub; the first signs in by hand, and the last stays a visitor. Tickets are made by
 * ticketOf and handed over by scanTicket, which works inside the dialog that the page has opened.
 * Two ways back are used and must not be confused: the browser's own history and the button in the
 * app's header.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { scan } from './support/phone';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { openSignIn, readMessage, typeCredentials } from './support/signIn';

const player = usePlayer();
/**
 * Opens a club route for a kept player. Tests that provoke failing answers pass a pattern for the
 * errors they expect.
 */
const inClub = (route: string, expectedErrors?: RegExp) =>
  player.open({ route: `player/tolvernclub/${route}`, prepare: keptPlayer(), expectedErrors });

/**
 * Makes a code of 28 digits that begins with the game: ticketOf('01709') gives
 * 0170900110203410004481270001. Tickets of different games share all the other digits.
 */
const ticketOf = (game: string, serial = 1) => `${game}0011020341000448127000${serial}`;
/**
 * Without the exact option a name matches as part of the label and in any case, unlike the heading
 * below.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name });
const link = (page: Page, name: string | RegExp) => page.getByRole('link', { name });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).waitFor();
const goBack = (page: Page) => page.locator('#headerBackButton').click();

/**
 * The page itself can have a button of the same name, so the search is kept to the dialog, which
 * must be open already.
 */
async function scanTicket(page: Page, code: string) {
  await page.getByRole('dialog').getByRole('button', { name: 'Scan my Ticket now' }).click();
  await scan(page, code);
}

test('a player signs in, collects a set for Glimmerfold, and takes the entry back', async () => {
  const page = await player.open();
  await openSignIn(page);
  await typeCredentials(page);
  await heading(page, 'Tolvern Club');
  await expectAccessible(page);
  await link(page, 'Glimmerfold').click();
  await page.getByRole('region', { name: 'Collector' }).getByRole('button', { name: 'Enter your tickets' }).click();
  await scanTicket(page, ticketOf('01709'));
  // Game 01709 does not belong to this set. The refused ticket takes no place, as the three right
  // ones are still added afterwards.
  await readMessage(page, 'Please scan a different ticket');
  for (const game of ['01712', '01711', '01710']) {
    await button(page, 'Add ticket').click();
    await scanTicket(page, ticketOf(game));
  }
  await page.getByText('Tide Pool').waitFor();
  await expectAccessible(page);

  // The browser's way back and forth neither loses a ticket nor brings one again.
  await page.goBack();
  await link(page, 'Eligible Games').waitFor();
  await page.goForward();
  // Submits without scanning again, so the three tickets survived the way back and forth.
  await button(page, 'Submit entries').click();
  await link(page, 'View Entries').click();
  await link(page, /Glimmerfold Collector/).click();
  await page.getByText(`Night Fern - ${ticketOf('01711')}`).waitFor();
  await expectAccessible(page);

  await button(page, 'Delete').click();
  // Deleting is asked about first; the button in the dialog, not the one on the page, carries it
  // out.
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await readMessage(page, 'successfully deleted');
  await page.getByText('No results found').waitFor();
  // The list stands in place of the entry, too.
  await page.goBack();
  await page.goBack();
  await page.getByRole('region', { name: 'Collector' }).waitFor();
});

// Covers a ticket the server turns down and a home page that cannot load its drawings after a good
// entry.
test('Brassmoor marks a ticket that was entered before, and confirms the next whatever its home says', async () => {
  const page = await inClub('brassmoor', /400|500/);
  await button(page, 'Scan my Ticket now').click();
  // Differs from the ticket of 01709 made by ticketOf in its last four digits only.
  await scanTicket(page, '0170900110203410004481273551');
  await button(page, 'Submit entries').click();
  await readMessage(page, 'Already entered into drawing.');
  // The message is read once as a notice and then looked for beside the ticket, where it has to
  // stay. With only this marked ticket in the list there is nothing to submit.
  await page.getByRole('listitem').getByText('Already entered into drawing.').waitFor();
  expect(await button(page, 'Submit entries').count()).toBe(0);

  await button(page, 'Delete').click();
  await button(page, 'Add ticket').click();
  await scanTicket(page, ticketOf('01708'));
  await button(page, 'Submit entries').waitFor();
  // This game asks for a white ticket.
  await expectAccessible(page);
  // Set after the ticket is in the list and just before submitting, so the failure hits the
  // drawings read afterwards. Submit More must be offered all the same.
  await refuse(page, { kind: 'error', path: '/second-chance/draws', times: 1 });
  await button(page, 'Submit entries').click();
  await page.locator('#tryAgain').waitFor();
  await link(page, 'Submit More').click();
  await button(page, 'Add ticket').waitFor();
});

test('a closed drawing is told, and drawings that could not be read are not called none', async () => {
  // The route itself names the drawing, 999, and the ticket, so no scan is needed.
  const page = await inClub(`scan/glf/confirm/999/${ticketOf('01710')}`, /500/);
  await page.getByText('The entry period for this drawing has ended.').waitFor();
  // Has to be in place before the message is dealt with, because the page reads the drawings after
  // that.
  await refuse(page, { kind: 'error', path: '/second-chance/draws', times: 1 });
  await readMessage(page, 'has ended');
  await button(page, 'Try again').waitFor();
  // A failed reading must not look like an empty one. The refusal held for one request, so Try
  // again succeeds.
  expect(await page.getByText('There are no open draws').count()).toBe(0);
  await button(page, 'Try again').click();
  await heading(page, 'Glimmerfold Ten');
});

test("a promotion's pages tell of games, entries and winners, and lead back to it", async () => {
  const page = await inClub('brassmoor', /400/);
  await link(page, 'Eligible Games').click();
  await button(page, 'Sort').click();
  await page.getByRole('option', { name: 'Cost descending' }).click();
  // Polled, since the rows change their order some time after the option is clicked.
  await expect.poll(() => page.locator('li.row').first().innerText()).toContain('Golden Embers');
  await goBack(page);

  await link(page, 'My Entries').click();
  const entries = link(page, /Brassmoor Weekly/);
  await expect.poll(() => entries.count()).toBe(1);
  await page.getByLabel('Search Drawings').selectOption('Last year');
  // The second entry exists only once last year's have arrived; the click waits for it. That old
  // entry is locked, so deleting it is refused.
  await entries.nth(1).click();
  await button(page, 'Delete').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await readMessage(page, 'entries are considered locked');
  await goBack(page);
  await heading(page, 'My Entries');
  await goBack(page);

  await link(page, /Results & Winners/i).click();
  // The link opens a new page. The wait is started together with the click, or the page could open
  // unnoticed; the promotion stays in the first page.
  const [outside] = await Promise.all([page.context().waitForEvent('page'), link(page, 'on our web site').click()]);
  await outside.waitForURL(/content\/second-chance$/);
  await heading(page, 'Latest winners');
});

test('the outside service knows the player, and takes tickets for Nettlecrest and a special promotion', async () => {
  const page = await inClub('nettlecrest');
  // A frame locator is looked up afresh at each use, so this one serves whichever page shows the
  // outside service at the moment.
  const frame = page.frameLocator('iframe');
  await button(page, 'Scan my Ticket now').click();
  await scanTicket(page, ticketOf('01709'));
  await frame.getByText('has brought you a symbol').waitFor();
  await goBack(page);

  await link(page, 'Special Promotion').click();
  await heading(page, 'Special Promotion');
  await button(page, 'Scan my Ticket now').click();
  await scanTicket(page, ticketOf('01710'));
  await frame.getByText('is in the drawing').waitFor();
  await goBack(page);
  await link(page, 'My Tickets').click();
  await frame.getByText('0171001102034100004').waitFor();
  // The ticket handed in for Nettlecrest must not be listed under the special promotion. Counting
  // makes sense only after the other ticket has appeared, when the list is loaded.
  expect(await frame.getByText('0170001102034100004').count()).toBe(0);
});

test('the list of prizes can be sorted, and opens a voucher', async () => {
  const page = await inClub('nqk/myPrizes');
  await button(page, 'Sort').click();
  await page.getByRole('option', { name: 'Offer - Ascending' }).click();
  await expectAccessible(page);
  // Opens the first voucher in the sorted table, so finding C-288 depends on the order as well.
  await page.getByRole('table').getByRole('button').first().click();
  await page.frameLocator('iframe').getByText('C-288').waitFor();
});

test('a visitor reads the questions and the promotions, but gets no further', async () => {
  // Opened without a kept player, so nobody is signed in.
  const page = await player.open({ route: 'player/tolvernclub/faqs' });
  await page.getByText('I have forgotten my password').click();
  await expectAccessible(page);
  await link(page, 'Ask for a new password').click();
  await page.locator('#forgotPasswordPopup').waitFor();
  // Replaces only the part after the hash, which keeps the address the test server happens to
  // have.
  await page.goto(page.url().replace(/#.*/, '#player/promotions'));
  await heading(page, 'Winter Lights');
  // The promotion's own page is closed to a visitor, who ends up at the draw games instead.
  await page.goto(page.url().replace(/#.*/, '#player/tolvernclub/brassmoor'));
  await heading(page, 'Draw Games');
});

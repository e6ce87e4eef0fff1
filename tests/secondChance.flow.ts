/*
 * Covers the Second Chance pages from a visitor's first tap to tickets, drawings, winners, entries
 * and help, and the promotions that lead there. A test starts either signed out and passes the
 * sign-in popup on its way, or with a kept player who is signed in from the start. Failures are
 * set up just before the tap that meets them and mostly last for one request, so that the same
 * test can also check the retry. Lists are read at once and without waiting, so a wait for some
 * visible sign of the new state comes first.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { scan } from './support/phone';
import { expectAccessible, refuse, usePlayer } from './support/player';

const player = usePlayer();
/**
 * The second argument names the errors that a test provokes itself, such as /500/ for a refused
 * list.
 */
const asSam = (route: string, expectedErrors?: RegExp) => player.open({ route, prepare: keptPlayer(), expectedErrors });

/**
 * Puts the five digits of the game before the same 23 digits, 28 in all, so that two tickets
 * differ in their game alone: 01709 is entered, 01702 stays in progress and 01701 does not
 * qualify.
 */
const ticketOf = (game: string) => `${game}00110203410004481270001`;
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const link = (page: Page, name: string | RegExp) => page.getByRole('link', { name });
/**
 * Gives a function that reads the titles as they stand at that moment. It does not wait, so
 * callers first wait for a tile or a button that belongs to the new list.
 */
const drawings = (page: Page) => () => page.locator('[data-qz-selector=detailsBtn] .tile__title').allInnerTexts();

/**
 * Fills in the popup that an earlier tap has opened and returns after the last tap, without
 * waiting for the outcome. Callers wait for whatever should follow the sign-in.
 */
async function signIn(page: Page) {
  const popup = page.getByRole('dialog', { name: 'Sign in' });
  await popup.getByLabel('Email').fill('sam@example.com');
  await popup.getByLabel('password').fill('Lottery1');
  await popup.getByRole('button', { name: 'Sign In' }).click();
}

test('a visitor signs in on the way, scans two tickets and finds the new entry', async () => {
  const page = await player.open();
  await page.getByRole('link', { name: 'Play Now Second Chance' }).click();
  await button(page, 'Submit a ticket').click();
  await signIn(page);
  await button(page, 'Scan Ticket Barcode').click();
  // Waiting for the two old entries first gives the later count its meaning: the third can then
  // come only after the scan. The limit of 15 seconds replaces the much shorter default of a poll.
  await expect.poll(() => page.locator('.recent-entry').count(), { timeout: 15_000 }).toBe(2);
  await scan(page, '0412031000000412167600');
  await page.getByText('has entered into a Second Chance draw').waitFor();
  await expect.poll(() => page.locator('.recent-entry').count(), { timeout: 15_000 }).toBe(3);
  await expectAccessible(page);

  await button(page, 'Submit another ticket').click();
  // The scanner has to open straight from the tap above, with no further choice between camera and
  // typing.
  await scan(page, ticketOf('01709'));
  await button(page, 'View more info').click();
  await page.getByRole('heading', { name: 'Draws & Prizes' }).waitFor();
});

test('a visitor who gives up one sign-in is led by the next to the page that it was for', async () => {
  const page = await player.open({ route: 'secondChance' });
  await button(page, 'Submit a ticket').click();
  // Giving up here must also drop the page that the sign-in was meant for. The next sign-in starts
  // from another link and has to end at the results, not at the ticket.
  await page.getByRole('dialog', { name: 'Sign in' }).locator('[data-qz-selector=popupClose]').click();
  await expectAccessible(page);
  await link(page, 'Results and Winners').click();
  await signIn(page);
  await page.getByText('Spring Second Chance').waitFor();
});

test('recent entries that fail after the sign-in leave the way to a ticket open', async () => {
  const page = await player.open({ route: 'secondChance', expectedErrors: /500/ });
  // Fails one request and then steps aside, so Try Again gets the usual answer. It is set before
  // the sign-in because the entries are asked for right after it.
  await page.route('**/self/submissions?*', (route) => route.fulfill({ status: 500 }), { times: 1 });
  await button(page, 'Submit a ticket').click();
  await signIn(page);
  await page.locator('[data-qz-selector=tryAgain]').waitFor();
  // The press needs the button to exist and focuses it, so this step also shows that the failed
  // list has not taken the way to the scanner with it.
  await button(page, 'Scan Ticket Barcode').press('Escape');
  await button(page, 'Try Again').click();
  await page.getByRole('heading', { name: 'My Recent entries' }).waitFor();
});

test('typed codes get their verdicts in their order, and survive a failure', async () => {
  const page = await asSam('secondChance/manualEntry', /400/);
  const codes = [ticketOf('01709'), ticketOf('01702'), '<i>1</i>', '0171100440807260031299084417', ticketOf('01701')];
  // With one field to begin with, five taps make six, and the removal below leaves five, one for
  // each code.
  for (const _ of codes) await button(page, '+ Add Another Ticket').click();
  await button(page, 'Remove this ticket').first().click();
  await button(page, 'Submit Code').click();
  // Counting starts at zero, so this waits for the fifth message: each empty field has to
  // complain, not just the first.
  await page.getByText('Required').nth(4).waitFor();
  for (const [index, code] of codes.entries()) await page.getByRole('textbox').nth(index).fill(code);
  await expectAccessible(page);

  // Refuses the first sending only. The second tap on Submit Code follows without any typing, so
  // it succeeds only if the form has kept the codes through the error.
  await refuse(page, { kind: 'error', status: 400, path: '/self/submissions', times: 1 });
  await button(page, 'Submit Code').click();
  await page.getByRole('dialog', { name: 'Error' }).locator('#closeButton').click();
  await button(page, 'Submit Code').click();
  await expect
    .poll(() => page.locator('.verdict p').allInnerTexts(), { timeout: 15_000 })
    .toEqual([
      `Your ticket with code ${codes[0]} has entered into a Second Chance draw.`,
      `Your ticket with code ${codes[1]} is in progress.`,
      'Your Ticket <i>1</i> is invalid.',
      `Your ticket with code ${codes[3]} is a duplicate.`,
      `Your ticket with code ${codes[4]} does not qualify for Second Chance draws.`,
    ]);
  await button(page, 'Submit another ticket').click();
  // Reading the value needs exactly one textbox, so this checks that the new form is back to a
  // single field as well as that it is empty.
  expect(await page.getByRole('textbox').inputValue()).toBe('');
});

test('the page of the scanner asks for the age first, and tells a locked account', async () => {
  const page = await player.open({ route: 'secondChance/autoEntry', prepare: keptPlayer() });
  // The pattern has no query part, so it catches the sending of a ticket and leaves requests for
  // the list of entries, which carry a query, alone.
  await page.route('**/self/submissions', (route) => route.fulfill({ json: [{ code: '1', accountDisabled: true }] }));
  // The button stays disabled until the switch for the age is on; the tap further down would
  // otherwise wait in vain.
  expect(await button(page, 'Scan barcode').isDisabled()).toBe(true);
  await page.getByRole('switch').check();
  await expectAccessible(page);
  await button(page, 'Scan barcode').click();
  await scan(page, '1');
  await page.getByText('Your account has been locked.').waitFor();
});

test('drawings are sorted and filtered, and come unfiltered after their details', async () => {
  const page = await asSam('secondChance/drawsAndPrizes', /500/);
  await page.getByText('Spring Second Chance').waitFor();
  // Kept as the reference for the end of the test, where the list has to be the same again, in
  // content and in order.
  const all = await drawings(page)();
  expect([all.length, all[0]]).toEqual([10, 'Brassmoor Weekly']);
  await button(page, 'Sort').click();
  await page.getByRole('option', { name: 'Highest Value of Prize' }).click();
  // The new order is read once, without a retry, so the tile with its sum has to be there first.
  await button(page, /^Lotto Millionaire.*\$1,250,000\.00/).waitFor();
  expect((await drawings(page)())[0]).toBe('Lotto Millionaire');

  await button(page, 'Show me results for').click();
  // Set before the game is chosen, so that the filtered request is the one that fails. The list
  // must then be empty instead of showing the earlier drawings under the new filter.
  await refuse(page, { kind: 'error', path: '/self/draws', times: 1 });
  await button(page, 'All Games').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Powerball' }).click();
  await button(page, 'Try Again').waitFor();
  expect(await drawings(page)()).toEqual([]);
  await button(page, 'Try Again').click();
  await button(page, /^Powerball Night Out/).waitFor();
  // The retry has to repeat the request with the chosen game; a retry without the filter would
  // bring back all ten drawings.
  expect(await drawings(page)()).toEqual(['Powerball Night Out']);
  await expectAccessible(page);

  await button(page, /^Powerball Night Out/).click();
  expect(await page.locator('dt:text("My Submissions") + dd').innerText()).toBe('2');
  await expectAccessible(page);
  await page.locator('#headerBackButton').click();
  await page.getByText('Spring Second Chance').waitFor();
  // Coming back from the details drops both the game and the sorting, so the list equals the one
  // read at the start.
  expect(await drawings(page)()).toEqual(all);
});

test('winners are listed for the period that was chosen last, prize by prize', async () => {
  const page = await asSam('secondChance/resultsAndWinners');
  await button(page, /^Spring Second Chance/).click();
  await button(page, 'See all winners').click();
  await page.getByRole('table').waitFor();
  // Cells of a row are joined by tabs. The first two rows are skipped; the last one shows dashes
  // where name and place are absent.
  expect((await page.locator('tbody tr').allInnerTexts()).slice(2)).toEqual([
    '$6,250.00\tMei W.\tLarkfield',
    '$12,500.00\t--\t--',
  ]);
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await page.locator('#headerBackButton').click();

  await button(page, 'Show me results for').click();
  await button(page, /^Spring Second Chance/).waitFor();
  // Listening starts before the choice is made, as the end of the request could otherwise pass
  // unnoticed.
  const overtaken = page.waitForEvent('requestfinished', (request) => request.url().includes('type=lotto'));
  // Slows the next matching request only, which is the one for Lotto. The later choices are
  // answered at normal speed and overtake it.
  await refuse(page, { kind: 'slow', path: '/second-chance/draws', times: 1 });
  // Sent as bare events, because a normal click waits until its target can be clicked and might
  // let the slow answer arrive before the next choice.
  await page.getByLabel('Lotto').dispatchEvent('click');
  await page.getByLabel('Orchard 7').dispatchEvent('click');
  await page.getByLabel('Last Week').dispatchEvent('click');
  // The late answer has to be in before the list is read; otherwise the test would pass even if
  // that answer replaced the newer one a moment later.
  await overtaken;
  await page.locator('[data-qz-selector=loader]').waitFor({ state: 'detached' });
  expect(await drawings(page)()).toEqual(['Orchard Harvest Weekend']);
});

test('entries come page by page, and anew for a filter', async () => {
  const page = await asSam('secondChance');
  await link(page, 'View All').click();
  // Scrolling to the fifth entry and on with the wheel reaches the end of what is loaded. The
  // seventh entry then has to follow.
  await page.locator('.entry').nth(4).scrollIntoViewIfNeeded();
  await page.mouse.wheel(0, 2000);
  await page.locator('.entry').nth(6).waitFor();
  await page.getByText('Show more Details').first().click();
  await page.getByText('0170900110203410004481273551').waitFor();
  await expectAccessible(page);

  await button(page, 'Show me results for').click();
  await page.getByLabel('Last Week').check();
  // Polled, because the earlier entries can still stand while the filtered ones are on their way.
  await expect
    .poll(() => page.locator('.entry h2').allTextContents(), { timeout: 15_000 })
    .toEqual(['Lantern Lane', 'Powerball']);
  await button(page, 'All Games').click();
  // Adds the game to the period that is still set. The two entries of last week belong to other
  // games, so nothing is left.
  await page.getByRole('dialog').getByRole('button', { name: 'Lotto' }).click();
  await page.getByRole('heading', { name: 'No results' }).waitFor();
});

test('a visitor reads how it works', async () => {
  const page = await player.open({ route: 'secondChance' });
  await link(page, 'How it works').click();
  for (const [name, text] of [
    [/^How Second Chance works/, 'A ticket that lost can still win'],
    [/^Rules/, 'How to enter'],
    [/^FAQ/, 'Does it cost anything to enter?'],
    [/^How to claim/, 'If your entry is drawn'],
  ] as const) {
    await link(page, name).click();
    await page.getByText(text, { exact: true }).waitFor();
    await expectAccessible(page);
    // The four links stand on the page before, so each round has to return there or the next link
    // would not be found.
    await page.locator('#headerBackButton').click();
  }
  await link(page, /^How to claim/).click();
  // The wait for the new window starts together with the tap; started after it, it could miss the
  // window.
  const [site] = await Promise.all([page.waitForEvent('popup'), link(page, 'Second Chance web site').click()]);
  expect(new URL(site.url()).pathname).toBe('/content/second-chance');
});

test("the club's menu has its promotions for players alone", async () => {
  const page = await player.open({ route: 'menu' });
  await link(page, 'Second Chance / Tolvern Club').click();
  const menu = page.getByRole('navigation', { name: 'Tolvern Club' });
  await menu.waitFor();
  expect(await menu.getByRole('listitem').allInnerTexts()).toEqual(['Sign In / Join', 'Tolvern club faqs']);
  // Works only while the menu has a single button, which for a visitor is the one to sign in.
  await menu.getByRole('button').click();
  await signIn(page);
  await page.waitForURL(/#player\/tolvernclub\/home$/);
  // Signing in leads away to the club's home, so the test goes back to see the same menu as a
  // player.
  await page.goBack();
  await menu.getByRole('link', { name: 'Brassmoor' }).waitFor();
  await expectAccessible(page);
});

test('a promotion on the home page opens its page, or takes tickets after the sign-in', async () => {
  const page = await player.open();
  const [site] = await Promise.all([page.waitForEvent('popup'), button(page, /^Powerball Night Out/).click()]);
  expect(new URL(site.url()).pathname).toBe('/content/second-chance');
  await button(page, /^Scratch-Offs Second Chance/).click();
  await signIn(page);
  await page.getByRole('heading', { name: 'My Recent entries' }).waitFor();
  // The same promotion again, now signed in: it has to lead on without the popup.
  await button(page, /^Scratch-Offs Second Chance/).click();
  await link(page, 'Manually Enter a Ticket Code').click();
  await button(page, 'More information on Finding Ticket Number').click();
  await page.getByText('The ticket number is printed below the barcode').waitFor();
});

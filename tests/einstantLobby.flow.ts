/*
 * Walks through the lobby, catalogue, cart and game pages of the instant games, as a visitor and
 * as a buyer. The small locators at the top are looked up afresh at each use, so they stay valid
 * while the page redraws. Opening a game puts a frame over the app, and `leaveGame` closes it
 * again before a flow goes on in the lobby. Server failures and counted requests are set up ahead
 * of the step that causes them.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { asBuyer, confirm, goTo, taken } from './support/buying';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { openSignIn, typeCredentials } from './support/signIn';

const player = usePlayer();

const ON = { allowEInstants: true };
const FOR_LATER = { ...ON, multipleEinstantsCheckout: true };

/**
 * `exact` matters for plain strings, which would otherwise match any button whose name contains
 * them; a pattern ignores it, hence the `^` in those used here.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const section = (page: Page, name: string) => page.getByRole('region', { name });
/**
 * Reads the titles as they are at that moment and gives an empty list when there are none. It
 * doesn't wait, so callers poll it.
 */
const names = (page: Page) => page.locator('.catalog .tile__title').allTextContents();
const frame = (page: Page) => page.locator('#gameIframe');

/** As a pause of the app does. */
async function leaveGame(page: Page) {
  // The page posts to itself: '/' as the target limits the message to its own origin. The frame
  // going away is the sign that the app has acted on it.
  await page.evaluate(() => window.postMessage('close', '/'));
  await frame(page).waitFor({ state: 'detached' });
}

test('a visitor goes from the home page through lobby and catalogue to the odds of a game, and tries it', async () => {
  const page = await player.open({ switches: { ...ON, enableSocialSharing: true } });
  await page.getByRole('link', { name: 'Play Now Instant Win' }).click();
  await section(page, 'Recent winners').getByText('Robin just won $5,000.00').waitFor();
  expect(await section(page, 'Featured').getByRole('button').count()).toBe(6);
  await expectAccessible(page);

  await page.getByRole('link', { name: 'See All Games' }).click();
  await expect.poll(() => names(page)).toHaveLength(50);
  // The catalogue first shows 50 games and adds the other 7 once its end is scrolled into view,
  // which makes 57.
  await page.locator('.catalog li').last().scrollIntoViewIfNeeded();
  await page.mouse.wheel(0, 2000);
  await expect.poll(() => names(page)).toHaveLength(57);
  await button(page, /^Lanternquest/).click();
  const popup = page.getByRole('dialog', { name: 'Lanternquest' });
  await popup.getByText('Win up to $150,000 instantly!').waitFor();
  await popup.getByRole('button', { name: /share/i }).waitFor();
  await popup.getByText('hides nine prizes').waitFor();
  await popup.getByRole('tab', { name: 'Odds and Prizes' }).click();
  await popup.getByRole('row', { name: '1 $150,000.00 2 / 222000' }).waitFor();
  await expectAccessible(page);
  await button(page, 'Try Lanternquest').click();
  await frame(page).waitFor();
});

test('the catalogue is filtered and sorted, and begins afresh at the next visit', async () => {
  const page = await player.open({ switches: ON, route: 'game/einstants/home' });
  await page.getByRole('link', { name: 'See All Games' }).click();
  await button(page, 'Sort').click();
  await page.getByRole('option', { name: 'Price-Low to High' }).click();
  await button(page, 'Filter').click();
  for (const name of ['Luck', '$2', '$5']) await page.getByRole('checkbox', { name, exact: true }).check();
  await expect.poll(() => names(page)).toEqual(['Luckyorbit', 'Ambercharm', 'Thundercharm', 'Silvercharm']);
  await expectAccessible(page);

  await button(page, 'Clear all').click();
  // Clearing the filters leaves the sorting alone: Moonmarket leads here, while an untouched
  // catalogue begins with Jadevault, as the end of this test shows.
  await expect.poll(async () => (await names(page))[0]).toBe('Moonmarket');
  expect(await button(page, 'Clear all').count()).toBe(0);
  // The two filters have no game in common, and the empty result is told twice, in the filter
  // dialog and in the list behind it.
  for (const name of ['Winter', '$10']) await page.getByRole('checkbox', { name, exact: true }).check();
  await page.getByRole('dialog', { name: 'Filter' }).getByText('No results found.').waitFor();
  await page.locator('[data-qz=catalog-list]').getByText('No results found.').waitFor();

  await page.goBack();
  await page.getByRole('link', { name: 'See All Games' }).click();
  await expect.poll(async () => (await names(page))[0]).toBe('Jadevault');
});

test('games are bought for later through the cart, and wait in the lobby and on their own page', async () => {
  const page = await player.open(asBuyer({ switches: FOR_LATER, route: 'game/einstants/catalog' }));
  await button(page, /^Luckyorbit/).click();
  await button(page, 'Add Luckyorbit').click();
  await page.getByRole('radio', { name: '$2.00' }).check();
  await page.getByRole('radio', { name: '3', exact: true }).check();
  // Three games at $2.00 each make $6.00.
  expect(await page.getByRole('status', { name: 'Total Price' }).innerText()).toBe('$6.00');
  await expectAccessible(page);
  await button(page, 'Add to Cart').click();
  // The cart holds an entry for each game, not one entry with a quantity of 3.
  await expect.poll(() => page.getByRole('article', { name: 'Luckyorbit' }).count()).toBe(3);
  await page.getByRole('button', { name: /^(Checkout|Buy)/ }).click();
  await confirm(page);
  await button(page, 'Play Now').first().click();
  await frame(page).waitFor();
  await leaveGame(page);
  // Counted in cents: the $6.00 shown earlier is 600 here.
  expect((await taken(page)).money).toBe(600);

  await goTo(page, 'game/einstants/home');
  await section(page, 'My Purchased Games').getByRole('link', { name: 'View All' }).click();
  // The game that was opened and left is still among the three, since leaving doesn't finish it.
  // Riverstones was waiting before this purchase.
  await expect.poll(() => names(page)).toEqual(['Luckyorbit', 'Luckyorbit', 'Luckyorbit', 'Riverstones']);
  await expectAccessible(page);
  await button(page, /^Riverstones/).click();
  await frame(page).waitFor();
});

test('the lobby tells of a failure, and is drawn anew for who signs in', async () => {
  const page = await player.open({
    switches: FOR_LATER,
    route: 'game/einstants/home',
    expectedErrors: /500/,
    // Has to be in place before the page loads, as the lobby reads the winners on opening. It
    // fails once, so "Try Again" succeeds.
    prepare: (page) => refuse(page, { kind: 'error', path: 'winning-games', times: 1 }),
  });
  await button(page, 'Try Again').click();
  await button(page, 'Login / Register').click();
  await typeCredentials(page);
  await section(page, 'My Purchased Games').getByText('Riverstones').waitFor();
});

test('the lobby leads to a game played before, and back into the unfinished one', async () => {
  const page = await player.open(asBuyer({ switches: ON, route: 'game/einstants/home' }));
  await section(page, 'Recently Played')
    .getByRole('button', { name: /^Cloverlane/ })
    .click();
  await page.getByRole('dialog', { name: 'Cloverlane' }).waitFor();
  await page.keyboard.press('Escape');
  // `count` doesn't wait, but the lobby has been drawn by now: a game was already picked from
  // "Recently Played".
  expect(await section(page, 'Recent winners').count()).toBe(0);
  await button(page, "Let's Go").click();
  await frame(page).waitFor();
  // The wait is set up before the game is left, because the lobby may ask again the moment the
  // frame closes; it is awaited only afterwards.
  const readsAgain = page.waitForRequest(/uniquely-played/);
  await leaveGame(page);
  await readsAgain;
});

// Each row is a way to reach the sign-in from the game's page: through the purchase button, or
// through the general sign-in. Both must end in the same single question.
test.each([
  ['for the purchase', (page: Page) => button(page, 'Buy & Play').click()],
  ['of their own accord', openSignIn],
])("a visitor who signs in on a game's page %s is asked to buy, once", async (_why, askToSignIn) => {
  const page = await player.open({
    switches: { ...FOR_LATER, harnwickPhase: 1 },
    route: 'game/einstants/details/9012/401',
  });
  // Each request for unfinished games stands for one start of a purchase. Listening begins before
  // the sign-in, so a second start would bring the count to 2 and fail the test, even if just one
  // dialog were seen.
  let purchases = 0;
  page.on('request', (request) => request.url().includes('unfinished-only') && purchases++);
  await page.getByRole('tab', { name: 'ODDS AND PRIZES' }).click();
  await page.getByText('There is a 1 in 3.70 overall chance').waitFor();
  await expectAccessible(page);
  await askToSignIn(page);
  await typeCredentials(page);
  await page.getByRole('dialog', { name: 'Confirm purchase' }).getByText('Starlitdiner').waitFor();
  // The address is compared too, so that signing in can't quietly move the player to another page.
  expect([purchases, new URL(page.url()).hash]).toEqual([1, '#game/einstants/details/9012/401']);
});

test('the address of a game that is not on sale leads to the catalogue', async () => {
  const page = await player.open({ switches: ON, route: 'game/einstants/details/8000/415' });
  await page.getByRole('heading', { name: 'Instant Win Games Catalogue' }).waitFor();
});

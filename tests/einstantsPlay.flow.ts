/*
 * Plays one game from its page in the app to its end, for free and for money, with the purchase
 * confirmed in the game or by the app. `open` sets the switches, `playAsSam` adds the sign-in, and
 * `buyInGame` pays inside the frame. Sam starts with $125.50 and the usual game costs $10.00, so
 * the balance shown in the game tells whether a purchase was charged, and how often. The failure
 * tests hold back or refuse single requests, then look at where the player ends up.
 */
import type { Page, Route } from 'playwright-core';
import { expect, test } from 'vitest';
import { game, openFields, tap } from './support/einstants';
import { happen } from './support/phone';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { readMessage, signInPopup, typeCredentials } from './support/signIn';

const player = usePlayer();

const JADEVAULT = 'game/einstants/details/9013/400';
const VERSION_1 = { harnwickFolder: 'harnwick1', harnwickFileName: '/Harnwick.js' };

/** With several games allowed, the one that Sam has bought for later isn't in the way. */
const open = (visit: Visit = {}) =>
  player.open({
    features: 'sales',
    route: JADEVAULT,
    ...visit,
    switches: { allowEInstants: true, multipleEinstantsCheckout: true, ...visit.switches },
  });

const play = (page: Page) => page.locator('#pageContent [data-qz-selector=play]').click();
const frameGone = (page: Page) => page.locator('#gameIframe').waitFor({ state: 'detached' });
const showsBalance = (page: Page, amount: string) => game(page).getByText(`Balance ${amount}`).waitFor();

/**
 * Resolves once the credentials are typed, without waiting for the game. A test that needs the
 * game on screen waits for its balance or taps something in it.
 */
async function playAsSam(visit?: Visit) {
  const page = await open(visit);
  await play(page);
  await typeCredentials(page);
  return page;
}

/**
 * For games that confirm within the frame. With `harnwickPhase: 1` the question comes from the
 * app's own dialog instead, and those tests answer it there.
 */
async function buyInGame(page: Page) {
  await tap(page, 'Play for $');
  await tap(page, 'Confirm');
}

test('a visitor tries a game, and is offered none for money', async () => {
  const page = await open();
  await page.getByRole('button', { name: 'Try' }).click();
  await tap(page, 'Try for free');
  // Eight of the nine fields leave the game unfinished for the accessibility check; the ninth ends
  // it.
  await openFields(page, 1, 2, 3, 4, 5, 6, 7, 8);
  // Index 0 is the app's own page, index 1 the frame with the game.
  await expectAccessible(page.frames()[1]!);
  await openFields(page, 9);
  await game(page).getByText('You would have won $50').waitFor();
  expect(await game(page).getByRole('button', { name: 'Play for money' }).count()).toBe(0);
  await tap(page, 'Exit');
  await frameGone(page);
});

test.each([
  ['version 2', {}],
  ['version 1', VERSION_1],
])('under %s a game that is left half-way goes on after a reload, and pays once', async (_, switches) => {
  const page = await open({ switches });
  await play(page);
  // Ticked so that the sign-in outlives the reload below, after which the game is opened with no
  // credentials typed.
  await signInPopup(page)
    .getByRole('checkbox', { name: /keep me/i })
    .check();
  await typeCredentials(page);
  await showsBalance(page, '$125.50');
  await buyInGame(page);
  await openFields(page, 2, 5, 7);
  // Opened fields carry a label such as "Field 2:" followed by what they hold, so comparing the
  // labels covers both which fields are open and their contents.
  const opened = () =>
    game(page)
      .getByRole('button', { name: /^Field \d:/ })
      .evaluateAll((all) => all.map((field) => field.ariaLabel));
  const before = await opened();
  await tap(page, 'Exit');
  await frameGone(page);

  await page.reload();
  await play(page);
  await page.getByRole('button', { name: 'Play Now' }).click();
  // $125.50 less the price of $10.00. The win of $50 later brings it to $165.50; a second charge
  // would show as $155.50.
  await showsBalance(page, '$115.50');
  await expect.poll(opened).toEqual(before);
  // Guards the comparison above, which two empty lists would pass as well.
  expect(before).toHaveLength(3);
  await tap(page, 'Reveal all');
  await game(page).getByText('You won $50').waitFor();
  await showsBalance(page, '$165.50');
});

test('in phase 1 the app buys the game, and offers it again afterwards', async () => {
  const page = await playAsSam({ switches: { harnwickPhase: 1 } });
  await page.getByRole('dialog', { name: 'Confirm purchase' }).getByRole('button', { name: 'Confirm' }).click();
  await showsBalance(page, '$115.50');
  await tap(page, 'Reveal all');
  await tap(page, 'Done');
  // The offer to play again names the price and leads back to the app's confirmation, so another
  // purchase is not made by this press alone.
  await page.getByRole('button', { name: 'For $10.00 play again' }).click();
  await page.getByRole('dialog', { name: 'Confirm purchase' }).waitFor();
});

test('a game of the remote server is bought and paid, with that server in charge of the sign-in', async () => {
  const page = await playAsSam({ route: 'game/einstants/details/8002/0', switches: { rgsMode: true } });
  await buyInGame(page);
  await tap(page, 'Reveal all');
  // $8 more than the $125.50 at the start: the win less the price.
  await showsBalance(page, '$133.50');
});

test('a server that books and stays silent has charged once', async () => {
  const page = await playAsSam();
  // The purchase is booked but its answer is held back. Set up after the sign-in and before the
  // purchase, and for one request, so later calls are answered as usual.
  await refuse(page, { kind: 'answer-late', path: 'wager/buy/?', times: 1 });
  await buyInGame(page);
  await openFields(page, 1);
  await tap(page, 'Exit');
  await play(page);
  await page.getByRole('button', { name: 'Play Now' }).click();
  // One charge of $10.00. Had the purchase been sent twice, $105.50 would be left.
  await showsBalance(page, '$115.50');
});

test('a move from a try to the money game is confirmed like any purchase, and "Cancel" costs nothing', async () => {
  const page = await playAsSam();
  await tap(page, 'Play for $');
  await tap(page, 'Cancel');
  await frameGone(page);
  await page.getByRole('button', { name: 'Try' }).click();
  await tap(page, 'Play for money');
  await showsBalance(page, '$125.50');
  await tap(page, 'Play for $');
  await game(page).getByRole('dialog', { name: 'Purchase Confirmation' }).getByText('$10.00').waitFor();
});

test('a refusal, a broken file and a pause each end the game', async () => {
  const page = await playAsSam({ platform: 'Android', expectedErrors: /status of (400|500)/ });
  // Each refusal is used up by one request, so the next attempt meets the one registered after it.
  // Without `times` the first would go on answering.
  await refuse(page, { kind: 'error', path: 'wager/buy', status: 400, code: 'SPENDING_LIMIT_EXCEEDED', times: 1 });
  await buyInGame(page);
  await readMessage(page, 'daily, weekly or monthly purchase limit');

  await refuse(page, { kind: 'error', path: 'wager/buy', status: 400, code: 'PLAYER_IS_SELF_EXCLUDED', times: 1 });
  await play(page);
  await buyInGame(page);
  await readMessage(page, 'You have Self Excluded from Playing.');

  await refuse(page, { kind: 'web-page', path: 'apikey.json', times: 1 });
  await play(page);
  await readMessage(page, 'An error occurred');

  await play(page);
  // The full balance after three failed attempts shows that none of them cost anything, and that a
  // failure doesn't keep the game from starting again.
  await showsBalance(page, '$125.50');
  await happen(page, 'pause');
  await frameGone(page);
});

test('a visitor who has been to the cart stays with the game after signing in for it', async () => {
  const page = await open({ route: 'cart' });
  await page.getByText('Shopping Cart').first().waitFor();
  // Changing just the hash keeps the page loaded, so whatever the app remembers of the visit to
  // the cart is still there at the sign-in.
  await page.evaluate((route) => location.assign(`#${route}`), JADEVAULT);
  await play(page);
  await typeCredentials(page);
  await showsBalance(page, '$125.50');
  expect(page.url()).toContain(JADEVAULT);
});

test('a game that never draws itself ends with an error', async () => {
  // The clock has to be replaced before the app starts its timers, or moving it forward would not
  // reach them.
  const page = await open({ prepare: (opened) => opened.clock.install() });
  // A handler that neither answers nor aborts leaves the request hanging, so the game loads
  // without ever being drawn.
  await page.route('**/theme.json', () => {});
  // The clock may move only once the game is loading. The wait is started along with the click, so
  // that the request can't come and go before it.
  await Promise.all([page.waitForRequest('**/theme.json'), page.getByRole('button', { name: 'Try' }).click()]);
  await page.clock.fastForward('01:31');
  await readMessage(page, 'An error occurred');
});

// One row breaks the request off at once, the other leaves it open for good. In both the way out
// is the app's own dialog, since the game can't offer one.
test.each([
  ['page fails', '**/eInstanceWraper.html', (route: Route) => route.abort()],
  ['pictures never come', '**/theme.json', () => {}],
])('a game whose %s can be left', async (_, address, answer) => {
  const page = await open({ expectedErrors: /ERR_FAILED/ });
  await page.route(address, answer);
  await Promise.all([page.waitForRequest(address), page.getByRole('button', { name: 'Try' }).click()]);
  await page.getByRole('dialog', { name: 'Instant Win' }).getByRole('button', { name: 'Close' }).click();
  await frameGone(page);
});

test('a paid game that is closed before it can be seen is said to wait', async () => {
  const page = await playAsSam({ switches: { harnwickPhase: 1 } });
  // Stalled before the purchase is confirmed, so the game is paid for but can't be drawn.
  await page.route('**/theme.json', () => {});
  await page.getByRole('dialog', { name: 'Confirm purchase' }).getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('dialog', { name: 'Instant Win' }).getByRole('button', { name: 'Close' }).click();
  await readMessage(page, 'Your ticket is paid');
});

test("version 1 tells of a refusal on the game's own screen, and the app doesn't say it again", async () => {
  const page = await playAsSam({ switches: VERSION_1, expectedErrors: /status of 400/ });
  await refuse(page, { kind: 'error', path: 'wager/buy', status: 400, code: 'INSUFFICIENT_BALANCE' });
  await buyInGame(page);
  await game(page).getByRole('dialog', { name: 'Your balance is too low' }).getByRole('button').click();
  await frameGone(page);
  // A search on the page doesn't look into frames, so this counts the app's dialogs alone. The
  // refusal has already been told inside the game.
  expect(await page.getByRole('dialog').count()).toBe(0);
});

test.each([
  ['CONTINUE', (page: Page) => game(page).getByRole('dialog', { name: 'Purchase Confirmation' }).waitFor()],
  ['LOGOUT', (page: Page) => readMessage(page, 'Logout Successful.')],
])('after ten minutes a purchase asks first, and %s is followed', async (answer, follows) => {
  const page = await playAsSam({ prepare: (opened) => opened.clock.install() });
  // The game must be running before the clock jumps, so that the ten minutes are counted as play.
  await showsBalance(page, '$125.50');
  // One second past the limit of ten minutes.
  await page.clock.fastForward('10:01');
  await tap(page, 'Play for $');
  await game(page).getByText("You've been playing for 10 minutes").waitFor();
  await expectAccessible(page.frames()[1]!);
  await tap(page, answer);
  await follows(page);
});

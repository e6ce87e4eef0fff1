/*
 * Drives the app in a browser while something around it goes wrong: foreign or odd replies, slow
 * draws, no network, or a new build on the host. The helpers bring a page to a useful state and
 * then put handlers between it and the server. Most tests first let the page settle, break one
 * thing, and check that the player keeps the wager, the favorite or the page. Order matters
 * throughout, because a handler or a lost network affects only the requests that come after it.
 */
import type { Page } from 'playwright-core';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { expect, test } from 'vitest';
import { addToCart, asBuyer, buildTicket, certify, goTo, taken } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { loseNetwork, whenQuiet } from './support/network';
import { refuse, usePlayer } from './support/player';
import { readCode } from './support/readCode';
import { openSignIn, typeCredentials } from './support/signIn';

const player = usePlayer();
const DRAWS = '**/draw-games/draws?*';
/**
 * The name may be part of a longer one, and the first match is taken.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name }).first().click();
/**
 * The click waits for the dialog, so this also proves that an alert came.
 */
const closeAlert = (page: Page) => page.getByRole('dialog').getByRole('button', { name: 'Close', exact: true }).click();
const overlay = (page: Page) => page.locator('[data-qz-selector=loader]');

/**
 * Settings in `visit` win over the route given here, since they are spread after it.
 */
async function openLastStep(visit: Parameters<typeof player.open>[0] = {}) {
  const page = await player.open({ route: 'game/mega/wizard/1', ...visit });
  await page.getByRole('link', { name: 'Quick Pick' }).click();
  await press(page, 'Continue');
  return page;
}

async function keepFavorite() {
  const page = await openLastStep();
  await press(page, 'Add to favorites');
  // The favorite has to be on the page before a test reloads or holds back the draws.
  await page.getByRole('article').waitFor();
  return page;
}

/**
 * Fetches the real reply and passes on its draws changed, so a test states only what is odd. Other
 * fields of the reply are dropped.
 */
const changeDraws = (page: Page, change: (draw: Draw) => unknown) =>
  page.route(DRAWS, async (route) => {
    const { draws } = await (await route.fetch()).json();
    await route.fulfill({ json: { draws: draws.map(change) } });
  });

/** The draws come when the function that this gives is called. */
async function holdDraws(page: Page) {
  // The promise runs its function at once, so `release` is the real one by the time it is
  // returned. Once released, later calls pass without waiting.
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(DRAWS, (route) => released.then(() => route.continue()));
  return release;
}

test("a hotel's login page costs neither the wager nor the cart", async () => {
  const page = await openLastStep({ features: 'sales' });
  // Each refusal holds for one call and is used up by the press that follows it. The last press,
  // after the loop, meets none and must reach the cart with the same wager.
  for (const path of ['/v2/carts', '/batch']) {
    await refuse(page, { kind: 'web-page', path, times: 1 });
    await press(page, 'Add to Cart');
    await closeAlert(page);
  }
  await press(page, 'Add to Cart');
  await page.waitForURL(/#cart$/);
});

test('an odd result costs its own numbers, not the home page', async () => {
  const oddities: Record<string, (draw: Draw) => unknown> = {
    // Three kinds of damage: results without their other numbers, no draw at all, and a status of
    // the wrong type.
    Powerball: (draw) => ({ ...draw, results: draw.results.map(({ primary }) => ({ primary })) }),
    'Pick 6': () => null,
    'Pick 3': (draw) => ({ ...draw, status: 7 }),
  };
  // Games that aren't listed pass unchanged, so that Mega Millions can show below that its
  // neighbors' faults don't reach it.
  const odd = (draw: Draw) => (oddities[draw.gameName] ?? ((same) => same))(draw);
  const page = await player.open({ prepare: (page) => changeDraws(page, odd) });
  await page.locator('[data-qz-selector=powerball-winningNumbers]').getByText('Results not in').waitFor();
  await page.locator('[data-qz-selector=mega-winningNumbers] .ball--extra').waitFor();
  // `count` doesn't wait, so it comes after both results are on the page.
  expect(await page.getByRole('dialog').count()).toBe(0);
});

// Each row names a page, the call that fills it, the list in the reply that gets an odd entry, and
// a text that shows the page was drawn.
test.each([
  { route: 'myTickets', call: /wagers\?.*date-from/, list: 'tickets', odd: {}, shows: 'Powerball' },
  { route: 'player/tolvernclub/nqk/myPrizes', call: /protected\/coupons/, list: 'list', odd: null, shows: 'Offer' },
  { route: 'myAccount/myNotifications', call: /acknowledged=true/, list: 'notifications', odd: null, shows: 'Welcome' },
  { route: 'myAccount/myInfo', call: /self\/personal-info/, list: 'passwordHints', odd: {}, shows: 'Sam' },
  {
    route: 'player/mytransactions/transactions',
    call: /account\/transactions/,
    list: 'transactions',
    odd: {},
    shows: 'Description',
  },
])('an odd entry of its list does not cost the page $route', async ({ route, call, list, odd, shows }) => {
  // Shows that the handler was reached. If `call` matched no request, the page would look right
  // without having been tested.
  let wasOdd = false;
  async function prepare(page: Page) {
    await keptPlayer()(page);
    await page.route(call, async (sent) => {
      const response = await sent.fetch();
      const reply = await response.json();
      wasOdd = true;
      // The odd entry goes first, so the page must get past it to show the real ones. Passing
      // `response` keeps the status and headers of the reply.
      await sent.fulfill({ response, json: { ...reply, [list]: [odd, ...reply[list]] } });
    });
  }
  const page = await player.open({ route, switches: { allowSSN: true }, prepare });
  await page.locator('#pageContent').getByText(shows).filter({ visible: true }).first().waitFor();
  // The address must still be that of the route, which rules out that the app sent the player
  // elsewhere.
  expect([wasOdd, new URL(page.url()).hash]).toEqual([true, `#${route}`]);
  expect(await page.locator('#pageContent').innerText()).not.toMatch(/undefined|NaN/);
});

test('rules without a price delete no favorite, and give no playslip', async () => {
  const page = await keepFavorite();
  // The favorite is saved while the rules still have a price; the reload then fetches the changed
  // ones. JSON leaves out a field that is `undefined`, so the price is absent, not null. A draw
  // without a rule set stays as it is.
  await changeDraws(page, ({ gameRuleSet, ...draw }) => ({
    ...draw,
    gameRuleSet: gameRuleSet && { ...gameRuleSet, basePrice: undefined },
  }));
  await page.reload();
  await press(page, 'Playslip');
  await closeAlert(page);
  // The favorite must outlast another load, which shows that it wasn't deleted from where it is
  // kept.
  await page.reload();
  await page.getByRole('article').waitFor();
});

test('while the draws are slow the favorites are there, and a playslip shows that it waits', async () => {
  const page = await keepFavorite();
  const release = await holdDraws(page);
  await page.reload();
  await press(page, 'See Details');
  // Until the rules are there the price is unknown, and it must not be shown as zero.
  expect(await page.getByRole('article').innerText()).not.toContain('$0.00');
  await press(page, 'Playslip');
  await overlay(page).waitFor();
  // Released only after the overlay was seen, so the wait is proven before the code is read.
  release();
  expect(await readCode(page.getByRole('img', { name: 'QR' }))).toMatch(/:WMD1MNK0A1S\d{12}JA$/);
  await overlay(page).waitFor({ state: 'detached' });
  await page.keyboard.press('Escape');
  // Escape closes the playslip alone: the details that were opened before it are still open.
  await page.getByRole('button', { name: 'Hide Details' }).waitFor();
});

test('a wizard that waits for the draws shows it, until the player goes elsewhere', async () => {
  // Nothing calls the function that `holdDraws` gives, so the draws never come and the overlay can
  // go only because the player leaves.
  const page = await player.open({ route: 'game/mega/wizard/0', prepare: holdDraws });
  await page.getByRole('link', { name: 'CREATE ePLAYSLIP' }).click();
  await overlay(page).waitFor();
  await page.goBack();
  await overlay(page).waitFor({ state: 'detached' });
});

test('on a step that is shown, the picker and the playslip open without network', async () => {
  const page = await player.open({ route: 'game/mega/wizard/1', expectedErrors: /ERR_INTERNET_DISCONNECTED/ });
  await page.getByRole('link', { name: 'Quick Pick' }).click();
  await page.locator('[data-qz-selector=wager-ticket]').waitFor();
  await loseNetwork(page);
  await page.locator('[data-qz-selector=edit-row]').click();
  await page.getByRole('dialog').getByRole('button', { name: '70', exact: true }).waitFor();
  await page.keyboard.press('Escape');

  // The network is back for the change of step, since only a step that is already shown has to
  // work without it.
  await page.context().setOffline(false);
  await press(page, 'Continue');
  await page.getByRole('button', { name: 'Add to favorites' }).waitFor();
  await loseNetwork(page);
  await press(page, 'Playslip');
  await page.getByRole('img', { name: 'QR' }).waitFor();
});

test('a popup that cannot be loaded without network says so, and opens once the network is back', async () => {
  const page = await player.open({ expectedErrors: /ERR_INTERNET_DISCONNECTED/ });
  // The home page is complete before the network goes, so what fails next is the popup.
  await page.locator('[data-qz-selector=mega-winningNumbers] .ball--extra').waitFor();
  await loseNetwork(page);
  await press(page, 'Sign In / Join');
  await page.getByRole('dialog').getByText('No Internet connection. You need to connect').waitFor();
  await closeAlert(page);
  await page.context().setOffline(false);
  // The same button must load what it could not load before; one failure must not last.
  await press(page, 'Sign In / Join');
  await page.getByRole('dialog', { name: 'Sign in' }).waitFor();
});

/** What a host has once the next build has taken the place of this one. A page that is loaded anew finds all it needs. */
async function update(page: Page) {
  // Until the page itself is loaded anew, its scripts are gone from the host. Loading it ends
  // that, and the scripts are served again.
  let isOld = true;
  const next = '<main id="pageContent"></main><script type="module" src="./assets/index-next.js"></script>';
  await page.route('**/assets/*.js', (route) => (isOld ? route.fulfill({ status: 404 }) : route.fallback()));
  await page.route(/:\d+\/(\?.*)?$/, (route) => {
    // When the app fetches the start page to look for a new build, it gets one that names another
    // script. That is no new load, so `isOld` stays true.
    if (route.request().resourceType() === 'fetch') return route.fulfill({ contentType: 'text/html', body: next });
    isOld = false;
    return route.fallback();
  });
}

test('after an update a sign-in that lacks a script asks for the new app', async () => {
  const page = await player.open({ route: 'winningnumbers', expectedErrors: /404/ });
  await openSignIn(page);
  // What the dialog loads by itself must have arrived, so that the script found lacking is one
  // that the sign-in asks for later.
  await whenQuiet(page);
  await update(page);
  await typeCredentials(page);
  await page.getByText('The app has been updated').waitFor();
});

test('after an update no money goes without a receipt, and the app loads anew, where something is at stake with consent', async () => {
  const page = await player.open(asBuyer({ expectedErrors: /404/ }));
  await buildTicket(page);
  await addToCart(page);
  await press(page, 'Checkout');
  const pay = await certify(page);
  await update(page);
  // Of a script that the app loads by itself the player hears nothing.
  const look = page.waitForResponse((reply) => new URL(reply.url()).pathname === '/');
  // Vite sends this event when a part of the app can't be loaded. The wait for the response is set
  // up before it, or a quick reply could be missed.
  await page.evaluate(() => window.dispatchEvent(new Event('vite:preloadError')));
  await look;
  await pay.click();
  const question = page.getByRole('dialog').filter({ hasText: 'The app has been updated' });
  await question.getByRole('button', { name: 'Not Now' }).click();
  // The player declined to load anew, so nothing may have been paid, and the cart must still be
  // there to edit.
  expect(await taken(page)).toEqual({ money: 0, points: 0 });
  await page.getByRole('button', { name: 'Edit Ticket' }).waitFor();

  await goTo(page, '');
  await page.getByRole('heading', { name: 'Draw Games' }).waitFor();
  // That page goes on loading, so the app may be loaded anew just as the next one is asked for.
  const rules = page.getByText('Powerball with Power Play and Double Play');
  // A reload of the app can break off this navigation, so its failure is swallowed and the poll
  // below asks again.
  const ask = () => goTo(page, 'player/howtoplay/pwrb').catch(() => undefined);
  await expect.poll(() => ask().then(() => rules.count())).toBe(1);
  // Nothing is at stake on these pages, so the app loads anew without asking.
  expect(await question.count()).toBe(0);
});

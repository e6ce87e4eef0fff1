/*
 * Runs journeys that are disturbed halfway, by a lost network, an expired session, a second tab or
 * a change of player. Each `Road` holds where to begin and a `walk` that does the steps and the
 * checks; the tables are joined at the end into one parametrised test, which opens the page and
 * hands it to `walk`. Requests that must be caught in mid-air go through `hold`, which has to be
 * set up before the step that sends them.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { addToCart, asBuyer, balancesOf, buildTicket, confirm, goTo, taken, thanks } from './support/buying';
import { game, openFields, tap } from './support/einstants';
import { keptPlayer } from './support/keptPlayer';
import { loseNetwork, whenQuiet } from './support/network';
import { refuse, usePlayer, type Visit } from './support/player';
import { outliveSession } from './support/session';
import { openSignIn, readMessage, signedInAs, signInPopup, typeCredentials } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();

/** A road that a player takes, something that comes in its middle, and what must hold all the same. */
interface Road {
  /**
   * This and `event` make up the test's title, so together they should be unique.
   */
  road: string;
  event: string;
  /** Sam is signed in, unless it says otherwise. */
  visit: Visit;
  /**
   * The page is already open at the route of `visit`. The test fails if this promise is rejected.
   */
  walk(page: Page): Promise<unknown>;
}

/**
 * Fills in the gift and stops at the review, before anything is sent, so that the caller can cut
 * the network first.
 */
async function reviewGift(page: Page) {
  await page.getByRole('textbox', { name: 'Name' }).fill('Toni');
  await page.getByRole('textbox', { name: 'Email' }).fill('toni@example.com');
  await press(page, 'Next');
  await page.getByRole('radio', { name: '$10' }).check();
  await press(page, 'Review and send');
}

const gifts: Road[] = [
  {
    road: 'a gift',
    event: 'no network',
    visit: { route: 'yondles/send' },
    async walk(page) {
      await reviewGift(page);
      await loseNetwork(page);
      await press(page, 'Send Yondle now');
      await readMessage(page, 'No Internet connection');
      await page.context().setOffline(false);
      // The failed gift must not be lost: back on the form, the address typed before is still
      // there.
      await goTo(page, 'yondles/send');
      await expect.poll(() => page.getByRole('textbox', { name: 'Email' }).inputValue()).toBe('toni@example.com');
    },
  },
];

/**
 * Anchored at the start, so that it doesn't also find the field that confirms the number.
 */
const taxNumber = (page: Page) => page.getByLabel(/^SSN\/ITIN/);

/** With the tax number typed, up to the second step; then the session runs out and is asked for over the page. */
async function beginClaim(page: Page) {
  await taxNumber(page).fill('123450987');
  await page.getByLabel('Confirm SSN').fill('123450987');
  await page.getByLabel(/^Payment Method/).selectOption('Check');
  await page.getByLabel(/^ID Type/).selectOption('Drivers License');
  await page.getByLabel(/^ID Number/).fill('D-77');
  await press(page, 'Continue');
  await page.getByRole('img', { name: 'Step 2 of 6' }).waitFor();
  await outliveSession(page);
  // Going back is the step that meets the expired session and brings up the sign-in popup.
  await page.goBack();
  await signInPopup(page).getByText('Your session has timed out.').waitFor();
}

const claims: Road[] = [
  {
    road: 'a claim',
    event: 'the session runs out and the same player comes back',
    visit: { route: 'mobileClaims/stepOne' },
    async walk(page) {
      await beginClaim(page);
      // The second step stays in place beneath the popup until somebody has signed in.
      await page.getByRole('img', { name: 'Step 2 of 6' }).waitFor();
      await typeCredentials(page);
      // The typed 123450987 comes back with its first five digits hidden and the last four, 0987,
      // left to recognise it by.
      await expect.poll(() => taxNumber(page).inputValue()).toBe('*****0987');
    },
  },
  {
    road: 'a claim',
    event: 'the session runs out and another player signs in',
    visit: { route: 'mobileClaims/stepOne' },
    async walk(page) {
      await beginClaim(page);
      await typeCredentials(page, 'toni@example.com');
      await signedInAs(page, 'Toni');
      // Another player is taken to the home page, not into the claim, and finds the number empty
      // when opening the form.
      expect(new URL(page.url()).hash).toBe('');
      await goTo(page, 'mobileClaims/stepOne');
      expect(await taxNumber(page).inputValue()).toBe('');
    },
  },
];

const games: Road[] = [
  {
    road: 'a game that is paid',
    event: 'a second tab, in which somebody else signs in',
    visit: {
      route: 'game/einstants/details/9013/400',
      features: 'sales',
      switches: { allowEInstants: true, multipleEinstantsCheckout: true },
    },
    async walk(page) {
      await page.locator('#pageContent [data-qz-selector=play]').click();
      await tap(page, 'Play for $');
      await tap(page, 'Confirm');
      await openFields(page, 2);
      const second = await page.context().newPage();
      // Both tabs belong to one browser context and share its cookies and storage, so Sam is
      // signed in here without typing anything.
      await second.goto(page.url().replace(/#.*/, '#menu'));
      await signedInAs(second, 'Sam');
      // The game goes on in the first tab after the second has opened, and has to reach its win
      // undisturbed.
      await openFields(page, 5, 7);
      await tap(page, 'Reveal all');
      await game(page).getByText('You won $50').waitFor();

      await press(second, 'Sign Out');
      const message = page.getByRole('dialog').filter({ hasText: 'logged in another location' });
      await message.getByRole('button', { name: 'OK' }).click();
      // The sign-out in the other tab must end the game here too: its frame is gone and the page
      // is at home.
      expect([new URL(page.url()).hash, await page.locator('#gameIframe').count()]).toEqual(['', 0]);
      await readMessage(second, 'successfully signed out');
      await openSignIn(second);
      await typeCredentials(second, 'toni@example.com');
      await signedInAs(page, 'Toni');
    },
  },
];

/** Holds the next request to such an address until the answer is called. */
async function hold(page: Page, path: string) {
  // A placeholder for the type's sake. The promise below runs its function at once, so by the time
  // `hold` returns this is the real release.
  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  // Listening starts before the caller's next step, so the request can't arrive unnoticed.
  const arrived = page.waitForRequest((request) => request.url().includes(path));
  await page.route(
    (url) => url.pathname.includes(path),
    async (route) => {
      await held;
      await route.continue();
    },
    { times: 1 },
  );
  // Both are wrapped in an object on purpose. An async function that returned `arrived` itself
  // would wait for it, and the caller would never get to send the request.
  return { arrived, release };
}

/**
 * Asks for the topmost element at a point near the upper edge, so a loader that exists but lies
 * beneath the page doesn't count.
 */
const isCovered = (page: Page) =>
  page.evaluate(() => Boolean(document.elementFromPoint(195, 30)?.closest('[data-qz-selector=loader]')));

/** The platform ends the session at the next page, and Toni signs in on the same phone. */
async function changePlayer(page: Page) {
  // Set up first, because opening the cart is what sends the request that ends the session.
  await refuse(page, { kind: 'signed-out', path: '/v1/carts', times: 1 });
  await goTo(page, 'cart');
  await press(page, 'Ok');
  await openSignIn(page);
  await typeCredentials(page, 'toni@example.com');
  await signedInAs(page, 'Toni');
}

const payments: Road[] = [
  {
    road: 'a cart',
    event: 'back while it is checked',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      await addToCart(page);
      const { arrived, release } = await hold(page, 'carts/validate');
      await press(page, 'Checkout');
      await confirm(page);
      await arrived;
      // The check is still held, so the player leaves the cart while the payment is under way. The
      // loader must cover the new page too, or a second purchase could be started.
      await page.goBack();
      await page.getByRole('heading', { name: 'Powerball' }).first().waitFor();
      expect(await isCovered(page)).toBe(true);
      release();
      await thanks(page).waitFor();
      // The amount of one ticket: the step back neither stopped the payment nor doubled it.
      expect((await taken(page)).money).toBe(200);
    },
  },
  {
    road: 'a ticket bought at once',
    event: 'another player',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      const { arrived, release } = await hold(page, 'gaming-system/uid');
      await press(page, 'Buy Now');
      await confirm(page);
      await arrived;
      // Sam's purchase waits in the held request while Toni signs in. Once released, it must not
      // be charged to either of them, hence the unchanged 6000 and the 0 below.
      await changePlayer(page);
      release();
      // Without this wait the balances could be read before a late purchase had arrived.
      await whenQuiet(page);
      expect((await balancesOf(page, 'toni@example.com')).wallet.balance).toBe(6000);
      expect((await taken(page)).money).toBe(0);
      // Toni then buys a ticket of her own, so the dropped purchase must not leave the page
      // blocked.
      await buildTicket(page);
      await press(page, 'Buy Now');
      await confirm(page);
      await thanks(page).waitFor();
    },
  },
];

test.each([...gifts, ...claims, ...games, ...payments])('$road, then $event', async ({ visit, walk }) => {
  // `visit` is spread last, so a road may bring its own `prepare` or expected errors in place of
  // these.
  const page = await player.open({ prepare: keptPlayer(), expectedErrors: /40\d|50\d|ERR_/, ...visit });
  await walk(page);
});

/*
 * Plays through what happens when a session runs out in the middle of something and a player signs
 * in again, be it somebody else or the same one. The roads built by begun share an opening: Sam is
 * seen signed in, the network comes to rest, the session ends, and only then do the road's own
 * steps run. The other roads end the session themselves, between their steps, because a ticket has
 * to be built or scanned first. All of them go to walk as one list, each with the visit it starts
 * from.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { addToCart, asBuyer, buildTicket, goTo } from '../support/buying';
import { keptPlayer } from '../support/keptPlayer';
import { whenQuiet } from '../support/network';
import { happen, scan } from '../support/phone';
import { CREDENTIALS, fillIn, PERSON } from '../support/registration';
import { type Road, walk } from '../support/roads';
import { outliveSession } from '../support/session';
import { signedInAs, signInPopup, typeCredentials } from '../support/signIn';
import { press } from '../support/wizard';

const onPhone = (switches = {}) => ({ platform: 'Android' as const, switches, prepare: keptPlayer() });
const review = (page: Page) => page.getByRole('dialog').getByText('1 / 1');

/** What Toni begins where Sam's session has run out. */
const begun = (road: string, visit: Road['visit'], walk: Road['walk']): Road => ({
  road,
  event: 'a sign-in by somebody else than the last player',
  visit,
  // Inside this method walk is the parameter, which hides the imported walk, so the call at the
  // end runs the road's own steps.
  async walk(page) {
    await signedInAs(page, 'Sam');
    // What the page still reads for Sam would ask for the sign-in by itself.
    await whenQuiet(page);
    await outliveSession(page);
    await walk(page);
  },
});

/**
 * Leaves the page with the sign-in popup open, and the caller answers it: one road closes it with
 * Escape, the other types Toni's credentials. The session ends after the ticket is on the page and
 * before Save and Exit, so that saving is what meets the ended session.
 */
async function scanTicket(page: Page) {
  await press(page, 'Add a Ticket');
  await press(page, 'Scan my Ticket now');
  await scan(page, '0412031000000613751400');
  await review(page).waitFor();
  await outliveSession(page);
  await press(page, 'Save and Exit');
  await signInPopup(page).waitFor();
}

walk([
  begun('a page for players', {}, async (page) => {
    await goTo(page, 'player/messages');
    await typeCredentials(page, 'toni@example.com');
    await page.getByRole('heading', { name: 'Messages' }).waitFor();
  }),
  begun('a page chosen in the menu, which was open already', { route: 'menu' }, async (page) => {
    await page.getByRole('main').getByRole('link', { name: 'My Account' }).click();
    await typeCredentials(page, 'toni@example.com');
    await page.getByRole('link', { name: 'My profile' }).waitFor();
  }),
  begun('the claim of a ticket', {}, async (page) => {
    await goTo(page, 'barcodeScanner/home');
    await press(page, 'Scan my Ticket now');
    await scan(page, '0412031000000217583800');
    await press(page, 'Mobile Claim');
    await typeCredentials(page, 'toni@example.com');
    await page.getByLabel(/^SSN\/ITIN/).waitFor();
  }),
  begun(
    'a registration for an invitation',
    onPhone({ allowGroupPlay: true, enableFeatureTour: false }),
    async (page) => {
      await happen(page, 'link', { url: 'https://kvlottery.example/group-details.html?groupId=G-304&token=G-304' });
      await press(page, 'Login / Register');
      await press(page, 'Join Now');
      await fillIn(page, { ...CREDENTIALS, ...PERSON });
      for (const step of ['Continue', 'Accept', 'Create Account', 'Let me in']) await press(page, step);
      await page.getByRole('dialog').getByRole('button', { name: 'Join the Group' }).waitFor();
    },
  ),
  {
    road: 'a ticket for the cart',
    event: 'a sign-in by somebody else than the last player, who has a cart, too',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      await addToCart(page);
      await outliveSession(page);
      // A game of its own lets the last step find this ticket by name, beside whatever else the
      // cart holds.
      await buildTicket(page, 'cash5');
      await press(page, 'Add to Cart');
      await signInPopup(page).waitFor();
      // The popup is dismissed once before the sign-in, so the ticket has to outlast that and the
      // second press has to ask again.
      await page.keyboard.press('Escape');
      await press(page, 'Add to Cart');
      await typeCredentials(page, 'toni@example.com');
      await page.getByRole('button', { name: 'Edit Ticket' }).waitFor();
      await page.getByRole('article', { name: /Cash 5/ }).waitFor();
    },
  },
  {
    road: 'a ticket for the cart',
    event: 'the session runs out and the player signs in in another tab',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      const second = await page.context().newPage();
      // Everything from the # on is swapped, so the second tab opens the same app at its menu.
      await second.goto(page.url().replace(/#.*/, '#menu'));
      await signedInAs(second, 'Sam');
      await whenQuiet(page);
      await outliveSession(page, second);
      await press(page, 'Add to Cart');
      await signInPopup(page).waitFor();
      await goTo(second, 'myAccount');
      // From here on the first tab isn't touched: a sign-in in the second has to be enough for the
      // waiting ticket to reach the cart.
      await typeCredentials(second);
      await page.getByRole('button', { name: 'Edit Ticket' }).waitFor();
    },
  },
  {
    road: 'scanned tickets',
    event: 'the session runs out and the same player comes back',
    visit: { route: 'myTickets', switches: { allowSSN: true } },
    async walk(page) {
      await scanTicket(page);
      await page.keyboard.press('Escape');
      await press(page, 'Save and Exit');
      await typeCredentials(page);
      await signInPopup(page).waitFor({ state: 'detached' });
      await press(page, 'Save and Exit');
      await page
        .getByRole('link', { name: /^Mega Millions/ })
        .first()
        .waitFor();
    },
  },
  {
    road: 'scanned tickets',
    event: 'the session runs out and another player signs in',
    visit: { route: 'myTickets', switches: { allowSSN: true } },
    async walk(page) {
      await scanTicket(page);
      await typeCredentials(page, 'toni@example.com');
      await signedInAs(page, 'Toni');
      // An address without a fragment has '' as its hash, so this expects the home page with no
      // popup left. With both values in one array, a failure shows them together.
      expect([new URL(page.url()).hash, await page.getByRole('dialog').count()]).toEqual(['', 0]);
    },
  },
]);

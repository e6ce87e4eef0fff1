/*
 * Leaves, reloads or interrupts a playslip and checks where the player ends up and what became of
 * the numbers. The roads differ in what is being edited: a favorite, a ticket in the cart, a
 * subscription or a new playslip. keepDigits and editInCart bring the page into an open edit, and
 * the road goes on from there. Two ways back are kept apart, the app's own button in goBack and
 * the browser's in page.goBack.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { addToCart, asBuyer, buildTicket, confirm, thanks } from '../support/buying';
import { whenQuiet } from '../support/network';
import { walk } from '../support/roads';
import { openSignIn, readMessage, signedInAs, typeCredentials } from '../support/signIn';
import { choose, clickTwice, pickNumbers, press, readPlayslip } from '../support/wizard';

const plays = (page: Page) => page.locator('[data-qz-selector=wager-ticket]');
const goBack = (page: Page) => page.locator('#headerBackButton').click();
/**
 * The pattern wants something after the step: game/pck3/wizard/2/handpicked fits, while an address
 * that stops at the 2 doesn't.
 */
const onStep = (page: Page, game: string, step: number) => page.waitForURL(`**/${game}/wizard/${step}/**`);

/**
 * Saves the digits 1, 2 and 3 as a favorite and opens it again, so the caller starts inside the
 * edit and not on the list.
 */
async function keepDigits(page: Page) {
  await press(page, 'Continue');
  await pickNumbers(page, [1, 2, 3]);
  await press(page, 'Continue');
  await press(page, 'Add to favorites');
  await press(page, 'Edit Ticket');
}

async function editInCart(page: Page) {
  await buildTicket(page);
  await addToCart(page);
  await press(page, 'Edit Ticket');
  await plays(page).waitFor();
}

walk([
  {
    road: 'the edit of a favorite',
    event: 'back from its plays, and another bet',
    visit: { route: 'game/pck3/wizard/2/handpicked' },
    async walk(page) {
      await keepDigits(page);
      await press(page, 'Continue');
      await plays(page).waitFor();
      await goBack(page);
      await choose(page, 'BOX');
      await press(page, 'Continue');
      await press(page, 'Continue');
      await press(page, 'Save');
      await page.waitForURL(/#myFavorites$/);
      // The finished edit must not be waiting behind the list, so the browser's back has to end on
      // the favorites as well.
      await page.goBack();
      await page.waitForURL(/#myFavorites$/);
      // One article means that the edit replaced the favorite and didn't add another.
      expect(await page.getByRole('article').count()).toBe(1);
      expect(await readPlayslip(page)).toContain('BBS010203');
    },
  },
  {
    road: 'the edit of a favorite',
    event: 'a reload',
    visit: { route: 'game/pck3/wizard/2/handpicked' },
    async walk(page) {
      await keepDigits(page);
      await onStep(page, 'pck3', 2);
      await page.reload();
      await page.waitForURL(/#myFavorites$/);
      // The digits 1, 2, 3 read 010203 here, with the same letters in front as before the edit;
      // the road that chooses BOX expects others.
      expect(await readPlayslip(page)).toContain('BSS010203');
    },
  },
  {
    road: 'the edit of a ticket in the cart',
    event: 'back',
    visit: asBuyer(),
    async walk(page) {
      await editInCart(page);
      await press(page, 'Continue');
      await onStep(page, 'powerball', 3);
      await goBack(page);
      await plays(page).waitFor();
      await goBack(page);
      await page.waitForURL(/#cart$/);
      await press(page, 'Edit Ticket');
      // The first time round nothing was changed and back simply led to the cart. With a second
      // play added, leaving has to be confirmed with OK, and the cart still has its one play.
      await press(page, 'Quick Pick');
      await expect.poll(() => plays(page).count()).toBe(2);
      await goBack(page);
      await press(page, 'OK');
      await page.waitForURL(/#cart$/);
      await page.getByText('1 play, 1 draw').waitFor();
    },
  },
  {
    road: 'the edit of a ticket in the cart',
    event: 'the cart is paid in another tab',
    visit: asBuyer(),
    async walk(page) {
      await editInCart(page);
      await press(page, 'Continue');
      const second = await page.context().newPage();
      await second.goto(page.url().replace(/#.*/, '#cart'));
      await press(second, 'Checkout');
      await confirm(second);
      await thanks(second).waitFor();
      // This tab still holds an edit of a ticket that the other tab has paid for, so saving must
      // end in a message and an empty cart.
      await press(page, 'Save');
      await readMessage(page, 'Your cart has changed');
      await page.waitForURL(/#cart$/);
      expect(await page.getByRole('button', { name: 'Edit Ticket' }).count()).toBe(0);
    },
  },
  {
    road: 'the edit of a subscription',
    event: 'a reload',
    visit: asBuyer({ route: '' }),
    async walk(page) {
      await page.getByRole('link', { name: 'Powerball $2.00 Boards 1' }).click();
      // Names match by substring unless exact is set, so "Edit Ticket" would fit as well.
      await page.getByRole('button', { name: 'Edit', exact: true }).click();
      await plays(page).waitFor();
      await page.reload();
      await page.waitForURL(/#player\/mysubscriptions$/);
    },
  },
  {
    road: 'a playslip',
    event: 'a sign-in from the header, and its links',
    visit: asBuyer({ prepare: undefined }),
    async walk(page) {
      await buildTicket(page);
      await openSignIn(page);
      await typeCredentials(page);
      await signedInAs(page, 'Sam');
      // Each link has to ask before it leaves the playslip. Cancelling keeps the page where it is,
      // which the next round relies on.
      for (const link of ['My Account', 'Sam', 'Shopping cart']) {
        await page.locator('#header').locator('a, button').filter({ hasText: link }).first().click();
        await page.locator('#cancelConfirmButton').click();
      }
      await goBack(page);
      await plays(page).waitFor();
    },
  },
  {
    road: 'a keno playslip',
    event: 'the second tap of a double tap, under which its popup has a button',
    visit: { route: 'game/keno/wizard/1', prepare: undefined },
    async walk(page) {
      await press(page, 'Quick Pick');
      const code = page.getByRole('dialog').getByRole('img', { name: 'QR' });
      // The callback waits for the code in the popup, so that the second tap can meet the popup
      // and not the button beneath it.
      await clickTwice(page, page.getByRole('button', { name: 'CREATE ePLAYSLIP' }), () => code.waitFor());
      await whenQuiet(page);
      expect(await code.count()).toBe(1);
    },
  },
]);

/*
 * Scenarios in which the player moves on before something slow has finished, or goes back from a
 * page that didn't open. Most follow one pattern: `hold` stops a request or a script, the step
 * that needs it is taken, `arrived` confirms that it is pending, the player goes elsewhere, and
 * `release` lets it through. After `whenQuiet` the late arrival must not have opened a popup,
 * bought anything or moved the player. The last three follow the hash through Back, Android's back
 * button and a question about new terms.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { asBuyer, buildTicket, goTo, taken } from '../support/buying';
import { keptPlayer } from '../support/keptPlayer';
import { whenQuiet } from '../support/network';
import { hold, walk } from '../support/roads';
import { readMessage, signedInAs } from '../support/signIn';
import { press } from '../support/wizard';

const plays = (page: Page) => page.locator('[data-qz-selector=wager-ticket]');
const routeOf = (page: Page) => new URL(page.url()).hash;

/**
 * Leaves one quick pick in the wizard of the given game. Waiting for it matters, because the
 * callers go on to open the number picker or release a held answer.
 */
async function beginPlays(page: Page, game: string) {
  await goTo(page, `game/${game}/wizard/1`);
  await page.getByRole('link', { name: 'Quick Pick' }).click();
  await plays(page).waitFor();
}

walk([
  {
    road: 'a quick buy',
    event: 'its popup is closed while the numbers are slow',
    visit: asBuyer(),
    async walk(page) {
      await press(page, 'Powerball: Quick Buy');
      const { arrived, release } = await hold(page, 'random/quickpicks');
      await press(page, /^3 Rows/);
      await arrived;
      await page.keyboard.press('Escape');
      // The numbers arrive after the popup was closed. Nothing may be bought with them, hence the
      // 0 below.
      release();
      await whenQuiet(page);
      expect((await taken(page)).money).toBe(0);
      await press(page, 'Powerball: Quick Buy');
      await press(page, /^1 Row.*\$2\.00/);
      await page.getByRole('article').getByText('1 play, 1 draw').waitFor();
      // One row at $2.00 makes 200 cents. Had the three abandoned rows been bought late, the sum
      // would be higher.
      expect((await taken(page)).money).toBe(200);
    },
  },
  {
    road: 'a ticket on its way to the cart',
    event: 'the next one is begun',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      const { arrived, release } = await hold(page, '/v1/carts');
      await press(page, 'Add to Cart');
      await arrived;
      // The player is in another game's wizard when the first ticket's answer comes, so that
      // answer must not take the new plays away.
      await beginPlays(page, 'cash5');
      release();
      // The count shows that the first ticket has reached the cart before the second one is added.
      await page.locator('#cartItemAmount').getByText('1').waitFor();
      await press(page, 'Continue');
      await press(page, 'Add to Cart');
      // One ticket from each game: neither has replaced the other.
      await expect.poll(() => page.getByRole('button', { name: 'Edit Ticket' }).count()).toBe(2);
    },
  },
  {
    road: 'a popup that is slow to come',
    event: 'another page, whose own popup is asked for',
    visit: {},
    async walk(page) {
      const { arrived, release } = await hold(page, 'BarcodeScannerPopupView');
      await page.getByRole('button', { name: 'Check My Ticket' }).first().click();
      await arrived;
      await beginPlays(page, 'powerball');
      await press(page, 'Select Your Numbers');
      const picker = page.getByRole('heading', { name: 'Select 5 Numbers' });
      await picker.waitFor();
      release();
      await whenQuiet(page);
      // Exactly one dialog, the number picker. The scanner's popup was asked for on a page that is
      // gone and must not open on top of it.
      expect(await page.getByRole('dialog').count()).toBe(1);
      await picker.waitFor();
    },
  },
  {
    road: "a game's favorites that are slow to come",
    event: 'another page',
    visit: { features: 'sales' },
    async walk(page) {
      // What is held is the script of the favorites. By the time it loads, the player is on the
      // winning numbers, where no dialog may appear.
      const { arrived, release } = await hold(page, 'playFavorites-');
      await press(page, 'Powerball: Play Favorites');
      await arrived;
      await goTo(page, 'winningnumbers');
      await page.getByRole('heading', { name: 'Winning Numbers' }).first().waitFor();
      release();
      await whenQuiet(page);
      expect(await page.getByRole('dialog').count()).toBe(0);
    },
  },
  {
    road: 'limits that are being saved',
    event: 'another page, on which a popup is open',
    visit: { route: 'player/managelimits' },
    async walk(page) {
      await page.getByLabel('Monthly deposit').fill('1,300');
      const { arrived, release } = await hold(page, 'self/limits');
      await press(page, 'Save Changes');
      await press(page, 'Confirm');
      await arrived;
      await beginPlays(page, 'powerball');
      await press(page, 'Select Your Numbers');
      const picker = page.getByRole('heading', { name: 'Select 5 Numbers' });
      await picker.waitFor();
      release();
      await whenQuiet(page);
      // The saved limits are answered now, but the picker stays. Their message is looked for only
      // after Escape has closed it.
      await picker.waitFor();
      await page.keyboard.press('Escape');
      await readMessage(page, 'Your limits have been updated');
      // The play from before is still there, so the late answer didn't lead the player away from
      // the wizard.
      expect(await plays(page).count()).toBe(1);
    },
  },
  {
    road: "a page that doesn't open",
    event: "the browser's Back",
    visit: { route: 'player/mysubscriptions' },
    async walk(page) {
      await page.getByRole('heading', { name: 'My Subscriptions' }).waitFor();
      await goTo(page, 'player/rewards');
      await page.getByRole('heading').first().waitFor();
      // No such subscription exists, so a dialog comes up, and closing it leads back to the list.
      await goTo(page, 'player/mysubscriptions/detail/nothing');
      await page.getByRole('dialog').locator('#closeButton').click();
      await page.waitForURL('**/*#player/mysubscriptions');
      await page.goBack();
      // Back goes to the page before the list. If the failed page had stayed in the history, Back
      // would open it again and the player would be caught in a loop.
      await expect.poll(() => routeOf(page)).toBe('#player/rewards');
    },
  },
  {
    road: 'a cashier that asks for a full account',
    event: "Android's back, from the menu that stays",
    visit: {
      route: 'menu',
      features: 'sales',
      platform: 'Android',
      prepare: keptPlayer({ email: 'lee@example.com', registrationLevelName: 'light' }),
    },
    async walk(page) {
      await signedInAs(page, 'Lee');
      await whenQuiet(page);
      await goTo(page, 'player/depositAmount');
      const question = page.getByRole('dialog', { name: 'Upgrade your account' });
      await question.waitFor();
      await page.keyboard.press('Escape');
      await question.waitFor({ state: 'detached' });
      // Cordova reports Android's back button as a `backbutton` event on the document, so a plain
      // browser can imitate it this way.
      await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
      // An empty hash is the home page: the closed question leaves no trace of the cashier that
      // back would have to pass first.
      await expect.poll(() => routeOf(page)).toBe('');
    },
  },
  {
    road: 'a link while new terms wait',
    event: 'the question is closed, and the link tapped again, or the menu closed',
    visit: { route: 'menu', prepare: keptPlayer({ email: 'alex@example.com' }) },
    async walk(page) {
      await signedInAs(page, 'Alex');
      await whenQuiet(page);
      const question = page.getByRole('dialog').filter({ hasText: 'Terms and Conditions have changed' });
      // Twice, because closing the question isn't an answer to it: the same link must bring it up
      // again and not go through or stay dead.
      for (const _tap of [1, 2]) {
        await page.locator('#pageContent a[href="#winningnumbers"]:visible').first().click();
        await question.waitFor();
        await page.keyboard.press('Escape');
        await question.waitFor({ state: 'detached' });
      }
      // Closing the menu is a way out too, and meets the same question.
      await press(page, 'Close');
      await question.waitFor();
    },
  },
]);

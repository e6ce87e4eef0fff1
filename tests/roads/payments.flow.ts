/*
 * Disturbs a purchase at a chosen moment and checks what the player is told and what was taken.
 * Most roads build a ticket, set up the disturbance with hold or refuse, and only then press the
 * button that sends the request, because a request sent earlier would slip past. With hold, a road
 * awaits arrived, does its mischief while the request is pending, and then either calls release or
 * leaves the request hanging for good. Roads about a closing draw start from beforeClosing and
 * jump over the closing time with passClosing.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { addToCart, asBuyer, balancesOf, buildTicket, confirm, goTo, taken, thanks } from '../support/buying';
import { keptPlayer } from '../support/keptPlayer';
import { loseNetwork, whenQuiet } from '../support/network';
import { happen } from '../support/phone';
import { moveClock, refuse, setClock } from '../support/player';
import { changePlayer, hold, isCovered, signOutDuring, walk } from '../support/roads';
import { letHoursPass } from '../support/session';
import { openSignIn, readMessage, signedInAs, typeCredentials } from '../support/signIn';
import { press, total } from '../support/wizard';

/** Three minutes before Powerball's draw closes. */
const beforeClosing = asBuyer({
  route: 'myFavorites',
  // Two clocks start at the same moment, the one behind setClock and the browser's own, and
  // passClosing has to move both by the same amount. They are set before keptPlayer's function
  // gets the page.
  async prepare(page) {
    const time = '2027-01-02T22:27:00-05:00';
    await setClock(page, time);
    await page.clock.install({ time });
    await keptPlayer()(page);
  },
});

/**
 * 180,000 ms are three minutes, so both clocks go from 22:27 to 22:30. Moving just one would leave
 * the two sides disagreeing about whether the draw is still open.
 */
async function passClosing(page: Page) {
  await moveClock(page, { by: 180_000 });
  await page.clock.fastForward(180_000);
}

walk([
  {
    road: 'a ticket for the cart',
    event: 'a lost answer',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      await refuse(page, { kind: 'answer-lost', path: '/wagers/batch', times: 1 });
      await addToCart(page);
      // The answer was lost, not necessarily the request, so trying again must not leave a second
      // ticket in the cart.
      expect(await page.getByRole('button', { name: 'Edit Ticket' }).count()).toBe(1);
    },
  },
  {
    road: 'a ticket in points',
    event: 'left while it is changed, for a favorite',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      await addToCart(page);
      await press(page, 'Add to favorites');
      await press(page, 'See Details');
      await goTo(page, 'cart');
      await page.getByRole('switch', { name: 'Pay with Loyalty points' }).click();
      await page.getByRole('article').getByText('200 points').waitFor();
      await press(page, 'Edit Ticket');
      // Polled, because the total may still be changing when the step opens. The later readings
      // need no poll, since each follows a wait for something that comes with the finished page.
      await expect.poll(() => total(page).textContent()).toMatch(/^200 points$/i);
      await press(page, 'Continue');
      await page.getByRole('button', { name: 'Save' }).waitFor();
      expect(await total(page).textContent()).toMatch(/^200 points$/i);
      await goTo(page, '');
      await press(page, 'Powerball: Play Favorites');
      await page.getByRole('dialog').getByRole('button', { name: 'Add to Cart' }).click();
      await page.getByRole('article').nth(1).waitFor();
      // The edit in points was left without saving, so the cart has to show money again, and not
      // the points of the abandoned edit.
      expect(await total(page).textContent()).toBe('$2.00');
    },
  },
  {
    road: 'a cart',
    event: 'back while it is checked',
    visit: asBuyer({ route: 'myFavorites', platform: 'Android' }),
    async walk(page) {
      await buildTicket(page);
      await addToCart(page);
      const { arrived, release } = await hold(page, 'carts/validate');
      await press(page, 'Checkout');
      await confirm(page);
      await arrived;
      await happen(page, 'back');
      // A back that is ignored gives no event to wait for, so the page gets a fixed moment in
      // which it could wrongly leave the cart.
      await page.waitForTimeout(300);
      expect(new URL(page.url()).hash).toBe('#cart');
      await page.goBack();
      await page.waitForURL('**/*#cart');
      // The browser's back is tried as well as the phone's. The cart has to stay covered, as the
      // check of it is still held.
      expect(await isCovered(page)).toBe(true);
      release();
      await thanks(page).waitFor();
      // 200 is the price of one $2.00 ticket in cents, so the two backs have neither stopped the
      // payment nor doubled it.
      expect((await taken(page)).money).toBe(200);
    },
  },
  {
    road: 'a cart',
    event: 'no network right after the payment',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      await addToCart(page);
      // The order makes the event: fetch really sends the payment, then the network goes, and only
      // after that does the page get its answer. The thanks must therefore appear without anything
      // more being loaded.
      await page.route(/carts.checkout/, async (route) => {
        const response = await route.fetch();
        await loseNetwork(page);
        await route.fulfill({ response });
      });
      await press(page, 'Checkout');
      await confirm(page);
      await thanks(page).waitFor();
    },
  },
  {
    road: 'a cart',
    event: 'hours away, and the session is renewed only after the confirmation',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      await addToCart(page);
      await letHoursPass(page);
      // Held from before Checkout until after the confirmation, so the renewal can't be over any
      // earlier, whenever the page asks for it.
      const renewal = await hold(page, '/oauth/self/tokens');
      await press(page, 'Checkout');
      await confirm(page);
      await renewal.arrived;
      renewal.release();
      await thanks(page).waitFor();
    },
  },
  {
    road: 'a ticket bought by voice',
    event: "the browser's back",
    visit: asBuyer({ route: 'menu', platform: 'iOS' }),
    async walk(page) {
      await signedInAs(page, 'Sam');
      await goTo(page, 'myFavorites');
      const { arrived, release } = await hold(page, 'gaming-system/uid');
      await happen(page, 'speak');
      await arrived;
      await page.goBack();
      await page.waitForURL('**/*#myFavorites');
      release();
      await thanks(page).waitFor();
    },
  },
  {
    road: 'a ticket bought at once',
    event: 'a restart of the app',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      // Only arrived is taken, as this payment is never let go: the page reloads without having
      // learned how it ended.
      const { arrived } = await hold(page, '/draw-games/wagers');
      await press(page, 'Buy Now');
      await confirm(page);
      await arrived;
      await page.reload();
      await readMessage(page, 'Please check your transaction history');
      await page.reload();
      await signedInAs(page, 'Sam');
      // The message was read after the first reload and must not come back after the second.
      // Counting doesn't wait, so a popup that was still on its way would be missed without this.
      await whenQuiet(page);
      expect(await page.getByRole('dialog').count()).toBe(0);
    },
  },
  {
    road: 'a ticket bought at once',
    event: 'no way to its receipt',
    visit: asBuyer({
      route: 'myFavorites',
      async prepare(page) {
        await page.clock.install();
        await keptPlayer()(page);
      },
    }),
    async walk(page) {
      // Stops a purchase where it needs the script of its receipt, and hands back the hold so that
      // the caller decides whether the script ever comes. The hold is set between the two presses,
      // before the confirmation that makes the page ask for it.
      const buy = async () => {
        await press(page, 'Buy Now');
        const script = await hold(page, 'DrawGameReceiptView');
        await confirm(page);
        await script.arrived;
        return script;
      };
      await buildTicket(page);
      await buy();
      await page.reload();
      await signedInAs(page, 'Sam');
      await whenQuiet(page);
      // Unlike a payment that was under way, a purchase cut off while it waits for the receipt's
      // script leaves nothing to tell after a restart.
      expect(await page.getByRole('dialog').count()).toBe(0);

      await buildTicket(page);
      const { release } = await buy();
      // Jumps over the page's patience instead of waiting for it, which works because prepare has
      // installed the clock.
      await page.clock.fastForward(20_000);
      await readMessage(page, 'check your connection');
      // Nothing is paid as long as the receipt can't be shown. After release the same ticket goes
      // through, and 200 in the end means that just one of the three tries was charged.
      expect((await taken(page)).money).toBe(0);
      release();
      await press(page, 'Buy Now');
      await confirm(page);
      await thanks(page).waitFor();
      expect((await taken(page)).money).toBe(200);
    },
  },
  {
    road: 'a ticket bought at once',
    event: 'a restart that ends the session',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      const { arrived } = await hold(page, '/draw-games/wagers');
      await press(page, 'Buy Now');
      await confirm(page);
      await arrived;
      await page.evaluate(() => localStorage.setItem('QZMobileApp-keepLoggedIn', 'false'));
      await page.reload();
      const behind = await page.context().newPage();
      // The property on the document itself hides the browser's own, so this tab takes itself for
      // one in the background. It has to be in place before the page loads, and the tab then has
      // to leave the message to the visible one.
      await behind.addInitScript(() => Object.defineProperty(document, 'hidden', { value: true }));
      await behind.goto(page.url());
      await openSignIn(page);
      await typeCredentials(page);
      await readMessage(page, 'Please check your transaction history');
      await signedInAs(behind, 'Sam');
      expect(await behind.getByRole('dialog').count()).toBe(0);
    },
  },
  {
    road: 'a ticket bought at once',
    event: 'a sign-out in another tab',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      const payment = await hold(page, '/draw-games/wagers');
      await press(page, 'Buy Now');
      await confirm(page);
      await signOutDuring(payment, page);
    },
  },
  {
    road: 'a ticket bought in points',
    event: 'a lost answer, and another try',
    visit: asBuyer({ route: 'myFavorites' }),
    async walk(page) {
      await buildTicket(page);
      await press(page, 'Buy Now');
      await page.getByRole('checkbox', { name: 'Loyalty Points' }).check();
      await refuse(page, { kind: 'answer-lost', path: '/draw-games/wagers', times: 1 });
      await confirm(page);
      await readMessage(page, 'Please check your transaction history');
      await press(page, 'Buy Now');
      await confirm(page);
      await thanks(page).waitFor();
      // Both tries together cost 200 points, the price of one ticket; two charges would make 400.
      // The second try doesn't tick the box again, so money at 0 also shows that the choice of
      // points was kept.
      expect(await taken(page)).toEqual({ money: 0, points: 200 });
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
      await changePlayer(page);
      release();
      // A charge set off by the late answer would come only now, so both balances are read after
      // the network is at rest.
      await whenQuiet(page);
      expect((await balancesOf(page, 'toni@example.com')).wallet.balance).toBe(6000);
      expect((await taken(page)).money).toBe(0);
      await buildTicket(page);
      await press(page, 'Buy Now');
      await confirm(page);
      await thanks(page).waitFor();
    },
  },
  {
    road: 'a ticket bought at once',
    event: 'its draw closes',
    visit: beforeClosing,
    async walk(page) {
      await buildTicket(page);
      await page.getByText('Sat, 01/02/2027').waitFor();
      await press(page, 'Buy Now');
      // The payment popup has to be open before the draw closes, so that the date changes under
      // the player's eyes from Saturday to Wednesday.
      await page.getByRole('checkbox', { name: 'I certify' }).waitFor();
      await passClosing(page);
      await page.getByText('Wed, 01/06/2027').waitFor();
      await confirm(page);
      const question = page.getByRole('dialog').filter({ hasText: 'now plays on Wed, 01/06/2027' });
      await question.waitFor();
      // Confirming the payment isn't enough once the date has moved: nothing may be taken before
      // the question is answered.
      expect((await taken(page)).money).toBe(0);
      await question.getByRole('button', { name: 'Confirm' }).click();
      await thanks(page).waitFor();
    },
  },
  {
    road: 'a cart',
    event: 'the draw of some of its tickets closes',
    visit: beforeClosing,
    async walk(page) {
      await buildTicket(page, 'mega');
      await addToCart(page);
      await buildTicket(page);
      await page.getByLabel('Quantity').selectOption('2');
      await addToCart(page);
      await passClosing(page);
      const question = page.getByRole('dialog', { name: 'The draw has closed' });
      // Makes the first checkout fail after the question was answered, so that the player has to
      // try a second time.
      await refuse(page, { kind: 'error', path: '/checkout', status: 400, code: 'UNEXPLAINED', times: 1 });
      await press(page, 'Checkout');
      await confirm(page);
      await question.waitFor();
      // Only the first two lines of each paragraph count, the game and its sentence. The list has
      // one entry because the Mega ticket's draw is still open, and the quantity of 2 shows up as
      // "Your 2 tickets".
      expect((await question.locator('p').allInnerTexts()).map((text) => text.split('\n').slice(0, 2))).toEqual([
        ['Powerball', 'The draw of Sat, 01/02/2027 has closed. Your 2 tickets now play on Wed, 01/06/2027.'],
      ]);
      await question.getByRole('button', { name: 'Confirm' }).click();
      await readMessage(page, 'There was an issue with your order');
      // Asked once, however often the player has to try.
      await press(page, 'Checkout');
      await confirm(page);
      await thanks(page).waitFor();
    },
  },
]);

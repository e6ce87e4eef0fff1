/*
 * Runs the same three trials against every way of paying: refusals before success, an answer lost
 * after the payment, and a double tap. A Way supplies what differs: its request path, how to set
 * the screen up, and how to reach the button that pays. Since each purchase costs $2, the sum
 * charged must end at 200 cents however often it was attempted, so a payment made twice shows as
 * 400.
 */
import type { Locator, Page } from 'playwright-core';
import { describe, expect, inject, test } from 'vitest';
import { addToCart, asBuyer, buildTicket, certify, goTo, taken, thanks } from './support/buying';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { readMessage } from './support/signIn';
import { choose, press } from './support/wizard';

const player = usePlayer();

/** Each buys for $2. */
interface Way {
  /**
   * Goes into the test titles, and one trial also looks for "unprocessed" in it, so renaming that
   * way changes its course.
   */
  name: string;
  /** Of the request that pays. */
  path: string;
  switches?: Record<string, unknown>;
  /**
   * Without it the test opens on the home page instead of the favorites.
   */
  prepare?(page: Page): Promise<unknown>;
  /** From the screen that `prepare` has left, also after a failure, to the button that pays. */
  reach(page: Page): Promise<Locator>;
  /**
   * Replaces the wait for the thanks, for a way that ends on another page.
   */
  done?(page: Page): Promise<unknown>;
}

const WAGERS = '/v1/draw-games/wagers';
/**
 * Also tells orders from wagers: the ways that pay through this path recover from a failure
 * differently.
 */
const CHECKOUT = '/carts/checkout';
/**
 * Builds a `reach`: presses the named button, then returns the paying button that certify yields.
 */
const confirming = (button: string) => async (page: Page) => {
  await press(page, button);
  return certify(page);
};

const ways: Way[] = [
  { name: 'at once', path: WAGERS, prepare: buildTicket, reach: confirming('Buy Now') },
  {
    name: 'by subscription',
    path: '/v1/draw-games/subscriptions',
    async prepare(page) {
      await buildTicket(page);
      await choose(page, 'Subscription');
    },
    reach: confirming('Activate Subscription'),
    done: (page) => page.waitForURL(/#player\/mysubscriptions$/),
  },
  {
    name: 'through the cart',
    path: CHECKOUT,
    async prepare(page) {
      await buildTicket(page);
      await addToCart(page);
    },
    reach: confirming('Checkout'),
  },
  {
    name: 'by quick buy',
    path: WAGERS,
    async reach(page) {
      await press(page, 'Powerball: Quick Buy');
      return page.getByRole('button', { name: /^1 Row/ });
    },
  },
  {
    name: 'from the favorites',
    path: WAGERS,
    async prepare(page) {
      await buildTicket(page);
      await addToCart(page);
      await press(page, 'Add to favorites');
      await press(page, 'See Details');
    },
    reach: confirming('Buy Now'),
  },
  {
    name: 'in a venue',
    path: CHECKOUT,
    switches: { venuo: true },
    prepare: buildTicket,
    reach: confirming('Buy Now'),
  },
  {
    name: 'by sending an unprocessed wager again',
    path: WAGERS,
    switches: { enableWagerIdempotencyWizardCheck: true },
    prepare: (page) => page.request.post(`${inject('address')}/stand-in/unknown-wager`),
    async reach(page) {
      // Goes by way of the favorites, so that the wizard is entered anew even if a failed attempt
      // has left the page on it.
      await goTo(page, 'myFavorites');
      await page.getByText("You don't have any Favorites yet.").waitFor();
      await goTo(page, 'game/powerball/wizard/0');
      const retry = page.getByRole('button', { name: 'Retry' });
      await retry.waitFor();
      await expectAccessible(page);
      return retry;
    },
  },
];

describe.each(ways)('paying $name', ({ name, path, switches, prepare, reach, done }) => {
  const isOrder = path === CHECKOUT;
  const receipt = done ?? ((page: Page) => thanks(page).waitFor());
  const charged = async (page: Page) => (await taken(page)).money;

  async function open() {
    const route = prepare ? 'myFavorites' : '';
    const page = await player.open(asBuyer({ route, switches, expectedErrors: /Failed to load resource/ }));
    await prepare?.(page);
    // The button is reached before a test sets its refusal, so requests made on the way there are
    // not hit by it.
    return { page, pay: await reach(page) };
  }

  test('is refused, fails, and goes through at the third try', async () => {
    const { page, pay } = await open();
    await refuse(page, { kind: 'error', path, status: 400, code: 'DAILY_SPENDING_LIMIT_EXCEEDED', times: 1 });
    await pay.click();
    await readMessage(page, 'limit');

    const again = await reach(page);
    await refuse(page, { kind: 'error', path, times: 1 });
    await again.click();
    // An order that fails ends in an error and is paid from the start again; a wager offers to be
    // sent again in the same popup.
    await page.getByRole('heading', { name: isOrder ? 'Error' : 'Retry Wager?' }).waitFor();
    expect(await charged(page)).toBe(0);
    if (isOrder) {
      await readMessage(page, 'Error');
      await (await reach(page)).click();
    } else {
      // Anchored at both ends, so a button whose name merely contains "Confirm" is not pressed.
      await press(page, /^Confirm$/);
    }
    await receipt(page);
    expect(await charged(page)).toBe(200);
  });

  test('is carried out, and its answer is lost', async () => {
    const { page, pay } = await open();
    // The payment is carried out and just its answer is dropped, so the page cannot know that the
    // money is gone.
    await refuse(page, { kind: 'answer-lost', path, times: 1 });
    await pay.click();
    // An order can be asked for; a wager is known only by sending it again, unless it has left the list it came from.
    if (!isOrder) {
      await readMessage(page, 'Please check your transaction history');
      expect(await charged(page)).toBe(200);
      if (name.includes('unprocessed')) return;
      // Sending the wager again must be recognised as the same one: the total below stays at 200.
      await (await reach(page)).click();
    }
    await receipt(page);
    expect(await charged(page)).toBe(200);
  });

  test('is tapped twice, and nothing can be read after it', async () => {
    const { page, pay } = await open();
    // Fails the account and the draws, so the receipt must appear without them. The end of the
    // first pattern keeps paths below the account out.
    await page.route(/\/players\/self\/account(\?|$)|\/draw-games\/draws/, (route) => route.fulfill({ status: 500 }));
    // Both clicks happen in one call inside the page, leaving no round trip between them as two
    // clicks from the test would.
    await pay.evaluate((button: HTMLElement) => {
      button.click();
      button.dispatchEvent(new MouseEvent('click', { bubbles: true }));
    });
    await receipt(page);
    expect(await charged(page)).toBe(200);
  });
});

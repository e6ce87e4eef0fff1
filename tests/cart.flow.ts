/*
 * Follows tickets from the cart to the checkout and checks the total, the receipt and the money
 * that was really taken. `withTickets` fills the cart and `checkOut` goes as far as the
 * confirmation, leaving each test to decide what should come next. Along the way orders are made
 * to fail or stall, the cart is changed behind the page's back, and the sign-in merges two carts.
 * The last tests cover carts that are read from a code at a retailer.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { addToCart, asBuyer, buildTicket, confirm, goTo, nextOrder, taken, thanks } from './support/buying';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { readCode } from './support/readCode';
import { readMessage, typeCredentials } from './support/signIn';
import { choose, press } from './support/wizard';

const player = usePlayer();
const expectedErrors = /Failed to load resource/;
/**
 * The total consists of several elements, one part for dollars and another for points, which are
 * joined by blanks for comparison. It is polled because the page updates it some time after a
 * change.
 */
const totalIs = (page: Page, amount: string) =>
  expect.poll(async () => (await page.locator('.bottom-bar__total > *').allTextContents()).join(' ')).toBe(amount);
const costs = (page: Page) => page.locator('[data-qz-selector=cost]').allTextContents();

/**
 * Builds a single ticket and lets the quantity multiply it, so the cart holds `count` equal
 * tickets of $2.00 each. The page is left on the cart.
 */
async function withTickets(count: number, visit: Visit) {
  const page = await player.open(visit);
  await buildTicket(page);
  await page.getByLabel('Quantity').selectOption(String(count));
  await addToCart(page);
  return page;
}

async function checkOut(page: Page) {
  await press(page, 'Checkout');
  await confirm(page);
}

// The totals follow from $2.00 a ticket. With one of three paid in points, $4.00 and 200 points
// remain; removing another leaves $2.00; and changing that one to 26 draws makes it $52.00, which
// earns the free ticket.
test('tickets are changed, removed, and paid in dollars and in points, with a free one for the large order', async () => {
  const page = await withTickets(3, asBuyer());
  const ticket = (place: number) => page.getByRole('article').nth(place);
  await ticket(0).getByRole('switch', { name: 'Pay with Loyalty points' }).click();
  await totalIs(page, '$4.00 + 200 points');
  await ticket(2).getByRole('button', { name: 'Remove this wager' }).click();
  await press(page, 'Confirm');
  await totalIs(page, '$2.00 + 200 points');

  await ticket(1).getByRole('button', { name: 'Edit Ticket' }).click();
  await press(page, 'Continue');
  await choose(page, 'Subscription');
  await press(page, 'Continuous Play');
  await press(page, /^26 /);
  await press(page, 'Save');
  await page.getByText('You qualify for a free ticket').waitFor();
  await totalIs(page, '$52.00 + 200 points');
  await expectAccessible(page);

  // The discount has to be arranged before the checkout. The receipt keeps the full $52.00 as the
  // ticket's cost, but the money taken is $1.50 less, which is 5050 cents.
  await nextOrder(page, 'discount');
  await checkOut(page);
  await thanks(page).waitFor();
  await page.getByText('You qualify for a discount of $1.50.').waitFor();
  expect(await costs(page)).toEqual(['200 points', '$52.00', 'Free Ticket']);
  expect(await taken(page)).toEqual({ money: 5050, points: 200 });
  await expectAccessible(page);
  await goTo(page, 'cart');
  await page.getByText('Your shopping cart is empty').waitFor();
  await expectAccessible(page);
});

test("a visitor's cart joins the player's own at the sign-in, and is confirmed anew", async () => {
  const page = await withTickets(1, asBuyer());
  // Clearing the storage signs the player out on this device, while the first ticket stays in the
  // cart that the platform keeps for the player. What is added next belongs to a visitor.
  await page.evaluate(() => localStorage.clear());
  await page.reload();
  await buildTicket(page, 'mega');
  await addToCart(page);
  await totalIs(page, '$5.00');
  await checkOut(page);
  await typeCredentials(page);
  // The visitor's $5.00 and the player's own $2.00 are now in one cart. The confirmation given
  // earlier was for $5.00, so nothing may be taken until the player has confirmed the new total.
  await totalIs(page, '$7.00');
  expect((await taken(page)).money).toBe(0);
  await checkOut(page);
  await thanks(page).waitFor();
  expect((await taken(page)).money).toBe(700);
});

// Money and thanks do not always go together: a stuck order has been charged but not confirmed, so
// it shows a message instead of the thanks. A refunded one ends at 0 again.
test.each([
  { outcome: 'slow', told: undefined, money: 200 },
  { outcome: 'stuck', told: 'did not receive the confirmation', money: 200 },
  { outcome: 'failed', told: 'The order was not placed.', money: 0 },
  { outcome: 'refunded', told: 'unable to place some of your wagers', money: 0 },
] as const)('only what was placed is thanked for: an order that is $outcome', async ({ outcome, told, money }) => {
  const page = await withTickets(1, asBuyer({ switches: { transactionPollingStartingDelay: 10 }, expectedErrors }));
  await nextOrder(page, outcome);
  await checkOut(page);
  await (told ? readMessage(page, told) : thanks(page).waitFor());
  // A successful order shows both phrases, hence 2. If a message was expected, neither may appear
  // beside it.
  expect(await page.getByText(/Thank You|successfully purchased/).count()).toBe(told ? 0 : 2);
  expect((await taken(page)).money).toBe(money);
});

test('a cart that cannot be read is not empty, and what was added elsewhere is not paid unseen', async () => {
  const page = await player.open(asBuyer({ expectedErrors }));
  await buildTicket(page);
  // The wait starts before the ticket is added, because a request that has already gone out would
  // be missed. It is kept to be sent again further down.
  const added = page.waitForRequest('**/wagers/batch');
  await addToCart(page);
  await goTo(page, 'myFavorites');
  await page.getByText("You don't have any Favorites yet.").waitFor();
  // The cart is left and then opened again with its reading refused. The page must report the
  // failure rather than claim that the cart is empty.
  await page.route('**/v2/carts/*', (route) => route.fulfill({ status: 429, json: {} }));
  await goTo(page, 'cart');
  await page.getByRole('alert').waitFor();
  await expectAccessible(page);
  await page.unrouteAll();
  await press(page, /try again/i);
  await totalIs(page, '$2.00');

  // Sending the recorded request again from outside the page adds a second ticket that the app
  // does not know of. The page still shows $2.00 at the checkout, so the order must stop, show
  // $4.00 and take nothing.
  await page.request.fetch(await added);
  await checkOut(page);
  await readMessage(page, 'Your cart has changed.');
  await totalIs(page, '$4.00');
  expect((await taken(page)).money).toBe(0);
});

test('a player whom the platform may not locate is led to allow it', async () => {
  const page = await withTickets(1, asBuyer({ expectedErrors }));
  // The platform's code decides the outcome here: this refusal must open the opt-in dialog and
  // lead on to the personal settings.
  await refuse(page, { kind: 'error', path: '/checkout', status: 400, code: 'GEO_COMPLIANCE_OPT_IN_REQUIRED' });
  await checkOut(page);
  await page.getByRole('heading', { name: 'OPT-IN' }).waitFor();
  await expectAccessible(page);
  await press(page, 'Go to optin page');
  await page.waitForURL(/#player\/managepersonalinfo\/mobile$/);
});

test("a retailer's terminal reads the cart, which is given up on the way back", async () => {
  const page = await withTickets(1, asBuyer({ switches: { terminalWagerMode: true } }));
  await checkOut(page);
  expect(await readCode(page.getByRole('img', { name: 'QR code' }))).toMatch(/^LOT4:PSP12C[0-9A-F]{8}$/);
  await expectAccessible(page);
  // Going back from the code gives the cart up, so it has to be empty, and nothing may have been
  // charged in the app.
  await page.goBack();
  await page.getByText('Your shopping cart is empty').waitFor();
  expect((await taken(page)).money).toBe(0);
});

test('feeling lucky fills the digital playslip, up to its limit', async () => {
  const page = await player.open({ features: 'all', switches: { enableFeatureTour: false } });
  await press(page, "I'm Feeling Lucky!");
  await page.getByLabel('Choose your own amount').fill('1000');
  // An amount that is too high is stopped before anything is added. With 40 instead, the playslip
  // gets ten tickets.
  expect(await page.getByRole('button', { name: 'Confirm' }).isDisabled()).toBe(true);
  await page.getByLabel('Choose your own amount').fill('40');
  await expectAccessible(page);
  await press(page, 'Confirm');
  await press(page, 'OK, Thanks');
  await page.getByRole('heading', { name: 'Digital Playslip' }).waitFor();
  expect(await costs(page)).toHaveLength(10);
  expect(await page.getByRole('button', { name: /Checkout|Add game/ }).count()).toBe(0);
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Playslip' }).first().click();
  expect(await readCode(page.getByRole('img', { name: 'QR' }))).toMatch(/^LOT4:W/);
  await page.keyboard.press('Escape');

  await goTo(page, '');
  await press(page, "I'm Feeling Lucky!");
  // The playslip already holds its limit of ten, so even the smallest addition has to be refused.
  await press(page, /^\$2$/);
  await readMessage(page, 'Shopping cart cannot have more than 10 items.');
});

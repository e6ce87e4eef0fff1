/*
 * Buys a ticket in a venue over the phone's radio, or by the mock protocol in a browser. Every
 * test opens the favourites route with its own purchase protocol, builds a ticket, confirms it and
 * ends on the thanks with 200 taken. The two phone tests run into a failure first, then set the
 * choice back to `usual` and buy again on the same page, so the second try has to cope with what
 * the first left behind.
 */
import { expect, inject, test } from 'vitest';
import { addToCart, asBuyer, buildTicket, confirm, taken, thanks } from './support/buying';
import { setChoice, toldByPhone } from './support/phone';
import { usePlayer } from './support/player';
import { readMessage } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();

const inVenue = (wagerPurchaseProtocol: string, platform?: 'Android' | 'iOS') =>
  player.open(
    asBuyer({
      route: 'myFavorites',
      // A second try first asks whether the cart of the first has an order.
      expectedErrors: /status of 404/,
      platform,
      switches: { venuo: true, wagerPurchaseProtocol },
    }),
  );

test('an Android phone offers its ticket to the terminal, which a tester has set to refuse it first', async () => {
  const page = await inVenue('BLE', 'Android');
  const tester = await page.context().newPage();
  await tester.goto(`${inject('address')}/stand-in`);
  await tester.getByLabel("The shop's terminal").selectOption('84');
  // The tester's page was opened last, so the app's page is brought forward again before the
  // purchase.
  await page.bringToFront();
  await buildTicket(page);
  await press(page, 'Buy Now');
  await confirm(page);
  await readMessage(page, 'You have reached your weekly purchase limit.');

  await setChoice(page, 'terminal', 'usual');
  await press(page, 'Buy Now');
  await confirm(page);
  await thanks(page).waitFor();
  // The phone may have been told other things too; one matching entry is enough.
  expect(await toldByPhone(page)).toContainEqual(expect.stringMatching(/^The radio advertises/));
  expect((await taken(page)).money).toBe(200);
});

test("an iPhone writes its cart to the terminal's reader, once it can connect", async () => {
  const page = await inVenue('BLE', 'iOS');
  await buildTicket(page);
  await addToCart(page);
  // Set only after the cart is filled, so that the failure falls on the checkout.
  await setChoice(page, 'radio', 'connect');
  await press(page, 'Checkout');
  await confirm(page);
  await page.getByRole('heading', { name: 'ERROR: CONNECT' }).waitFor();
  await readMessage(page, 'Please see retailer for best connection area.');

  await setChoice(page, 'radio', 'usual');
  await press(page, 'Checkout');
  await confirm(page);
  await thanks(page).waitFor();
  expect(await toldByPhone(page)).toContainEqual(expect.stringMatching(/^Written to the reader/));
  expect((await taken(page)).money).toBe(200);
});

test('a browser buys by the mock protocol', async () => {
  const page = await inVenue('MOCK_BLE');
  await buildTicket(page);
  await press(page, 'Buy Now');
  // Waiting starts before the confirmation, since a request that goes out at once would be missed
  // by a later wait.
  const reserved = page.waitForRequest(/dongle-lock/);
  await confirm(page);
  await reserved;
  await thanks(page).waitFor();
  expect((await taken(page)).money).toBe(200);
});

/*
 * Lets a guest pay with a scanned voucher, and follows its balance through draw games, e-instant
 * games, a restart and the upgrade to an account. `asGuest` opens the app, scans a voucher and
 * waits for its balance, and the tests go on from that page. The expected amounts build on each
 * other: a ticket here costs $2, the e-instant game $10, and its win is $50.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { addToCart, buildTicket, confirm, goTo, thanks } from './support/buying';
import { game, tap } from './support/einstants';
import { scan } from './support/phone';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { CREDENTIALS, fillIn, PERSON } from './support/registration';
import { readMessage } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();

const JADEVAULT = 'game/einstants/details/9013/400';

const popup = (page: Page, name: string) => page.getByRole('dialog', { name });
const showsBalance = (page: Page, name: string, amount: string) =>
  popup(page, name).getByText(`Your Balance: ${amount}`).waitFor();

/**
 * `visit` is spread last, so a test can replace the features as well as add to them. The scanned
 * text has the voucher's number in the middle and its key, padded with zeros, at the end.
 */
async function asGuest(code: string, balance: string, visit: Visit = {}) {
  const page = await player.open({ features: 'venue', ...visit });
  await press(page, 'Sign In / Join');
  await press(page, 'Scan a new voucher');
  await scan(page, `X-${code}-000000KEY`);
  await showsBalance(page, 'Voucher successfully scanned', balance);
  return page;
}

async function playJadevault(page: Page) {
  await goTo(page, JADEVAULT);
  await press(page, 'Buy & Play');
}

test.each<[string, Visit]>([
  ['online', { switches: { wagerPurchaseProtocol: 'HTTP' } }],
  ['without a radio', {}],
  ['on Android', { platform: 'Android' }],
  ['on iOS', { platform: 'iOS' }],
])('a guest pays a draw game and an e-instant game by voucher, %s', async (_, visit) => {
  // The header's 58.00 at the end is 20 − 2 for the ticket − 10 for the game + 50 won.
  const page = await asGuest('7204418800', '$20.00', visit);
  await popup(page, 'Voucher').getByRole('link', { name: 'Powerball' }).click();
  await buildTicket(page);
  await press(page, 'Buy Now');
  await confirm(page);
  await thanks(page).waitFor();

  await playJadevault(page);
  await tap(page, 'Play for $');
  await tap(page, 'Reveal all');
  await game(page).getByText('You won $50').waitFor();
  await tap(page, 'Exit');
  await page.locator('#header').getByText('58.00').first().waitFor();
});

test("a guest's win is in the cash-out, though the game was left before the server had heard of its end", async () => {
  const page = await asGuest('7204418800', '$20.00');
  await playJadevault(page);
  await tap(page, 'Play for $');
  // Set after the game was paid and before it is revealed, so that only the news of its end is
  // slow.
  await refuse(page, { kind: 'slow', method: 'PUT', path: 'wager/buy' });
  await tap(page, 'Reveal all');
  await tap(page, 'Exit');
  // Both amounts have to be seen in this order: 20 − 10 = 10 while the end is still on its way,
  // then 10 + 50 = 60 although the player has already left the game.
  await page.locator('#header').getByText('10.00').waitFor();
  await page.locator('#header').getByText('60.00').waitFor();
});

test('a guest has to have an account before a claim, and for the second chance', async () => {
  // With the age question switched off, the second chance leads straight to the popup about an
  // account.
  const page = await asGuest('7204418800', '$20.00', { switches: { secondChanceAgeVerificationEnabled: false } });
  for (const [ticket, way] of [
    ['0412031000000217583800', 'Mobile Claim'],
    ['0412031000000412167600', 'Enter Second Chance'],
  ] as const) {
    await goTo(page, 'barcodeScanner/home');
    await press(page, 'Scan my Ticket now');
    await scan(page, ticket);
    await press(page, way);
    await popup(page, 'Login or Register').waitFor();
    // The popup has to be closed before the next ticket goes through the same steps.
    await page.keyboard.press('Escape');
  }
});

test('a guest comes back after a restart, and lets a game empty the cart', async () => {
  const page = await asGuest('7204418800', '$20.00');
  await expectAccessible(page);
  await page.reload();
  // The voucher outlives the reload, so no second scan is needed.
  await showsBalance(page, 'Your previous session is still active.', '$20.00');
  await expectAccessible(page);
  await popup(page, 'previous session').getByRole('link', { name: 'Powerball' }).click();
  await buildTicket(page);
  await addToCart(page);

  await goTo(page, JADEVAULT);
  // Starts with a free try, so the change to money happens inside the game while a ticket waits in
  // the cart.
  await press(page, /^Try/i);
  await tap(page, 'Try for free');
  await tap(page, 'Reveal all');
  await tap(page, 'Play for money');
  await tap(page, 'Play for $');
  await game(page).getByRole('dialog', { name: 'Cart Purge Confirmation' }).waitFor();
  await tap(page, 'Yes');
  // The pattern is anchored, so that $100 would not pass for $10. The balance is 20 − 10: the
  // ticket in the purged cart was never paid.
  await game(page)
    .getByText(/^Balance \$10$/)
    .waitFor();
});

test('a guest without money finds the stored vouchers, and registers with the one in use', async () => {
  // The status of 400 is tolerated because one of the vouchers scanned below is refused.
  const page = await asGuest('7204418804', '$0.99', { expectedErrors: /status of 400/ });
  await page.reload();
  await showsBalance(page, 'Your previous session is still active', '$0.99');
  await expectAccessible(page);
  await press(page, 'Use a different voucher');
  await press(page, 'Scan a Voucher');
  await scan(page, 'X-7204418803-000000KEY');
  // The error has to be closed before another voucher can be scanned.
  await readMessage(page, 'Error');
  await press(page, 'Scan a Voucher');
  await scan(page, 'X-7204418805-000000LAST');
  await showsBalance(page, 'Voucher successfully scanned', '$0.49');
  await popup(page, 'Voucher').getByRole('link', { name: 'Home' }).click();

  await playJadevault(page);
  // The $0.49 left cannot pay for a game of $10, so the guest gets this popup instead of the game.
  await popup(page, 'Game Over').waitFor();
  await expectAccessible(page);
  await press(page, 'Use a different voucher');
  await page.getByRole('group', { name: 'Voucher 7204418804' }).waitFor();
  await expectAccessible(page);
  await press(page, 'Delete');
  // Deleting asks twice, in two different popups, and both need a Yes.
  await popup(page, 'Are You Sure').getByRole('button', { name: 'Yes' }).click();
  await popup(page, 'Notification').getByRole('button', { name: 'Yes' }).click();
  await page.getByText('You have no active vouchers').waitFor();
  await expectAccessible(page);
  await page.getByRole('tab', { name: 'Closed Vouchers' }).click();
  await page.getByRole('group', { name: 'Voucher 7204418805' }).waitFor();

  await playJadevault(page);
  await press(page, 'Upgrade to registered account');
  // `press` finds names by a part of them when given a string, so the anchored patterns here and
  // for Upgrade keep out buttons whose longer names contain the word.
  await press(page, /^Accept$/);
  await fillIn(page, { ...CREDENTIALS, ...PERSON, 'SSN/ITIN*': '123456789' });
  const upgrade = page.waitForRequest('**/self/upgrade');
  await press(page, /^Upgrade$/);
  // The key belongs to the voucher scanned last, 7204418805, with the padding zeros removed. KEY
  // would mean that the upgrade used the first voucher.
  expect((await upgrade).headers()['x-secret-key']).toBe('LAST');
  await press(page, 'Let me in');
  await page.locator('#header').getByText('Dana').waitFor();
});

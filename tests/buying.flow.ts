/*
 * Buys tickets along the ways the app offers: the wizard, quick buy, favorites and a spoken
 * request. The tests compare the price shown beforehand with the confirmation and the receipt, and
 * with what `taken` reports as having left the player's account. That figure adds up over a visit,
 * so tests with several purchases keep a running sum. Other tests interrupt the purchase with a
 * sign-in, an exclusion, an upgrade or a lack of money, and check what is bought afterwards.
 */
import { expect, test } from 'vitest';
import { addToCart, asBuyer, buildTicket, confirm, goTo, taken, thanks } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { happen } from './support/phone';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { openSignIn, readMessage, signedInAs, signInPopup, typeCredentials } from './support/signIn';
import { choose, press, total } from './support/wizard';

const player = usePlayer();
const expectedErrors = /Failed to load resource/;
/**
 * Drops everything but the digits, so "$6.00" becomes 600. This holds only for amounts written
 * with two decimals, and a null amount gives NaN, which equals no expected sum.
 */
const cents = (amount: string | null) => Number(amount?.replace(/\D/g, ''));

test('every game that is sold goes from "Buy Now" to its receipt, for the price that was shown', async () => {
  const page = await player.open(asBuyer());
  // `taken` reports the total since the page was opened, so the prices are summed over the games
  // instead of being compared one by one.
  let spent = 0;
  for (const game of ['powerball', 'mega', 'pick6', 'cash5', 'cash4', 'pck3', 'pck4']) {
    await buildTicket(page, game);
    await choose(page, '2');
    // The price is read before the tap and kept as text, so the confirmation and the receipt must
    // show it in exactly the same form.
    const price = await total(page).textContent();
    await press(page, 'Buy Now');
    expect(await page.locator('#amount').textContent()).toBe(price);
    await confirm(page);
    await thanks(page).waitFor();
    expect(await page.locator('[data-qz-selector=cost]').textContent()).toBe(price);
    spent += cents(price);
    expect(await taken(page)).toEqual({ money: spent, points: 0 });
  }
  await press(page, 'Show Details');
  await page.getByText('Ticket Number').waitFor();
  await expectAccessible(page);
  await press(page, 'Add to favorites');
  await page.getByRole('button', { name: 'Edit Ticket' }).waitFor();
  // The receipt is shown once.
  await page.goBack();
  await page.getByRole('heading', { name: 'Draw Games' }).waitFor();
}, 90_000);

test('points pay for a ticket, and for that one alone', async () => {
  const page = await player.open(asBuyer());
  await buildTicket(page);
  await press(page, 'Buy Now');
  await page.getByRole('checkbox', { name: 'Loyalty Points' }).check();
  await expectAccessible(page);
  await confirm(page);
  await page.getByRole('article').getByText('200 points').waitFor();
  await goTo(page, '');
  await press(page, 'Powerball: Quick Buy');
  await page.getByRole('button', { name: /^3 Rows.*\$6\.00/ }).waitFor();
  await expectAccessible(page);
  // This purchase follows one paid in points, and must fall back to dollars: three rows at $2.00
  // make 600 cents, while the points stay at the 200 of the first ticket.
  await press(page, /^3 Rows/);
  await page.getByRole('article').getByText('3 plays, 1 draw').waitFor();
  expect(await taken(page)).toEqual({ money: 600, points: 200 });
  await goTo(page, 'player/rewards');
  await page.getByRole('link', { name: 'Loyalty History' }).click();
  // The `s` flag is needed because the entry's text may run over several lines between the wager
  // and its debit.
  expect(await page.locator('[data-day] li').first().innerText()).toMatch(/Powerball wager.*Debit:\s+-200/s);
});

test('a player who is excluded from playing is told so at the first tap', async () => {
  const page = await player.open({ features: 'sales' });
  await openSignIn(page);
  await typeCredentials(page, 'robin@example.com');
  await signedInAs(page, 'Robin');
  await goTo(page, '');
  await press(page, 'Powerball: Quick Buy');
  await readMessage(page, 'Player is Self-Excluded');
  await goTo(page, 'yondles/send');
  await readMessage(page, 'Player is Self-Excluded');
  // An empty hash is the home page. It is polled because the route may change a moment after the
  // message appears.
  await expect.poll(() => new URL(page.url()).hash).toBe('');
});

test('a purchase goes on after the sign-in that it asked for, and after no other', async () => {
  const page = await player.open({ features: 'sales' });
  await buildTicket(page);
  await press(page, 'Buy Now');
  await confirm(page);
  await signInPopup(page).waitFor();
  // Escape gives up the sign-in, and with it the purchase that was waiting. The later sign-in must
  // complete just the second one: three times $2.00 is 600, whereas 800 would mean that the
  // abandoned $2.00 ticket had been bought too.
  await page.keyboard.press('Escape');
  await choose(page, '3');
  await press(page, 'Buy Now');
  await confirm(page);
  await typeCredentials(page);
  await thanks(page).waitFor();
  expect((await taken(page)).money).toBe(600);
});

test('a light account is offered the upgrade in place of the purchase', async () => {
  const prepare = keptPlayer({ email: 'lee@example.com', registrationLevelName: 'light' });
  const page = await player.open(asBuyer({ prepare }));
  await buildTicket(page);
  await press(page, 'Buy Now');
  await confirm(page);
  await page.locator('#upgradeProfilePopup').waitFor();
});

// Four plays at $5.00 for 8 draws cost $160.00. The balance is $125.50, so the cashier has to ask
// for the missing $34.50 and not for the whole price.
test('too little money leads through the cashier, for what is missing, and back to the ticket', async () => {
  const page = await player.open(asBuyer());
  await goTo(page, 'game/mega/wizard/2/quickpick');
  // The route itself makes the first play. Waiting for the play at `index` before tapping again
  // keeps the taps from overtaking the page: the last round waits for the third play and then adds
  // the fourth.
  for (const index of [0, 1, 2]) {
    await page.locator('[data-qz-selector=wager-ticket]').nth(index).waitFor();
    await press(page, 'Quick Pick');
  }
  await page.getByText('Number of Plays: 4').waitFor();
  await press(page, 'Continue');
  await press(page, 'More');
  // The word boundary keeps the pattern from also matching a number such as 80.
  await page.getByRole('dialog').getByRole('button', { name: /^8\b/ }).click();
  await press(page, 'Buy Now');
  await confirm(page);
  await page.getByText('You do not have enough funds').waitFor();
  await expectAccessible(page);
  await press(page, 'Go on my Payment Method');
  const cashier = page.frameLocator('iframe');
  await cashier.getByRole('button', { name: 'Deposit', exact: true }).click();
  await cashier.getByText('$34.50 deposited').waitFor();
  await cashier.getByRole('button', { name: 'Back to the app' }).click();
  await press(page, 'Buy Now');
  await confirm(page);
  // The money does now, and the ticket reaches the platform: it is more than Sam's own limit allows.
  await readMessage(page, 'purchase limit');
  // A negative amount means money came in: $34.50 was deposited and nothing was spent, because the
  // purchase was turned down.
  expect((await taken(page)).money).toBe(-3450);
});

test.each([true, false])(
  'a large ticket is bought once, whether its free one can be had (%s) or not',
  async (isHad) => {
    const page = await player.open(asBuyer({ expectedErrors }));
    await buildTicket(page, 'mega');
    await press(page, 'More');
    await page.getByRole('dialog').getByRole('button', { name: /^8\b/ }).click();
    // The refusal is set up just before the purchase, so building the ticket is not affected. It
    // must cost the player the free ticket but not the paid one, and must not lead to a second
    // charge: both cases end at 8 times $5.00, or 4000 cents.
    if (!isHad) await refuse(page, { kind: 'error', path: '/draw-games/wagers/' });
    await press(page, 'Buy Now');
    await confirm(page);
    if (!isHad) await readMessage(page, 'could not confirm the free ticket');
    await thanks(page).waitFor();
    const costs = await page.locator('[data-qz-selector=cost]').allTextContents();
    expect(costs).toEqual(isHad ? ['$40.00', 'Free Ticket'] : ['$40.00']);
    expect((await taken(page)).money).toBe(4000);
  },
);

test('of a visitor’s favorites, the one on the slide that was tapped is bought once the sign-in is done', async () => {
  // Without the preparation that keeps a player signed in, the visit starts as a visitor's, and
  // the credentials are asked for later on.
  const page = await player.open(asBuyer({ prepare: undefined }));
  await press(page, 'Powerball: Play Favorites');
  await page.getByText('You have no favorites in Powerball').waitFor();
  await page.keyboard.press('Escape');
  for (const hasPowerPlay of [false, true]) {
    await buildTicket(page);
    // The two favorites differ in this option, which gives them different prices, so the amount
    // taken at the end tells which of them was bought.
    if (hasPowerPlay) await page.getByRole('switch', { name: 'Power Play' }).click();
    await addToCart(page);
    await page.getByRole('button', { name: 'Add to favorites' }).last().click();
    await page.waitForURL(/#myFavorites$/);
  }
  await goTo(page, 'game/powerball/wizard/1/favorites');
  const slides = page.getByRole('dialog').getByRole('article');
  await slides.first().waitFor();
  await expectAccessible(page);
  expect(await slides.filter({ hasText: 'Power Play' }).count()).toBe(1);
  // Moving on from the first slide matters: a purchase that ignored the slide and took the first
  // favorite would otherwise go unnoticed.
  await press(page, /next/i);
  const price = await slides.last().locator('.amount').textContent();
  await slides.last().getByRole('button', { name: 'Buy Now' }).click();
  // The first "Cancel" brings up the warning about the reset, and the second one dismisses that
  // warning. The purchase must still be there to be confirmed.
  await press(page, 'Cancel');
  await page.getByText('All tickets will be reset.').waitFor();
  await press(page, 'Cancel');
  await confirm(page);
  await typeCredentials(page);
  await thanks(page).waitFor();
  expect((await taken(page)).money).toBe(cents(price));
});

test('quick buy sells every game of the home page for its price; a visitor signs in and taps again', async () => {
  const page = await player.open({ features: 'sales' });
  await press(page, 'Powerball: Quick Buy');
  await press(page, /^1 Row/);
  await signInPopup(page).waitFor();
  // Unlike a purchase from the wizard, a quick buy is not resumed after signing in. The sum
  // therefore starts at zero, and the first game in the loop must account for all the money taken.
  await page.keyboard.press('Escape');
  await openSignIn(page);
  await typeCredentials(page);
  await signedInAs(page, 'Sam');
  let spent = 0;
  for (const game of ['mega', 'pick6', 'cash5', 'cash4', 'pck3', 'pck4', 'bubblix', 'keno']) {
    await goTo(page, '');
    await page.locator(`[data-qz-selector=quickBuy][data-qz-game-name=${game}]`).click();
    const option = page.locator('#playNowPopup button').nth(1);
    // The text is cut to start at the dollar sign first, since `cents` would also take in the
    // digits of the row count: "3 Rows $6.00" would become 3600 instead of 600.
    spent += cents(/\$.*/.exec((await option.textContent()) ?? '')?.[0] ?? null);
    await option.click();
    await thanks(page).waitFor();
    // The game is part of both sides so that a failure names the one it happened on.
    expect([game, (await taken(page)).money]).toEqual([game, spent]);
  }
  await page.getByRole('link', { name: /^Watch Draw ?\([\d:]+\)/ }).waitFor();
  await expectAccessible(page);
}, 90_000);

test('a voice buys one ticket, whether it starts the app or brings it back', async () => {
  const page = await player.open(asBuyer({ platform: 'iOS' }));
  await signedInAs(page, 'Sam');
  await happen(page, 'speak');
  await thanks(page).waitFor();
  await goTo(page, '');
  // The request is put into storage before the reload, so the app finds it while starting, whereas
  // the first one reached it while running. The two tickets cost $2.00 and $5.00, and a request
  // carried out twice would push the sum over 700.
  await page.evaluate(() => localStorage.setItem('phone:spokenShortcut', 'quickbuy?game=mega'));
  await page.reload();
  await page.getByRole('article').getByText('$5.00').first().waitFor();
  await thanks(page).waitFor();
  expect((await taken(page)).money).toBe(700);
});

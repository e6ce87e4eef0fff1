/*
 * Covers the cashier, a page in a frame that moves money while the app around it has to learn the
 * result. The tests act inside the frame through `cashier` and `press`, then check the route the
 * app returns to and the balance it has stored. They first cover the frame within the app and the
 * cases in which it must not open, then the way through it in the middle of a purchase. On phones
 * the cashier lies over the app, where payments through the wallet can succeed, fail or lose their
 * answer.
 */
import type { Page } from 'playwright-core';
import { describe, expect, test } from 'vitest';
import { buildTicket, confirm, thanks } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { happen, setSwitch } from './support/phone';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { readMessage } from './support/signIn';

const player = usePlayer();

/**
 * The tests spread this first and their own settings after it, so a `prepare` or `platform` given
 * later replaces the one here.
 */
const SHOP: Visit = { features: 'sales', prepare: keptPlayer() };

const cashier = (page: Page) => page.frameLocator('iframe');
/**
 * Clicks inside the cashier's frame, so buttons of the app itself have to be reached through
 * `page`. The exact name matters, as "Withdraw" would otherwise also match "Withdraw money".
 */
const press = (page: Page, name: string) => cashier(page).getByRole('button', { name, exact: true }).click();
/**
 * An address without a fragment has an empty hash, which is compared as "#". Passing "#" therefore
 * means the home page.
 */
const arrivesAt = (page: Page, route: string) => page.waitForURL((url) => (url.hash || '#') === route);
/**
 * Runs within the page through `evaluate`, so it must not use anything from this module. Without
 * stored data the balance is undefined, which lets the polling go on.
 */
const knownBalance = () => JSON.parse(localStorage.getItem('QZMobileApp-playerData') ?? '{}').balance;
/** As the app knows it, in cents. */
const balanceIs = (page: Page, cents: number) => expect.poll(() => page.evaluate(knownBalance)).toBe(cents);

describe("in the app's own frame", () => {
  test('money comes and goes, and the app learns of it', async () => {
    const page = await player.open({ ...SHOP, route: 'player/depositAmount/1505', expectedErrors: /400/ });
    // The double click must deposit once: 12550 and 1505 make 14055, while a second deposit would
    // bring it to 15560.
    await cashier(page).getByRole('button', { name: 'Deposit', exact: true }).dblclick();
    await cashier(page).getByText('$15.05 deposited').waitFor();
    await balanceIs(page, 14055);
    await expectAccessible(page);

    await press(page, 'More in the cashier');
    await press(page, 'Withdraw money');
    // One cent more than the 35 that is accepted below is turned down. After the accepted
    // withdrawal 14055 falls by 3500 to 10555, so the refused attempt has left no trace in the
    // balance.
    await cashier(page).getByLabel('Amount').fill('35.01');
    await press(page, 'Withdraw');
    await cashier(page).getByText('more than you have won').waitFor();
    await cashier(page).getByLabel('Amount').fill('35');
    await press(page, 'Withdraw');
    await balanceIs(page, 10555);
    await press(page, 'Back to the app');
    await arrivesAt(page, '#myAccount');
  });

  test('each route opens its part of the cashier, with the token of the first', async () => {
    const page = await player.open({ ...SHOP, route: 'player/managePayments' });
    const address = async () => (await page.locator('iframe').getAttribute('src')) ?? '';
    // Removing the last parameter leaves the part that all the routes share, including the
    // session's token. Comparing whole addresses against it shows that changing the route does not
    // fetch another token.
    const start = (await address()).replace('sentFromHome=1', '');
    expect(start).toMatch(/^\/stand-in\/cashier\?tempSessionId=[^&]+&platform=mobile&cashierSystemId=0&$/);
    // An amount reaches the cashier only if it is a plain number. With a further parameter
    // attached to it, the whole amount is dropped and the deposit page opens without one.
    for (const [route, end] of [
      ['depositAmount/1500', 'transactionType=/#/deposit-money?amount=1500'],
      ['depositAmount/1&thief=1', 'transactionType=/#/deposit-money'],
      ['managePayments/addCard/2', 'transactionType=/#/add-card'],
      ['managewinnings', 'transactionType=/#/withdraw-money'],
      ['managewinnings/manageaccounts/7', 'sentFromHome=1'],
    ]) {
      await page.evaluate((to) => location.assign(to), `#player/${route}`);
      await expect.poll(address).toBe(start + end);
    }
  });

  test('only the cashier is heard', async () => {
    const page = await player.open({ ...SHOP, route: 'player/managePayments' });
    await cashier(page).getByText('Balance').waitFor();
    const routeAfter = (origin: string) =>
      page.evaluate((from) => {
        // A constructed event can carry any origin, which a posted message cannot. Its listeners
        // run before `dispatchEvent` returns, so the hash can be read straight away.
        dispatchEvent(new MessageEvent('message', { origin: from, data: { method: 'sessionTimedOut', args: [] } }));
        return location.hash;
      }, origin);
    expect(await routeAfter('https://thief.example')).toBe('#player/managePayments');
    // The cashier is served from the app's own origin here, so the same message now counts and
    // ends the session's route.
    expect(await routeAfter(new URL(page.url()).origin)).toBe('');
  });
});

test.each<[string, Visit, string, ((page: Page) => Promise<unknown>)?]>([
  ['there is no cashier', { switches: { cashierURL: '' } }, 'An error occurred'],
  [
    'the account is light',
    { prepare: keptPlayer({ email: 'lee@example.com', registrationLevelName: 'light' }) },
    'pgrade',
  ],
  [
    'the position is refused',
    { platform: 'Android' },
    'We need this permission',
    (page) => setSwitch(page, 'refuseLocation'),
  ],
  [
    'the player is out of state',
    { expectedErrors: /403/ },
    'not within state',
    (page) => refuse(page, { kind: 'error', path: 'device-auth', status: 403, code: 'GEO_COMPLIANCE_DENIED' }),
  ],
])('no token is asked for when %s', async (_case, visit, message, before) => {
  const page = await player.open({ ...SHOP, route: 'player/walletbalance', ...visit });
  const asked: string[] = [];
  // Recording begins once the page is open and before the tap, so the list holds whatever the tap
  // sets off, including the address of a frame.
  page.on('request', (request) => asked.push(request.url()));
  const topUp = page.locator('a[href="#player/depositAmount"]');
  await topUp.waitFor();
  // The obstacle is put in place after the page has loaded, so that it meets the tap and not the
  // opening of the page.
  await before?.(page);
  await topUp.click();
  await page.getByRole('dialog').filter({ hasText: message }).waitFor();
  expect(asked.filter((url) => /integration-token|tempSessionId/.test(url))).toEqual([]);
});

test('a reload opens the cashier to nobody whose address is to be confirmed', async () => {
  const prepare = keptPlayer({ email: 'alex@example.com' });
  const page = await player.open({ ...SHOP, route: 'player/managePayments', prepare });
  // The app has to leave the cashier's route for the home page first. Counting the frames does not
  // wait, so doing it earlier could pass too soon.
  await arrivesAt(page, '#');
  expect(await page.locator('iframe').count()).toBe(0);
});

test.each<[string, Visit['platform']]>([
  ['Buy Now', undefined],
  ['Checkout', undefined],
  ['Buy Now', 'Android'],
  ['Checkout', 'iOS'],
])('too little money for "%s" leads through the cashier and back (phone: %s)', async (way, platform) => {
  // This player has 50 cents. The $2.00 ticket lacks $1.50, which is what the cashier must
  // propose, and after the purchase the balance is exactly 0.
  const page = await player.open({ ...SHOP, platform, prepare: keptPlayer({ email: 'max@example.com' }) });
  await buildTicket(page);
  if (way === 'Checkout') {
    await page.getByRole('button', { name: 'Add to Cart' }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click();
  }
  // Called before and after the deposit without building anything anew, so the second call works
  // only if the ticket or the cart has survived the detour.
  const buy = async () => {
    await page.getByRole('button', { name: way }).click();
    await confirm(page);
  };
  await buy();
  await page.getByRole('button', { name: 'Go on my Payment Method' }).click();
  await press(page, platform === 'iOS' ? 'Apple Pay' : 'Deposit');
  // The wallet belongs to the phone and not to the cashier, so its button is looked up outside the
  // frame.
  if (platform === 'iOS') await page.getByRole('button', { name: 'Pay', exact: true }).click();
  await cashier(page).getByText('$1.50 deposited').waitFor();
  await press(page, 'Back to the app');
  // Over the app the cashier ends on the account's menu, under which the purchase waits.
  if (platform) await page.locator('#header').getByRole('button', { name: 'Close' }).click();
  await buy();
  await thanks(page).waitFor();
  await balanceIs(page, 0);
});

describe('over the app', () => {
  test('Android deposits by card, and comes back to the account with the new balance', async () => {
    const page = await player.open({ ...SHOP, platform: 'Android', route: 'player/depositAmount/1000' });
    await cashier(page).getByText('Balance').waitFor();
    expect(await cashier(page).getByRole('button').allInnerTexts()).toEqual(['Deposit', 'Cancel']);
    await press(page, 'Deposit');
    await press(page, 'Back to the app');
    await arrivesAt(page, '#myAccount');
    // The deposit of 1000 cents raises 12550 to 13550.
    await balanceIs(page, 13550);
  });

  const COMPLETION = '**/completeApplePay.jsp';
  const wallet = (page: Page) => page.getByRole('dialog', { name: 'Wallet' });
  const openWallet = async () => {
    const visit: Visit = { platform: 'iOS', route: 'player/depositAmount/2000', expectedErrors: /ERR_FAILED/ };
    const page = await player.open({ ...SHOP, ...visit });
    // Listening starts before the tap that begins the payment, or the reply could be missed. Its
    // link is what the tests later hand to the app again.
    const begun = page.waitForResponse(/wallet-payments/).then((reply) => reply.json());
    await press(page, 'Apple Pay');
    await wallet(page).getByText('Value Load: 20.00 USD').waitFor();
    return { page, link: (await begun).link as string };
  };

  test('Apple Pay deposits once, however often its link comes', async () => {
    const { page, link } = await openWallet();
    // The link arrives a second time while the wallet is already open. It must not open another
    // wallet or pay twice: 12550 and one deposit of 2000 make 14550.
    await happen(page, 'link', { url: link });
    // The wait is set up before paying so that the request cannot slip by. It must go out without
    // the player's authorization header.
    const completion = page.waitForRequest(COMPLETION);
    await wallet(page).getByRole('button', { name: 'Pay' }).click();
    expect((await completion).headers().authorization).toBeUndefined();
    await cashier(page).getByText('$20.00 deposited').waitFor();
    expect(await wallet(page).count()).toBe(0);
    await page.getByRole('button', { name: 'Done' }).click();
    await arrivesAt(page, '#myAccount');
    await balanceIs(page, 14550);

    // With the cashier closed it can only be somebody else's, who would get the money.
    await happen(page, 'link', { url: link.replace(/transactionId=\d+/, 'transactionId=1') });
    await happen(page, 'link', { url: 'https://kvlottery.example/lotto.html' });
    await readMessage(page, 'The deep-link parameters are not valid.');
    // Counting does not wait, so it comes after the message, when the app has had time to react to
    // a link.
    expect(await wallet(page).count()).toBe(0);
  });

  // Each row gives the case, the button tapped in the wallet, the message, the final balance in
  // cents, an optional obstacle and an optional last route. A balance of 12550 means that no money
  // moved. In the last row the request is passed on before its answer is dropped, so the $20.00
  // has arrived although the app cannot know it, and the player is led to the balance instead of
  // being invited to pay again.
  test.each<[string, string, string, number, ((page: Page) => Promise<unknown>)?, string?]>([
    ['is cancelled', 'Cancel', 'Transaction was canceled', 12550],
    [
      'is cancelled, though nobody answers,',
      'Cancel',
      'Transaction was canceled',
      12550,
      (page) => page.route(COMPLETION, (route) => route.abort()),
    ],
    ['is not finished', 'Pay', 'Could not complete the transaction', 12550, (page) => setSwitch(page, 'walletHangsUp')],
    [
      'gets an unknown code',
      'Pay',
      'An error occurred',
      12550,
      (page) => page.route(COMPLETION, (route) => route.fulfill({ json: { responseCode: 'KO_NEW' } })),
    ],
    [
      'is carried out, but its answer lost,',
      'Pay',
      'Please look at your balance before you pay again',
      14550,
      (page) => page.route(COMPLETION, (route) => route.fetch().then(() => route.abort())),
      '#player/walletbalance',
    ],
  ])('of a payment that %s the player hears', async (_case, button, message, balance, before, end = '#myAccount') => {
    const { page } = await openWallet();
    // The obstacle comes after the wallet has opened, so it affects the end of the payment and not
    // its start.
    await before?.(page);
    await wallet(page).getByRole('button', { name: button }).click();
    await readMessage(page, message);
    await arrivesAt(page, end);
    await balanceIs(page, balance);
  });
});

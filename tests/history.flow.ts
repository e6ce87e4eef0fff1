/*
 * Follows a buyer through the history of transactions, orders, games and vouchers, from a filtered
 * list down to one record. The tests open a route as a buyer, narrow the list, wait for the rows
 * of the shown tab panel and then read the fact sheets behind a row. Errors are staged with
 * `refuse` before the step that sends the request, so these two must stay in that order. The tests
 * share one player, made at the top of the file.
 */
import type { Page } from 'playwright-core';
import { expect, inject, test } from 'vitest';
import { addToCart, asBuyer, buildTicket, confirm, goTo, taken, thanks } from './support/buying';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { readMessage } from './support/signIn';
import { choose, press } from './support/wizard';

const player = usePlayer();

const HISTORY = 'player/mytransactions';
/**
 * `visit` is spread last, so a test can replace the expected errors. The default pattern fits 400
 * to 409 and 500, but not 503.
 */
const open = (route: string, visit?: Visit) => player.open(asBuyer({ route, expectedErrors: /40\d|500/, ...visit }));
const rows = (page: Page) => page.getByRole('tabpanel').getByRole('listitem');
const days = (page: Page) => page.getByRole('tabpanel').getByRole('heading').allInnerTexts();
/**
 * `allInnerTexts` doesn't wait, hence the wait for a first sheet. Line breaks become single
 * spaces, because the dot in the tests' patterns doesn't match a line break.
 */
const sheets = async (page: Page) => {
  await page.locator('.fact-sheet').first().waitFor();
  return (await page.locator('.fact-sheet').allInnerTexts()).map((text) => text.replace(/\s+/g, ' '));
};

async function showMonth(page: Page) {
  await press(page, 'Filter');
  await choose(page, 'Last 30 Days');
}

test('the transactions come twenty at a time, under one header a day wherever the phone is', async () => {
  // Tokyo is nine hours ahead of UTC, so a header that took its day from another zone than its
  // rows would differ from them below.
  const page = await open('myAccount', { context: { timezoneId: 'Asia/Tokyo' } });
  await page.getByRole('link', { name: 'My Transactions' }).click();
  await page.getByText(/^\d+ \w+ \d{4} – \d+ \w+ \d{4}$/).waitFor();
  await showMonth(page);
  await expect.poll(() => rows(page).count()).toBe(20);
  await expectAccessible(page);
  // Scrolling to the end is what asks for the next page.
  await rows(page).last().scrollIntoViewIfNeeded();
  await expect.poll(() => rows(page).count()).toBeGreaterThan(20);
  // A printed date such as "05 Mar 2026" has 11 characters. The set keeps the first occurrence of
  // a day, so the headers must have the order of the rows and no day may have two.
  const printed = (await rows(page).allInnerTexts()).map((text) => text.slice(0, 11));
  expect(await days(page)).toEqual([...new Set(printed)]);
  expect(await rows(page).filter({ hasText: 'VALUE LOAD' }).getByRole('link').count()).toBe(0);

  await press(page, 'Sort');
  await page.getByRole('option', { name: 'Oldest First' }).click();
  // The old order is still shown at first, and without a header the date is NaN. Both fail the
  // comparison, so the poll goes on until the first day is more than twenty days back.
  await expect.poll(async () => Date.parse((await days(page))[0] ?? '')).toBeLessThan(Date.now() - 20 * 86_400_000);

  await page.getByRole('link', { name: /REFUND/ }).click();
  expect((await sheets(page)).map((text) => text.match(/Transaction Type: (\w+)/)?.[1])).toEqual([
    'Wager',
    'Cancellation',
  ]);
  await expectAccessible(page);
});

test('a further page of orders that failed is asked for again, and a status narrows them', async () => {
  const page = await open(`${HISTORY}/orders`);
  await showMonth(page);
  await expect.poll(() => rows(page).count()).toBe(20);
  // Set after the first twenty rows have come, so that the one refusal hits the second page and
  // "Try Again" succeeds.
  await refuse(page, { kind: 'error', code: 'ORDERS_UNAVAILABLE', path: '/orders', times: 1 });
  await rows(page).last().scrollIntoViewIfNeeded();
  await page.getByText('Error getting orders').waitFor();
  await press(page, 'Try Again');
  // The second page adds 6 to the 20; a page appended twice would give more.
  await expect.poll(() => rows(page).count()).toBe(26);
  expect(await rows(page).nth(1).innerText()).toMatch(/\$2\.00\s+200 Points/);

  await page.getByLabel('Transaction Type').selectOption('Voided');
  await expect.poll(() => rows(page).allInnerTexts()).toEqual([expect.stringMatching(/-xxxx-\d{4} Voided/)]);
  await page.getByRole('tab', { name: 'Rewards Club' }).click();
  await rows(page).filter({ hasText: 'Debit: -300' }).waitFor();
});

test('custom days must make a range; one without records says so', async () => {
  const page = await open(HISTORY);
  await press(page, 'Filter');
  await choose(page, 'Custom');
  // The end lies a day before the start and is refused. The same day at both ends, tried next, is
  // a range of one day.
  await page.getByLabel('From:').fill('2020-03-02');
  await page.getByLabel('To:').fill('2020-03-01');
  await press(page, 'Submit');
  await page.getByText('Please select valid date range').waitFor();
  await expectAccessible(page);
  await page.getByLabel('To:').fill('2020-03-02');
  await press(page, 'Submit');
  await page.getByText('No history to show.').waitFor();
  expect(await page.getByRole('radio', { name: 'Custom' }).isChecked()).toBe(true);
});

test('the games are narrowed by game and type, and the way back from a prize finds their tab', async () => {
  const page = await open(HISTORY);
  await page.getByRole('tab', { name: 'Games History' }).click();
  await showMonth(page);
  await page.getByLabel('Transaction Type').selectOption('Validation');
  await press(page, 'All Games');
  await page.getByRole('dialog').getByRole('button', { name: 'Pick-3' }).click();
  // Both filters must work together to leave one row. Waiting for that keeps the click from
  // hitting a row of the wider list.
  await expect.poll(() => rows(page).count()).toBe(1);
  await rows(page).getByRole('link').click();
  expect(await sheets(page)).toEqual([expect.stringMatching(/Pick-3 .* Win Division: Straight .* Amount: \$275\.00/)]);
  // The route was opened without a tab, so going back has to restore the chosen one.
  await page.goBack();
  await page.getByRole('tab', { name: 'Games History', selected: true }).waitFor();
});

test('an unknown wager is bought once and has its receipt, though the account cannot be read', async () => {
  const page = await open(`${HISTORY}/orders`);
  await rows(page).first().waitFor();
  // Goes straight to the server and not through the app's own code, so the page learns of the
  // wager when it next reads.
  await page.request.post(`${inject('address')}/stand-in/unknown-wager`);
  await page.getByRole('tab', { name: 'Games History' }).click();
  await page.getByRole('button', { name: 'Retry' }).waitFor();
  // The account read fails once while the purchase goes through; the receipt must come without an
  // error dialog.
  await refuse(page, { kind: 'error', path: '/self/account', times: 1 });
  await press(page, 'Retry');
  await thanks(page).waitFor();
  expect(await page.getByRole('dialog').count()).toBe(0);

  await page.getByRole('link', { name: 'Game History' }).click();
  await rows(page).first().getByRole('link').click();
  expect((await sheets(page))[0]).toContain('Wager Numbers: 4 8 15 16 23');
  await expectAccessible(page);
  expect((await taken(page)).money).toBe(200);
});

test('an order tells what failed; its wager goes into the cart as a new one, until the cart is full', async () => {
  const page = await open(`${HISTORY}/orders`);
  await rows(page).first().getByRole('link').click();
  const statuses = (await sheets(page)).map((text) => text.match(/Status: (\w+)/)?.[1]);
  // The second sheet has no status, hence `undefined`. The list also fixes the number and order of
  // the sheets.
  expect(statuses).toEqual(['SUCCESS', undefined, 'REFUNDED', 'FAILED', 'FAILED']);
  await expectAccessible(page);

  const order = new URL(page.url()).hash.slice(1);
  const add = () => page.getByRole('button', { name: 'Add to Cart' }).first().click();
  // The wait begins before the click, as the request could otherwise be gone before anyone
  // listens.
  const sent = page.waitForRequest((request) => request.method() === 'POST' && /carts.*wagers/.test(request.url()));
  await add();
  const [wager] = [(await sent).postDataJSON()].flat();
  expect(wager).toMatchObject({ price: 300, boards: [{ primarySelections: [4, 19, 31, 40, 47], multiplier: true }] });
  // What belongs to the earlier purchase, such as its serial number and draws, must not travel
  // with the new wager.
  expect(JSON.stringify(wager)).not.toMatch(/bought-before|serialNumber|draw(Ids|EndDate)/);
  // One wager is in the cart before the loop. Round 1 waits for the first ticket and adds a
  // second; round 10 waits for the tenth and tries an eleventh, which the message refuses. Without
  // the wait, the page could be left before the wager was added.
  for (let items = 1; items <= 10; items++) {
    await page
      .getByRole('button', { name: 'Edit Ticket' })
      .nth(items - 1)
      .waitFor();
    await goTo(page, order);
    await add();
  }
  await readMessage(page, 'Shopping cart cannot have more than 10 items.');
});

test('a cart that was just paid is the first order', async () => {
  const page = await open('');
  await buildTicket(page, 'mega');
  await addToCart(page);
  await press(page, /checkout/i);
  await confirm(page);
  await page.getByRole('link', { name: 'Transaction History' }).click();
  await rows(page).first().getByText('Mega Millions').waitFor();
  await page.getByRole('tab', { name: 'Cart Order History' }).click();
  await rows(page).first().getByRole('link').click();
  expect(await sheets(page)).toEqual([expect.stringMatching(/Mega Millions Price: \$5\.00 .* Status: SUCCESS/)]);
});

test('a voucher is shown; an unknown one is not found, which a failure never says', async () => {
  const page = await open(HISTORY);
  await page.getByRole('link', { name: /Powerball voucher/ }).click();
  expect((await sheets(page))[0]).toMatch(/Amount: 200 Points Transaction Type: Voucher .* Game Name: Powerball/);
  // The two kinds read from different paths. The first read fails and must offer another try; the
  // second succeeds in asking, and just then may the page say that the record is unknown.
  for (const kind of ['voucherDetail', 'detail']) {
    await refuse(page, { kind: 'error', path: kind === 'detail' ? '/lottery' : '/vouchers', times: 1 });
    await goTo(page, `${HISTORY}/transactions/${kind}/nothing`);
    await press(page, 'Try Again');
    await page.getByText("Gaming engine hasn't processed").waitFor();
  }
});

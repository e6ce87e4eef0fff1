/*
 * Follows what a player does with loyalty points: reading their history, entering tickets,
 * inviting friends, and taking over or buying vouchers. Each test starts on one of the rewards
 * pages through `open`, with the player that `keptPlayer` prepares. Voucher purchases share
 * `buildVoucher`, which stops just before the purchase, so that a test can arrange failures first
 * and then compare what was taken in points and money. The order within a test matters, as later
 * steps count on tickets, invitations and vouchers from earlier ones.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { certify, confirm, goTo, taken, tapGreyed } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { scan } from './support/phone';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { readMessage } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();

/**
 * `visit` is spread last, so a `prepare` in it would replace the kept player instead of adding to
 * it. The tests here pass just platform, switches and features.
 */
const open = (page: string, visit?: Visit) =>
  player.open({ route: `player/rewards${page}`, prepare: keptPlayer(), expectedErrors: /400|500|ERR_/, ...visit });
const link = (page: Page, name: string) => page.getByRole('link', { name }).click();
const shows = (page: Page, text: string) => page.getByText(text).first().waitFor();

test('the points lead to their history, which is filtered by type and by days', async () => {
  const page = await open('');
  await shows(page, 'My available points: 2,480');
  await expectAccessible(page);
  await link(page, 'Loyalty History');
  const rows = page.locator('[data-day] li');
  await expect.poll(() => rows.count()).toBe(10);
  // Each poll scrolls on before it counts, so the list can load page after page, from 10 rows up
  // to 26.
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, 5000);
      return rows.count();
    })
    .toBe(26);

  await press(page, 'Filter');
  await page.getByLabel('Transaction Type').selectOption('REDEEMED');
  // A row without a debit gives undefined, so the comparison keeps failing until the filter has
  // removed the other rows.
  const debits = async () => (await rows.allInnerTexts()).map((row) => /Debit:\s+(\S+)/.exec(row)?.[1]);
  await expect.poll(debits).toEqual(['-200', '-300']);
  await expectAccessible(page);
  // The failure is set up after the first filter has loaded, so it meets the request for the last
  // seven days. Try Again must repeat that with the type still chosen: of -200 and -300 just -200
  // is left.
  await refuse(page, { kind: 'error', path: '/account/transactions', times: 1 });
  await press(page, 'Last 7 Days');
  await press(page, 'Try Again');
  await expect.poll(debits).toEqual(['-200']);

  // The first range ends long ago and is empty. The second ends two days back, 2 times 86,400,000
  // milliseconds, cut to the ten characters of year, month and day that a date field takes.
  for (const [to, text] of [
    ['2020-01-31', 'No history to show'],
    [new Date(Date.now() - 2 * 86_400_000).toISOString().slice(0, 10), 'Free Cash 5 ticket'],
  ] as const) {
    await press(page, 'Custom');
    await page.getByLabel('From:').fill('2020-01-01');
    await page.getByLabel('To:').fill(to);
    await press(page, 'Submit');
    await shows(page, text);
  }
});

test('tickets are entered by hand and by a scan', async () => {
  const TICKET = '0170900421101720418837715523';
  const page = await open('/webEntry');
  await tapGreyed(page, 'Submit Code');
  await shows(page, 'This field is required');
  for (const [index, code] of [TICKET, 'removed', '123'].entries()) {
    // The form already has its first field, so a new one is added only from the second code on.
    if (index) await press(page, /Add A Ticket$/);
    await page.getByLabel(`Ticket ${index + 1}`).fill(code);
  }
  // The first field has no such button: this removes the second ticket, and the third moves up to
  // become Ticket 2.
  await page.getByRole('button', { name: 'Remove ticket' }).first().click();
  expect(await page.getByLabel('Ticket 2').inputValue()).toBe('123');
  await expectAccessible(page);
  await press(page, 'Submit Code');
  // Each ticket gets an answer of its own; the invalid one doesn't hold up the valid one.
  await shows(page, `${TICKET} has entered into a Second Chance draw`);
  await shows(page, 'Your Ticket 123 is invalid.');
  await press(page, 'Submit another ticket');
  await expect.poll(() => page.getByRole('textbox').count()).toBe(1);

  await press(page, 'by scanning it');
  // The same ticket as before, so the scan has to end in the duplicate message. This step depends
  // on the entry by hand above.
  await scan(page, TICKET);
  await shows(page, `${TICKET} is a duplicate`);
  await press(page, 'Submit another ticket');
  await press(page, 'Where to find a ticket number?');
  await page.getByRole('img', { name: 'Ticket Image' }).waitFor();
});

test('friends are invited, also from the contacts, and found in the history', async () => {
  const page = await open('/inviteFriend', { platform: 'Android', switches: { enableFeatureTour: false } });
  // The blanks around the name must be cut off, as the history further down has it without them.
  await page.getByLabel('Name').fill(' Pat Lowe ');
  await page.getByLabel('Email Address').fill('pat@example.com');
  await press(page, 'Open Contacts');
  // Closing the contacts without a choice must leave the typed name alone; the history shows it in
  // the end.
  await press(page, 'Cancel');
  await tapGreyed(page, 'Submit Invitation');
  await shows(page, 'Campaign is required.');
  await page.getByLabel('Select Campaign').selectOption('Bring a friend');
  await press(page, 'Add More Friends');
  // Each friend has such a button, and the last one belongs to the friend just added.
  await page.getByRole('button', { name: 'Open Contacts' }).last().click();
  await press(page, 'Ines Abroad');
  // The contact's name arrives some time after the press, so it is polled for before the form is
  // filled in further.
  await expect.poll(() => page.getByLabel('Name').last().inputValue()).toBe('Ines Abroad');
  await page.getByLabel('Email Address').last().fill('ines@example.com');
  await expectAccessible(page);
  await press(page, 'Submit Invitation');
  await readMessage(page, 'Invitation sent successfully');
  await page.getByRole('tab', { name: 'Invitation History' }).click();
  await expect.poll(() => page.locator('article b').allTextContents()).toEqual(['Pat Lowe', 'Ines Abroad']);
  await expectAccessible(page);
});

test('a voucher is taken over, sorted among the others, shown with its barcode and saved', async () => {
  const page = await open('/voucherValidation');
  await page.getByLabel('Voucher Code').fill(' RW-40200 ');
  await expectAccessible(page);
  await press(page, 'Submit Code');
  await press(page, 'Confirm');
  await readMessage(page, 'Success!');

  await goTo(page, 'player/rewards/viewVouchers');
  await press(page, 'Sort');
  await page.getByRole('option', { name: 'Voucher Code (z-a)' }).click();
  await press(page, 'Filter');
  await page.getByLabel('Voucher States').selectOption('ACTIVE');
  // From z to a, 40200 comes before 40118. That the first is there at all shows that the voucher
  // was taken over, and without the blanks typed around its code.
  expect(await page.locator('article b').allInnerTexts()).toEqual(['RW-40200', 'RW-40118']);
  await expectAccessible(page);

  await page.getByRole('button', { name: 'View Voucher RW-40118' }).click();
  await shows(page, 'Game Name: Powerball');
  // Bars of the widths 2, 1 and 1 at these places are the start of code set A.
  const bars = await page.getByRole('img', { name: 'Barcode Image' }).locator('path').getAttribute('d');
  // Bars start at 0, 3 and 8 with the widths 2, 1 and 1, which leaves gaps of 1 and 4 between
  // them. With a closing gap of 2 that makes the 11 units of one Code 128 character.
  expect(bars).toMatch(/^M0 0h2v1h-2zM3 0h1v1h-1zM8 0h1v1h-1z/);
  await expectAccessible(page);
  const saving = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Save to phone' }).click();
  // Latin-1 turns each byte into one character, so a binary file can be searched as text. The `s`
  // flag lets the dot run across line breaks between the header and the code.
  expect(await readFile(await (await saving).path(), 'latin1')).toMatch(/^%PDF.*RW-40118/s);
  await readMessage(page, 'has been downloaded');
});

/**
 * Goes from the choice of a game through a quick pick to the voucher's own page. Nothing is bought
 * yet: the callers set the number of draws or points and press Create Voucher themselves.
 */
async function buildVoucher(game: string) {
  const page = await open('/createVouchers', { features: 'sales' });
  await link(page, game);
  await link(page, 'Quick Pick');
  await page.locator('[data-qz-selector=wager-ticket]').waitFor();
  await press(page, 'Continue');
  await page.getByRole('button', { name: 'Create Voucher' }).waitFor();
  return page;
}

test('a voucher is paid once, though its answer is lost, and has its code though the account is not read', async () => {
  const page = await buildVoucher('Powerball');
  expect(await page.getByRole('switch').count()).toBe(1);
  await page.getByRole('switch').check();
  await page.getByRole('radio', { name: '4', exact: true }).check();
  await shows(page, '1,200 points');
  await expectAccessible(page);
  await press(page, 'Create Voucher');
  await tapGreyed(page, 'Confirm Purchase');
  await shows(page, 'Must be 18 years or older');
  await expectAccessible(page);

  // The first attempt's answer gets lost, so the player can't know whether it counted and tries
  // again. The second attempt must not be charged on top.
  await refuse(page, { kind: 'answer-lost', path: '/draw-games/vouchers', times: 1 });
  await confirm(page);
  await readMessage(page, 'We could not confirm your voucher');
  // This fails the reading of the account around the second attempt; the voucher's code has to
  // appear without it.
  await refuse(page, { kind: 'error', path: '/self/account', times: 1 });
  await press(page, 'Create Voucher');
  await confirm(page);
  await page.getByText(/^RW-\d+$/).waitFor();
  await shows(page, 'Present it at a retailer');
  await expectAccessible(page);
  // Reading the sums may itself fail at first; the catch turns that into undefined, and the poll
  // tries again. 1,200 points for two attempts show a single payment, where two would make 2,400.
  await expect.poll(() => taken(page).catch(() => undefined)).toEqual({ money: 0, points: 1200 });
});

test('too few points buy no voucher, and dollars are back after the wizard', async () => {
  const page = await buildVoucher('Mega Millions');
  await page.getByText('More', { exact: true }).click();
  await page.getByRole('dialog').getByRole('button', { name: '8' }).click();
  await press(page, 'Create Voucher');
  await (await certify(page)).click();
  await readMessage(page, "You don't have enough amount of points");
  // A refused voucher must leave both untouched: no points, and no money in their place.
  expect(await taken(page)).toEqual({ money: 0, points: 0 });

  // The same game, opened outside the voucher's wizard, must ask for dollars again and not for
  // points.
  await goTo(page, 'game/mega/wizard/2/recent');
  await shows(page, 'Play cost: $5.00');
});

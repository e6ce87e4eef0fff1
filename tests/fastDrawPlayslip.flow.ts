/*
 * Drives the playslip wizards of keno and Bubblix in a browser, from choosing numbers to the total
 * and the code on the playslip, and compares these with fixed values. Favorites are reloaded and
 * edited, so those checks rest on what was kept and not on what was still on screen. Other tests
 * cover failed quick picks, the prize simulation and the game pages with and without their draws.
 * Steps within a test build on each other: a later total or code holds only for the choices made
 * before it.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { beginPlayslip, choose, pickNumbers, press, readPlayslip, total } from './support/wizard';

const player = usePlayer();
/**
 * A name given as a string matches any part of a label, so the question is set between "Play" and
 * "for". `Play TARGELLE for` is not found inside `Play DOUBLE TARGELLE for`, whereas TARGELLE
 * alone would match both groups.
 */
const answer = (page: Page, question: string, name: 'YES' | 'NO') =>
  page.getByRole('radiogroup', { name: `Play ${question} for` }).getByRole('radio', { name });
/**
 * Without `exact`, number 1 would also match 10 to 15, and the click would fail on several hits.
 */
const bubble = (page: Page, number: number) => page.getByRole('checkbox', { name: String(number), exact: true });
const pickedNumbers = (page: Page) => page.locator('[data-qz-selector=pickedNumbers] > *');
/**
 * Matches only while the radio is checked, so waiting for it shows that an earlier choice came
 * back without choosing it anew.
 */
const chosen = (page: Page, name: string) => page.getByRole('radio', { name, exact: true, checked: true });

test('a keno playslip, from its tile to the shop, and kept', async () => {
  const page = await player.open();
  await beginPlayslip(page, 'keno');
  await choose(page, '3');
  await press(page, 'Manual');
  await page.getByRole('heading', { name: 'Select up to 3 Numbers:' }).waitFor();
  await pickNumbers(page, [80, 4, 23]);

  await choose(page, '$5');
  await answer(page, 'DOUBLE TARGELLE', 'YES').click();
  await answer(page, 'MULTIPLIER', 'YES').click();
  await choose(page, '10');
  await expectAccessible(page);
  // The $5 wager counts four times a draw, once for itself, once for the multiplier and twice for
  // DOUBLE TARGELLE: $20, times 10 draws.
  expect(await total(page).textContent()).toBe('$200.00');
  // The numbers were picked as 80, 4, 23 but end the code in ascending order with two digits each:
  // 04, 23, 80.
  expect(await readPlayslip(page)).toBe('LOT4:WKD10MNUYZYK0A5N3S042380');

  await press(page, 'Add to Favorites');
  // The favorite has to be listed before the reload, which could otherwise cut its saving short.
  await page.getByText('1 play, 10 draws').waitFor();
  await page.reload();
  await press(page, 'Edit Ticket');
  await chosen(page, '$5').waitFor();
  // YES here has to turn DOUBLE TARGELLE, saved as YES, back to NO: the two exclude each other.
  await answer(page, 'TARGELLE', 'YES').click();
  expect(await answer(page, 'DOUBLE TARGELLE', 'NO').isChecked()).toBe(true);
  await press(page, 'Click to edit numbers');
  // Picking 80 again takes it out and 9 comes in, so 4, 23, 80 becomes 4, 9, 23.
  await pickNumbers(page, [80, 9]);
  await press(page, 'Save');
  // TARGELLE adds the wager once where DOUBLE TARGELLE added it twice: $15 a draw, times 10. The
  // single article shows that saving replaced the favorite and added none.
  await page.getByRole('article').getByText('$150.00').first().waitFor();
  expect(await page.getByRole('article').count()).toBe(1);
  expect(await readPlayslip(page)).toBe('LOT4:WKD10MYUNZYK0A5N3S040923');
});

test('back on its first step a keno wager gets other numbers and keeps the rest; with sales on it isn’t sold', async () => {
  const page = await player.open({ features: 'sales', route: 'game/keno/wizard/1', expectedErrors: /500/ });
  await choose(page, '7');
  await press(page, 'Quick Pick');
  await choose(page, '$3');
  // `count()` does not wait, so a zero means something only because $3 was just chosen on this
  // very step.
  expect(await page.getByRole('button', { name: /Buy Now|Add to Cart/ }).count()).toBe(0);
  expect(await page.getByLabel('Quantity').count()).toBe(0);

  await page.locator('#headerBackButton').click();
  await chosen(page, '7').waitFor();
  await choose(page, '2');
  // Just the first request fails. The second Quick Pick goes through, and has to find both the new
  // choice of 2 numbers and the $3 from before.
  await refuse(page, { kind: 'error', path: 'quickpicks', times: 1 });
  await press(page, 'Quick Pick');
  await page.getByRole('dialog').getByText('An error occurred').waitFor();
  await page.keyboard.press('Escape');
  await press(page, 'Quick Pick');
  await chosen(page, '$3').waitFor();
  expect(await pickedNumbers(page).count()).toBe(2);
  await press(page, 'Add to Favorites');
  await page.getByRole('article').waitFor();
});

test('a Bubblix playslip, from its tile to the shop, and kept', async () => {
  const page = await player.open();
  await beginPlayslip(page, 'bubblix');
  await press(page, 'Cover All');
  expect(await page.getByRole('checkbox', { checked: true }).count()).toBe(15);
  await press(page, 'Clear');
  // With no number left the step can't be finished.
  expect(await page.getByRole('button', { name: 'Continue' }).isEnabled()).toBe(false);
  // Clicked out of order on purpose: the code below has to end in 03, 07, 14.
  for (const number of [14, 3, 7]) await bubble(page, number).click();
  await expectAccessible(page);
  await press(page, 'Continue');
  await choose(page, '$2');
  await choose(page, '5');
  // Each number costs the wager in each draw: 3 numbers, $2, 5 draws. The favorite's details
  // further down show one draw of it, $6.00.
  expect(await total(page).textContent()).toBe('$30.00');
  expect(await readPlayslip(page)).toBe('LOT4:WCD5MNK0A2N3S030714');

  await press(page, 'Add to Favorites');
  await page.getByRole('article').waitFor();
  await page.reload();
  await press(page, 'See Details');
  await page.getByRole('article').getByText('$6.00').waitFor();
  expect(await page.getByRole('article').getByRole('listitem').count()).toBe(1);
  await press(page, 'Edit Ticket');
  await chosen(page, '$2').waitFor();
  await press(page, 'Click to edit numbers');
  await bubble(page, 1).click();
  await press(page, 'Continue');
  await press(page, 'Save');
  // Number 1 joins the three kept ones, so 4 numbers at $2 for 5 draws make $40.
  await page.getByRole('article').getByText('$40.00').first().waitFor();
  expect(await page.getByRole('article').count()).toBe(1);

  // A fresh start is no longer about the favorite.
  await press(page, 'Edit Ticket');
  await chosen(page, '$2').waitFor();
  await press(page, 'CREATE ePLAYSLIP');
  await press(page, 'CREATE NEW');
  await bubble(page, 9).click();
  await press(page, 'Continue');
  await press(page, 'Add to Favorites');
  // `nth` counts from zero, so this waits for a second favorite. Had the wizard still been tied to
  // the one under edit, that one would have been overwritten and no second would come.
  await page.getByRole('article').nth(1).waitFor();
});

test('a number of a quick pick that is ticked again by hand is none any more', async () => {
  const page = await player.open({ route: 'game/bubblix/wizard/1' });
  await press(page, 'Quick Pick');
  await choose(page, '4');
  await press(page, 'Confirm');
  await page.getByRole('button', { name: '4 Numbers' }).waitFor();
  // The picks are random, so the number is read from the page. It is stored because the locator
  // looks afresh at each use: once this number is unticked, the first checked box is another one.
  const first = Number(await page.getByRole('checkbox', { checked: true }).first().inputValue());
  await bubble(page, first).click();
  await bubble(page, first).click();
  // As buying a ticket again leads there.
  await page.evaluate(() => {
    location.hash = '#game/bubblix/wizard/3/build';
  });
  // Of the 4 drawn numbers the one ticked by hand no longer counts as a quick pick, which leaves
  // QP3, while all 4 are still paid for.
  await page.getByText('QP3').waitFor();
  expect(await total(page).textContent()).toBe('$4.00');
});

test('the prize simulation tells what a play would win, and begins it', async () => {
  const page = await player.open({ route: 'game/keno/prizeSimulation' });
  await choose(page, '4');
  await choose(page, '$3');
  await page.getByRole('heading', { name: '1 in 4 chance to win' }).waitFor();
  expect(await page.getByRole('cell').allTextContents()).toEqual(['$165', '$15', '$3']);
  await expectAccessible(page);
  await press(page, 'Choose');
  await page.waitForURL(/wizard\/2\/quickpick$/);
  // Wager and count of numbers are carried over from the simulation: $3 for one draw, with 4
  // numbers already drawn.
  expect(await total(page).textContent()).toBe('$3.00');
  expect(await pickedNumbers(page).count()).toBe(4);
});

test.each([
  ['keno', /^Draw #: \d+$/, 1, 'Campaign 7'],
  ['bubblix', /^Draw: #\d+$/, 2, 'Happy hour on Fridays'],
])('the page of %s has its last draws, and leads to its news', async (game, title, draws, heading) => {
  const page = await player.open({ route: `game/${game}/wizard/0` });
  // The draws arrive after the page, and `count()` reads just once, so it is polled.
  await expect.poll(() => page.getByText(title).count(), { timeout: 10_000 }).toBe(draws);
  await expectAccessible(page);
  await press(page, 'Watch Draw');
  await page.getByRole('dialog').getByRole('textbox').first().waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('link', { name: "What's new?" }).click();
  await page.getByRole('heading', { name: heading }).waitFor();
  await expectAccessible(page);
});

test('keno’s page comes without jackpot and draws, and news that can’t be read lead back to it', async () => {
  const page = await player.open({
    route: 'game/keno/wizard/0',
    expectedErrors: /500/,
    // Set up in `prepare` so that the draws are already refused when the page asks for them on
    // opening.
    prepare: (opened) => refuse(opened, { kind: 'error', path: 'draw-games' }),
  });
  await page.getByRole('dialog', { name: 'Error' }).waitFor();
  await page.keyboard.press('Escape');
  await page.getByText('Results not in').waitFor();
  expect(await page.locator('[data-qz-selector=estimatedJackpot]').textContent()).toBe('N/A');

  await page.getByRole('link', { name: "What's new?" }).click();
  await page.getByRole('dialog').getByText('There has been some sort of error').waitFor();
  await page.keyboard.press('Escape');
  await page.waitForURL(/wizard\/0$/);
});

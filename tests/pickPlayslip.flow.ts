/*
 * Takes playslips of the digit games pck3 and pck4 through the wizard in a browser, from bet type
 * and draw times to digits and options, and compares the resulting code and price with fixed
 * values. The first test also keeps the playslip as a favorite, reloads, and edits it. The others
 * go back through the history to change the bet under plays already made, and play a kept player's
 * recent play again. The order of presses follows the wizard's steps, so a changed step shifts the
 * ones after it.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { expectAccessible, usePlayer } from './support/player';
import { beginPlayslip, choose, pickNumbers, press, readPlayslip, total } from './support/wizard';

const player = usePlayer();
const drawTime = (page: Page, name: string) => page.getByRole('checkbox', { name });

/**
 * The digits 7, 0, 7, 4 have twelve orders and not 24, because the 7 occurs twice: 24 / 2 = 12,
 * and 12 × $2.50 × 2 draws = $60.00.
 */
const roads = [
  { game: 'pck3', bet: 'STRAIGHT', digits: [1, 2, 3], price: '$0.50', code: 'LOT4:WND1MNXNK0A1BSS010203T2' },
  // Twelve orders of the digits, at $2.50, in both draws.
  {
    game: 'pck4',
    bet: 'WHEEL',
    digits: [7, 0, 7, 4],
    isRich: true,
    price: '$60.00',
    code: 'LOT4:W4D1MNXNK0A5BWS07000704T3',
  },
];

test.each(roads)('a playslip of $game, from its tile to the shop, and kept', async (road) => {
  const page = await player.open();
  await beginPlayslip(page, road.game);
  await page.getByRole('link', { name: 'Select Your Numbers' }).click();
  await choose(page, road.bet);
  // The last draw time stays.
  await drawTime(page, 'EVENING').click();
  if (road.isRich) {
    // EVENING is still chosen after the click above, so MIDDAY makes it two draws.
    await drawTime(page, 'MIDDAY').click();
    await press(page, 'More');
    await press(page, '$2.50');
  }
  await expectAccessible(page);
  await press(page, 'Continue');
  await pickNumbers(page, road.digits);
  await press(page, 'Continue');
  expect(await readPlayslip(page)).toBe(road.code);
  expect(await total(page).textContent()).toBe(road.price);

  await press(page, 'Add to favorites');
  await page.getByText(road.isRich ? '1 play, 2 draws' : '1 play, 1 draw').waitFor();
  // The reload shows that the favorite is stored and doesn't live only in the open page.
  await page.reload();
  await press(page, 'Edit Ticket');
  await page.getByRole('radio', { name: road.bet, checked: true }).waitFor();
  await press(page, 'Continue');
  await page.getByText('Number of Plays: 1').waitFor();
  await press(page, 'Continue');
  // The second choice doubles the draws, from 1 to 2 or, with both draw times, from 2 to 4.
  await choose(page, '2');
  await press(page, 'Save');
  await page.getByText(road.isRich ? '1 play, 4 draws' : '1 play, 2 draws').waitFor();
  // One article means that Save changed the favorite and didn't add a second.
  expect(await page.getByRole('article').count()).toBe(1);
  // A string pattern replaces just its first match, so everything else in the code must survive
  // the edit.
  expect(await readPlayslip(page)).toBe(road.code.replace('D1', 'D2'));
});

test('another bet drops the plays that it doesn’t take, and the add-on that it can’t have', async () => {
  const page = await player.open({ route: 'game/pck3/wizard/2/handpicked' });
  await press(page, 'Continue');
  await pickNumbers(page, [1, 2, 3]);
  await press(page, 'Select Your Numbers');
  // Three equal digits have a single order; this is the play that BOX doesn't take, which leaves
  // one of the two.
  await pickNumbers(page, [4, 4, 4]);
  await press(page, 'Continue');
  const addOn = page.getByRole('switch', { name: 'Snapquill' });
  await addOn.click();
  expect(await total(page).textContent()).toBe('$3.00');

  // Two steps back lead past the numbers to the choice of the bet, with the plays still held.
  await page.evaluate(() => history.go(-2));
  await choose(page, 'BOX');
  await press(page, 'Continue');
  await page.getByText('Number of Plays: 1').waitFor();
  await page.evaluate(() => history.back());
  await choose(page, 'FRONT');
  await press(page, 'Continue');
  // FRONT takes two digits, so the play of three is gone and new digits are needed; the code below
  // holds only these.
  await pickNumbers(page, [4, 4]);
  await press(page, 'Continue');
  expect([await addOn.isChecked(), await addOn.isEnabled()]).toEqual([false, false]);
  await page.getByText('Only if you pick all 3 numbers yourself').waitFor();
  expect(await total(page).textContent()).toBe('$0.50');
  expect(await readPlayslip(page)).toBe('LOT4:WND1MNXNK0A1BFS0404T2');
});

test.each([
  ['pck3', 'LOT4:WND1MNXNK0A1BSS040007T2'],
  ['pck4', 'LOT4:W4D1MNXNK0A1BBS01090809T1'],
])('a recent play of %s is played again, at the base price', async (game, code) => {
  const page = await player.open({ features: 'sales', route: `game/${game}/wizard/1`, prepare: keptPlayer() });
  await press(page, 'Recent Play');
  // The anchors keep longer names that contain the word, such as "Select Your Numbers", from
  // matching.
  await press(page, /^Select$/);
  await press(page, 'Continue');
  await page.getByText('Number of Plays: 1').waitFor();
  await press(page, 'Continue');
  expect(await readPlayslip(page)).toBe(code);
  await press(page, 'Add to Cart');
  await page.waitForURL(/#cart$/);
});

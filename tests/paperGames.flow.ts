/*
 * Covers the scratch-off catalogue, finding a game by its barcode, the popups with prizes and
 * odds, and what remains when a source fails. Prices are read as one joined string, so a single
 * comparison checks both order and number. Longer lists are loaded by scrollUntil before they are
 * compared. Failures and the fake clock that must be in place from the start are set in `prepare`,
 * since `open` hands the page over only later.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { scan } from './support/phone';
import { expectAccessible, refuse, usePlayer } from './support/player';

const player = usePlayer();

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
/**
 * Returns a function, so the same reader can be called once or handed to expect.poll to be
 * repeated.
 */
const pricesIn = (page: Page, selector: string) => async () => (await page.locator(selector).allInnerTexts()).join(' ');

async function scrollUntil(page: Page, count: number) {
  // Scrolls at every poll, because the list grows as its end comes near. The count may lag behind
  // a scroll; the next poll sees it. It must reach the number exactly within 15 seconds.
  const scrolled = async () => {
    await page.mouse.wheel(0, 3000);
    return page.locator('.catalog > li').count();
  };
  await expect.poll(scrolled, { timeout: 15_000 }).toBe(count);
}

test('from the home page to a game, and to the catalogue, sorted and page by page', async () => {
  const page = await player.open();
  await button(page, /^Tide Pool/).click();
  await page.getByRole('dialog', { name: 'Tide Pool' }).getByText('01710').waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('link', { name: 'View All Scratch-Offs' }).click();
  const prices = pricesIn(page, '.catalog .ticket-tile__price');
  await page.locator('.catalog > li').first().waitFor();
  // Nine tiles before any scrolling. The full list has twelve, adding $2, $3 and $5, which must
  // end up sorted among the rest instead of trailing after them.
  expect(await prices()).toBe('$10 $3 $5 $2 $5 $1 $20 $5 $10');

  await button(page, 'Sort').click();
  await expectAccessible(page);
  await page.getByRole('option', { name: 'Price: Low - High' }).click();
  await scrollUntil(page, 12);
  expect(await prices()).toBe('$1 $2 $2 $3 $3 $5 $5 $5 $5 $10 $10 $20');

  await page.locator('#headerBackButton').click();
  await page.getByRole('link', { name: 'View More: Scratch-Offs' }).click();
  // Entering again from the home page gives the first order back: the chosen sorting is not kept.
  await expect.poll(prices, { timeout: 15_000 }).toMatch(/^\$10 \$3 \$5/);
});

test('a barcode finds its game, with prizes, lucky locations and rules', async () => {
  const page = await player.open({ route: 'game/instantTicket/catalog' });
  await button(page, 'Scan for details').click();
  await button(page, 'Scan my Ticket now').waitFor();
  await expectAccessible(page);
  await button(page, 'Scan my Ticket now').click();
  await scan(page, '0170600097722100930448216675');
  const game = page.getByRole('dialog', { name: 'Golden Embers' });
  await game.getByRole('rowheader', { name: '$2.5 M' }).waitFor();
  // Without the s flag a dot stops at a line break, so the third location must have its asterisks,
  // and the text after them, on separate lines.
  expect(await game.locator('#lucky_locations li').nth(2).innerText()).toMatch(/\*\*\n.+\n.+, US/);
  await expectAccessible(page);
  await game.getByRole('tab', { name: 'How to Play' }).click();
  await game.getByRole('heading', { name: 'Win up to $2,500,000 with Golden Embers' }).waitFor();
  await expectAccessible(page);
});

test.each([
  ['0000012345', 'There was a problem with processing scanned code.'],
  ['0999912345', 'Game information not available.'],
  [undefined, 'Your attempt to scan was cancelled or interrupted.'],
])('the barcode %s finds no game', async (barcode, message) => {
  const page = await player.open({ route: 'game/instantTicket/catalog' });
  await button(page, 'Scan for details').click();
  await button(page, 'Scan my Ticket now').click();
  // An undefined barcode stands for a player who gives up: Escape closes the entry dialog.
  if (barcode) await scan(page, barcode);
  else await page.getByRole('dialog', { name: 'Enter the barcode' }).getByRole('textbox').press('Escape');
  await page.getByRole('dialog', { name: 'Error' }).getByText(message).waitFor();
});

test('games that end within days are listed, and show their prizes when the web site fails', async () => {
  const page = await player.open({ route: 'game/instantTicket/home', expectedErrors: /500/ });
  const endingSoon = page.getByRole('region', { name: 'Ending Soon' });
  await endingSoon.waitFor();
  expect(await endingSoon.locator('.tile__title').allTextContents()).toEqual(['First Frost', 'Kite Day']);
  await expectAccessible(page);

  // This failure lasts, so the prizes must come from elsewhere. The one for the locations happens
  // once, so "Try Again" succeeds.
  await refuse(page, { kind: 'error', path: '/scratch-offs/' });
  await refuse(page, { kind: 'error', path: '/luckylocations/', times: 1 });
  await endingSoon.getByRole('button', { name: /^Kite Day/ }).click();
  await page.getByRole('dialog').getByRole('alert').waitFor();
  expect(await page.getByRole('rowheader').first().innerText()).toBe('$25,000');
  await button(page, 'Try Again').click();
  await page.locator('#lucky_locations').waitFor();
});

test('a picture that fails gives way to the placeholder, and a widget that fails goes', async () => {
  const page = await player.open({
    expectedErrors: /500/,
    prepare: async (opened) => {
      await refuse(opened, { kind: 'error', path: '/instant-games/games', times: 1 });
      await refuse(opened, { kind: 'error', path: '/tickets/1712/' });
    },
  });
  // An empty element may have no size and so never count as visible; waiting for it to be attached
  // is enough.
  await page.locator('.carousel-widget--instants:empty').waitFor({ state: 'attached' });
  await page.getByRole('link', { name: 'Play Now Second Chance' }).waitFor();
  await page.evaluate(() => location.assign('#game/instantTicket/catalog'));
  // The alternative text stays the game's name while the source changes to the placeholder.
  await page.locator('img[alt="Ember Gold"][src*=placeholder]').waitFor();
});

test("Brisktab's jackpot grows above its games and in their popups", async () => {
  // The clock has to be installed before the page sets its timers, or fastForward could not move
  // them.
  const page = await player.open({ prepare: (opened) => opened.clock.install() });
  await page.getByRole('link', { name: 'Brisktab: Active Games' }).click();
  await button(page, 'Sort').click();
  await page.getByRole('option', { name: 'Price-High to Low' }).click();
  await scrollUntil(page, 12);
  expect(await pricesIn(page, '.brisktab__color-card')()).toBe('$20 $10 $10 $5 $5 $5 $3 $3 $2 $2 $1 $1');
  await expectAccessible(page);

  await button(page, /^Ruby Rush/).click();
  const game = page.getByRole('dialog', { name: 'Ruby Rush' });
  await game.getByRole('img', { name: 'Barcode of Ruby Rush' }).waitFor();
  await game.getByRole('tab', { name: 'Odds' }).click();
  await game.getByText('$25,000', { exact: true }).waitFor();
  await expectAccessible(page);

  // Replaces the answer after the page has loaded, so the new amount can come only from a later
  // request. It is in cents: 100,000,000 becomes $1,000,000.
  await page.route('**/games/jackpot', (route) => route.fulfill({ json: { jackpotAmount: 100_000_000 } }));
  // Two minutes, written as minutes and seconds. The amount must then show twice, above the games
  // and in the open popup.
  await page.clock.fastForward('02:00');
  await expect.poll(pricesIn(page, '.tile__amount'), { timeout: 15_000 }).toBe('$1,000,000 $1,000,000');
  await game.getByText(/As of,\s+\d/).waitFor();
});

test('Snapquill tells its rules and odds', async () => {
  const page = await player.open();
  await page.locator('[data-qz-game-name=snapquill]').click();
  // Listens for the new window before the click resolves; started afterwards, the wait could miss
  // it.
  const [rules] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByText('Pick-4 Snapquill Game Rules').click(),
  ]);
  expect(rules.url()).toMatch(/pick-4-snapquill\.pdf$/);
  await expectAccessible(page);
  await page.getByRole('tab', { name: 'Odds & Prizes' }).click();
  await page.getByText('22,270').waitFor();
  await expectAccessible(page);
});

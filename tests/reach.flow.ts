import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { expectAccessible, usePlayer } from './support/player';

// What a player needs who has a keyboard, a screen reader or large text.

const player = usePlayer();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const focused = (page: Page) => page.locator(':focus').allInnerTexts();

const isWithinScreen = (part: Locator) =>
  part.evaluate((element) => {
    const { left, right } = element.getBoundingClientRect();
    return left >= 0 && right <= innerWidth;
  });

test('each game of the home page comes into sight with the focus', async () => {
  const page = await player.open();
  await page.locator('[data-qz-selector=powerball-winningNumber-1] .ball--extra').first().waitFor();
  const tiles = page.locator('.jackpot-carousel .tile');
  for (let next = 1; next < 4; next++) {
    await tiles
      .nth(next - 1)
      .locator('a:visible, button:visible')
      .last()
      .press('Tab');
    await expect.poll(() => isWithinScreen(tiles.nth(next))).toBe(true);
  }
});

test('a slide to which a screen reader moves the focus is the one that is shown', async () => {
  const page = await player.open({ features: 'sales', route: 'game/powerball/wizard/1', prepare: keptPlayer() });
  await button(page, 'Recent Play').click();
  await page.getByText('1 / 2').waitFor();
  const select = button(page, 'Select').nth(1);
  await select.focus();
  await expect.poll(() => page.getByText('2 / 2').isVisible()).toBe(true);
  await expect.poll(() => isWithinScreen(select)).toBe(true);
});

test.each(['Quick Pick', 'Select Your Numbers'])(
  'the last play takes "%s" away, and the focus goes on',
  async (way) => {
    const page = await player.open({ route: 'game/cash5/wizard/2/quickpick' });
    const plays = page.locator('[data-qz-selector=wager-ticket]');
    for (let count = 1; count < 5; count++) {
      await plays.nth(count - 1).waitFor();
      await button(page, count < 4 ? 'Quick Pick' : way).press('Enter');
    }
    if (way !== 'Quick Pick') for (const name of ['1', '2', '3', '4', '5', 'Confirm']) await button(page, name).click();
    await page.getByText('You have reached Play purchase Limit.').waitFor();
    await expect.poll(() => focused(page)).toEqual(['Continue']);
  },
);

test.each(['powerball', 'mega', 'pck4'])('the odds of %s can be read whole at 320 px with large text', async (game) => {
  const page = await player.open({
    route: `player/oddsAndPrizes/${game}`,
    context: { viewport: { width: 320, height: 640 } },
    prepare: (opened) => opened.addInitScript(() => localStorage.setItem('root-font-size', '18')),
  });
  await page.getByRole('table').first().waitFor();
  await page.evaluate(() => document.fonts.ready);
  // What doesn't fit must move sideways, also by the keyboard.
  const outOfReach = await page
    .getByRole('table')
    .evaluateAll(
      (tables) =>
        tables
          .map((table) => table.parentElement as HTMLElement)
          .filter((frame) => frame.scrollWidth > frame.clientWidth && !frame.hasAttribute('tabindex')).length,
    );
  expect(outOfReach).toBe(0);
  await expectAccessible(page);
});

/*
 * Checks favorites as a player meets them: kept from a quick pick, found after a reload, shown as
 * a QR code, left alone by an abandoned edit, deleted, and started from the favorites page. The
 * first test reads the numbers once and compares everything later with them.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { expectAccessible, usePlayer } from './support/player';
import { readCode } from './support/readCode';

const player = usePlayer();
const press = (page: Page, name: string) => page.getByRole('button', { name }).first().click();

/**
 * Expects a game's page with its Quick Pick link, and returns only when a favorite is listed, so
 * that a caller may reload.
 */
async function keepQuickPick(page: Page) {
  await page.getByRole('link', { name: 'Quick Pick' }).click();
  await press(page, 'Continue');
  await press(page, 'Add to favorites');
  await page.getByText('1 play, 1 draw').first().waitFor();
}

test('a favorite is there at the next start, is read by a terminal, and stays when its edit is given up', async () => {
  const page = await player.open({ route: 'game/mega/wizard/1' });
  await keepQuickPick(page);
  await page.reload();
  await press(page, 'See Details');
  await expectAccessible(page);
  const numbers = await page.locator('article [data-qz-selector=number]').allInnerTexts();
  await press(page, 'Playslip');
  // Takes the digits out of each label and pads them to two, so 7 becomes 07, as the code writes
  // them.
  const code = numbers.map((number) => (/\d+/.exec(number)?.[0] ?? '').padStart(2, '0')).join('');
  expect(await readCode(page.getByRole('img', { name: 'QR' }))).toMatch(new RegExp(`:WMD1MNK0A1S${code}JA$`));
  await page.keyboard.press('Escape');

  await press(page, 'Edit Ticket');
  await page.locator('[data-qz-selector=cancelWizard]').click();
  await press(page, 'OK');
  await page.getByRole('link', { name: 'CREATE ePLAYSLIP' }).click();
  await keepQuickPick(page);
  expect(await page.getByRole('article').count()).toBe(2);

  // Presses the first Delete. The older numbers remaining below shows that the newest favorite is
  // listed first.
  await press(page, 'Delete');
  await press(page, 'Confirm');
  await page.getByRole('article').nth(1).waitFor({ state: 'detached' });
  await press(page, 'See Details');
  expect(await page.locator('article [data-qz-selector=number]').allInnerTexts()).toEqual(numbers);
});

test('a new favorite is offered for the draw games alone, and begins in the wizard', async () => {
  const page = await player.open({ route: 'myFavorites', features: 'all', switches: { enableFeatureTour: false } });
  const games = page.getByRole('main').getByRole('link');
  await page.getByRole('main').getByText('Add new').click();
  await games.filter({ hasText: 'Powerball' }).waitFor();
  // Powerball was awaited first, since an unfilled list would also count zero.
  expect(await games.filter({ hasText: 'eInstants' }).count()).toBe(0);
  await games.filter({ hasText: 'Powerball' }).click();
  await page.getByRole('link', { name: 'Quick Pick' }).waitFor();
});

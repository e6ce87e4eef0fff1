/*
 * Tries out popups, notices, a growing list, tabs and forms on pages from a server that starts
 * once for all tests and closes after the last. Each test opens its own page there, so no popup or
 * focus carries over from one to the next. Buttons are pressed by their exact name as a player
 * would, or clicked by script where taps must come together or reach below a popup.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { expectAccessible, usePlayer } from './support/player';
import { serveWidgets } from './support/widgets';

const player = usePlayer();
let widgets: Awaited<ReturnType<typeof serveWidgets>>;

beforeAll(async () => {
  widgets = await serveWidgets();
});
afterAll(() => widgets.close());

/**
 * Reads the address when called, so it works only inside a test, after `beforeAll` has set
 * `widgets`.
 */
const open = (route = '') => player.open({ address: widgets.address, route });
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
/**
 * With nothing focused the active element is the body, whose text is that of the whole page, so a
 * lost focus doesn't pass for a button's name.
 */
const focused = (page: Page) => page.evaluate(() => document.activeElement?.textContent?.trim());
/** Taps that the page gets all at once, also while a popup covers it. */
const tapAll = (page: Page, ...names: string[]) =>
  page.evaluate((actions) => {
    // A click by script skips the checks for visibility and cover that a real one waits for. A
    // name that isn't on the page is passed over silently, so wait for the buttons first.
    for (const name of actions) document.querySelector<HTMLElement>(`[data-action="${name}"]`)?.click();
  }, names);

test.each(['', 'iOS'])('a popup takes the focus, holds it, and gives it back; platform "%s"', async (platform) => {
  const page = await open();
  await page.evaluate((name) => {
    window.platform = name;
  }, platform);
  await press(page, 'Confirm');
  const dialog = page.getByRole('dialog', { name: 'Remove this play?' });
  await dialog.waitFor();
  await expectAccessible(page);
  // Eight steps send the focus round a dialog with fewer stops than that; at none of them may it
  // land in the page behind.
  for (let tab = 0; tab < 8; tab++) {
    await page.keyboard.press('Tab');
    expect(await page.evaluate(() => !document.querySelector('#pageContent')?.contains(document.activeElement))).toBe(
      true,
    );
  }
  await page.keyboard.press('Escape');
  await dialog.waitFor({ state: 'detached' });
  expect(await focused(page)).toBe('Confirm');

  // Confirming opens what its callback asks for, in the place of the question.
  await press(page, 'Confirm');
  await press(page, 'Remove');
  await page.getByRole('dialog', { name: 'The play was removed.' }).waitFor();
  // One dialog, not two: the question has gone when its answer opens the next.
  expect(await page.getByRole('dialog').count()).toBe(1);
});

test('the last tap opens its popup, once, a message waits for it, and one that must be answered stays', async () => {
  const page = await open();
  await page.getByRole('button', { name: 'Slow sheet' }).waitFor();
  // Five taps in one go: the carousel gives way to the sheet, the second tap on the sheet adds
  // nothing, and the message shows only after the sheet is closed.
  await tapAll(page, 'Carousel', 'Slow sheet', 'Slow sheet', 'Information', 'Information');
  const sheet = page.getByRole('dialog', { name: 'Your code' });
  await press(page, 'Done');
  await sheet.waitFor({ state: 'detached' });
  await page.getByRole('dialog', { name: 'Saved' }).waitFor();
  await press(page, 'OK');
  // A second sheet, a second message or a late carousel would keep this count above zero.
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0);

  await press(page, 'Sheet that must be answered');
  await sheet.waitFor();
  for (let times = 0; times < 3; times++) await page.keyboard.press('Escape');
  // The button can be pressed only if the sheet has outlived all three Escapes.
  await press(page, 'Try it');
  await page.getByText('That was not accepted.').waitFor();
});

test('the support chat makes room for other popups and goes on behind its icon', async () => {
  const page = await open();
  await press(page, 'Support chat');
  await page.getByRole('dialog').waitFor();
  // The chat covers the page, so an ordinary click on this button would wait in vain.
  await tapAll(page, 'Alert');
  await press(page, 'Close');
  await press(page, 'Open the chat');
  await press(page, 'Minimize the chat');
  await press(page, 'Open the chat');
  await press(page, 'Exit');
  await expect.poll(() => page.locator('iframe, .floating-icon').count()).toBe(0);
  // A class left on the body would outlast the popup that set it.
  expect(await page.evaluate(() => document.body.classList.contains('popup-open'))).toBe(false);
});

test('notices come one after another, and messages kept for the next page come with it', async () => {
  const page = await open();
  await press(page, 'Two notices');
  await press(page, 'Message on the next page');
  const toasts = page.locator('.toast');
  // The list has exactly one entry, so the second notice must not show before the first is closed.
  expect(await toasts.allInnerTexts()).toEqual([expect.stringContaining('Powerball')]);
  await toasts.getByRole('button').click();
  expect(await toasts.allInnerTexts()).toEqual([expect.stringContaining('Keno')]);
  // A new hash changes the route without reloading the document, so messages held in memory
  // survive the step.
  await page.evaluate(() => {
    window.location.hash = 'tabs';
  });
  await page.getByText('Welcome back.').waitFor();
  expect(await toasts.count()).toBe(2);
});

test('a catalogue grows as the player scrolls, and starts again when it is refined', async () => {
  const page = await open('catalog');
  const games = page.locator('[data-qz=catalog-list] > li');
  await games.first().waitFor();
  const before = await games.count();
  await page.mouse.wheel(0, 10_000);
  await expect.poll(() => games.count()).toBeGreaterThan(before);
  await press(page, 'Refine');
  await page.getByRole('button', { name: /Date/ }).click();
  await page.getByLabel('Year').selectOption('2020');
  expect(await page.getByLabel('Month').locator('option').count()).toBe(12);
  // Choosing a year must not cost the field its focus, even if the months are drawn anew.
  expect(await page.evaluate(() => document.activeElement?.id)).toBe('customDate-year');
  await press(page, 'Back');
  await page.getByRole('button', { name: /Price/ }).click();
  await page.getByLabel('$6').check();
  await press(page, 'Back');
  await page.getByRole('button', { name: /Sort/ }).click();
  await page.getByLabel('Highest price first').check();
  await press(page, 'Done');
  await page.getByRole('heading', { name: 'Games: 23' }).waitFor();
  // The set folds equal prices into one, so a single row at another price fails, and so does an
  // empty list.
  expect(new Set(await games.locator('.row__value').allInnerTexts())).toEqual(new Set(['$6']));
  // The wheel had moved the page far down; a refined list begins at the top again.
  expect(await page.evaluate(() => window.scrollY)).toBe(0);
});

test('a tab that answers late leaves the next tab alone; arrow keys move between tabs', async () => {
  const page = await open('tabs/past');
  await page.getByRole('tab', { name: 'Past', selected: true }).press('ArrowRight');
  await page.getByText('Tickets: Winners').waitFor();
  // An answer that is ignored leaves no sign to wait for, so the test gives it a fixed time to do
  // harm and then compares the whole panel.
  await page.waitForTimeout(600);
  expect(await page.getByRole('tabpanel').innerText()).toBe('Tickets: Winners');
  await expectAccessible(page);
});

test('boards, tables, forms and pictures work in the page', async () => {
  const page = await open('parts');
  await page.getByLabel('City').fill('Velmory');
  await press(page, 'To record');
  expect(JSON.parse(await page.locator('output').innerText())).toMatchObject({ address: { city: 'Velmory' } });
  expect(await page.locator('[data-qz-appfeature]').allInnerTexts()).toEqual(['digitalPlayslip', 'convenience']);
  await expectAccessible(page);
  await page.getByRole('img', { name: 'A ticket' }).click();
  const picture = page.getByRole('dialog').getByRole('img');
  await picture.click();
  // The picture must grow wider than 780 pixels. While it has no box the width is undefined, which
  // fails the comparison, and the poll tries again.
  await expect.poll(async () => (await picture.boundingBox())?.width).toBeGreaterThan(2 * 390);
  await page.keyboard.press('Escape');
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0);
});

/*
 * Checks the player's tools in a browser: hot and cold number statistics, the random number
 * generator, watching drawings, and the page that explains the retail replay. Three of the tests
 * start from the same menu route and work their way in through links. Where a test needs known
 * data or a foreign site, a route handler is installed in prepare and answers in its place; the
 * generator's failure is switched on midway with refuse. What is on the page before and after each
 * step is then compared.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { expectAccessible, refuse, usePlayer } from './support/player';

const player = usePlayer();
const TOOLS = 'menu/submenu/PlayerZoneTmpl';
/**
 * Playwright takes a string name as a case-insensitive part of the button's name, so short names
 * are passed as anchored patterns, such as /^Go$/.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

test('hot and cold numbers are those of the chosen game and period; without any the choice stays', async () => {
  const counts = (...pairs: [string, number][]) => pairs.map(([result, frequency]) => ({ result, frequency }));
  // The counts are out of order on purpose, so that the page has to sort them: 58, 29, 7 for the
  // hot list and 0, 7, 29 for the cold one.
  const resultStatsPrimary = counts(['01', 7], ['02', 29], ['03', 0], ['04', 58]);
  // Only a period of 100 is answered, so the first search, made before "100 Draws" is chosen,
  // finds nothing. Over 100 draws a count equals its percentage.
  const json = [{ period: 100, resultStatsPrimary, resultStatsMultiplier: counts(['2', 60], ['5', 1]) }];
  const page = await player.open({
    route: TOOLS,
    prepare: (page) => page.route('**/statistics/Pick%203*', (route) => route.fulfill({ json })),
  });
  await page.getByText(/Hot (&|and) Cold/).click();
  expect(await page.getByRole('button', { name: 'Search' }).isDisabled()).toBe(true);
  await page.getByRole('radio', { name: 'Pick-3' }).check();
  await expectAccessible(page);
  await press(page, 'Search');
  await page.getByText('there are no results for the selected query').waitFor();
  await page.locator('#closeButton').click();
  expect(new URL(page.url()).hash).toBe('#hotAndCold');

  // Only the period is chosen here; the search relies on Pick-3 still being checked after the
  // message was closed.
  await page.getByRole('radio', { name: '100 Draws' }).check();
  await press(page, 'Search');
  await page.getByRole('heading', { name: 'Hot Numbers' }).waitFor();
  const lists = await page.locator('#pageContent ul').allInnerTexts();
  // Line breaks and tabs between the items become single spaces. Each list shows three of the four
  // numbers without their leading zero, then one multiplier: the most frequent in the first list,
  // the least frequent in the second.
  expect(lists.map((text) => text.replace(/\s+/g, ' '))).toEqual([
    '4 58% 2 29% 1 7% Emberix 2 60%',
    '3 0% 1 7% 2 29% Emberix 5 1%',
  ]);
  await expectAccessible(page);

  await page.locator('#headerBackButton').click();
  // Unlike closing the message, going back from the results clears the chosen game.
  expect(await page.getByRole('radio', { name: 'Pick-3' }).isChecked()).toBe(false);
  await page.locator('#headerBackButton').click();
  await page.waitForURL(new RegExp(`#${TOOLS}$`));
});

test('random numbers are of the game that the picker names, and stay when the next ones fail', async () => {
  const page = await player.open({ route: TOOLS, expectedErrors: /500/ });
  const balls = page.locator('#ticket .ball');
  const generateFor = async (game: string) => {
    await press(page, /Will open a popup/);
    await page.getByRole('dialog', { name: 'Pick a game' }).getByRole('button', { name: game }).click();
    await press(page, 'Generate numbers');
    // Waiting for the heading with the game's name keeps the count that follows from reading the
    // balls of the previous game.
    await page.getByRole('heading', { name: new RegExp(`random numbers\\s*for ${game}`, 'i') }).waitFor();
  };
  await page.getByText('Random number generator').click();
  await generateFor('Bubblix');
  expect(await balls.count()).toBe(1);
  await generateFor('Powerball');
  // Five numbers and the Powerball make six, one of them marked as extra.
  expect([await balls.count(), await page.locator('#ticket .ball--extra').count()]).toEqual([6, 1]);
  await expectAccessible(page);

  const drawn = await balls.allTextContents();
  await refuse(page, { kind: 'error', path: '/quickpicks', times: 1 });
  await press(page, 'Generate numbers');
  await page.getByText('An error occurred').waitFor();
  await page.locator('#closeButton').click();
  // The comparison includes the order, so the failed request must leave the shown numbers
  // untouched.
  expect(await balls.allTextContents()).toEqual(drawn);

  await page.locator('#headerBackButton').click();
  await page.getByRole('link', { name: 'Random number generator' }).click();
  // Opened anew, the generator names Blinkwin and not the game chosen last, and generates for it
  // without the picker being used.
  await page.getByRole('button', { name: /^Blinkwin/ }).waitFor();
  await press(page, 'Generate numbers');
  await page.getByRole('heading', { name: /random numbers\s*for Blinkwin/ }).waitFor();
});

test('drawings are watched on the streaming site, those of a fast game in the app', async () => {
  const page = await player.open({
    route: TOOLS,
    // The handler is set on the context because the link opens a second page, which a handler on
    // the first page wouldn't cover.
    prepare: (page) => page.context().route('https://live.*/*', (route) => route.fulfill({ body: 'Live' })),
  });
  await page.getByRole('link', { name: 'Watch Drawings' }).click();
  await page.getByRole('tab', { name: 'Pellmark' }).click();
  // The wait begins before the click, or the new page could open unnoticed.
  const opened = page.context().waitForEvent('page');
  await page.getByRole('link', { name: 'VIEW ON' }).click();
  await (await opened).waitForURL(/\/pellmark$/);
  await expectAccessible(page);
  await page.getByRole('tab', { name: 'Bubblix' }).click();
  await expectAccessible(page);
  await press(page, /^Go$/);
  await page.waitForURL(/#game\/bubblix\/watchdrawings$/);
});

test("the retail replay is explained from a game's how-to-play page, and leads back there", async () => {
  const page = await player.open({ route: 'player/howtoplay/pck3' });
  await page.locator('[data-qz-selector=encorra]').click();
  await page.getByText('ask for Encorra!').waitFor();
  await expectAccessible(page);
  // The search is limited to the header, so a similar button in the content can't be pressed
  // instead.
  await page.locator('#header').getByRole('button', { name: /back/i }).click();
  await page.waitForURL(/#player\/howtoplay\/pck3$/);
});

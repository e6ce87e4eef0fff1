/*
 * Watches drawings of keno and bubblix, which play inside the frame `#animFrame`, and moves
 * between them by search, by the tiles and by letting a draw run out. The tests find the playing
 * draw by the label of its picture, which tells its number and result. Instead of waiting for an
 * animation, `seek` jumps to the second in question. Other tests answer with made-up draws, read
 * pixels from the picture, or break the loading and expect a message and the way home.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { readMessage } from './support/signIn';

const player = usePlayer();

const stage = (page: Page) => page.frameLocator('#animFrame').getByRole('img', { name: /^Draw Number/ });
/**
 * `getByLabel` also matches part of a label, so the winning numbers that follow the draw number do
 * no harm.
 */
const plays = (page: Page, draw: number | string) =>
  stage(page)
    .and(page.frameLocator('#animFrame').getByLabel(`Draw Number ${draw}`))
    .waitFor();
const tile = (page: Page, name: string) => page.getByRole('button', { name });

/** Puts the draw that plays at that second. */
const seek = (page: Page, second: number) =>
  stage(page).evaluate((_stage, time) => {
    // The two games keep their `seek` in different places: on `exportRoot` where the frame has
    // one, otherwise on its window. It takes milliseconds, so second 66.25 is passed as 66250.
    type Queue = { seek(time: number): void };
    const frame = window as unknown as Queue & { exportRoot?: Queue };
    (frame.exportRoot ?? frame).seek(time);
  }, second * 1000);

async function search(page: Page, first: number, count: string) {
  await tile(page, 'PAST DRAWINGS').click();
  await page.getByLabel('Enter First Draw Number').fill(String(first));
  await page.getByLabel('How Many Consecutive Drawings?').selectOption(count);
  await page.getByRole('button', { name: 'Find' }).click();
}

test.each([
  ['keno', /Winning numbers: (\d+, ){19}\d+\./, 66.25, true],
  // The frame is there before the page is.
  ['bubblix', /Winning number: \d+\./, 38, false],
])("%s: from the game's page to the latest draw, through past ones, and back", async (...road) => {
  // `advanceAt` is a second so late in the animation that the next draw of the range follows by
  // itself.
  const [game, result, advanceAt, useNativePageTransitions] = road;
  const page = await player.open({ route: `game/${game}/wizard/0`, switches: { useNativePageTransitions } });
  await page.getByText('Watch Draw').click();
  await page.getByRole('button', { name: 'Go', exact: true }).click();
  const told = (await stage(page).getAttribute('aria-label')) ?? '';
  expect(told).toMatch(result);
  // The page opens at the latest draw, so there is nothing to go on to.
  expect(await tile(page, 'NEXT').isDisabled()).toBe(true);
  await page.locator('[data-qz-selector=loader]').waitFor({ state: 'detached' });
  await expectAccessible(page);

  // The first digits in the label are the draw number. If it is 100, the search below starts at 91
  // and covers 91 to 93: the seek moves on to 92, NEXT to 93, where NEXT is shut, and PREVIOUS
  // returns to 92.
  const latest = Number(told.match(/\d+/)?.[0]);
  await search(page, latest - 9, '3');
  await plays(page, latest - 9);
  await seek(page, advanceAt);
  await plays(page, latest - 8);
  await tile(page, 'NEXT').click();
  await plays(page, latest - 7);
  expect([await tile(page, 'PREVIOUS').isDisabled(), await tile(page, 'NEXT').isDisabled()]).toEqual([false, true]);
  await tile(page, 'PREVIOUS').click();
  await plays(page, latest - 8);

  await search(page, latest - 9, '3');
  await plays(page, latest - 9);
  // Even after two searches, a single step back leads to the game's page and not to an earlier
  // draw.
  await page.locator('#headerBackButton').click();
  await page.waitForURL(`**#game/${game}/wizard/0`);
});

const record = (id: number, primary: string[], status = 'CLOSED') => ({
  id,
  status,
  gameName: 'BUBBLIX',
  drawTime: Date.parse('2026-07-04T16:16:00-04:00'),
  results: [{ drawType: 'regular', primary }],
});

test('a range plays its drawn draws in ascending order, each to its results card', async () => {
  // Of the four draws only 11 and 13 are played, hence 1/2 below. Draw 12 has no numbers yet, and
  // 14 is left out with its status PAYABLE. They are given in descending order, so the page has to
  // turn them round.
  const draws = [record(14, ['2'], 'PAYABLE'), record(13, ['3']), record(12, []), record(11, ['09'])];
  const page = await player.open({
    route: 'game/bubblix/watchdrawings/11/4',
    // Four draws from 11 end at 11 + 4 − 1 = 14.
    prepare: (page) =>
      page.route('**/draws?*start-draw=11&end-draw=14*', (route) => route.fulfill({ json: { draws } })),
  });
  await page.getByText('#11 · 1/2').waitFor();
  await seek(page, 18);
  // The card shows the draw's 16:16 as 04:16 pm, and the next draw four minutes later. The `s`
  // flag lets the pattern run across lines.
  expect(await stage(page).innerText()).toMatch(
    /9\s+DRAW NUMBER\s+11\s+DRAW TIME\s+04:16 pm.*Next Draw is at 04:20 pm/s,
  );
  await tile(page, 'NEXT').click();
  await plays(page, 13);
});

test('the keno stage shows the drawn numbers on their tiles', async () => {
  const page = await player.open({ route: 'game/keno/watchdrawings/700010/1' });
  const told = await stage(page).getAttribute('aria-label');
  const golden = await stage(page).evaluate((canvas: HTMLCanvasElement) => {
    // Done in the same call as the reading, so the picture is at this moment when its pixels are
    // taken.
    (window as unknown as { exportRoot: { seek(time: number): void } }).exportRoot.seek(36_500);
    const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
    // Positions are given for a picture 848 units wide and scaled to the canvas, so the test does
    // not depend on its real size.
    const pixels = (units: number) => Math.round((units * canvas.width) / 848);
    return Array.from({ length: 80 }, (_, index) => index + 1).filter((number) => {
      // The tiles lie in rows of ten, 79 units apart across and 55 down. Number 25 is in column 4
      // and row 2, counted from zero, so its point is x = 70 + 4 × 79 = 386, y = 54 + 2 × 55 =
      // 164.
      const [x, y] = [70 + ((number - 1) % 10) * 79, 54 + Math.floor((number - 1) / 10) * 55];
      // The data runs row by row with four bytes a pixel: red, green, blue and alpha. Green is
      // skipped.
      const [red = 0, , blue = 0] = data.slice(4 * (pixels(y) * canvas.width + pixels(x)));
      return red - blue > 120;
    });
  });
  // The filter keeps the numbers ascending, so the label has to list them in that order too, and
  // name exactly the golden tiles.
  expect(told).toContain(`Winning numbers: ${golden.join(', ')}.`);
});

// The first two cases need no preparation, as their addresses alone lead to the message. The
// others refuse the search or abort the script of the frame.
test.each([
  ['a range of draws to come', 'keno/watchdrawings/9000000/2', undefined],
  ['a range that is no numbers', 'bubblix/watchdrawings/12x/2', undefined],
  ['a failed search', 'keno/watchdrawings/5/2', (page: Page) => refuse(page, { kind: 'error', path: 'start-draw' })],
  [
    'a frame that stays empty',
    'keno/watchdrawings/5/2',
    (page: Page) => page.route('**/KV_KENO-*.js', (route) => route.abort()),
  ],
])('%s is told, and leads home', async (_case, route, prepare) => {
  const page = await player.open({ route: `game/${route}`, prepare, expectedErrors: /Failed to load resource/ });
  await readMessage(page, 'please try again');
  await page.locator('.tile').first().waitFor();
});

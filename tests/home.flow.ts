/*
 * Checks the game tiles of the home page, and the games' own pages, against draws that are
 * changed, delayed or refused on their way to the browser. The routes for the draws are set in
 * `prepare` or before a reload, so that they are in place when the page asks. `part` finds the
 * pieces of a tile by their data attribute, and the tests compare the text or position of these
 * pieces.
 */
import type { Page } from 'playwright-core';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { expect, test } from 'vitest';
import { expectAccessible, setClock, usePlayer } from './support/player';

const player = usePlayer();
const DRAWS = '**/draw-games/draws?*';
const part = (page: Page, name: string) => page.locator(`[data-qz-selector="${name}"]`);

/** Lets the page see its draws changed, and in another order. */
const withDraws = (change: (draw: Draw) => object) => (page: Page) =>
  page.route(DRAWS, async (route) => {
    // The real answer is fetched first, so a change replaces a few fields and leaves the rest of a
    // draw as the server sent it.
    const { draws }: { draws: Draw[] } = await (await route.fetch()).json();
    await route.fulfill({ json: { draws: draws.map((draw) => ({ ...draw, ...change(draw) })).reverse() } });
  });

test('the app opens with a tile a game, in the order of its document, and each leads to its game', async () => {
  // Amounts are in cents: 150,000,000,000 is $1.5 billion. 1,239,900,000 is $12.399 million and
  // must read 12.3, so it is cut and not rounded to 12.4.
  const jackpots: Record<string, object> = {
    Powerball: { estimatedJackpot: 150_000_000_000, annuityCashOption: 70_000_000_000 },
    'Pick 6': { estimatedJackpot: 1_239_900_000 },
  };
  const page = await player.open({
    prepare: withDraws(({ status, gameName }) => (status === 'OPEN' && jackpots[gameName]) || {}),
  });
  await expect.poll(() => part(page, 'powerball-jackpotAmount').innerText()).toBe('$ 1.5 Billion');
  expect(await part(page, 'powerball-cashOption').innerText()).toBe('Cash Option $ 700 Million');
  expect(await part(page, 'pick6-jackpotAmount').textContent()).toBe('$ 12.3 Million');

  const games = await part(page, 'gameContainer').evaluateAll((tiles) =>
    tiles.map((tile) => (tile as HTMLElement).dataset.qzGameName),
  );
  expect(games).toEqual([
    'powerball',
    'mega',
    'pck3',
    'pck4',
    'cash5',
    'pick6',
    'keno',
    'bubblix',
    'cash4',
    'brisktab',
    'snapquill',
  ]);
  for (const [place, name, icon] of [
    [1, 'MIDDAY', 'sun'],
    [2, 'EVENING', 'moon'],
  ]) {
    const result = part(page, `pck3-winningNumber-${place}`);
    expect(await result.textContent()).toContain(name);
    expect(await result.locator(`.icon--${icon}`).count()).toBe(1);
  }
  await expectAccessible(page);

  await part(page, 'gameContainer').first().click();
  await page.waitForURL(/#game\/powerball\/wizard\/0$/);
  await page.getByRole('heading', { name: 'Powerball', level: 1 }).waitFor();
});

// On some days a game is drawn twice, which needs more room.
test.each(['2026-07-04T12:00:00-04:00', '2026-12-27T12:00:00-05:00'])(
  'at %s tiles whose draws are slow show what the phone knows, and nothing below them moves',
  async (day) => {
    const time = Date.parse(day);
    const page = await player.open({
      async prepare(page) {
        await setClock(page, time);
        // The browser's clock is set before the app starts, so that its first look at the date
        // already gives the tested day.
        await page.clock.install({ time });
      },
    });
    const numbers = part(page, 'powerball-winningNumber-1');
    await numbers.locator('.ball--extra').first().waitFor();
    const known = await numbers.innerText();

    // A handler that does nothing leaves the request pending, so the numbers after the reload
    // can't come from the server.
    await page.route(DRAWS, () => {});
    await page.reload();
    await numbers.waitFor();
    expect(await numbers.innerText()).toBe(known);

    // With the storage emptied the tiles know nothing, and the next load has to show placeholders.
    await page.evaluate(() => localStorage.clear());
    let release = () => {};
    const arrival = new Promise<void>((resolve) => {
      release = resolve;
    });
    // Playwright asks the route added last first, so this one takes over from the pending one
    // above. It holds the draws back until `release` is called.
    await page.route(DRAWS, async (route) => {
      await arrival;
      await route.continue();
    });
    await page.reload();
    // The tiles have such a button, too, and are drawn first.
    const link = page.locator('.user-links-widget').getByRole('button', { name: 'Check my Ticket' });
    const placeOfLinks = async () => (await link.boundingBox())?.y;
    await numbers.locator('.is-awaited').first().waitFor();
    // A font that arrives late could move the text as well; after this wait a shift can be put
    // down to the draws.
    await page.evaluate(() => document.fonts.ready);
    const place = await placeOfLinks();
    release();
    await numbers.locator('.ball--extra').first().waitFor();
    expect(await placeOfLinks()).toBe(place);
  },
);

test('without draws the tiles still lead on', async () => {
  const page = await player.open({
    prepare: (page) => page.route(DRAWS, (route) => route.fulfill({ status: 500 })),
    expectedErrors: /500|services|draws/,
  });
  await part(page, 'powerball-nextDraw').getByText('Not Available').first().waitFor();
  await expectAccessible(page);
  await part(page, 'pastDraws').first().click();
  await page.waitForURL(/#game\/powerball\/winningNumbers$/);
});

test("a game's own page tells the cash option of the two large games only, and no jackpot without an open draw", async () => {
  // Draws of games other than Mega Millions get a cash option, Pick 6 included. Its tile shows
  // one, and its own page must still leave it out.
  const changed = withDraws(({ gameName }) =>
    gameName === 'Mega Millions'
      ? { status: 'CLOSED' }
      : { estimatedJackpot: 900_000_000, annuityCashOption: 400_000_000 },
  );
  const page = await player.open({ prepare: changed });
  await part(page, 'pick6-cashOption').waitFor();
  for (const [game, jackpot, cashOptions] of [
    ['powerball', '$ 9 Million', ['Cash Option $ 4 Million']],
    ['pick6', '$ 9 Million', []],
    ['mega', 'Results not in', []],
  ] as const) {
    await page.goto(page.url().replace(/#.*/, `#game/${game}/wizard/0`));
    // The list of cash options is read without waiting, so the jackpot has to be there first; an
    // empty list would otherwise prove nothing.
    await page.locator(`header.${game}`).getByText(jackpot).waitFor();
    expect(await part(page, 'cashOption').allInnerTexts()).toEqual(cashOptions);
  }
});

/*
 * Walks through the screens that show past results: the home page's entry, a game's list, a single
 * draw, a plainer list, the winners gallery and the raffle's article. A test opens a page through
 * `player`, moves on by clicks, and compares what a screen shows with canned answers or with text
 * it read on an earlier screen. Canned answers come from `withHistory` or from a route of the
 * test's own, and they have to be installed before the screen asks for its data. Text goes through
 * `words` first wherever two screens may space it differently.
 */
import type { Page } from 'playwright-core';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { expect, test } from 'vitest';
import { expectAccessible, moveClock, refuse, usePlayer } from './support/player';

const player = usePlayer();
/**
 * The star at the end lets the address match with its query string. One test waits for this
 * request and `withHistory` answers it, so both follow the same pattern.
 */
const HISTORY = '**/draw-games/draws/page*';

/**
 * `hash` is empty for an address without a fragment and also for one that ends in a bare `#`, so
 * both come out as `#`.
 */
const routeOf = (page: Page) => new URL(page.url()).hash || '#';
const rows = (page: Page) => page.locator('[data-qz-selector=getMore]');
/**
 * A string as `name` matches a part of the button's name in any case, and the click fails if two
 * buttons fit. A name must therefore be unique on the screen.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name }).click();
/**
 * Line breaks and runs of blanks become one blank, and null becomes an empty text, so that the
 * same draw compares equal in a list row and on its own screen.
 */
const words = (text: string | null) => (text ?? '').replace(/\s+/g, ' ').trim();
/**
 * Playwright refuses a locator that fits several elements here, so this works on the screen of a
 * single draw and would throw on a list.
 */
const shownDraw = async (page: Page) => words(await page.locator('.draw-entry').textContent());
/**
 * The text is awaited before the click, so that a different message fails the test instead of
 * being closed unread.
 */
const dismiss = async (page: Page, text: string | RegExp) => {
  await page.getByText(text).waitFor();
  await page.locator('#closeButton').click();
};

/** The game's history is these draws. */
const withHistory = (gameName: string, ...draws: Partial<Draw>[]) => {
  // The defaults for a draw. The time is 3:30 UTC on March 4, which the screens show five hours
  // earlier, as 10:30 pm on 03/03/2026.
  const closed = { id: 71, gameName, status: 'CLOSED', closeTime: Date.parse('2026-03-04T03:30Z') };
  // A draw's own fields come last and win. `drawTime` is taken from the default, so a draw that
  // overrides just `closeTime` keeps the `drawTime` of March 4 unless it gives that too.
  const json = { draws: draws.map((draw) => ({ ...closed, drawTime: closed.closeTime, ...draw })) };
  // Nothing is installed until the returned function gets a page, which is why it fits `prepare`
  // and can also be called on a page that is already open. Without draws the answer is an empty
  // list.
  return (page: Page) => page.route(HISTORY, (route) => route.fulfill({ json }));
};

test('from the home page to all results, a game, a draw and its neighbours, and all the way back', async () => {
  const page = await player.open();
  await press(page, 'Winning Numbers');
  // The digit at the end makes the wait last until a number stands behind the label, not just the
  // label itself.
  const entry = page.getByRole('link', { name: /^Pick-3 MIDDAY .* EVENING .* WHITE BALLS REMAINING \d/i });
  await entry.waitFor();
  await expectAccessible(page);

  // The wait starts before the click; started afterwards, it could miss a request that had already
  // gone out.
  const asked = page.waitForRequest(HISTORY);
  await entry.click();
  expect((await asked).url()).toContain('&betType=Straight');
  // Counting from zero, this is the tenth row. It is awaited because `allTextContents` takes the
  // rows that are there at that moment and doesn't wait for more.
  await rows(page).nth(9).waitFor();
  const [newest, second] = (await rows(page).locator('.draw-entry').allTextContents()).map(words);
  await expectAccessible(page);

  await rows(page).nth(1).click();
  await page.getByRole('heading', { name: 'Prize Payouts' }).waitFor();
  expect(await shownDraw(page)).toBe(second);
  await expectAccessible(page);
  // Previous means higher up in the list: from the second row it leads to the newest draw, which
  // then has no such button itself.
  await press(page, 'Previous draw');
  expect(await shownDraw(page)).toBe(newest);
  expect(await page.getByRole('button', { name: 'Previous draw' }).count()).toBe(0);
  await press(page, 'Next draw');
  expect(await shownDraw(page)).toBe(second);

  // Three draws were looked at, yet one step back reaches the list and the next the home page.
  // Moving between neighbours must not add steps to the way back.
  await page.locator('#headerBackButton').click();
  await rows(page).first().waitFor();
  await page.locator('#headerBackButton').click();
  await entry.waitFor();
});

test('a list that is scrolled on after an hour of draws goes on where it was', async () => {
  const page = await player.open({ route: 'game/keno/winningNumbers' });
  await rows(page).nth(9).waitFor();
  // An hour in milliseconds. New draws move the older ones further down, so a next page that is
  // counted from the new top would repeat rows already shown.
  await moveClock(page, { by: 3_600_000 });
  // The target is far below the end of the page, so the browser stops at the bottom. Each poll
  // scrolls again, as the bottom moves down with every page of rows that arrives.
  const scrollAndCount = () => page.evaluate(() => scrollTo(0, 1e6)).then(() => rows(page).count());
  await expect.poll(scrollAndCount).toBeGreaterThan(20);
  const draws = (await rows(page).allTextContents()).map((text) => Number(text.match(/# - (\d+)/)?.[1]));
  // The numbers must fall by one from row to row: after 500 come 499 and 498. A repeated or
  // skipped draw breaks the run.
  expect(draws).toEqual(draws.map((_draw, index) => draws[0]! - index));
});

test("keno's home is still the way back from its list after a look at a draw", async () => {
  const page = await player.open({ route: 'game/keno/home', features: 'sales' });
  await page.locator('[data-qz-selector=winningNumbers]').click();
  await rows(page).first().click();
  await page.getByRole('button', { name: /^Next draw: # \d+/ }).waitFor();
  await page.locator('#headerBackButton').click();
  await rows(page).first().waitFor();
  await page.locator('#headerBackButton').click();
  await page.waitForURL(/#game\/keno\/home$/);
});

test("a game's list grows to its 180th draw, and ends there", async () => {
  const page = await player.open();
  await page.getByRole('link', { name: 'Past Drawings' }).first().click();
  await page.getByText('$412 Million').waitFor();
  const scrollAndCount = () => page.evaluate(() => scrollTo(0, 1e6)).then(() => rows(page).count());
  await expect.poll(scrollAndCount, { timeout: 45_000 }).toBe(180);
  // The count alone would also be reached with repeated rows; 180 different texts show that no
  // page was loaded twice.
  expect(new Set(await rows(page).locator('.tile__pair').allTextContents()).size).toBe(180);
  const last = words(await rows(page).last().locator('.draw-entry').textContent());
  await rows(page).last().click();
  await page.getByRole('button', { name: 'Previous draw' }).waitFor();
  expect(await shownDraw(page)).toBe(last);
  // The last row's draw must have no next one, so the single draw's screen ends at the same place
  // as the list.
  expect(await page.getByRole('button', { name: 'Next draw' }).count()).toBe(0);
});

test('a list comes with its multipliers when the draws of its heading fail; a draw that nobody chose leads to it', async () => {
  const page = await player.open({
    route: 'game/powerball/winningNumbers/details',
    // This refuses the draws of the heading. The history still answers, as the multiplier awaited
    // in the first row shows.
    prepare: (page) => page.route('**/draw-games/draws?*', (route) => route.fulfill({ status: 404 })),
    expectedErrors: /404/,
  });
  await rows(page).first().getByText(/^X\d$/).waitFor();
  await page.getByText('Next Draw: Not Available').waitFor();
  // The details were opened by address, with no draw chosen before, so the route has to end at the
  // list.
  expect(routeOf(page)).toBe('#game/powerball/winningNumbers');
});

test('a list that fails or is empty says so, and leads away', async () => {
  const page = await player.open({ expectedErrors: /500/ });
  await refuse(page, { kind: 'error', path: '/draws/page' });
  await page.getByRole('link', { name: 'Past Drawings' }).first().click();
  await dismiss(page, /Error getting draw|problem persists/);
  await page.getByRole('heading', { name: 'Draw Games' }).waitFor();

  // Called on the open page this time, with no draws. Playwright asks the newest matching route
  // first, so the empty list is what the next screen gets.
  await withHistory('Powerball')(page);
  await page.locator('[data-qz-selector=gameContainer]').first().click();
  await page.getByRole('link', { name: /more winning numbers/i }).click();
  await dismiss(page, 'Sorry there were no winnings');
  await page.waitForURL(/#game\/powerball\/wizard\/0$/);
});

test('a keno draw has its number and time, sorted balls, and says that it has no multiplier', async () => {
  // The numbers are out of order and one has a leading zero: 30, 04, 12 must appear as 4 12 30.
  // The draw with id 70 is given first and closes in 2001, yet it is expected in the last row.
  const results = [{ drawType: 'regular', primary: ['30', '04', '12'], secondary: ['12'] }];
  const page = await player.open({
    route: 'game/keno/winningNumbers',
    prepare: withHistory('Blinkwin', { id: 70, results: [], closeTime: 1e12 }, { results }),
  });
  await rows(page).last().getByText('Results not in').waitFor();
  expect(words(await rows(page).locator('.draw-entry').first().textContent())).toBe(
    'Draw # - 71 Tue 03/03/2026 10:30 pm 4 12 30 N/A Targelle 12',
  );
});

test("the plain list leads to a draw's special balls and tables, with cents where there are any", async () => {
  // Amounts are in cents: 250 is shown as $2.50 and 150,000 as $1,500, without the empty cents.
  // `multiplier` picks the table, false the first and true the second; the tier that leaves it out
  // appears in neither.
  const tier = (name: string, shareAmount: number, multiplier?: boolean) =>
    ({ name, shareAmount, shareCount: 1200, multiplier }) as NonNullable<Draw['prizeTiers']>[0];
  const page = await player.open({
    route: 'game/pck3/winNumView',
    prepare: withHistory('Pick 3', {
      results: [
        { drawType: 'Regular', primary: ['407'] },
        { drawType: 'JADEORB', primary: ['118', 'JADEORB'] },
        { drawType: 'Bonus', primary: ['952', 'SCARLUNE'] },
      ],
      prizeTiers: [tier('Pair', 250, false), tier('Straight', 150_000, true), tier('Odd', 1)],
    }),
  });
  await rows(page).first().click();
  await page.getByRole('heading', { name: 'Multiplier Prize Payouts' }).waitFor();
  // `innerText` follows the layout and puts breaks between blocks, so neighbouring balls don't run
  // together as they could in `textContent`.
  expect(words(await page.locator('.draw-entry').innerText())).toBe(
    'Draw: Tue, 03/03/2026 4 0 7 Jadeorb Double Draw 1 1 8 Scarlune Doubles 9 5 2',
  );
  expect((await page.locator('tbody').allInnerTexts()).map(words)).toEqual([
    'Pair 1,200 $2.50',
    'Straight 1,200 $1,500',
  ]);
  await expectAccessible(page);
  // The chosen draw doesn't outlive a reload here, and the screen has to say so instead of staying
  // empty.
  await page.reload();
  await page.getByRole('heading', { name: 'Not Available' }).waitFor();
});

test("a draw is shared through the phone's sheet", async () => {
  const page = await player.open({
    route: 'game/powerball/winningNumbers',
    platform: 'iOS',
    switches: { enableSocialSharing: true },
    prepare: withHistory('Powerball', {
      results: [{ drawType: 'regular', primary: ['01', '12', '23', '34', '45', '3', 'PB-07'] }],
    }),
  });
  await rows(page).first().click();
  await press(page, 'social share');
  const sheet = page.getByRole('dialog', { name: 'Share' });
  // Of the seven values the message has six: the 3 before the last is left out, and PB-07 is cut
  // to 07.
  await sheet.getByText('The powerball numbers of 03/03/2026 are 01 12 23 34 45 07 - all results').waitFor();
});

test("a game's recent winners lead to the gallery, whose unreadable document is told", async () => {
  const page = await player.open({
    route: 'game/mega/wizard/0',
    switches: { enableSocialSharing: true },
    expectedErrors: /404/,
  });
  // No screen has this control yet.
  await page.getByRole('link', { name: /how to play/i }).evaluate((link) => {
    // The button arrives after the screen was drawn and brings no handler, so its
    // `data-qz-selector` is what the program has to know it by.
    link.insertAdjacentHTML('afterend', '<button data-qz-selector="recentWinners">Winners</button>');
  });
  await press(page, 'Winners');
  const popup = page.getByRole('dialog', { name: 'Recent winners' });
  await popup.getByText('$2,000,000.00').waitFor();
  await expect.poll(() => popup.getByRole('button', { name: 'social share' }).count()).toBe(2);
  await expectAccessible(page);
  // An article without a box counts as 0, which satisfies neither of the two checks below, so the
  // polls go on until it has a real place.
  const firstLeft = async () => (await popup.getByRole('article').first().boundingBox())?.x ?? 0;
  await popup.getByRole('button', { name: 'Next' }).click();
  await expect.poll(firstLeft).toBeLessThan(0);
  // The first step pushes the first article out to the left, the second brings it round again from
  // the other end.
  await popup.getByRole('button', { name: 'Next' }).click();
  await expect.poll(firstLeft).toBeGreaterThan(0);
  await popup.getByRole('link', { name: 'View All' }).click();
  await page.getByRole('heading', { name: 'Winners Gallery' }).waitFor();
  await expect.poll(() => page.getByRole('button', { name: 'social share' }).count()).toBe(5);
  await expectAccessible(page);

  await page.route('**/globalrecentwinners.json*', (route) => route.fulfill({ status: 404 }));
  // Storage is emptied before the reload, so that nothing kept there can take the place of the
  // document that now fails.
  await page.evaluate(() => localStorage.clear());
  await page.reload();
  await page.getByText('An error occurred').waitFor();
});

test("the raffle's article is shown as markup, without what the web site's layout or an attacker put in", async () => {
  // The class, the alignment and the frame must go, the line break must become a `br`, and the
  // relative link must get the page's origin.
  const markup = '<p class="wide" align="left">Four win\n<a href="/rules">Rules</a><iframe src="/x"></iframe></p>';
  // The tags arrive escaped, so they have to be decoded before they can be shown as markup.
  const json = [{ portalText: markup.replaceAll('<', '&lt;') }];
  const page = await player.open({
    route: 'player/raffle',
    prepare: (page) => page.route('**/session.getRaffle.json*', (route) => route.fulfill({ json })),
  });
  expect(await page.getByRole('article').innerHTML()).toBe(
    `<p>Four win<br><a href="${new URL(page.url()).origin}/rules">Rules</a></p>`,
  );
});

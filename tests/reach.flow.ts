/*
 * Measures in the running page whether its parts can be reached and read: where the focus is,
 * whether a part lies within the screen's width, what is drawn at a point, and which background
 * colours are in force. The helpers run inside the browser and give back plain values or texts,
 * which the tests compare. Focus and sliding parts settle late, so those checks are polled, and
 * measurements of text width wait for the fonts first.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { expectAccessible, usePlayer } from './support/player';

// What a player needs who has a keyboard, a screen reader or large text.

const player = usePlayer();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Gives an empty list when nothing has the focus, and doesn't wait for it to arrive; that is why
 * the tests poll it.
 */
const focused = (page: Page) => page.locator(':focus').allInnerTexts();

/**
 * Looks sideways only: a part below the fold still counts as within. The whole width must fit, so
 * a slide caught halfway, with its left edge at -20, gives false.
 */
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
    // Tab is pressed on the last visible control of one tile, which moves the focus into the next.
    // With next at 1 it leaves tile 0 and tile 1 must come into sight; the loop ends with tile 3.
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
  // The focus is set directly, without pressing Next or Tab, so the carousel has to follow the
  // focus by itself from slide 1 to slide 2.
  await select.focus();
  await expect.poll(() => page.getByText('2 / 2').isVisible()).toBe(true);
  await expect.poll(() => isWithinScreen(select)).toBe(true);
});

test.each(['Quick Pick', 'Select Your Numbers'])(
  'the last play takes "%s" away, and the focus goes on',
  async (way) => {
    const page = await player.open({ route: 'game/cash5/wizard/2/quickpick' });
    const plays = page.locator('[data-qz-selector=wager-ticket]');
    // The route brings the first play. Each round waits for play number count and then asks for
    // one more: three times by Quick Pick, and the fourth time by the way under test, which makes
    // the fifth and last play.
    for (let count = 1; count < 5; count++) {
      await plays.nth(count - 1).waitFor();
      await button(page, count < 4 ? 'Quick Pick' : way).press('Enter');
    }
    if (way !== 'Quick Pick') for (const name of ['1', '2', '3', '4', '5', 'Confirm']) await button(page, name).click();
    await page.getByText('You have reached Play purchase Limit.').waitFor();
    // Enter left the focus on a button that is now gone. Without care it would fall back to the
    // body, and a keyboard user would have to start over.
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
  // A fallback font has other widths, so measuring before the real fonts are in could give a
  // different result.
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
  // Counts the frames around tables that are wider inside than outside and have no tabindex.
  // Content of 400 px in a frame of 320 px is fine as long as the frame can take the focus, since
  // the arrow keys can then scroll it.
  expect(outOfReach).toBe(0);
  await expectAccessible(page);
});

/** Parts of one bar or card that overlap, are cut, or lie outside the screen. */
const collisions = (page: Page) =>
  page
    .locator(':is(.header-bar, .quick-actions, .bottom-bar, .bottom-bar .buttons) > :not(.sr-only)')
    .evaluateAll((parts) =>
      parts
        .filter((part) => {
          // A first child has no previous sibling, so before is undefined and the part can't
          // overlap anything.
          const [own, before] = [part, part.previousElementSibling].map((each) => each?.getBoundingClientRect());
          if (!own) return false;
          // Both conditions are needed: a part that wrapped onto the next line starts left of its
          // neighbour's right edge but below it, and is no collision. One pixel is allowed for
          // rounding: after a neighbour ending at 200, a start at 199.5 passes and one at 198
          // doesn't.
          const overlaps = before && own.left < before.right - 1 && own.top < before.bottom - 1;
          const isCut = part.matches('.quick-actions > *, .button') && part.scrollWidth > part.clientWidth + 1;
          return overlaps || isCut || own.left < 0 || own.right > innerWidth + 1;
        })
        .map(({ outerHTML }) => outerHTML.slice(0, 120)),
    );

test.each([
  [390, 16],
  [320, 16],
  [390, 32],
])('at %d px with text of %d px the sign-in can be read, and no control covers another', async (width, size) => {
  const page = await player.open({
    context: { viewport: { width, height: 844 } },
    // The size is handed over as an argument because the function runs in the browser, where
    // variables of the test don't exist.
    prepare: (opened) => opened.addInitScript((root) => localStorage.setItem('root-font-size', `${root}`), size),
  });
  for (const route of ['', 'menu', 'game/powerball/wizard/2/quickpick']) {
    // The pattern matches the hash if there is one and otherwise the empty end of the address, so
    // the route is either replaced or appended.
    await page.goto(page.url().replace(/#.*|$/, `#${route}`));
    await page.locator(route ? (route === 'menu' ? '#quick-menu' : '.bottom-bar .button') : '.quick-actions').waitFor();
    // Asks which element is drawn at the middle of the words. Anything lying over them, or a
    // middle outside the viewport, gives another element or null, and so false.
    const isSeen = () =>
      page.getByText('Sign In / Join').evaluate((words) => {
        const { x, y, width, height } = words.getBoundingClientRect();
        return document.elementFromPoint(x + width / 2, y + height / 2) === words;
      });
    await expect.poll(isSeen).toBe(true);
    expect(await collisions(page)).toEqual([]);
  }
});

test.each([390, 320])('at %d px the names of the rewards stand beside each other', async (width) => {
  const context = { viewport: { width, height: 844 } };
  const page = await player.open({ route: 'player/rewards', prepare: keptPlayer(), context });
  await page.locator('.quick-actions').waitFor();
  await page.evaluate(() => document.fonts.ready);
  expect(await collisions(page)).toEqual([]);
});

test('a heading in the header gets the focus and names the window, and forced colours leave what is chosen in sight', async () => {
  const page = await player.open({ route: 'hotAndCold' });
  await expect.poll(() => focused(page)).toEqual(['Hot & Cold Numbers']);
  expect(await page.title()).toBe('Hot & Cold Numbers');

  await page.emulateMedia({ forcedColors: 'active' });
  const groundOf = (part: Locator) => part.evaluate((element) => getComputedStyle(element).backgroundColor);
  const choices = page.locator('.segments > label');
  // Forced colours replace the page's own with system ones, so a choice marked by its ground alone
  // could vanish. The first and the last segment must still differ.
  expect(await groundOf(choices.first())).not.toBe(await groundOf(choices.last()));
  expect(await groundOf(page.locator('#headerBackButton .icon'))).not.toBe(await groundOf(page.locator('body')));

  // Only the hash changes, and the emulated colours stay in force for this page.
  await page.goto(page.url().replace(/#.*/, '#player/oddsAndPrizes/powerball'));
  const matched = page.locator('.matches > i').first();
  await matched.waitFor();
  expect(await groundOf(matched)).not.toBe(await groundOf(page.locator('body')));
});

test('after a message the focus goes to the heading when its button takes none', async () => {
  const page = await player.open({ route: 'player/managelimits', prepare: keptPlayer() });
  await page.getByLabel('Daily deposit').fill('150');
  // Enter is pressed on each button, so the focus travels as it does for a keyboard user: from the
  // form into the question, then into the message.
  for (const name of ['Save Changes', 'Confirm', 'OK']) await button(page, name).press('Enter');
  await expect.poll(() => focused(page)).toEqual(['Manage My Limits']);
});

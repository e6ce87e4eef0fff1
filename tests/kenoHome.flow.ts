/*
 * Drives the Keno home in a browser through draws, reminders, ticket tabs and a repeated purchase.
 * The platform starts at a fixed moment while the page's clock is ten minutes ahead, so a
 * countdown taken from the phone's own time would come out wrong. `open` sets up both clocks and
 * the tickets before a test gets its page. From then on the tests read the countdown with
 * `secondsLeft` and let `pass` move both clocks by the same amount, instead of waiting for real
 * draws.
 */
import type { Page } from 'playwright-core';
import { expect, inject, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { whenQuiet } from './support/network';
import { happen } from './support/phone';
import { expectAccessible, moveClock, refuse, setClock, usePlayer, type Visit } from './support/player';
import { readMessage, typeCredentials } from './support/signIn';

const player = usePlayer();

/** Three minutes before a draw whose multiplier is above 1. */
const NOON = Date.parse('2026-07-04T12:06:00-04:00');
/**
 * The lead of the phone over the platform: when the platform says 12:06, the page is told 12:16.
 */
const TEN_MINUTES = 600_000;

/** Sam has tickets, and the phone's clock is wrong. */
const open = (visit: Visit, isSignedIn = true) =>
  player.open({
    route: 'game/keno/home',
    ...visit,
    // Stands after `...visit` and so replaces the visit's own `prepare`, which it therefore has to
    // call itself. That call comes last, so a visit can build on the clocks, the tickets and the
    // sign-in made here.
    async prepare(page) {
      await setClock(page, NOON);
      await page.request.post(`${inject('address')}/stand-in/keno/tickets`);
      // Playwright has to replace Date and the timers before the page's scripts use them, so this
      // cannot wait until the page is open.
      await page.clock.install({ time: NOON + TEN_MINUTES });
      if (isSignedIn) await keptPlayer()(page);
      await visit.prepare?.(page);
    },
  });

/**
 * Both clocks take the same step, which keeps their distance at ten minutes; moving one alone
 * would change what the countdown is worked out from. `fastForward` jumps and fires each due timer
 * at most once, so a polling page does not run through every missed round.
 */
async function pass(page: Page, seconds: number) {
  await moveClock(page, { by: seconds * 1000 });
  await page.clock.fastForward(seconds * 1000);
}

/**
 * Turns the shown countdown into seconds: "02:45" gives 60 * 2 + 45 = 165. The defaults stand in
 * for a missing part, not for one that is no number: that gives NaN. The search stays within
 * `main`, because the reminder can show a time of its own elsewhere.
 */
async function secondsLeft(page: Page) {
  const [minutes = 0, seconds = 0] = (await page.locator('main').getByRole('timer').innerText()).split(':').map(Number);
  return 60 * minutes + seconds;
}

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const panel = (page: Page) => page.locator('.next-draw__time');
const card = (page: Page, index: number) => page.getByRole('article').nth(index);

test("the home counts down by the platform's clock, through the draw to the next", async () => {
  const page = await open({}, false);
  const left = await secondsLeft(page);
  // The draw is 180 seconds after NOON, and loading the page uses up some of them. Whole seconds
  // from 121 to 188 pass.
  expect(left).toBeGreaterThan(120);
  expect(left).toBeLessThan(189);
  // Taken from the "#" and digits in the panel, and needed below to recognise the next draw as
  // this number plus one.
  const draw = Number((await panel(page).innerText()).match(/#(\d+)/)?.[1]);
  const numbers = (name: string) => page.getByRole('list', { name }).getByText(/\d/);
  // `allInnerTexts` takes what is there at once, so the list has to be complete before it is read.
  await expect.poll(() => numbers('Hot Numbers').count()).toBe(10);
  const hot = await numbers('Hot Numbers').allInnerTexts();
  await button(page, 'Cold Numbers').click();
  expect(await numbers('Cold Numbers').first().innerText()).not.toBeOneOf(hot);
  // This visit names no features. With 'sales' the button is there even for a visitor, as the
  // sign-in test further down relies on.
  expect(await button(page, 'My Tickets').count()).toBe(0);
  await expectAccessible(page);

  // Three steps lead through a draw: the rest of the countdown starts it, 8 seconds later it is
  // playing, and after 18 more the panel has moved on. Waiting for the text after each step lets
  // the page catch up before the clocks jump again.
  await pass(page, await secondsLeft(page));
  await panel(page).getByText('Game starting...').waitFor();
  await pass(page, 8);
  await panel(page).getByText('Playing...').waitFor();
  await pass(page, 18);
  await panel(page)
    .getByText(`#${draw + 1}`)
    .waitFor();

  await button(page, 'ODDS AND PRIZES').click();
  await page.getByRole('dialog').getByText('$100,000').waitFor();
});

test('the way back from a past draw leads over its list to the home', async () => {
  const page = await open({}, false);
  await button(page, 'Winning Numbers').click();
  await page.getByText('Draw # -').first().click();
  // The routes are listed in the order in which the back button meets them. The pattern has to
  // match the address to its end, so 'winningNumbers' is not satisfied while the details are still
  // open.
  for (const route of ['winningNumbers/details', 'winningNumbers']) {
    await page.waitForURL(`**/keno/${route}`);
    await whenQuiet(page);
    await page.locator('#headerBackButton').click();
  }
  await panel(page).waitFor();
});

test('a home without draws is told, and leads to the landing page', async () => {
  // The refusal is set up in `prepare`, so that the first request for the draws already fails. The
  // 500 that the browser then logs has to be announced as expected.
  const page = await open(
    { prepare: (page) => refuse(page, { kind: 'error', path: 'draws.json' }), expectedErrors: /status of 500/ },
    false,
  );
  await readMessage(page, 'KENO! Show is currently unavailable.');
  await page.getByRole('heading', { name: 'Draw Games' }).waitFor();
});

test('a player with a ticket is reminded on any page and in the menu, and led to the draw', async () => {
  let loaded: Promise<unknown> | undefined;
  const page = await open({
    // The wait begins before the page loads, because the script may have arrived by the time
    // `open` returns. It is kept in a variable rather than awaited here, where it would hold up
    // the very load that brings the script.
    async prepare(page) {
      loaded = page.waitForResponse('**/KenoNotifierManager-*.js');
    },
  });
  await loaded;
  const now = () => page.evaluate(() => Date.now());
  // The start of the draw by the page's clock, in milliseconds. It is worked out while the
  // countdown can be seen, since the test leaves this page before it needs the time again.
  const drawTime = 1000 * (await secondsLeft(page)) + (await now());
  await page.evaluate(() => location.assign('#player/howtoplay/pck3'));
  await page.locator('.next-draw').waitFor({ state: 'detached' });
  await whenQuiet(page);
  // Stops 19 seconds short of the draw. With 160 seconds to go it passes 141. The remaining time
  // is read afresh because the clock ran on while the other page loaded.
  await pass(page, Math.round((drawTime - (await now())) / 1000) - 19);
  await page.getByText(/The next Draw is about to start in: 00:\d\d\./).waitFor();
  // The last seconds must not run out on a busy machine.
  await page.clock.setFixedTime(await now());
  await page.evaluate(() => location.assign('#menu'));
  await page
    .locator('#kenoCountDownItem')
    .getByText(/00:\d\d/)
    .waitFor();
  await page.getByRole('link', { name: 'Watch it now!' }).click();
  await panel(page).waitFor();
  expect(await page.locator('#KenoTimer').count()).toBe(0);
});

test('on the home the reminder leaves the tickets open, and the notices unread', async () => {
  let loaded: Promise<unknown> | undefined;
  const page = await open({
    platform: 'Android',
    features: 'sales',
    switches: { allowPushNotifications: true },
    async prepare(page) {
      loaded = page.waitForResponse('**/KenoNotifierManager-*.js');
    },
  });
  await loaded;
  await happen(page, 'push');
  const notice = page.getByText('The jackpot has passed $400 million.');
  await notice.waitFor();
  await button(page, 'My Tickets').click();
  await card(page, 1).waitFor();
  // Leaves 15 seconds, so the reminder shows up while the countdown is still running.
  await pass(page, (await secondsLeft(page)) - 15);
  await page.getByRole('link', { name: 'Watch it now!' }).click();
  await page.locator('#KenoTimer').waitFor({ state: 'detached' });
  // The second ticket still being there means that following the link did not close the tab.
  // Comparing both counts at once shows in a failure which of the two was lost.
  expect([await notice.count(), await card(page, 1).count()]).toEqual([1, 1]);
});

test('after a sign-in the tabs show prizes, and any card is bought again as it is', async () => {
  const page = await open({ features: 'sales' }, false);
  await button(page, 'My Tickets').click();
  await button(page, 'LOGIN / REGISTER').click();
  await typeCredentials(page);
  await page.getByRole('link', { name: 'add a play' }).waitFor();
  await button(page, 'My Tickets').click();
  await card(page, 1).getByText('Prize Pool: $200,000').waitFor();
  await expectAccessible(page);

  await page.getByRole('tab', { name: 'Previous Draws' }).click();
  await card(page, 0).getByText('$20,000.00').waitFor();
  await card(page, 0).getByRole('button', { name: 'Show winnings' }).click();
  await expectAccessible(page);
  await page.getByRole('link', { name: 'How to Claim' }).click();
  await page.getByRole('heading', { name: 'Your prize is waiting' }).waitFor();
  await page.locator('#headerBackButton').click();

  await button(page, 'My Tickets').click();
  // `dispatchEvent` sends the click straight to the element, without Playwright's checks that it
  // is visible, still and uncovered.
  await card(page, 1).getByRole('button', { name: 'Re-Buy' }).dispatchEvent('click');
  await page.waitForURL('**/wizard/2/quickpick');
  // The price is waited for first, because the balls below are read once and without waiting.
  await page.locator('.bottom-bar').getByText('$4.00').waitFor();
  expect((await page.locator('main .ball').allInnerTexts()).map(Number)).toEqual([
    3, 9, 16, 25, 31, 42, 50, 64, 71, 80,
  ]);
});

test('the open tab follows the draws, keeps what was open, and tells of a failure', async () => {
  const page = await open({ features: 'sales', expectedErrors: /status of 500/ });
  await button(page, 'My Tickets').click();
  const draw = Number((await card(page, 1).getByRole('heading').innerText()).match(/\d+/)?.[0]);
  const heading = (number: number) => card(page, 0).getByText(`#${number}`);
  // The rest of the countdown and the 8 + 18 = 26 seconds that the first test needs to get from
  // the start of a draw to the next one.
  const passDraw = async () => pass(page, (await secondsLeft(page)) + 26);
  await passDraw();
  await heading(draw + 1).waitFor();
  // The other ticket was for that draw alone.
  expect(await page.getByRole('article').count()).toBe(1);

  await page.getByRole('tab', { name: 'Previous Draws' }).click();
  await heading(draw).waitFor();
  // The winnings are opened before a draw passes, so that the claim link found afterwards shows
  // that the new list kept them open.
  await button(page, 'Show winnings').first().dispatchEvent('click');
  await passDraw();
  await heading(draw + 1).waitFor();
  await page.getByRole('link', { name: 'How to Claim' }).waitFor();

  // Fails a single request: the tab has to report it, and 'Try Again' then gets a real answer.
  await refuse(page, { kind: 'error', path: '/transactions/lottery', times: 1 });
  await page.getByRole('tab', { name: 'Pending draws' }).click();
  await button(page, 'Try Again').click();
  await card(page, 0)
    .getByText(`#${draw + 3}`)
    .waitFor();
  expect(await button(page, 'Previous').isDisabled()).toBe(true);
});

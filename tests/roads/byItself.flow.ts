/*
 * Browser scenarios in which something happens without the player's doing: a slow or lost answer,
 * a gap in the network, a session that is renewed or runs out, a draw that closes. Each entry
 * handed to `walk` names a road and an event, gives the visit it starts from, and drives the page
 * in its own `walk`. A disturbance is set up before the step that meets it; the checks then ask
 * whether what the player had open is still there and usable. Scenarios about draws start from
 * `atNoon` and let time go by with `pass`; `mend` ends the refusals that `refuse` began.
 */
import type { Page } from 'playwright-core';
import { expect, inject } from 'vitest';
import { goTo } from '../support/buying';
import { keptPlayer } from '../support/keptPlayer';
import { loseNetwork, whenQuiet } from '../support/network';
import { scan } from '../support/phone';
import { moveClock, refuse, setClock, type Visit } from '../support/player';
import { hold, isCovered, walk } from '../support/roads';
import { letHoursPass, outliveSession } from '../support/session';
import { openSignIn, signedInAs, signInPopup, typeCredentials } from '../support/signIn';
import { press } from '../support/wizard';

/**
 * The offset is part of the text, so this is 16:06 UTC whatever time zone the test machine is in.
 */
const NOON = Date.parse('2026-07-04T12:06:00-04:00');
/**
 * Counted in seconds, as `pass` takes them. Playwright's clock takes milliseconds, so a direct
 * call has to multiply by 1000.
 */
const FIVE_MINUTES = 300;
const THREE_HOURS = 10_800;
/** A script and an answer. */
const LATE_PARTS = ['**/mySubscriptionsWidget-*.js', '**/ticket-store/**'];

/** Three minutes before keno's next draw. */
const atNoon = (route: string): Visit => ({
  route,
  // Two clocks start at the same instant: the one behind `setClock` and the page's own, which
  // Playwright replaces. `pass` relies on that when it moves both by the same amount.
  async prepare(page) {
    await setClock(page, NOON);
    await page.clock.install({ time: NOON });
  },
});

/**
 * Moves both clocks, then waits for the requests this causes. 300 seconds become 300,000 ms for
 * each. `moveClock` goes first, because `fastForward` fires the page's due timers, and what they
 * ask for should meet a clock that has moved already.
 */
async function pass(page: Page, seconds: number) {
  await moveClock(page, { by: seconds * 1000 });
  await page.clock.fastForward(seconds * 1000);
  await whenQuiet(page);
}

/**
 * Needed where a scenario goes on after the trouble: the refusal of the draws is given no `times`
 * after which it would end.
 */
const mend = (page: Page) => page.request.delete(`${inject('address')}/stand-in/refusals`);

walk([
  {
    road: 'the home page of a player who stayed signed in',
    event: 'the answer to whether they have won in the club is slow',
    visit: {},
    async walk(page) {
      // The hold has to stand before the reload, since the reload is what sends the question.
      const wins = await hold(page, '/players/self/notifications');
      await page.reload();
      // Without this wait the next check could pass before the question was even asked, and would
      // show nothing about a slow answer.
      await wins.arrived;
      expect(await isCovered(page)).toBe(false);
      wins.release();
    },
  },
  {
    road: 'the home page',
    event: 'the network is lost for a moment while its parts are on their way',
    visit: {
      // `keptPlayer()` returns a prepare function, hence the second pair of brackets. It is called
      // by hand here because this visit also has to cut off the late parts before the page opens.
      async prepare(page) {
        await keptPlayer()(page);
        for (const part of LATE_PARTS) await page.route(part, (route) => route.abort());
      },
    },
    async walk(page) {
      const parts = page.getByRole('heading', { name: /^My (Subscriptions|Tickets)$/ });
      await page.getByRole('heading', { name: 'Second Chance' }).waitFor();
      await whenQuiet(page);
      // Both parts must be missing first; otherwise the two headings at the end wouldn't show that
      // the page fetched them afresh.
      expect(await parts.count()).toBe(0);
      await loseNetwork(page);
      // The parts become reachable while the page is still offline, so the return of the network
      // is the one signal it gets to try again. Nothing reloads the page.
      for (const part of LATE_PARTS) await page.unroute(part);
      await page.context().setOffline(false);
      await expect.poll(() => parts.count()).toBe(2);
    },
  },
  {
    road: 'the home page, in which a player who stayed signed in has gone on',
    event: 'their session is renewed only now',
    visit: { features: 'sales' },
    async walk(page) {
      const renewal = await hold(page, '/oauth/self/tokens');
      // Written before the reload, so that the page finds it as it starts and asks for the renewal
      // held above.
      await page.evaluate(() => localStorage.setItem('QZMobileApp-sessionTimeout', '1'));
      await page.reload();
      await renewal.arrived;
      const link = page.locator('[data-qz-selector=gamePage]').last();
      await link.focus();
      renewal.release();
      await signedInAs(page, 'Sam');
      await page.getByRole('heading', { name: 'My Subscriptions' }).waitFor();
      // Compares the element itself, not its text. Had the sign-in drawn the list anew, the
      // locator would find a fresh link that looks the same but has lost the focus.
      expect(await link.evaluate((element) => element === document.activeElement)).toBe(true);
    },
  },
  {
    road: "a game's page",
    event: 'the question about an unprocessed wager is slow to come',
    visit: { route: 'menu', features: 'sales', switches: { enableWagerIdempotencyWizardCheck: true } },
    async walk(page) {
      // The server has to know of the wager before the game's page opens and asks about it.
      await page.request.post(`${inject('address')}/stand-in/unknown-wager`);
      const question = await hold(page, 'UnknownWagerRetryPopupView');
      await goTo(page, 'game/powerball/wizard/0');
      await question.arrived;
      // That something doesn't appear can't be waited for, so a cover gets 300 ms in which it
      // could show up.
      await page.waitForTimeout(300);
      expect(await isCovered(page)).toBe(false);
      question.release();
      await page.getByRole('dialog').waitFor();
    },
  },
  {
    road: 'the result of a winning ticket',
    event: 'a draw closes behind it, and the answers get lost for a while',
    visit: atNoon('winningnumbers'),
    async walk(page) {
      const latest = page.locator('.keno [data-qz-selector=winningNumbers]');
      // Read before anything moves, as the text that the new draw must replace at the end.
      const before = await latest.textContent();
      await press(page, 'Scan my Ticket');
      await press(page, 'Scan my Ticket now');
      await scan(page, '0412031000000217583800');
      const result = page.getByRole('dialog').getByText('$2,870.00');
      await result.waitFor();
      await refuse(page, { kind: 'no-answer', path: '/draws' });
      // Takes the clock from 12:06 to 12:11, past the draw, while requests for draws stay
      // unanswered. The result must outlast that, so it is waited for again.
      await pass(page, FIVE_MINUTES);
      await result.waitFor();
      await mend(page);
      // Ten seconds are all the page gets after the refusals end, so it has to ask again soon
      // after a failure by itself.
      await pass(page, 10);
      await expect.poll(() => latest.textContent()).not.toBe(before);
      await result.waitFor();
    },
  },
  {
    road: "keno's home with a half-typed sign-in",
    event: "its draws can't be read",
    visit: atNoon('game/keno/home'),
    async walk(page) {
      await openSignIn(page);
      await signInPopup(page).getByLabel('Email').fill('sam@exa');
      await refuse(page, { kind: 'error', path: 'draws.json' });
      // Four steps instead of one jump of 314 seconds: `fastForward` fires a due timer at most
      // once, so a retry that is planned after a failed answer gets its turn in a later step.
      for (const seconds of [FIVE_MINUTES, 2, 10, 2]) await pass(page, seconds);
      expect(await signInPopup(page).getByLabel('Email').inputValue()).toBe('sam@exa');
      // The popup has to be closed by the player. Only then is the notice about the draws looked
      // for, after the typed text has proved intact.
      await page.keyboard.press('Escape');
      await page.getByText('currently unavailable').waitFor();
    },
  },
  {
    road: 'a cart that is read',
    event: 'the session is renewed as the network comes back, and the cart answers nothing',
    visit: {
      route: 'cart',
      features: 'sales',
      // Installed without a time, so the page's clock starts at the present; it is there to let
      // `fastForward` skip the hours offline.
      async prepare(page) {
        await page.clock.install();
        await keptPlayer()(page);
      },
    },
    async walk(page) {
      const cart = page.locator('#pageContent');
      await whenQuiet(page);
      const before = await cart.textContent();
      await refuse(page, { kind: 'error', path: '/carts' });
      await loseNetwork(page);
      await page.clock.fastForward(THREE_HOURS * 1000);
      // Listens before the network returns, since a quick answer could otherwise be over before
      // anybody waits for it.
      const renewal = page.waitForResponse('**/oauth/self/tokens');
      await page.context().setOffline(false);
      await renewal;
      await whenQuiet(page);
      // The cart was refused with an error after `before` was read, so equal text means the page
      // kept what it had instead of showing the failure.
      expect([await isCovered(page), await cart.textContent()]).toEqual([false, before]);
    },
  },
  {
    road: "the tickets on keno's home, as a visitor",
    event: 'the player signs in in another tab',
    visit: { route: 'game/keno/home', features: 'sales', prepare: undefined },
    // `prepare: undefined` leaves the visit without a player. The second tab belongs to the same
    // browser context and so shares its cookies and storage; the first tab isn't touched after
    // that and has to notice the sign-in by itself.
    async walk(page) {
      await press(page, 'My Tickets');
      const request = page.getByText('You need to be registered');
      await request.waitFor();
      const second = await page.context().newPage();
      await second.goto(page.url().replace(/#.*/, '#menu'));
      await openSignIn(second);
      await typeCredentials(second);
      await request.waitFor({ state: 'detached' });
    },
  },
  {
    road: "the tickets on keno's home, for the current draw",
    event: 'the session runs out, and the draws go on',
    visit: { ...atNoon('game/keno/home'), features: 'sales' },
    async walk(page) {
      await page.request.post(`${inject('address')}/stand-in/keno/tickets`);
      await press(page, 'My Tickets');
      // `atNoon` brings a `prepare` that only sets clocks, so the player has to sign in by hand
      // here.
      await press(page, 'LOGIN / REGISTER');
      await typeCredentials(page);
      await page.getByRole('link', { name: 'add a play' }).waitFor();
      await press(page, 'My Tickets');
      const ticket = page.getByRole('article').first();
      await ticket.waitFor();
      await whenQuiet(page);
      await outliveSession(page);
      await pass(page, FIVE_MINUTES);
      await ticket.waitFor({ state: 'detached' });
      // The closed draw takes the ticket off the current tab, but a change that the player didn't
      // ask for must not bring up a sign-in. Opening the previous draws, below, may.
      expect(await signInPopup(page).count()).toBe(0);
      await page.getByRole('tab', { name: 'Previous Draws' }).click();
      await typeCredentials(page);
      // A locator is looked up anew at each use, so `ticket` now means the first article on the
      // other tab.
      await ticket.getByText('Not a winner').waitFor();
    },
  },
  {
    road: "keno's home of a player who stayed signed in",
    event: 'the session is renewed as they open their tickets',
    visit: { route: 'game/keno/home', features: 'sales' },
    async walk(page) {
      // The page has to be up with its session before the hours pass; the tap on the tickets then
      // meets a session that needs renewal.
      await page.getByRole('button', { name: 'My Tickets' }).waitFor();
      await letHoursPass(page);
      await press(page, 'My Tickets');
      await page.getByRole('tab', { name: 'Current draw' }).waitFor();
    },
  },
]);

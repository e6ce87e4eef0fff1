/*
 * Checks what surrounds the game tiles on the home page: banners, tickets, subscriptions and
 * instant games. `prepare` puts the player and the altered answers in place before the app loads,
 * and switches turn on what a test needs. The tests then follow a widget to where it leads, or
 * watch what it does by itself as time passes or a read fails.
 */
import type { Page } from 'playwright-core';
import type { Draw } from 'site/externalServices/qz/models/Draw';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { toldByPhone } from './support/phone';
import { expectAccessible, usePlayer } from './support/player';
import { typeCredentials } from './support/signIn';

const player = usePlayer();
/**
 * Tells the page that motion is welcome; the tests pass it where banners move on or a video plays
 * by itself.
 */
const MOVING = { reducedMotion: 'no-preference' } as const;

const widget = (page: Page, name: string) => page.locator(`.carousel-widget--${name}`);
/**
 * Gives the label of the current slide's button, such as "3 / 5" for the third of five.
 */
const shownBanner = (page: Page) => page.locator('#ad_banners [aria-current=true]').getAttribute('aria-label');
const withBanners = (page: Page, ...gameBanners: object[]) =>
  page.route('**/homecarousel.getHomeCarousel.json*', (route) => route.fulfill({ json: [{ gameBanners }] }));

test('banners move on by themselves, tell the jackpot, and lead into the app and out of it', async () => {
  const page = await player.open({ platform: 'iOS', context: MOVING });
  const banner = page.getByRole('link', { name: /^Mega Millions advertisement \$\d+ Million Est. Jackpot for/ });
  await banner.waitFor();
  await expect.poll(() => shownBanner(page), { timeout: 20_000 }).not.toBe('1 / 5');
  // A key press doesn't wait for the link to stand still or be in view, as a click would, so it
  // works on a banner that is moving or out of sight.
  await banner.press('Enter');
  await page.getByRole('heading', { name: 'Mega Millions', level: 1 }).waitFor();
  await page.goBack();
  await page.locator('#ad_banners a[href^=https]').press('Enter');
  await expect.poll(() => toldByPhone(page)).toContain('The browser shows https://kvlottery.example/play-responsibly');
});

test('a banner that the player has chosen stays', async () => {
  const page = await player.open({ context: MOVING, prepare: (page) => page.clock.install() });
  await page.locator('#ad_banners').getByRole('button', { name: '3 / 5' }).click();
  // The page's clock is installed, so twenty seconds of its timers run at once. A banner left to
  // itself would have its chance to move on here.
  await page.clock.runFor(20_000);
  expect(await shownBanner(page)).toBe('3 / 5');
});

test("a scratch game's banner opens its details over the home page", async () => {
  const page = await player.open();
  await page.locator('#ad_banners').getByRole('button', { name: '3 / 5' }).click();
  await page.locator('#ad_banners a[href*=instantTicket]').click();
  await page.getByRole('dialog', { name: 'Ember Gold' }).waitFor();
  // The details lie over the home page as a dialog, so the route must not have changed.
  expect(new URL(page.url()).hash).toBe('');
});

test("the club's banner asks a visitor for the sign-in, and leads there then", async () => {
  const page = await player.open();
  await page.locator('#ad_banners a[href*=tolvernclub]').press('Enter');
  await typeCredentials(page);
  await page.waitForURL(/#player\/tolvernclub\/home$/);
});

test('a video plays muted while its slide is in sight, and the next banner follows its end', async () => {
  // Takes the place of the video library. `ready` runs its callback at once, and the player puts
  // an iframe titled with the video's id where it was told to. Calls are noted by name in
  // `video.done`. `onReady` comes through a timer, so the constructor has returned by then.
  // `end()` reports state 0, the value of `ENDED`.
  const library = `window.YT = { ready: (run) => run(), PlayerState: { ENDED: 0 }, Player: class {
    constructor(place, { videoId, events }) {
      place.replaceWith(Object.assign(document.createElement('iframe'), { title: videoId }));
      window.video = { done: [], end: () => events.onStateChange({ data: 0 }) };
      for (const name of ['mute', 'playVideo', 'stopVideo']) this[name] = () => video.done.push(name);
      setTimeout(events.onReady);
    } } };`;
  const page = await player.open({
    context: MOVING,
    switches: { youtubeIFrameAPI: '/video.js' },
    async prepare(page) {
      await page.route('**/video.js', (route) => route.fulfill({ contentType: 'text/javascript', body: library }));
      // One video and two plain banners make three slides, which is why the next one is "2 / 3"
      // below.
      await withBanners(page, { gameName: 'video', url: 'clip7' }, { url: '#' }, { url: '#' });
    },
  });
  await page.locator('iframe[title=clip7]').waitFor();
  // The order counts: browsers commonly block a video that starts by itself with sound, so `mute`
  // has to come before `playVideo`.
  await expect.poll(() => page.evaluate('video.done')).toEqual(['mute', 'playVideo']);
  await page.evaluate('video.end()');
  expect(await shownBanner(page)).toBe('2 / 3');
  expect(await page.evaluate('video.done')).toContain('stopVideo');
});

test("banners take taps while the video library doesn't come, and none runs a script", async () => {
  const page = await player.open({
    switches: { youtubeIFrameAPI: '/video.js' },
    async prepare(page) {
      // The request stays pending, as on a very slow network, and the banners must work meanwhile.
      await page.route('**/video.js', () => {});
      await withBanners(page, { url: 'hotAndCold' }, { gameName: 'video', url: 'clip7' }, { url: 'javascript:x()' });
    },
  });
  const banners = page.locator('#ad_banners [data-qz-selector=advBanner]');
  // The last banner was given a `javascript:` address. Its link must start with `#` instead, so
  // that a tap stays within the app's routes.
  expect(await banners.last().getAttribute('href')).toMatch(/^#/);
  await page.getByRole('link', { name: 'hot and cold advertisement' }).click();
  await page.getByRole('heading', { name: 'Hot & Cold Numbers' }).waitFor();
});

test("a player's tickets count down and, like the subscriptions, lead on and go at the logout", async () => {
  // Some seconds pass before the label is read, so it starts just below five hours. The pattern
  // `04:5\d` leaves ten minutes for that.
  const inFiveHours = Date.now() + 5 * 3_600_000;
  const page = await player.open({
    async prepare(page) {
      await keptPlayer()(page);
      await page.route('**/draw-games/draws?*', async (route) => {
        const { draws }: { draws: Draw[] } = await (await route.fetch()).json();
        // Moves the last Powerball draw in the answer. The `!` makes the handler fail if there is
        // none.
        draws.filter(({ gameName }) => gameName === 'Powerball').at(-1)!.drawTime = inFiveHours;
        await route.fulfill({ json: { draws } });
      });
    },
  });
  const ticket = page.getByRole('link', { name: /^My Ticket Powerball Draws in: 04:5\d:\d\d/ }).last();
  expect(await ticket.getAttribute('href')).toMatch(/^#myTickets\/upcoming\/\d+\/\w+/);
  const subscription = widget(page, 'my-subscriptions').getByRole('link', { name: 'Powerball $2.00 Boards 1' });
  await subscription.waitFor();
  await widget(page, 'my-subscriptions').getByRole('link', { name: 'Pick-3 $1.00 Boards 1 Paused' }).waitFor();
  await expectAccessible(page);

  const before = await ticket.textContent();
  // The label has seconds, so a running countdown must change it well within the limit.
  await expect.poll(() => ticket.textContent(), { timeout: 10_000 }).not.toBe(before);

  await subscription.click();
  await page.waitForURL(/#player\/mysubscriptions\/detail\/\d+$/);
  await page.goBack();
  await subscription.waitFor();
  await page.getByRole('button', { name: 'navigation menu' }).click();
  await page.getByRole('button', { name: 'Sign Out' }).click();
  await page.locator('#ad_banners').waitFor();
  // The count is taken once, without waiting; the banners must be back first, as the sign that the
  // home page is drawn again.
  expect(await page.locator('.carousel-widget--my-tickets, .carousel-widget--my-subscriptions').count()).toBe(0);
});

test('a player without either is told so, and chooses a game to subscribe to', async () => {
  const page = await player.open({ prepare: keptPlayer({ email: 'lee@example.com', registrationLevelName: 'light' }) });
  await page.getByText('Buy or Scan a ticket.').waitFor();
  await page.getByRole('button', { name: 'Create a Subscription' }).click();
  const games = page.getByRole('dialog', { name: 'Choose a Game' }).getByRole('link');
  await expect.poll(() => games.count()).toBe(5);
  await games.first().click();
  await page.getByRole('heading', { name: 'Powerball', level: 1 }).waitFor();
});

test('a widget whose read fails is hidden without a word, and the others stay', async () => {
  const page = await player.open({
    switches: { allowEInstants: true },
    expectedErrors: /404/,
    async prepare(page) {
      await keptPlayer()(page);
      // One pattern covers the tickets and the banners, so two widgets fail while the instant
      // games still load.
      await page.route(/ticket-store|getHomeCarousel/, (route) => route.fulfill({ status: 404 }));
    },
  });
  await page.getByRole('button', { name: /^Jadevault Win up to \$500,000.00/ }).waitFor();
  expect(await widget(page, 'einstants').locator('.tile').count()).toBe(7);
  for (const failed of ['.carousel-widget--my-tickets', '.ad-banners-widget'])
    await page.locator(`${failed}:empty`).waitFor({ state: 'attached' });
  expect(await page.locator('dialog[open]').count()).toBe(0);
  await expectAccessible(page);
});

test('bought games take the place of the catalogue; a new one waits while too many are unfinished', async () => {
  // The route reads this variable when a request comes, so a new value changes the next answer
  // without a new route.
  let unfinished: object[] = [];
  const page = await player.open({
    switches: { allowEInstants: true, eInstantsOnTheGo: true, multipleEinstantsCheckout: true },
    async prepare(page) {
      await keptPlayer()(page);
      await page.route(/unfinished-only=true$/, (route) => route.fulfill({ json: { wagers: unfinished } }));
    },
  });
  const bought = page.getByRole('button', { name: /^Riverstones.*Unattempted/ });
  await bought.waitFor();
  expect(await widget(page, 'einstants').getByRole('heading').innerText()).toBe('My Purchased Games');
  // Twenty unfinished games hold the tapped one back. Once the list is empty, the same tap must
  // open it.
  unfinished = Array.from({ length: 20 }, (_, id) => ({ id, revealVersionId: 90_011 }));
  await bought.click();
  await page.getByText('You have an unfinished game which must be completed.').waitFor();
  await page.locator('#closeButton').click();
  unfinished = [];
  await bought.click();
  await page.locator('#gameIframe').waitFor();
});

test('an app that opens on the instant games does so once', async () => {
  const page = await player.open({ switches: { allowEInstants: true, redirectToEIHome: true } });
  await page.waitForURL(/#game\/einstants\/home$/);
  // Changes just the hash, so the app keeps running and must remember that it has already
  // redirected.
  await page.evaluate(() => location.assign('#'));
  await page.getByRole('link', { name: 'Play Now Instant Win' }).waitFor();
  expect(new URL(page.url()).hash).toBe('');
});

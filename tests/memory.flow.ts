/*
 * Looks for leaks by changing pages many times and comparing listeners, nodes, heap and
 * subscriptions before and after. `walk` changes the route inside the browser, and `measuring`
 * returns a function that collects garbage and then reads the figures. Two measurements can be
 * compared only when both are taken on the same page, so the walks before them end on the same
 * route.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { whenQuiet } from './support/network';
import { usePlayer } from './support/player';
import { serveWidgets } from './support/widgets';

const CHANGES = 200;

const player = usePlayer();
let widgets: Awaited<ReturnType<typeof serveWidgets>>;

beforeAll(async () => {
  widgets = await serveWidgets();
});
afterAll(() => widgets.close());

/** What is logged stays in memory for whoever watches the page. */
const silenceLog = (page: Page) => page.addInitScript(() => Object.assign(console, { log() {}, warn() {} }));

/**
 * The addresses are functions because `widgets` is filled in `beforeAll`, after this table has
 * been built.
 */
const visits = {
  widgets: {
    address: () => widgets.address,
    routes: ['catalog', 'tabs/winners', 'sections', 'tabs/past', '', 'parts'],
  },
  app: {
    address: () => undefined,
    routes: ['', 'game/powerball', 'player/howtoplay/cash5', 'myFavorites', 'game/powerball/wizard/1', 'menu'],
  },
};

test.each(Object.entries(visits))(
  'after 200 page changes memory and handlers are where they were: %s',
  async (_, visit) => {
    const page = await player.open({ address: visit.address(), prepare: silenceLog });
    const measure = await measuring(page);
    // A first walk of 12 + 6 = 18 changes visits every page, so that what is loaded once and kept
    // is already part of `before`.
    await walk(page, visit.routes, 2 * visit.routes.length);
    const before = await measure();
    await walk(page, visit.routes, CHANGES);
    const after = await measure();

    // Whatever a page leaves behind, it leaves behind at each of its visits.
    const perPage = CHANGES / visit.routes.length;
    // With six routes `perPage` is 33.3, so up to 16 additional listeners pass, while one left at
    // every visit of a single page would make about 34. The heap may grow by less than 200 * 5000
    // = 1,000,000 bytes.
    expect(after.heard).toEqual(before.heard);
    expect(after.JSEventListeners - before.JSEventListeners).toBeLessThan(perPage / 2);
    expect(after.Nodes - before.Nodes).toBeLessThan(CHANGES);
    expect(after.JSHeapUsedSize - before.JSHeapUsedSize).toBeLessThan(CHANGES * 5000);
  },
);

test('nothing stays of a page that was left, though a later visit of it ended before its first paint', async () => {
  const page = await player.open({ prepare: silenceLog });
  const measure = await measuring(page);
  await page.locator('#widgetContainer').waitFor();
  // Leaves out the first route, which is the page already open. Setting the same hash again
  // changes no page, and with 0 changes `walk` waits at every step for a title that would not
  // come.
  await walk(page, visits.app.routes.slice(1), 0);
  await walk(page, [''], 0);
  await page.locator('#widgetContainer > :last-child > *').first().waitFor();
  await walk(page, ['menu'], 0);
  const before = await measure();

  // Callbacks for the next frame are now dropped, so pages are left before they paint. `var` makes
  // `paint` a global that the later call can restore, and the closing `undefined` spares
  // Playwright from returning a function.
  await page.evaluate('var paint = requestAnimationFrame; requestAnimationFrame = () => 0; undefined');
  await walk(page, visits.app.routes, 0);
  await page.evaluate('requestAnimationFrame = paint; undefined');
  expect(Math.abs((await measure()).Nodes - before.Nodes)).toBeLessThan(50);
});

/** Some pages are overtaken by the next one while they still load; at the end each comes once in peace. */
async function walk(page: Page, routes: string[], changes: number) {
  // Rounds the changes down to whole rounds and adds one: 200 with six routes gives 198 + 6 = 204
  // steps, ending on the last route. Steps divisible by 3 are not waited for, except in the added
  // round. With six routes these are always the first and the fourth.
  await page.evaluate(
    async ([list, count]) => {
      for (let step = 0; step < count + list.length; step++) {
        // The title is the last thing that a page change sets.
        document.title = '';
        window.location.hash = list[step % list.length]!;
        if (step % 3 || step >= count) while (!document.title) await new Promise((resolve) => setTimeout(resolve, 5));
      }
    },
    [routes, changes - (changes % routes.length)] as const,
  );
}

/**
 * Uses the DevTools protocol, so it needs a Chromium browser. The metrics have to be enabled
 * before they are asked for.
 */
async function measuring(page: Page) {
  const debug = await page.context().newCDPSession(page);
  await debug.send('Performance.enable');
  return async () => {
    await whenQuiet(page);
    // Several rounds, since one collection can leave behind objects that become free only through
    // it.
    for (let round = 0; round < 3; round++) await debug.send('HeapProfiler.collectGarbage');
    const { metrics } = await debug.send('Performance.getMetrics');
    const heard: { topic: string }[] = await page.evaluate(() => JSON.parse(sessionStorage.subscribedEvents));
    return {
      ...(Object.fromEntries(metrics.map(({ name, value }) => [name, value])) as Record<
        'JSEventListeners' | 'Nodes' | 'JSHeapUsedSize',
        number
      >),
      heard: heard.map(({ topic }) => topic).sort(),
    };
  };
}

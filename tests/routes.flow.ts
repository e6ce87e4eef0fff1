import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { accessibilityFindings, usePlayer, type Visit } from './support/player';
import { addressesOf, listenForRoutes, NONSENSE, type Route, routesOf } from './support/routes';
import { type Sight, sightAtRest } from './support/sight';

// Every route that the running app knows, opened by its address on the narrowest phone with the largest text.

const player = usePlayer();

interface Walk extends Pick<Visit, 'features' | 'switches'> {
  who: 'visitor' | 'player';
  /** Which routes, if not all. */
  only?: RegExp;
}

const WALKS: Walk[] = [
  { who: 'visitor', features: 'shipped' },
  { who: 'player', features: 'shipped' },
  { who: 'visitor', features: 'all', switches: { enableBleTestpage: true } },
  { who: 'player', features: 'all', switches: { enableBleTestpage: true } },
  // This mode takes the home page's place, and has a router of its own.
  { who: 'visitor', features: 'all', switches: { appMode: 'barcodeScanner' }, only: /^barcodeScannerTestApp/ },
];

const HOME = '';
/** A light page to start each route from; loading the app anew would cost many times as much. */
const START = 'player/supportedNetworks?start';
/** In milliseconds: more than a page and its popup are given to come to rest. */
const STUCK = 120_000;

const LEFTOVER = /\b(undefined|null|NaN|Infinity|Invalid Date)\b|\[object \w+\]|\{\d\}/i;
const TEXT_KEY = /\b([a-z]{2,}[A-Z]\w*|[A-Za-z]+_\w+)\b/;
/** The browser reports these replies itself: a record that isn't there, and a phone that hasn't asked for push. */
const REFUSAL = /^Failed to load resource: .* status of 4\d\d/;
const UNKNOWN_PHONE = /status of 404 .*client-device\/get$/;

/** The accessibility check costs most, so the walks run side by side in one test and share what it has seen. */
const checkedBuilds = new Set<string>();

test('every route ends well, for a visitor and a player, as shipped and with all features', async () => {
  const faults = await Promise.all(WALKS.map(takeEveryRoute));
  expect(faults.flat()).toEqual([]);
}, 1_200_000);

async function takeEveryRoute(walk: Walk) {
  const { who, features, only = /^/ } = walk;
  const { page, errors } = await startApp(walk);
  const known = await routesOf(page);
  const routes = known.filter(({ pattern }) => only.test(pattern));
  const routeFor = (address: string) => known.find(({ matcher }) => matcher.test(address)) as Route;
  expect(routes).not.toEqual([]);

  const faults: string[] = [];
  const addresses = new Set([HOME, ...routes.flatMap(addressesOf)]);
  const [taken, closed, linked] = [new Set<Route>(), new Set<Route>(), new Set<Route>()];
  for (const address of addresses) {
    const route = routeFor(address);
    // Nonsense ends alike under all switches: as shipped it is tried only where a route has nothing better.
    const isSpare = features === 'shipped' && taken.has(route) && address.includes(NONSENSE);
    if (isSpare || closed.has(route)) continue;
    const visit = open(page, address).then(() => inspect(page));
    const { sight, found } = await inTime(visit, `#${address} (${who}, ${features})`);
    const isExpected = (error: string) => (address.includes(NONSENSE) ? REFUSAL : UNKNOWN_PHONE).test(error);
    found.push(...errors.splice(0).filter((error) => !isExpected(error)));
    faults.push(...[...new Set(found)].map((fault) => `#${address} (${who}, ${features}): ${fault}`));

    if (address === HOME) await shortenHomePage(page);
    // A route that sends a visitor home at once isn't for them, whatever its parameters.
    if (who === 'visitor' && address !== HOME && !taken.has(route) && sight.address === HOME && !sight.hasPopup)
      closed.add(route);
    taken.add(route);
    // Real records come from the pages themselves: the first link to each route joins the walk.
    for (const link of sight.links.filter((each) => only.test(each) && !each.includes(NONSENSE))) {
      if (!linked.has(routeFor(link))) addresses.add(link);
      linked.add(routeFor(link));
    }
  }

  await open(page, 'myAccount');
  const isSignedIn = (await sightAtRest(page)).address === 'myAccount';
  expect(isSignedIn, `whether the ${who} is signed in at the end`).toBe(who === 'player');
  const hidden = routes.filter((route) => !taken.has(route));
  return [...faults, ...hidden.map(({ pattern }) => `${pattern} (${features}): other routes take all its addresses`)];
}

/** A walk that is stuck says where, long before the test's own time is over. */
function inTime<Result>(visit: Promise<Result>, place: string) {
  return new Promise<Result>((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`The walk is stuck at ${place}`)), STUCK);
    visit.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

async function startApp({ who, features, switches }: Walk) {
  const errors: string[] = [];
  const page = await player.open({
    features,
    route: START,
    // The tour's tips come by a timer, and would cover whatever page is being checked.
    switches: { ...switches, enableFeatureTour: false },
    context: { viewport: { width: 320, height: 640 } },
    // The walk tells them itself, each with its route.
    expectedErrors: /^/,
    async prepare(opened) {
      opened.on('console', (line) => line.type() === 'error' && errors.push(`${line.text()} ${line.location().url}`));
      opened.on('pageerror', (error) => errors.push(String(error)));
      await opened.addInitScript(() => localStorage.setItem('root-font-size', '18'));
      await listenForRoutes(opened);
      if (who === 'player') await keptPlayer()(opened);
    },
  });
  await sightAtRest(page);
  return { page, errors };
}

/** Hundreds of addresses lead home. It has been seen whole; from now on its order document names one widget. */
const shortenHomePage = (page: Page) =>
  page.evaluate(() => {
    const url = `data:application/json,${JSON.stringify([{ active: true, renderOrder: ['PlayResponsiblyView'] }])}`;
    Object.assign(window.mobileapp?.mobileConfig.cms.endPoints ?? {}, { landingPageWidgets: { url } });
  });

/** From an empty page area, as at the app's start: a route that draws nothing leaves it so. */
async function open(page: Page, address: string) {
  await page.evaluate(
    async ({ start, target }) => {
      const go = (hash: string) =>
        new Promise((resolve) => {
          addEventListener('hashchange', resolve, { once: true });
          location.hash = hash;
        });
      if (location.hash !== `#${start}`) {
        // The title is the last thing that a page change sets.
        document.title = '';
        await go(start);
        while (!document.title) await new Promise((resolve) => setTimeout(resolve, 5));
      }
      document.querySelector('#pageContent')?.replaceChildren();
      await go(target);
    },
    { start: START, target: address },
  );
}

/** A popup is closed, too: it may be all there is, and has to lead on then. */
async function inspect(page: Page) {
  const sight = await sightAtRest(page);
  const found = [...faultsIn(sight), ...(await newFindings(page, sight))];
  if (sight.hasPopup) {
    await page.keyboard.press('Escape');
    const behind = await sightAtRest(page);
    found.push(...faultsIn(behind), ...(await newFindings(page, behind)));
  }
  return { sight, found };
}

function faultsIn({ address, isForTesters, isEmpty, waiting, tooWide, words, links }: Sight) {
  const faults = {
    'an empty page': isEmpty && `at #${address}`,
    'goes back, where there may be nothing': address === START && 'to the start',
    'waits for ever': waiting,
    'too wide': tooWide,
    'a leftover': [...words, ...links].find((line) => LEFTOVER.test(line)),
    'a text key': !isForTesters && words.find((line) => TEXT_KEY.test(line)),
  };
  return Object.entries(faults).flatMap(([fault, where]) => (where ? [`${fault}: ${where}`] : []));
}

async function newFindings(page: Page, { builds }: Sight) {
  if (builds.every((build) => checkedBuilds.has(build))) return [];
  for (const build of builds) checkedBuilds.add(build);
  return accessibilityFindings(page);
}

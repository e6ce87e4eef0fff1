import type { Page, Request } from 'playwright-core';
import { expect } from 'vitest';

const underWay = new WeakMap<Page, Set<Request>>();

export function watchRequests(page: Page) {
  const requests = new Set<Request>();
  underWay.set(page, requests);
  page.on('request', (request) => requests.add(request));
  page.on('requestfinished', (request) => requests.delete(request));
  page.on('requestfailed', (request) => requests.delete(request));
}

/** Until the page has all that it asked for, and has drawn it. The state "networkidle" comes only once a page. */
export async function whenQuiet(page: Page) {
  const isQuiet = async () => {
    if (underWay.get(page)?.size) return false;
    await page.evaluate(untilIdle);
    return !underWay.get(page)?.size;
  };
  await expect.poll(isQuiet).toBe(true);
}

/** Runs in the page. Now and then the browser never calls a page with a map idle, though nothing happens in it. */
const untilIdle = () =>
  new Promise((resolve) => requestAnimationFrame(() => requestIdleCallback(resolve, { timeout: 2000 })));

/** Until the screens have come that the app loads after its start, for times without network. */
export async function whenReadyForOffline(page: Page) {
  const hasBegun = () =>
    performance.getEntriesByType('resource').some(({ name }) => name.includes('NetworkConnectionView'));
  await expect.poll(() => page.evaluate(hasBegun)).toBe(true);
  await whenQuiet(page);
}

/** Takes the network away, and waits until the page has heard of it. */
export async function loseNetwork(page: Page) {
  await page.evaluate('var loss = new Promise((resolve) => addEventListener("offline", () => resolve())); undefined');
  await page.context().setOffline(true);
  await page.evaluate('loss');
}

/** The next request to such an address is carried out, but the network goes before its answer has come. */
export const loseNetworkBeforeAnswer = (page: Page, address: string) =>
  page.route(
    address,
    async (route) => {
      await route.fetch();
      await page.context().setOffline(true);
      await route.abort();
    },
    { times: 1 },
  );

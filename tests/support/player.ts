import axe from 'axe-core';
import { type Browser, type BrowserContextOptions, chromium, type Frame, type Page } from 'playwright-core';
import type { OrderedRefusal } from 'standin/refusals';
import type { ClockMove, Time } from 'standin/timeTravel';
import { afterAll, afterEach, beforeAll, expect, inject } from 'vitest';
import { watchRequests } from './network';

export interface Visit {
  /** Another page than the app's. */
  address?: string;
  /** Route to open, "" for the home page. */
  route?: string;
  features?: 'shipped' | 'sales' | 'all' | 'venue';
  platform?: 'Android' | 'iOS';
  /** Switches of the configuration, over those of `features`. */
  switches?: Record<string, unknown>;
  context?: BrowserContextOptions;
  /** Console errors that the flow provokes, such as a refused request that the browser reports. */
  expectedErrors?: RegExp;
  /** Runs before the app loads, for instance to force replies. */
  prepare?(page: Page): Promise<unknown>;
}

let browser: Browser;
let visits: { page: Page; errors: string[] }[] = [];

/** The header may count a cart in the very moment in which that is paid, and takes it for an empty one then. */
const isPaidCart = (address: string, error: string) => /\/carts\/[^/]+\?/.test(address) && /404/.test(error);

/** Opens the built app as a player would; every flow fails on a console error that it didn't announce. */
export function usePlayer() {
  beforeAll(async () => {
    browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium' });
  });
  afterAll(() => browser.close());
  afterEach(async () => {
    const errors = visits.flatMap((visit) => visit.errors);
    // A forced reply that is still on its way would fail once its page has gone.
    await Promise.all(visits.map(({ page }) => page.isClosed() || page.unrouteAll({ behavior: 'ignoreErrors' })));
    await Promise.all(visits.map(({ page }) => page.context().close()));
    visits = [];
    expect(errors).toEqual([]);
  });

  return {
    async open({
      address = `${inject('address')}/`,
      route = '',
      features,
      platform,
      switches,
      context,
      expectedErrors,
      prepare,
    }: Visit = {}) {
      const opened = await browser.newContext({
        viewport: { width: 390, height: 844 },
        reducedMotion: 'reduce',
        ...context,
      });
      // A world of its own in the stand-in, so that flows side by side don't disturb each other.
      await opened.addCookies([{ name: 'world', value: crypto.randomUUID(), url: inject('address') }]);
      const page = await opened.newPage();
      const errors: string[] = [];
      const note = (text: string, address = '') => {
        if (!expectedErrors?.test(text)) errors.push(`${text} ${address}`.trim());
      };
      page.on('console', (message) => {
        const { url } = message.location();
        if (message.type() === 'error' && !isPaidCart(url, message.text())) note(message.text(), url);
      });
      page.on('pageerror', (error) => note(String(error)));
      watchRequests(page);
      visits.push({ page, errors });
      await prepare?.(page);
      // Push and a venue greet the player with a popup, which only the flows about them wait for.
      const changed = {
        ...(platform && { allowPushNotifications: false }),
        ...(features === 'venue' && { showVenuoFirstLaunchInstructions: false }),
        ...switches,
      };
      const query = new URLSearchParams({
        ...(features && { features }),
        ...(platform && { platform }),
        ...(Object.keys(changed).length && { switches: JSON.stringify(changed) }),
      });
      await page.goto(`${address}?${query}#${route}`);
      return page;
    },
  };
}

/** Makes calls of this page fail from now on, as the page "/stand-in" does. */
export const refuse = (page: Page, refusal: OrderedRefusal) =>
  page.request.post(`${inject('address')}/stand-in/refusals`, { data: refusal });

/** Begins this page's world anew at a time, best in `prepare`. The browser's own clock is `page.clock`. */
export const setClock = (page: Page, time: Time) =>
  page.request.put(`${inject('address')}/stand-in/clock`, { data: { time } });

/** Lets time pass in this page's world. */
export const moveClock = (page: Page, move: ClockMove) =>
  page.request.post(`${inject('address')}/stand-in/clock`, { data: move });

/** What the accessibility checker finds on the page as it stands. */
export async function accessibilityFindings(page: Page | Frame) {
  // The page's policy allows no added scripts; the checker comes in through the debugger instead.
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(`${axe.source}; undefined`);
  return page.evaluate(async () => {
    const checker = (window as unknown as { axe: typeof axe }).axe;
    const { violations } = await checker.run(document, { resultTypes: ['violations'] });
    return violations.map(({ id, nodes }) => `${id}: ${nodes.map((node) => node.html).join(' | ')}`);
  });
}

export async function expectAccessible(page: Page | Frame) {
  expect(await accessibilityFindings(page)).toEqual([]);
}

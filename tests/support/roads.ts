import type { Page } from 'playwright-core';
import { test } from 'vitest';
import { keptPlayer } from './keptPlayer';
import { usePlayer, type Visit } from './player';
import { openSignIn, readMessage, signedInAs, typeCredentials } from './signIn';
import { press } from './wizard';

/** A road that a player takes, something that comes in its middle, and what must hold all the same. */
export interface Road {
  road: string;
  event: string;
  /** Sam is signed in, unless it says otherwise. */
  visit: Visit;
  walk(page: Page): Promise<unknown>;
}

/** The table of roads has a file for each theme, so that they are walked side by side. */
export function walk(roads: Road[]) {
  const player = usePlayer();
  test.each(roads)('$road, then $event', async ({ visit, walk }) => {
    const page = await player.open({ prepare: keptPlayer(), expectedErrors: /40\d|50\d|ERR_/, ...visit });
    await walk(page);
  });
}

/** Holds the next request to such an address until the answer is called. */
export async function hold(page: Page, path: string) {
  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  const arrived = page.waitForRequest((request) => request.url().includes(path));
  await page.route(
    (url) => url.pathname.includes(path),
    async (route) => {
      await held;
      await route.continue();
    },
    { times: 1 },
  );
  return { arrived, release };
}

export const isCovered = (page: Page) =>
  page.evaluate(() => Boolean(document.elementFromPoint(195, 30)?.closest('[data-qz-selector=loader]')));

/** Sam signs out in a second tab, which this gives. */
async function signOutBeside(page: Page) {
  const second = await page.context().newPage();
  await second.goto(page.url().replace(/#.*/, '#menu'));
  await signedInAs(second, 'Sam');
  await press(second, 'Sign Out');
  await readMessage(second, 'successfully signed out');
  // The first tab follows.
  await page.getByRole('button', { name: 'Sign In / Join' }).waitFor();
  return second;
}

/** Nobody sees how that payment ends, so Sam reads of it at the next sign-in. */
export async function signOutDuring({ arrived, release }: Awaited<ReturnType<typeof hold>>, page: Page) {
  await arrived;
  // The message comes in one tab alone, and here both count as looked at.
  await (await signOutBeside(page)).close();
  release();
  await openSignIn(page);
  await typeCredentials(page);
  await readMessage(page, 'Please check your transaction history');
}

/** Then Toni signs in there. */
export async function changePlayer(page: Page) {
  const second = await signOutBeside(page);
  await openSignIn(second);
  await typeCredentials(second, 'toni@example.com');
  await signedInAs(page, 'Toni');
}

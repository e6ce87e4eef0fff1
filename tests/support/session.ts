import type { Page } from 'playwright-core';
import { whenQuiet } from './network';
import { moveClock } from './player';

const THREE_HOURS = 10_800_000;

const turnClock = (page: Page) =>
  page.evaluate((by) => {
    const now = Date.now;
    Date.now = () => now() + by;
  }, THREE_HOURS);

/**
 * Time passes until the session has run out: on the platform first, since the app would renew it at once. What the page
 * still asked for would be refused then, and sign the player out.
 */
export async function letHoursPass(page: Page) {
  await whenQuiet(page);
  await moveClock(page, { by: THREE_HOURS });
  await turnClock(page);
}

/**
 * As `letHoursPass`, for a player who didn't choose to stay signed in: nothing renews the session. The platform comes
 * last, since a tab that is refused before its own clock says so signs the player out in all of them.
 */
export async function outliveSession(page: Page, ...otherTabs: Page[]) {
  await page.evaluate(() => localStorage.setItem('QZMobileApp-keepLoggedIn', 'false'));
  for (const tab of [page, ...otherTabs]) await turnClock(tab);
  await moveClock(page, { by: THREE_HOURS });
}

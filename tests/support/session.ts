import type { Page } from 'playwright-core';
import { moveClock } from './player';

const THREE_HOURS = 10_800_000;

/** Time passes until the session has run out, in the app as on the platform. */
export async function letHoursPass(page: Page) {
  await moveClock(page, { by: THREE_HOURS });
  await page.evaluate((by) => {
    const now = Date.now;
    Date.now = () => now() + by;
  }, THREE_HOURS);
}

/** As `letHoursPass`, for a player who didn't choose to stay signed in: nothing renews the session. */
export async function outliveSession(page: Page) {
  await page.evaluate(() => localStorage.setItem('QZMobileApp-keepLoggedIn', 'false'));
  await letHoursPass(page);
}

import type { Page } from 'playwright-core';
import { moveClock } from './player';

const THREE_HOURS = 10_800_000;

/** Time passes until the session has run out, in the app as on the platform. Nothing renews it. */
export async function outliveSession(page: Page) {
  await moveClock(page, { by: THREE_HOURS });
  await page.evaluate((by) => {
    localStorage.setItem('QZMobileApp-keepLoggedIn', 'false');
    const now = Date.now;
    Date.now = () => now() + by;
  }, THREE_HOURS);
}

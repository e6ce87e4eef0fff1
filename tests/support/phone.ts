import type { Page } from 'playwright-core';
import type {} from 'standin/phone/main';
import { expect } from 'vitest';

/** Plays the outside world for the pretend phone, as the page "/stand-in" does. */
export async function happen(page: Page, event: string, values: Record<string, string> = {}) {
  await expect.poll(() => page.evaluate(() => window.pretendPhone.isReady)).toBe(true);
  await page.evaluate((given) => window.pretendPhone.happen(given.event, given.values), { event, values });
}

/** Sets one of the pretend phone's switches in an app that is open. */
export const setSwitch = (page: Page, name: string, on = true) =>
  page.evaluate((given) => localStorage.setItem(`phone:${given.name}`, String(given.on)), { name, on });

/** Picks an option of one of the pretend phone's choices, as the way of its `terminal` or its `radio`. */
export const setChoice = (page: Page, name: string, option: string) =>
  page.evaluate((given) => localStorage.setItem(`phone:${given.name}`, `"${given.option}"`), { name, option });

/** What the pretend phone has done so far. */
export const toldByPhone = (page: Page) => page.evaluate(() => window.pretendPhone.told);

/** Gives the scan that the app has begun its barcode, in a browser as on the pretend phone. */
export async function scan(page: Page, text: string) {
  const sheet = page.getByRole('dialog', { name: /^(Enter the barcode|Camera)$/ });
  await sheet.getByRole('textbox').fill(text);
  await sheet.getByRole('textbox').press('Enter');
}

import type { Page } from 'playwright-core';
import { readCode } from './readCode';

export const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();
/** The second click of a double click, once the first has brought something up. The mouse doesn't wait, as a locator would. */
export async function clickAgain(page: Page) {
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
}

export const choose = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).click();
export const total = (page: Page) => page.locator('[data-qz-selector=total]');

async function tapNumbers(page: Page, numbers: number[]) {
  for (const number of numbers)
    await page
      .getByRole('dialog')
      .getByRole('button', { name: String(number), exact: true })
      .click();
}

export async function pickNumbers(page: Page, primary: number[], secondary: number[] = []) {
  await tapNumbers(page, primary);
  await press(page, 'Confirm');
  if (!secondary.length) return;
  await tapNumbers(page, secondary);
  await press(page, 'Finish');
}

/** From its tile on the home page to the first step. */
export async function beginPlayslip(page: Page, game: string) {
  await page.locator(`a[href="#game/${game}/wizard/0"]`).first().click();
  await page.getByRole('link', { name: 'CREATE ePLAYSLIP' }).click();
}

/** What a terminal reads from the playslip that the page offers. */
export async function readPlayslip(page: Page) {
  await press(page, /playslip$/i);
  const code = await readCode(page.getByRole('img', { name: 'QR' }));
  await page.keyboard.press('Escape');
  return code;
}

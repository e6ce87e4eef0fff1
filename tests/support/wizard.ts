import type { Locator, Page } from 'playwright-core';
import { readCode } from './readCode';

export const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();
/** A double click whose second click comes as soon as the first has brought something up, however long that takes. */
export async function clickTwice(page: Page, button: Locator, arrived: () => Promise<unknown>, x?: number) {
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await button.click({ position: x === undefined ? undefined : { x, y: 9 } });
  await arrived();
  // Whatever covered the page while it waited has gone by then.
  await page.clock.runFor(200);
  await page.mouse.down();
  await page.mouse.up();
  await page.clock.resume();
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

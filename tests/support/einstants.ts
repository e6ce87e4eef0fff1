import type { Page } from 'playwright-core';

/** The page inside the frame of a running game. */
export const game = (page: Page) => page.frameLocator('#gameIframe');

export const tap = (page: Page, name: string) => game(page).getByRole('button', { name }).last().click();

export async function openFields(page: Page, ...numbers: number[]) {
  for (const number of numbers) await tap(page, `Field ${number}`);
}

import type { Page } from 'playwright-core';

export const signInPopup = (page: Page) => page.getByRole('dialog', { name: 'Sign in' });

export async function openSignIn(page: Page) {
  await page.getByRole('button', { name: 'Sign In / Join' }).click();
  await signInPopup(page).waitFor();
}

/** In the popup, which is open or about to be. */
export async function typeCredentials(page: Page, email = 'sam@example.com', password = 'Lottery1') {
  const popup = signInPopup(page);
  await popup.getByLabel('Email').fill(email);
  await popup.getByLabel('password').fill(password);
  await popup.getByRole('button', { name: 'Sign In' }).click();
}

export const signedInAs = (page: Page, name: string) => page.locator('#header').getByText(name).waitFor();

/** Waits for a message with the text, and closes it. */
export async function readMessage(page: Page, text: string) {
  const message = page.getByRole('dialog').filter({ hasText: text });
  await message.locator('#closeButton').click();
}

import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { goTo } from '../support/buying';
import { walk } from '../support/roads';
import { outliveSession } from '../support/session';
import { signedInAs, signInPopup, typeCredentials } from '../support/signIn';
import { press } from '../support/wizard';

const taxNumber = (page: Page) => page.getByLabel(/^SSN\/ITIN/);

/** With the tax number typed, up to the second step; then the session runs out and is asked for over the page. */
async function beginClaim(page: Page) {
  await taxNumber(page).fill('123450987');
  await page.getByLabel('Confirm SSN').fill('123450987');
  await page.getByLabel(/^Payment Method/).selectOption('Check');
  await page.getByLabel(/^ID Type/).selectOption('Drivers License');
  await page.getByLabel(/^ID Number/).fill('D-77');
  await press(page, 'Continue');
  await page.getByRole('img', { name: 'Step 2 of 6' }).waitFor();
  await outliveSession(page);
  await page.goBack();
  await signInPopup(page).getByText('Your session has timed out.').waitFor();
}

walk([
  {
    road: 'a claim',
    event: 'the session runs out and the same player comes back',
    visit: { route: 'mobileClaims/stepOne' },
    async walk(page) {
      await beginClaim(page);
      await page.getByRole('img', { name: 'Step 2 of 6' }).waitFor();
      await typeCredentials(page);
      await expect.poll(() => taxNumber(page).inputValue()).toBe('*****0987');
    },
  },
  {
    road: 'a claim',
    event: 'the session runs out and another player signs in',
    visit: { route: 'mobileClaims/stepOne' },
    async walk(page) {
      await beginClaim(page);
      await typeCredentials(page, 'toni@example.com');
      await signedInAs(page, 'Toni');
      expect(new URL(page.url()).hash).toBe('');
      await goTo(page, 'mobileClaims/stepOne');
      expect(await taxNumber(page).inputValue()).toBe('');
    },
  },
]);

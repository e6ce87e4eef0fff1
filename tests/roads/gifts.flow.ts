import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { goTo } from '../support/buying';
import { loseNetwork } from '../support/network';
import { walk } from '../support/roads';
import { readMessage } from '../support/signIn';
import { press } from '../support/wizard';

async function reviewGift(page: Page) {
  await page.getByRole('textbox', { name: 'Name' }).fill('Toni');
  await page.getByRole('textbox', { name: 'Email' }).fill('toni@example.com');
  await press(page, 'Next');
  await page.getByRole('radio', { name: '$10' }).check();
  await press(page, 'Review and send');
}

walk([
  {
    road: 'a gift',
    event: 'no network',
    visit: { route: 'yondles/send' },
    async walk(page) {
      await reviewGift(page);
      await loseNetwork(page);
      await press(page, 'Send Yondle now');
      await readMessage(page, 'No Internet connection');
      await page.context().setOffline(false);
      await goTo(page, 'yondles/send');
      await expect.poll(() => page.getByRole('textbox', { name: 'Email' }).inputValue()).toBe('toni@example.com');
    },
  },
]);

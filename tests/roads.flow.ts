import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { goTo } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { loseNetwork } from './support/network';
import { usePlayer, type Visit } from './support/player';
import { readMessage } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();

/** A road that a player takes, something that comes in its middle, and what must hold all the same. */
interface Road {
  road: string;
  event: string;
  /** Sam is signed in, unless it says otherwise. */
  visit: Visit;
  walk(page: Page): Promise<unknown>;
}

async function reviewGift(page: Page) {
  await page.getByRole('textbox', { name: 'Name' }).fill('Toni');
  await page.getByRole('textbox', { name: 'Email' }).fill('toni@example.com');
  await press(page, 'Next');
  await page.getByRole('radio', { name: '$10' }).check();
  await press(page, 'Review and send');
}

const gifts: Road[] = [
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
];

test.each([...gifts])('$road, then $event', async ({ visit, walk }) => {
  const page = await player.open({ prepare: keptPlayer(), expectedErrors: /40\d|50\d|ERR_/, ...visit });
  await walk(page);
});

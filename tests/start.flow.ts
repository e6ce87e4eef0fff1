import { expect, test } from 'vitest';
import { expectAccessible, usePlayer } from './support/player';

const player = usePlayer();

test('the app opens in its look', async () => {
  const page = await player.open();
  await page.locator('#pageContent > *').first().waitFor();
  expect(await page.title()).toBe('KV Lottery Home');
  await expectAccessible(page);
});

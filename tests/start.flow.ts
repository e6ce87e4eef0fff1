import { expect, test } from 'vitest';
import { expectAccessible, usePlayer } from './support/player';

const player = usePlayer();

test('the app opens in its look', async () => {
  const page = await player.open();
  await page.locator('#pageContent > *').first().waitFor();
  expect(await page.title()).toBe('KV Lottery Home');
  await expectAccessible(page);
});

test("the phone's events find one app, however often and early they come", async () => {
  const page = await player.open({
    platform: 'Android',
    prepare: (opened) =>
      opened.addInitScript(() => {
        const ready = () => document.dispatchEvent(new Event('deviceready'));
        document.addEventListener('readystatechange', ready);
        window.addEventListener('load', ready);
      }),
  });
  await page.locator('#pageContent > *').first().waitFor();
  const screen = await page.locator('#pageContent > *').first().elementHandle();
  await page.evaluate(() => {
    for (const name of ['deviceready', 'pause', 'resume']) document.dispatchEvent(new Event(name));
  });
  await page.evaluate(() => new Promise(requestAnimationFrame));
  expect(await screen?.evaluate((element) => element.isConnected)).toBe(true);
  expect(await page.locator('#pageContent > *').count()).toBe(1);
});

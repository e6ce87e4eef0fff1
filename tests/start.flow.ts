/*
 * Opens the app under plain, old and unruly conditions and checks that one working screen comes of
 * it. Both special cases install a script that runs before the app's own code, to take away newer
 * functions or to send events early.
 */
import { expect, test } from 'vitest';
import { expectAccessible, usePlayer } from './support/player';

const player = usePlayer();

test('the app opens in its look', async () => {
  const page = await player.open();
  await page.locator('#pageContent > *').first().waitFor();
  expect(await page.title()).toBe('KV Lottery Home');
  await expectAccessible(page);
});

test('a web view that knows no more than ES2022 gets its jackpots', async () => {
  const page = await player.open({
    prepare: (opened) =>
      opened.addInitScript(() => {
        // These array methods came with ES2023. With them gone, code that calls them without a
        // replacement fails before the jackpots appear.
        for (const name of ['findLast', 'toSorted', 'toReversed']) Reflect.deleteProperty(Array.prototype, name);
        Reflect.deleteProperty(AbortSignal, 'timeout');
      }),
  });
  await page
    .getByText(/\$\s*[\d.]+\s*Million/)
    .first()
    .waitFor();
});

test("the phone's events find one app, however often and early they come", async () => {
  const page = await player.open({
    platform: 'Android',
    prepare: (opened) =>
      opened.addInitScript(() => {
        const ready = () => document.dispatchEvent(new Event('deviceready'));
        // The ready state changes twice while a page loads, and the load event follows, so the app
        // is told three times that the device is ready.
        document.addEventListener('readystatechange', ready);
        window.addEventListener('load', ready);
      }),
  });
  await page.locator('#pageContent > *').first().waitFor();
  // Holds this very element. A locator would look again and also accept a new screen drawn in its
  // place.
  const screen = await page.locator('#pageContent > *').first().elementHandle();
  await page.evaluate(() => {
    for (const name of ['deviceready', 'pause', 'resume']) document.dispatchEvent(new Event(name));
  });
  // Leaves the app one frame to react to the events before the screen is checked.
  await page.evaluate(() => new Promise(requestAnimationFrame));
  expect(await screen?.evaluate((element) => element.isConnected)).toBe(true);
  expect(await page.locator('#pageContent > *').count()).toBe(1);
});

import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { refuse, usePlayer } from './support/player';

const player = usePlayer();
const routeOf = (page: Page) => new URL(page.url()).hash;
const firstScreen = (page: Page) => page.locator('#pageContent > *').first().waitFor();

test('a page for signed-in players leads everybody else home, without a popup', async () => {
  const page = await player.open({ route: 'player/messages' });
  await firstScreen(page);
  expect(routeOf(page)).toBe('');
  expect(await page.locator('dialog').count()).toBe(0);
});

test('who stayed signed in finds the same page after a reload, and renews nothing while the session lasts', async () => {
  const page = await player.open({ route: 'player/messages', prepare: keptPlayer() });
  await firstScreen(page);
  const renewals: string[] = [];
  page.on('request', (request) => request.method() === 'PUT' && renewals.push(request.url()));
  await page.reload();
  await firstScreen(page);
  expect([routeOf(page), renewals.length]).toEqual(['#player/messages', 0]);
});

test('a session that ended while the app was closed leaves nobody on a page for signed-in players', async () => {
  const page = await player.open({
    route: 'player/messages',
    expectedErrors: /401/,
    async prepare(page) {
      await keptPlayer()(page);
      await page.addInitScript(
        (end) => localStorage.setItem('QZMobileApp-sessionTimeout', end),
        `${Date.now() + 60_000}`,
      );
      await refuse(page, { kind: 'signed-out', path: '/oauth/self/tokens' });
    },
  });
  await page.locator('#header').getByText('Sign In').waitFor();
  expect(routeOf(page)).toBe('');
});

test('a light account is offered the full one, over the home page', async () => {
  const light = keptPlayer({ email: 'lee@example.com', registrationLevelName: 'light' });
  const page = await player.open({ route: 'yondles', prepare: light });
  await page.getByRole('dialog').getByRole('button', { name: 'Upgrade' }).click();
  await page.waitForURL('**/*#player/newUpgrade');
});

test('a session that goes on elsewhere ends here, with one message on the home page', async () => {
  const page = await player.open({ route: 'player/messages', expectedErrors: /401/, prepare: keptPlayer() });
  await firstScreen(page);
  await refuse(page, { kind: 'signed-out', path: '/consents' });
  await page.reload();
  const message = page.getByRole('dialog').filter({ hasText: 'logged in another location' });
  await message.waitFor();
  expect(routeOf(page)).toBe('');
  await message.getByRole('button', { name: 'OK' }).click();
  expect(await page.getByRole('dialog').count()).toBe(0);
});

/*
 * Checks how long a session lasts and where the player ends up when it is over. Most tests begin
 * with a kept player on a page for signed-in players, then age the session, reload or have the
 * platform refuse a request, and look at the route and the dialogs that remain. The stored session
 * time is shared by the tabs of one browser context, and the test with two tabs relies on that.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { asBuyer, buildTicket, confirm, taken, thanks } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { refuse, usePlayer } from './support/player';
import { letHoursPass } from './support/session';
import { signedInAs } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();
/**
 * Gives the part after the address of the app, which is empty on the home page.
 */
const routeOf = (page: Page) => new URL(page.url()).hash;
/**
 * Waits until any screen has been drawn. It does not tell which one, so the tests compare the
 * route afterwards.
 */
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
  // Attached after the first screen, so that only the requests of the reload count. Each PUT is
  // taken for a renewal.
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
      // Runs on each load ahead of the app's own scripts, so the app finds a session that is
      // already over and has to ask for new tokens, which the next line refuses.
      await page.addInitScript(() => localStorage.setItem('QZMobileApp-sessionTimeout', '0'));
      await refuse(page, { kind: 'signed-out', path: '/oauth/self/tokens' });
    },
  });
  await firstScreen(page);
  expect(routeOf(page)).toBe('');
  await page.locator('#header').getByText('Sign In').waitFor();
});

test('who stayed signed in goes on after hours away with one tap, and types no password', async () => {
  const route = 'player/groupPlay/G-304/false';
  const page = await player.open({ route, switches: { allowGroupPlay: true }, prepare: keptPlayer() });
  const joinNow = page.getByRole('button', { name: 'Join now' });
  // The page has to be complete before the hours pass, so that the tap is the first thing to meet
  // the old session.
  await joinNow.waitFor();
  await letHoursPass(page);
  await joinNow.click();
  await page.waitForURL('**/*#player/groupPlay/G-304/join');
});

test('who stayed signed in is offered to pay in points after hours away, too', async () => {
  // The purchase brings new tokens, while the sign-on to the games may still be on its way with the earlier one.
  const page = await player.open(asBuyer({ route: 'myFavorites', expectedErrors: /401/ }));
  await buildTicket(page);
  await letHoursPass(page);
  await press(page, 'Buy Now');
  await page.getByRole('checkbox', { name: 'Loyalty Points' }).check();
  await confirm(page);
  await thanks(page).waitFor();
  // No money may have been taken, which shows that the choice of points outlived the renewal.
  expect((await taken(page)).money).toBe(0);
});

test('two tabs stay signed in, also one that was put aside while the other has renewed the session', async () => {
  const page = await player.open({ route: 'player/messages', prepare: keptPlayer() });
  await signedInAs(page, 'Sam');
  // A page of the same context shares its local storage with the first, as two tabs of one browser
  // do.
  const second = await page.context().newPage();
  await second.goto(page.url());
  await signedInAs(second, 'Sam');
  // Leaving for a blank page puts the tab aside, so it takes no part while the first one renews
  // the session.
  await second.goto('about:blank');
  // Zero marks the session as over for both tabs; the reload makes the first one renew it.
  await page.evaluate(() => localStorage.setItem('QZMobileApp-sessionTimeout', '0'));
  await page.reload();
  await signedInAs(page, 'Sam');
  await second.goBack();
  await signedInAs(second, 'Sam');
  // The return of the second tab must not have cost the first its session, so that one is loaded
  // once more.
  await page.reload();
  await signedInAs(page, 'Sam');
  expect([routeOf(page), routeOf(second)]).toEqual(['#player/messages', '#player/messages']);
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
  // Set after the first screen, so the session works at first and is refused from the reload on.
  await refuse(page, { kind: 'signed-out', path: '/consents' });
  await page.reload();
  const message = page.getByRole('dialog').filter({ hasText: 'logged in another location' });
  await message.waitFor();
  expect(routeOf(page)).toBe('');
  await message.getByRole('button', { name: 'OK' }).click();
  // Counts after the only known message is closed: a second one beneath it would show up here.
  expect(await page.getByRole('dialog').count()).toBe(0);
});

/*
 * Puts the app into states that override normal navigation: maintenance, a lost network and a
 * required update. Each test brings the state about from outside, tries to get around it, and
 * checks the route that the app settles on. The first two also end the state and expect the app to
 * go on by itself.
 */
import type { Page } from 'playwright-core';
import { expect, inject, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { loseNetwork, whenReadyForOffline } from './support/network';
import { expectAccessible, refuse, usePlayer } from './support/player';

const player = usePlayer();
/**
 * The home page has no hash, and is given here as '#' so that it can be compared like any other
 * route.
 */
const routeOf = (page: Page) => new URL(page.url()).hash || '#';
const press = (page: Page, name: string) => page.getByRole('button', { name }).click();
const heading = (page: Page, name: string) => page.getByRole('heading', { name }).waitFor();
const goTo = (page: Page, route: string) => page.evaluate((hash) => location.assign(hash), route);

test('maintenance begins with a failing call, holds every page, and ends by itself', async () => {
  // The route handler below reads this variable at every request, so assigning to it changes the
  // next answer. The app is told to ask again every 200 milliseconds.
  let status = 'off';
  const page = await player.open({ route: 'player/contact', expectedErrors: /500/, prepare: keptPlayer() });
  await page.route('**/maintenancePageControl.json*', (route) =>
    route.fulfill({ json: [{ status, pollingTimeInMilliseconds: '200' }] }),
  );
  await page.getByText('Sam').waitFor();
  status = 'MAINTENANCE_MODE';
  // Changing the status alone does not start the maintenance here. Going home asks for the draws,
  // and their failure makes the app look at the status.
  await refuse(page, { kind: 'error', path: '/draws' });
  await goTo(page, '#');
  await heading(page, "We'll be back soon!");
  await expectAccessible(page);
  await press(page, 'navigation menu');
  await heading(page, "We'll be back soon!");
  expect(routeOf(page)).toBe('#maintenance');
  // Nothing is clicked from here on: the repeated question finds the maintenance over, and the app
  // returns to the route it was asked for.
  status = 'off';
  await heading(page, 'Draw Games');
  expect(routeOf(page)).toBe('#');
});

test('without network the page stays, the menu opens, and what needs the network waits for it', async () => {
  const page = await player.open({ expectedErrors: /INTERNET_DISCONNECTED/ });
  const context = page.context();
  await heading(page, 'Draw Games');
  // What the app needs without a network has to be stored before the network is taken away.
  await whenReadyForOffline(page);
  // The second round starts where the first one ends, on the winning numbers, so the order of the
  // two routes matters.
  for (const start of ['#', '#winningnumbers']) {
    await loseNetwork(page);
    expect(routeOf(page)).toBe(start);
    await press(page, 'navigation menu');
    await page.getByText('About Us').click();
    await page.getByRole('link', { name: 'Contact Us' }).click();
    await page.waitForURL('**/*#player/contact');
    await press(page, 'navigation menu');
    await page.getByRole('link', { name: 'Winning Numbers' }).click();
    await heading(page, 'No Internet connection');
    // Trying again while still offline must not lead away from the page that reports the missing
    // network.
    await press(page, 'Reload');
    expect(routeOf(page)).toBe('#networkConnection');
    await expectAccessible(page);
    // The page asked for while offline opens without another click once the network is back.
    await context.setOffline(false);
    await page.waitForURL('**/*#winningnumbers');
    await heading(page, 'Winning Numbers');
  }
});

test('a required update can neither be closed nor walked around', async () => {
  const version = { version: '9.81.0', appUrl: 'https://example.com/app', action: 'REQUIRED_OPEN_WEBPAGE' };
  const page = await player.open({
    platform: 'Android',
    // Publishes the new version before the app opens, so that the check at the start already finds
    // it.
    prepare: (opening) => opening.request.post(`${inject('address')}/stand-in/published-app`, { data: version }),
  });
  const offer = page.getByRole('dialog', { name: 'New version 9.81.0' });
  await offer.waitFor();
  await expectAccessible(page);
  // Tries Escape, a click beside the dialog, the phone's back button and a change of route, one
  // after the other. The offer has to outlast them together.
  await page.keyboard.press('Escape');
  await page.mouse.click(5, 400);
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await goTo(page, '#menu');
  // Polled because the hash does change to '#menu' at first and the app has to take it back.
  await expect.poll(() => routeOf(page)).toBe('#');
  // With 'Update Now' as the sole button, the dialog itself offers no way to put the update off.
  expect(await offer.getByRole('button').allTextContents()).toEqual(['Update Now']);
});

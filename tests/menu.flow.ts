/*
 * Follows the entries of the menu as visitor and player, with and without the shop, and returns to
 * the menu after each one. `openMenu` gets there from ordinary pages, while `visitSubMenu` and
 * `leaveInnerMenu` handle pages that have their own link back. The other tests cover closing the
 * menu, signing out in it and the tour for new players.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { loseNetwork } from './support/network';
import { expectAccessible, usePlayer, type Visit } from './support/player';

const player = usePlayer();
/**
 * Gives an empty string on the home page, where the address has no hash. Comparisons that may meet
 * the home therefore add `|| '#'`.
 */
const routeOf = (page: Page) => new URL(page.url()).hash;
const menuButton = (page: Page) => page.getByRole('button', { name: 'navigation menu' });
const menu = (page: Page) => page.getByRole('heading', { name: 'Menu', level: 1 });

async function openMenu(page: Page) {
  // Some pages have a way back in place of the menu.
  await page.locator('#slideNavButton, #headerBackButton').first().waitFor();
  // `isVisible` answers at once, which is why one of the two buttons is waited for above. Going
  // back may lead straight to the menu, and then the next line has nothing to click.
  if (!(await menuButton(page).isVisible())) await page.locator('#headerBackButton').click();
  if (routeOf(page) !== '#menu') await menuButton(page).click();
  await menu(page).waitFor();
}

const addressesIn = (page: Page) =>
  page.locator('.menu a').evaluateAll((links) => links.map((link) => link.getAttribute('href') ?? ''));

const visits: [who: string, visit: Visit, extraEntries: string[]][] = [
  ['a visitor', {}, []],
  ['a player', { prepare: keptPlayer() }, ['#myAccount']],
  ['a visitor of the shop', { features: 'sales' }, []],
  ['a player of the shop', { features: 'sales', prepare: keptPlayer() }, ['#player/managePayments', '#myAccount']],
];

test.each(visits)('every entry of the menu leads %s somewhere, and from there back', async (_who, visit, extra) => {
  const page = await player.open(visit);
  await openMenu(page);
  await expectAccessible(page);
  const entries = await addressesIn(page);
  // 14 entries are common to everyone: a visitor sees 14, a player 15, and a player of the shop
  // 16.
  expect(entries.length).toBe(14 + extra.length);
  expect(entries).toEqual(expect.arrayContaining(extra));

  for (const address of entries) {
    // An address can be linked more than once, and Playwright refuses to click when several
    // elements match.
    const link = page.locator(`.menu a[href="${address}"]`).first();
    // Some links are folded away under 'About Us' and have to be opened up first.
    if (!(await link.isVisible())) await page.getByText('About Us').click();
    await link.click();
    // The scanner opens as a dialog over the menu, so there is no page to come back from and the
    // loop goes on with the menu still open.
    if (address === '#barcodeScanner/home') {
      await page.getByRole('dialog').waitFor();
      await page.keyboard.press('Escape');
      expect(routeOf(page)).toBe('#menu');
      continue;
    }
    await menu(page).waitFor({ state: 'detached' });
    expect(routeOf(page) || '#').toBe(address);
    // The dialog on this page has to go before the buttons beneath it can be used.
    if (address === '#retailLocator/home') await page.getByRole('dialog').press('Escape');
    if (address.startsWith('#menu/submenu/')) await visitSubMenu(page, address);
    else if (['#myAccount', '#secondChance/menu'].includes(address)) await leaveInnerMenu(page);
    else await openMenu(page);
  }
});

async function leaveInnerMenu(page: Page) {
  await page.getByRole('link', { name: /^(Menu|Back)$/ }).click();
  await menu(page).waitFor();
}

async function visitSubMenu(page: Page, subMenu: string) {
  await expectAccessible(page);
  // The addresses are collected once, before the first click takes the list away. The first link
  // is skipped, and the sub menu is left at the end through its link 'Back'.
  for (const address of (await addressesIn(page)).slice(1)) {
    await page.locator(`.menu a[href="${address}"]`).click();
    await page.locator('.menu').waitFor({ state: 'detached' });
    expect(routeOf(page)).toBe(address);
    // Uses the browser's history instead of a link, so it also checks that the entry added a step
    // of its own to it.
    await page.goBack();
    await page.locator('.menu').waitFor();
    expect(routeOf(page)).toBe(subMenu);
  }
  await page.getByRole('link', { name: 'Back' }).click();
  await menu(page).waitFor();
}

test('the menu closes to the page where it was opened, by its button, by Escape and by the phone', async () => {
  const page = await player.open({ route: 'winningnumbers', platform: 'Android' });
  // Functions, so that each way is tried on a freshly opened menu. 'backbutton' is the event by
  // which Cordova reports the back button of the phone.
  const ways = [
    () => page.getByRole('button', { name: 'Close' }).click(),
    () => page.keyboard.press('Escape'),
    () => page.evaluate(() => document.dispatchEvent(new Event('backbutton'))),
  ];
  for (const close of ways) {
    await openMenu(page);
    await close();
    await menuButton(page).waitFor();
    expect(routeOf(page)).toBe('#winningnumbers');
  }
});

test.each([
  ['home', '#'],
  ['to the page of a missing network', '#networkConnection'],
])('signing out in the menu leads %s and says so', async (_where, route) => {
  const page = await player.open({ prepare: keptPlayer(), expectedErrors: /ERR_INTERNET_DISCONNECTED/ });
  await openMenu(page);
  // The network goes once the menu is open, so it is the sign-out that meets the failure and not
  // the loading of the menu.
  if (route !== '#') await loseNetwork(page);
  await page.getByRole('button', { name: 'Sign Out' }).click();
  await page.getByRole('dialog', { name: 'successfully signed out' }).waitFor();
  expect(routeOf(page) || '#').toBe(route);
  // The message has to be closed first, as a modal dialog can hide the rest of the page from a
  // search by role.
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Sign In' }).waitFor();
});

test('a new player is shown around once', async () => {
  const page = await player.open({ route: 'menu', switches: { enableFeatureTour: true } });
  const tip = page.getByRole('dialog', { name: 'Shortcuts' });
  await tip.waitFor();
  await expectAccessible(page);
  await tip.getByRole('button').click();
  // The tour is still switched on and the browser keeps its storage, so a tip can stay away now
  // only because it was remembered as seen.
  await page.reload();
  await menu(page).waitFor();
  // An absence cannot be waited for, so a tip gets one second to appear before the dialogs are
  // counted.
  await page.waitForTimeout(1000);
  expect(await page.getByRole('dialog').count()).toBe(0);
});

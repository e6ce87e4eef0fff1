/*
 * Checks in a real browser where each way back leads: the browser's history, a `backbutton` event
 * on the document, and the button in the header. Each test opens its own page, walks some steps
 * forward and then goes back, sometimes with the network gone or an answer held. Arrival is proved
 * by waiting for something only the target shows, so each step starts from a settled page.
 */
import { expect, test } from 'vitest';
import { goTo } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { loseNetwork, whenQuiet, whenReadyForOffline } from './support/network';
import { toldByPhone } from './support/phone';
import { refuse, usePlayer } from './support/player';
import { hold } from './support/roads';

const player = usePlayer();

test("the browser's way back leads from a popup to the page before, and past a lost network to the plays", async () => {
  const page = await player.open({ route: 'game/powerball/wizard/1', expectedErrors: /ERR_INTERNET_DISCONNECTED/ });
  const playslip = page.getByRole('dialog', { name: 'ePLAYSLIP' });
  const plays = page.locator('[data-qz-selector=wager-ticket]');
  const goOn = () => page.getByRole('button', { name: 'Continue' }).click();

  await page.getByRole('link', { name: 'Quick Pick' }).click();
  await goOn();
  await page.getByRole('button', { name: 'Playslip' }).click();
  await playslip.waitFor();
  // The popup has its own step in the history, so going back closes it and uncovers the plays
  // instead of leaving the wizard.
  await page.goBack();
  await playslip.waitFor({ state: 'detached' });
  await plays.waitFor();

  await whenReadyForOffline(page);
  await loseNetwork(page);
  await goOn();
  await page.getByRole('heading', { name: 'No Internet connection' }).waitFor();
  // Nothing is clicked after the connection returns: the Playslip button has to appear by itself
  // in place of the error page.
  await page.context().setOffline(false);
  await page.getByRole('button', { name: 'Playslip' }).waitFor();
  await page.goBack();
  await plays.waitFor();
  // The step that failed and was then repeated must not leave a second play behind.
  expect(await plays.count()).toBe(1);
});

test("the phone's back button leads from a page that doesn't come to the plays, and ends the app at home only", async () => {
  const page = await player.open({
    route: 'game/powerball/wizard/1',
    platform: 'Android',
    switches: { enableFeatureTour: true },
    expectedErrors: /ERR_INTERNET_DISCONNECTED/,
  });
  // A desktop browser has no such button, so the event that the phone's shell would send is
  // dispatched by hand.
  const pressBack = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  const hasEnded = async () => (await toldByPhone(page)).includes('The app has ended itself.');
  const tip = page.locator('#featureTour');

  await page.getByRole('link', { name: 'Quick Pick' }).click();
  await whenReadyForOffline(page);
  const { arrived, release } = await hold(page, 'FaqView');
  await goTo(page, 'player/faq');
  // The press must come while the page is still on its way, so the test first waits until the held
  // request has been made.
  await arrived;
  await pressBack();
  await page.waitForURL(/quickpick$/);
  // The late answer is let in only after the way back is done. The Continue button clicked below
  // must still be there, so the answer may not replace the plays.
  release();
  await whenQuiet(page);

  await loseNetwork(page);
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('heading', { name: 'No Internet connection' }).waitFor();
  await pressBack();
  await page.locator('[data-qz-selector=wager-ticket]').waitFor();

  await page.context().setOffline(false);
  await page.evaluate(() => location.assign('#'));
  // Each tip uses up one press: the first press brings the second tip, the second closes the tour,
  // and only the third ends the app.
  for (const words of ['Everything in one place', 'Your numbers, kept']) {
    await tip.filter({ hasText: words }).waitFor();
    expect(await hasEnded()).toBe(false);
    await pressBack();
  }
  await tip.waitFor({ state: 'detached' });
  await pressBack();
  await expect.poll(hasEnded).toBe(true);
});

test('a player whose first page did not open is led home, not out of the app', async () => {
  const page = await player.open({
    route: 'game/powerball/wizard/1',
    expectedErrors: /status of 500/,
    // The refusal has to be in place before the first load. `page` is the callback's own parameter
    // here, as the outer one has no value until `open` resolves.
    prepare: (page) => refuse(page, { kind: 'error' }),
  });
  await page.getByRole('dialog', { name: 'This page did not open' }).getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('heading', { name: 'Draw Games' }).waitFor();
});

test('the way back from the last step leads to the plays, also for a player who came by the menu', async () => {
  const page = await player.open({ route: 'menu/submenu/GamesPanelTmpl' });
  const plays = page.locator('[data-qz-selector=wager-ticket]');
  await page.locator('a[href="#game/powerball/wizard/0"]').click();
  await page.getByRole('link', { name: 'CREATE ePLAYSLIP' }).click();
  await page.getByRole('link', { name: 'Quick Pick' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Playslip' }).waitFor();
  // The heart would lead away from a wager that isn't kept yet.
  expect(await page.locator('#headerMyFavoritesButton').count()).toBe(0);

  await page.locator('#headerBackButton').click();
  await plays.waitFor();
  expect(await plays.count()).toBe(1);
});

test("the phone's back button leads from a page of an inner menu out through the menus, not to and fro", async () => {
  const page = await player.open({ route: 'menu', platform: 'Android', prepare: keptPlayer() });
  const tap = (name: string) => page.locator('.menu').getByRole('link', { name }).click();
  const heading = (name: string) => page.getByRole('heading', { name, exact: true });
  // Waiting for the heading keeps two presses from running into each other.
  const pressBack = async (next: string) => {
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await heading(next).waitFor();
  };

  await tap('Second Chance');
  await tap('faqs');
  await page.locator('.menu').waitFor({ state: 'detached' });
  await pressBack('Tolvern Club');
  await pressBack('Menu');

  await tap('My Account');
  await tap('Manage My Limits');
  await heading('Manage My Limits').waitFor();
  await pressBack('My Account');
  // This way back goes from My Account straight to Draw Games, without a stop at the menu it began
  // from.
  await pressBack('Draw Games');
});

/*
 * Drives the player app through its push messages: a phone joins at sign-in, shows what is sent to
 * it, leaves, comes back, and has its saves refused. Most tests start from openSubscribed, which
 * hands over a page with the registration alert already read and the wanted route open. Results
 * are read in two places: the PUT to personal-info that nextSave catches, and the messages on the
 * screen. Order matters throughout: a wait for a save has to be running before the step that
 * causes the save, and a refusal has to be in place before the click that it should hit.
 */
import type { Page } from 'playwright-core';
import { expect, inject, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { whenQuiet, whenReadyForOffline } from './support/network';
import { happen, setSwitch } from './support/phone';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { openSignIn, readMessage, signedInAs, typeCredentials } from './support/signIn';

const player = usePlayer();

const PUSH_PAGE = 'player/managepersonalinfo/notificationPreferences';
const REGISTERED = 'Device registered for push notifications successfully.';
const withPush: Visit = { platform: 'Android', switches: { allowPushNotifications: true }, expectedErrors: /500/ };

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Changing only the hash keeps the document loaded, so alerts and other state held in memory
 * survive the move; a full load would drop them.
 */
const goTo = (page: Page, route: string) => page.evaluate((hash) => location.assign(hash), `#${route}`);
/**
 * Resolves with the answer to the next save. The method is checked because the same address is
 * also read with GET. Call it before the action and await it afterwards, or a quick save is
 * missed.
 */
const nextSave = (page: Page) =>
  page.waitForResponse((reply) => reply.request().method() === 'PUT' && reply.url().includes('personal-info'));

/** Sam's phone has just joined, and the alert about it is read. */
async function openSubscribed(route: string) {
  let joined: Promise<unknown> | undefined;
  const prepare = (page: Page) => {
    // The save can go out while player.open is still at work, so the wait begins here, before the
    // kept player is set up, and is only awaited once the page has been handed back.
    joined = nextSave(page);
    return keptPlayer()(page);
  };
  const page = await player.open({ ...withPush, prepare });
  await joined;
  await whenQuiet(page);
  await goTo(page, route);
  await readMessage(page, REGISTERED);
  return page;
}

/** Reading goes on as ever. */
const refuseNextSave = (page: Page) =>
  page.route('**/personal-info*', async (route) => {
    // Reads fall through to the next handler or the network. A limit of times: 1 would not do
    // here, since a read would use it up before the save came.
    if (route.request().method() !== 'PUT') return route.fallback();
    await route.fulfill({ status: 500, json: {} });
    // Taking the route away after one refusal lets the following save through, so a test can press
    // the same button again and succeed.
    await page.unroute('**/personal-info*');
  });

test.each(['Android', 'iOS'] as const)('%s joins at the sign-in, and shows what a tester sends', async (platform) => {
  const page = await player.open({ ...withPush, platform });
  // The news comes with the next page; here that is the one after the sign-in's own.
  await page.route(
    '**/v1/players/self/personal-info*',
    async (route) => {
      // Holds back the first matching request until the heading is there. Later requests pass at
      // once, because the route serves one time.
      await page.getByRole('heading', { name: 'Tolvern Club', exact: true }).waitFor();
      await route.fallback();
    },
    { times: 1 },
  );
  await openSignIn(page);
  const joined = nextSave(page);
  await typeCredentials(page);
  // The inner await gives the response, the outer one its body. For iOS the entry must have the
  // type IOS and the id pretend-ios-1.
  expect((await (await joined).json()).pushClients).toMatchObject({
    PUSH_CLIENT_1: { type: platform.toUpperCase(), externalClientId: `pretend-${platform.toLowerCase()}-1` },
  });
  await signedInAs(page, 'Sam');
  await whenQuiet(page);
  await goTo(page, 'player/contact');
  await page.getByText(REGISTERED).waitFor();
  await expectAccessible(page);
  await readMessage(page, REGISTERED);

  const tester = await page.context().newPage();
  await tester.goto(`${inject('address')}/stand-in`);
  await button(tester, 'Send a push message').click();
  await page.getByText('The jackpot has passed $400 million.').waitFor();
  await page.bringToFront();
  await expectAccessible(page);

  await page.locator('[data-qz-selector=loader]').waitFor({ state: 'detached' });
  // This push carries a route in place of a message: it asks in a dialog first, and only Confirm
  // leads to the messages page.
  await happen(page, 'push', { route: 'player/messages' });
  await page.getByRole('dialog', { name: 'Notification' }).getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('heading', { name: 'Messages' }).waitFor();
});

test("a player's messages go with the sign-out", async () => {
  const page = await openSubscribed('menu');
  for (const message of ['Sam has won', 'Sam has won again']) await happen(page, 'push', { message });
  // The text is matched as a substring, so both messages would fit, and waitFor fails on two
  // matches. It passes while just one of them is on the screen.
  await page.getByText('Sam has won').waitFor();
  await button(page, 'Sign Out').click();
  await readMessage(page, 'successfully signed out');
  await happen(page, 'push', { message: 'For everybody' });
  // The whole list of toasts is compared, so a message of Sam's that appears beside or instead of
  // the new one fails the test.
  await expect.poll(() => page.locator('.toast').allInnerTexts()).toEqual([expect.stringContaining('For everybody')]);
});

test('a browser loads no push code, also for the pages about it', async () => {
  const page = await player.open({ route: PUSH_PAGE, prepare: keptPlayer() });
  await page.getByText('We could not tell whether this device is subscribed').waitFor();
  await whenReadyForOffline(page);
  // Resource entries are named by their address, so the push code would show up here by its name.
  // The list is read last, because a later load would not be in it.
  const loaded = await page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
  expect(loaded.filter((name) => name.includes('setUpPush'))).toEqual([]);
});

test('push is chosen event by event, and the only phone can leave and come back', async () => {
  const page = await openSubscribed(PUSH_PAGE);
  const jackpot = page.getByRole('switch', { name: 'Jackpot Alerts: Powerball (Push)', exact: true });
  await jackpot.check();
  await jackpot.uncheck();
  // Checking and then unchecking brings the switch back to where it began, so there is nothing to
  // save and the page asks for a change instead.
  await button(page, 'Update').click();
  await readMessage(page, 'Please update notification preferences before saving.');
  expect(await page.getByRole('switch', { name: 'Password forgotten' }).count()).toBe(0);
  await expectAccessible(page);
  await jackpot.check();
  await button(page, 'Update').click();
  await page.getByText('have been updated successfully').waitFor();
  await page.reload();
  // isChecked waits for the switch to exist but not for its value to change, so the stored choice
  // must be there as soon as it is drawn.
  expect(await jackpot.isChecked()).toBe(true);

  await refuseNextSave(page);
  await button(page, 'UNSUBSCRIBE').click();
  await readMessage(page, 'There was a problem while unsubscribing');
  await button(page, 'UNSUBSCRIBE').click();
  await page.getByText('has been unsubscribed').waitFor();
  await page.reload();
  await button(page, 'SUBSCRIBE').click();
  await readMessage(page, 'has been subscribed');
  await page.getByRole('navigation', { name: 'My Account Menu' }).waitFor();
});

test("the club's switch is put back when refused, and unsubscribing from all outlasts the next start", async () => {
  const page = await openSubscribed('myAccount/myPreferences');
  const openPush = () => page.getByRole('tab', { name: 'Push Notifications' }).click();
  const phone = page.getByRole('switch', { name: 'Push Notifications' });
  await openPush();
  await refuseNextSave(page);
  await phone.click();
  await readMessage(page, 'There was a problem while unsubscribing');
  // The refused save left the phone subscribed, so the switch has to return to on and not stay
  // where the click put it.
  expect(await phone.isChecked()).toBe(true);
  await expectAccessible(page);

  await page.getByLabel('Unsubscribe from all').check();
  await button(page, 'Save').click();
  await readMessage(page, 'Your preferences were successfully updated');
  expect(await page.getByLabel('Surveys').isDisabled()).toBe(true);
  await page.reload();
  await openPush();
  // Read after a reload, the pair shows that starting the app again neither rejoins the phone nor
  // brings a notice back.
  expect([await phone.isChecked(), await page.getByLabel('Daily Winning Numbers').first().isChecked()]).toEqual([
    false,
    false,
  ]);
  await phone.click();
  await readMessage(page, REGISTERED);
  await openPush();
  expect(await phone.isChecked()).toBe(true);
});

test('"Subscribe" never takes a phone off, and says so when the phone has no id', async () => {
  const page = await openSubscribed('player/notificationPreferences');
  const openAdvanced = () => page.getByRole('tab', { name: 'Advanced' }).click();
  await refuse(page, { kind: 'error', path: '/notifications-preferences', times: 1 });
  await openAdvanced();
  await page.getByText('There was a problem while retrieving notifications preferences.').waitFor();
  await button(page, 'Try Again').click();
  await page.getByText('Alert Notifications').waitFor();

  // Ten entries with the keys 0 to 9, all of other devices, fill the list to its maximum without
  // this phone among them.
  const others = Array.from({ length: 10 }, (_, index) => [index, { id: `${index}`, externalClientId: 'other' }]);
  const outdated = { id: 100117, pushClients: Object.fromEntries(others) };
  await page.route('**/personal-info*', (route) => route.fulfill({ json: outdated }), { times: 1 });
  await openAdvanced();
  await page.getByText('Maximum number of 10 devices').waitFor();
  const saved = nextSave(page);
  await button(page, 'Subscribe').click();
  // Only one answer was outdated. The save must name this phone's entry alone; any of the ten
  // made-up keys in it would fail here.
  expect(Object.keys((await (await saved).json()).pushClients)).toEqual(['PUSH_CLIENT_1']);
  await readMessage(page, 'has been subscribed');
  await page.getByRole('radiogroup', { name: 'Preferred Channel' }).waitFor();

  // Set before the reload, so that the app starts anew with it; Subscribe then ends in a message
  // about the missing id.
  await setSwitch(page, 'noPushId');
  await page.reload();
  await openAdvanced();
  await button(page, 'Subscribe').click();
  await readMessage(page, 'There was a problem while retrieving device id');
});

/*
 * Tries out the pages for testers, in a browser and on a pretended Android phone or iPhone: logs,
 * app modes, push messages, packages, the location module and the reset. Switches given at the
 * start or set on the way decide what the phone allows or fails at, and toldByPhone returns what
 * the phone was asked to do. The pages are checked on three sides, by their messages, by the app's
 * configuration and by that record. Movement within a test mostly changes the hash alone, so the
 * app keeps running and its state carries over.
 */
import type { Page } from 'playwright-core';
import type { MobileConfigTable } from 'site/config/MobileConfig';
import { expect, test } from 'vitest';
import { openFields, tap } from './support/einstants';
import { keptPlayer } from './support/keptPlayer';
import { whenQuiet } from './support/network';
import { happen, scan, setSwitch, toldByPhone } from './support/phone';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { openSignIn, readMessage, signedInAs, signInPopup, typeCredentials } from './support/signIn';

const player = usePlayer();
const REGISTERED = 'Device registered for push';
/**
 * The line of 80 equals signs that the mailed reports use beneath a heading.
 */
const RULE = '='.repeat(80);

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const follow = (page: Page, name: string) => page.getByRole('link', { name }).click();
const toggle = (page: Page, name: string) => page.getByRole('switch', { name });
const arrivesAt = (page: Page, name: string) => page.getByRole('heading', { name, exact: true, level: 1 }).waitFor();
/**
 * Changes the hash in the running app. A reload would lose what the app holds in memory.
 */
const goTo = (page: Page, route: string) => page.evaluate((hash) => location.assign(hash), `#${route}`);
/**
 * The detour through JSON leaves plain data, which is all that evaluate can hand back reliably. If
 * the app is not there yet, parsing throws instead of returning an empty configuration.
 */
const config = (page: Page) =>
  page.evaluate(() => JSON.parse(JSON.stringify(window.mobileapp?.mobileConfig)) as MobileConfigTable);

/** The iPhone tells which address another app was given. */
async function mailOf(page: Page): Promise<Record<string, string>> {
  await press(page, 'E-mail data');
  // The record keeps earlier mails too, so the last one counts. Without a mail the text stays
  // empty and the URL below throws.
  const told = (await toldByPhone(page)).filter((line) => line.includes('mailto:')).at(-1) ?? '';
  const { pathname: to, searchParams } = new URL(told.slice(told.indexOf('mailto:')));
  // The path of a mailto address is the receiver and the query holds the rest, decoded:
  // mailto:a?subject=b gives to as a and subject as b.
  return { to, ...Object.fromEntries(searchParams) };
}

test('a tester records the console, shares it and saves the log of the phone', async () => {
  const page = await player.open({ platform: 'Android', route: 'menu', switches: { debugMode: true } });
  await page.getByText('About Us').click();
  await follow(page, 'Debug');
  await page.getByText(/^Device Time: \w{3}, \w{3} \d\d, \d{4} \d\d:\d\d:\d\d[AP]M [+-]\d{4}$/).waitFor();
  await toggle(page, 'Console log recorder').check();
  await expectAccessible(page);
  // Recording has to run while another page is visited, because the shared log must contain the
  // event which that visit publishes.
  await press(page, 'REC');
  await follow(page, 'Subscribed Events');
  await page
    .getByText(/^\S+ - \S+, \S+/)
    .first()
    .waitFor();
  await page.goBack();
  // The recorder must still be on after leaving the page and coming back.
  await expect.poll(() => toggle(page, 'Console log recorder').isChecked()).toBe(true);
  await press(page, 'STOP');

  await follow(page, 'Generate log file');
  await press(page, 'Grab Console Logs');
  await page
    .getByRole('dialog', { name: 'Share' })
    .getByText(/!Android!+\[.*"type":"MessageBus".*publish for contentShown/)
    .waitFor();
  await press(page, 'Send');
  // Makes saving fail first. The app then leaves for an address without a hash, so the test goes
  // back before it tries again with room for the log.
  await setSwitch(page, 'noRoomForLog');
  await press(page, 'Generate');
  await readMessage(page, 'An error occured when saving the log.');
  await expect.poll(() => new URL(page.url()).hash).toBe('');
  await page.goBack();
  await follow(page, 'Generate log file');
  await setSwitch(page, 'noRoomForLog', false);
  await press(page, 'Generate');
  await readMessage(page, 'Log grab successful.');
  expect(await toldByPhone(page)).toContain("The phone's log is saved from level V on");
});

test('in a browser, modes and faults change by Save alone, and what needs a phone says so', async () => {
  // The route is opened directly, so there is no debug page behind it, and Cancel ends on an
  // address without a hash.
  const page = await player.open({ route: 'dynamicMockLoader', expectedErrors: /500/ });
  await page.getByLabel('Buy Wager').check();
  await press(page, 'Cancel');
  await expect.poll(() => new URL(page.url()).hash).toBe('');
  await goTo(page, 'debug');
  await follow(page, 'Dynamic Mock Loader');
  await page.getByLabel('Buy Subscription').check();
  await press(page, 'Save');
  await readMessage(page, 'Configuration has been updated');
  await follow(page, 'Dynamic Mock Loader');
  // Only the saved fault is ticked; the one chosen before Cancel was never stored.
  expect(await page.getByLabel('Buy Subscription').isChecked()).toBe(true);
  expect(await page.getByLabel('Buy Wager').isChecked()).toBe(false);
  await press(page, 'Cancel');

  await follow(page, 'App Configuration (App Modes)');
  // The last value follows from the first two: the checkout of several games is on when either
  // mode is. With Retail Pay alone, age verification is off and the checkout is on; with neither,
  // it is the other way round.
  for (const [atTerminal, isPeripheral, multipleEinstantsCheckout] of [
    [true, false, true],
    [false, true, true],
    [false, false, false],
  ] as const) {
    await toggle(page, 'Retail Pay').setChecked(atTerminal);
    await toggle(page, 'Peripheral').setChecked(isPeripheral);
    await press(page, 'Save');
    expect(await config(page)).toMatchObject({
      terminalWagerMode: atTerminal,
      ageVerificationEnabled: !atTerminal,
      blePeripheralMode: isPeripheral,
      multipleEinstantsCheckout,
    });
  }
  // Switched on but not saved, so the debug page must not offer the ODR link. The count waits
  // until that page has arrived.
  await toggle(page, 'ODR').check();
  await expectAccessible(page);
  await follow(page, 'Cancel');
  await arrivesAt(page, 'Debug');
  expect(await page.getByRole('link', { name: 'ODR' }).count()).toBe(0);

  await follow(page, 'PLM Test');
  // A plain click, because check() would throw when the switch does not stay on, and here it must
  // fall back to off.
  await toggle(page, 'Service enabled').click();
  await readMessage(page, 'The PLM plugin is not available');
  expect(await toggle(page, 'Service enabled').isChecked()).toBe(false);
  // The catalog cannot be read, yet the page's switch can still be saved.
  await refuse(page, { kind: 'error', path: '/catalog' });
  await goTo(page, 'debugOdr');
  await page.locator('#pageContent').getByRole('alert').waitFor();
  await press(page, 'Save');
  await readMessage(page, 'ODR OFF');
  await goTo(page, 'grabLogs');
  await readMessage(page, 'The feature is available only on Device');
});

test("the scanner's log is shown and mailed", async () => {
  const page = await player.open({ platform: 'iOS', route: 'barcodeScanner/home', switches: { debugMode: true } });
  await press(page, 'Scan my Ticket now');
  await scan(page, '0412031000000412167600');
  await page.getByText('Your ticket is not a winner.').waitFor();
  await goTo(page, 'debug/barcodescanner');
  await page.getByText('Runtime log').click();
  await page.getByText('[BarcodeScanner]').first().waitFor();
  await expectAccessible(page);
  // Read from the page first, so the mail can be compared with exactly the entries shown, in their
  // order and with a blank line between them.
  const entries = await page.getByRole('group').last().getByRole('paragraph').allTextContents();
  expect(await mailOf(page)).toEqual({
    to: 'app-team@kvlottery.example,testers@kvlottery.example',
    bcc: '',
    subject: 'Barcode Scanner Debug Data - Corvallen Lottery PROD iOS',
    body: `Barcode Scanner Debug Data\n${RULE}\n\nCorvallen Mobile App\nEnvironment: PROD\n\n${entries.join('\n\n')}`,
  });
});

// Runs the same path with and without debugMode; only the number of matches at the end differs.
test.each([true, false])('with debugMode %s the sample claim reaches the review, or not', async (debugMode) => {
  const page = await player.open({ route: 'debug/mobileclaims', prepare: keptPlayer(), switches: { debugMode } });
  await signedInAs(page, 'Sam');
  await press(page, 'POPULATE MODEL WITH MOCK DATA');
  // Waits for a button that can be pressed before step 5 is opened.
  await page.getByRole('button', { name: 'POPULATE', disabled: false }).waitFor();
  await follow(page, 'STEP 5');
  // This address appears in both runs and proves that the review has loaded. Only then does it
  // mean something that the bank is missing without debugMode.
  await page.getByText('217 Harbor Street').waitFor();
  expect(await page.getByText('Millbrook Savings').count()).toBe(debugMode ? 1 : 0);
});

test('push tokens and messages are shown, copied and mailed', async () => {
  const page = await player.open({
    platform: 'iOS',
    route: 'debug/pushnotifications',
    switches: { allowPushNotifications: true },
    context: { permissions: ['clipboard-read', 'clipboard-write'] },
    expectedErrors: /500/,
  });
  await page.getByText('Player Device Tokens').click();
  await page.getByText('"You need to login to see the device tokens"').waitFor();
  // Nobody is signed in, so each detail reads n/a. The s flag lets the dot run across line breaks.
  expect((await mailOf(page)).body).toMatch(/Name: n\/a\nUser Email: n\/a\nUser ID: n\/a\n.*=\n\nn\/a$/s);

  // The news comes with whichever page is the next.
  await page.addLocatorHandler(page.getByText(REGISTERED), () => readMessage(page, REGISTERED));
  // Listens before the sign-in for the update of the player's account. The push is sent only after
  // this answer and once the network is quiet.
  const joined = page.waitForResponse(
    (reply) => reply.request().method() === 'PUT' && /personal-info/.test(reply.url()),
  );
  await openSignIn(page);
  await typeCredentials(page);
  await joined;
  await whenQuiet(page);
  // The tags must appear as written. If the page took them for markup, the text searched for below
  // would not be found.
  await happen(page, 'push', { message: 'A <b>bold</b> claim' });
  await goTo(page, 'debug/pushnotifications');
  await page.getByText('Push History').click();
  await page.getByText(/"A <b>bold<\/b> claim".*"handledByAppDate"/s).waitFor();
  await expectAccessible(page);
  await press(page, 'Copy to Clipboard');
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe('pretend-ios-1');
  // Unlike the scanner's mail, this one puts the testers in bcc. The same token must appear as the
  // last remembered and among those of the account.
  expect(await mailOf(page)).toEqual({
    to: 'app-team@kvlottery.example',
    bcc: 'testers@kvlottery.example',
    subject: 'Push Notifications Debug Data - Corvallen PROD iOS',
    body: expect.stringContaining(
      'User First Name: Sam\nUser Email: sam@example.com\nUser ID: 100117\n\nLast remembered token: pretend-ios-1\n\n' +
        `All tokens associated with the account:\n${RULE}\n\nPUSH_CLIENT_1 : IOS : pretend-ios-1\n`,
    ),
  });

  await follow(page, 'Cancel');
  // Set after leaving the page, so that the next visit fails to read the player. The token from
  // the first visit must not be shown again.
  await refuse(page, { kind: 'error', path: '/personal-info' });
  await follow(page, 'Debug Push Notifications');
  await readMessage(page, 'Could not load player personal info');
  expect(await page.getByText('Last Device Token').count()).toBe(0);
});

test('a reset leaves nothing of the player on the phone, and ends the app', async () => {
  const page = await player.open({ platform: 'Android' });
  // Lists the keys in use. A value stored as the word null counts as empty, so an entry that was
  // merely blanked is not mistaken for something left behind.
  const stored = () =>
    page.evaluate(() =>
      Object.entries(localStorage)
        .filter(([, value]) => value !== 'null')
        .map(([key]) => key),
    );
  await openSignIn(page);
  // Ticked before the credentials are sent, because the refresh token is expected in storage
  // afterwards.
  await signInPopup(page)
    .getByRole('checkbox', { name: /keep me/i })
    .check();
  await typeCredentials(page);
  await page.getByRole('heading', { name: 'Tolvern Club', exact: true }).waitFor();
  // Lets running requests finish, so that no late answer writes to the storage after the reset.
  await whenQuiet(page);
  await goTo(page, 'appManagement');
  await arrivesAt(page, 'App Management');
  // Shows that there is something to remove; otherwise the check after the reset would pass
  // without proving much. String joins the keys with commas for the pattern.
  expect(String(await stored())).toMatch(/phone:locked.*refreshToken/);
  await press(page, 'Reset App State');
  await page.getByText('Local storage cleared.').waitFor();
  expect(String(await stored())).not.toMatch(/refreshToken|playerData/);
  // Clearing alone does not end the app. That happens when the message is closed, hence the two
  // checks on either side of Close.
  expect(await toldByPhone(page)).not.toContain('The app has ended itself.');
  await press(page, 'Close');
  await expect.poll(() => toldByPhone(page)).toContain('The app has ended itself.');
});

test('an iPhone lends a package to another price, and plays a game from its package', async () => {
  const page = await player.open({
    platform: 'iOS',
    features: 'sales',
    route: 'debugOdr',
    switches: {
      allowEInstants: true,
      odrGamesMap: { 'luckyorbit-100': 'luckyorbit-100-v2', 'jadevault-1000': 'jadevault-1000-v1' },
    },
  });
  // An empty price leaves the price field untouched, which is how the first call provokes the
  // complaint about a missing choice.
  async function add(game: string, price: string, outcome: string) {
    await page.getByLabel('Update an existing game').selectOption(game);
    if (price) await page.getByLabel('Price point').selectOption(price);
    await press(page, 'Add');
    await readMessage(page, outcome);
  }
  await add('Luckyorbit', '', 'Please select a game and corresponding price point value');
  await add('Cometgarden', '200', 'Cometgarden has no resource pack');
  await add('Luckyorbit', '500', 'All Set! Now Luckyorbit with defaultPrice $5.00 is served from ODR');
  // The price of 500, shown as $5.00, borrows the package that the game has for 100. The other
  // entries stay as they were.
  expect((await config(page)).odrGamesMap).toEqual({
    'luckyorbit-100': 'luckyorbit-100-v2',
    'luckyorbit-500': 'luckyorbit-100-v2',
    'jadevault-1000': 'jadevault-1000-v1',
  });
  await expectAccessible(page);
  await toggle(page, 'Enable ODR').check();
  await press(page, 'Save');
  await readMessage(page, 'ODR ON');
  await follow(page, 'Cancel');
  // The saved switch brings up the link on the debug page.
  await page.getByRole('link', { name: 'ODR' }).waitFor();

  await goTo(page, 'game/einstants/details/9013/400');
  await press(page, 'Try');
  await tap(page, 'Try for free');
  await openFields(page, 1);
  // Asked after a field has been opened, when the game must have loaded its files.
  expect(await toldByPhone(page)).toContain('The phone serves /packages/jadevault-1000-v1');
});

test('the switch of the location module shows whether it runs, whatever fails', async () => {
  const page = await player.open({ platform: 'Android', route: 'debug/plm' });
  const service = toggle(page, 'Service enabled');
  // Clicks, reads the message and then polls the switch, which must end up showing whether the
  // service runs and not merely that it was clicked.
  async function flip(outcome: string, runs: boolean) {
    await service.click();
    await readMessage(page, outcome);
    await expect.poll(() => service.isChecked()).toBe(runs);
  }
  // Each fault is switched off before the next is set, so every message has a single cause.
  await setSwitch(page, 'refuseAll');
  await flip('Missing permissions for tracking location.', false);
  await setSwitch(page, 'refuseAll', false);
  await setSwitch(page, 'plmFails');
  await flip('Access to Location Services for this app is denied.', false);
  await setSwitch(page, 'plmFails', false);
  await flip('Service has been started', true);
  await press(page, 'Get Status');
  await readMessage(page, '"isRunning": true');

  await follow(page, 'Cancel');
  await arrivesAt(page, 'Debug');
  await happen(page, 'promotionNearby', { body: 'Two <i>for</i> one' });
  await readMessage(page, 'Two <i>for</i> one');
  await follow(page, 'PLM Test');
  // The page was left and opened again, so the switch has to learn anew that the service is
  // running.
  await expect.poll(() => service.isChecked()).toBe(true);
  await setSwitch(page, 'plmFails');
  // Stopping fails, so the service still runs and the switch must return to on. With the fault
  // gone, the same click stops it.
  await flip('An error occurred, please try again', true);
  await setSwitch(page, 'plmFails', false);
  await flip('Service has been stopped', false);
});

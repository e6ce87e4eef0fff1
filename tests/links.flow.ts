/*
 * Opens the app through links of the lottery's site and checks where each one leads. The table
 * `links` pairs a link with an outcome, and the same pairs are used twice: once with the link
 * present when the app starts, once with the link handed to an app that is already running.
 * Refused links and the claiming of gifts have tests of their own. An outcome therefore must not
 * depend on how the link came in.
 */
import type { Page } from 'playwright-core';
import { describe, expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { happen } from './support/phone';
import { usePlayer, type Visit } from './support/player';
import { readCode } from './support/readCode';
import { openSignIn, readMessage, signedInAs, signInPopup, typeCredentials } from './support/signIn';

const player = usePlayer();

const SITE = 'https://kvlottery.example/';
const INVALID = 'The deep-link parameters are not valid.';
// What the home page has asked for is refused when a link signs the player out meanwhile.
const ON_PHONE: Visit = {
  platform: 'iOS',
  features: 'all',
  switches: { enableFeatureTour: false },
  expectedErrors: /401/,
};

/**
 * This and `tells` return a function of the page, which lets the table name an outcome before
 * there is a page. The hash is compared as a whole, so a longer route does not pass.
 */
const arrivesAt = (route: string) => (page: Page) => page.waitForURL((url) => url.hash === route);
const tells = (text: string) => (page: Page) => readMessage(page, text);

/**
 * In the code expected for the QR link the numbers are sorted and padded to two digits: 45, 5, 12,
 * 9, 34 become 05 09 12 34 45, and the secondary 7 follows as 07. Outcomes that open a dialog
 * leave it open for the caller to deal with.
 */
const links: [link: string, outcome: (page: Page) => Promise<unknown>][] = [
  ['verifyregisteredemail?id=100408', tells('Your account has been activated!')],
  ['resetPassword?id=100117', (page) => page.getByText('Please enter new password').waitFor()],
  ['?gift-code=GV-9HT4R', (page) => page.getByRole('dialog', { name: 'Yondle from Robin' }).waitFor()],
  ['?gift-rejection-code=GV-9HT4R', tells('The gift has been rejected')],
  [
    'generateQRCode?gameName=powerball&primaryNumbers=45%7C5%7C12%7C9%7C34&secondaryNumbers=7',
    // While the app starts, the loader may still cover the code.
    (page) => expect.poll(() => readCode(page.getByRole('dialog').locator('svg').first())).toContain('S050912344507'),
  ],
  ['games/megamillions.html?from=mail', arrivesAt('#game/mega/wizard/0')],
  ['einstants?id=9013&versionId=90131', (page) => page.getByRole('dialog', { name: 'Jadevault' }).waitFor()],
  ['group-details.html?groupId=G-301', (page) => page.getByRole('dialog').getByText('Friday Dreamers').waitFor()],
  [
    'registration.html?rafToken=FRIEND7',
    async (page) => {
      // The link finds a player signed in, and registering needs a sign-out first.
      await page.getByRole('dialog', { name: 'Register Account' }).getByRole('button', { name: 'Sign Out' }).click();
      await arrivesAt('#player/newRegistration')(page);
      // The token has to survive that sign-out, or the new account could not be tied to the friend
      // who sent the link.
      expect(await page.evaluate(() => window.mobileapp?.registration.referToken)).toBe('FRIEND7');
    },
  ],
  ['closeCashierApp', arrivesAt('#myAccount')],
];

describe('with a player who stayed signed in', () => {
  test.each(links)('%s starts the app', async (link, outcome) => {
    const page = await player.open({
      ...ON_PHONE,
      async prepare(page) {
        await keptPlayer()(page);
        // An init script runs before the page's own scripts, so the address is in place when the
        // app first looks for it. It is passed as an argument because the function runs in the
        // browser and cannot see the variables of the test.
        await page.addInitScript((url) => Object.assign(window, { coldStartUrl: url }), SITE + link);
      },
    });
    await outcome(page);
  });

  test('each of them steers the running app', async () => {
    const page = await player.open({ ...ON_PHONE, prepare: keptPlayer() });
    await signedInAs(page, 'Sam');
    // The last of them signs the player out.
    const isLast = ([link]: (typeof links)[number]) => Number(link.startsWith('registration'));
    // `isLast` gives 1 for the registration link and 0 for the others, so sorting by the
    // difference moves that link to the end and keeps the order of the rest. The copy protects the
    // table, as `sort` works in place.
    for (const [link, outcome] of [...links].sort((one, other) => isLast(one) - isLast(other))) {
      // Closes what the link before may have left open, so that it does not cover the next
      // outcome.
      await page.keyboard.press('Escape');
      await happen(page, 'link', { url: SITE + link });
      await outcome(page);
    }
  }, 120_000);
});

test.each([
  ['verifyregisteredemail?id=1', 'Activation token is invalid.'],
  ['generateQRCode?gameName=pick3&primaryNumbers=1|2|33', INVALID],
  ['lotto.html', INVALID],
  ['einstants?id=9013&versionId=1', INVALID],
  ['group-details.html?groupId=G-0', 'There has been some sort of error'],
])('%s is refused with a message', async (link, message) => {
  // Replaces the 401 of ON_PHONE as the expected error: these links fail with 400 or 404, and no
  // player is signed in who could be signed out.
  const page = await player.open({ ...ON_PHONE, expectedErrors: /40[04]/ });
  await happen(page, 'link', { url: SITE + link });
  await readMessage(page, message);
});

test('a gift is claimed by the sign-in that its link asked for, and by no other', async () => {
  const page = await player.open(ON_PHONE);
  const claims: string[] = [];
  // Listens before the first link arrives, so that a claim made too early is recorded as well.
  page.on('request', (request) => request.url().endsWith('/gift/verify') && claims.push(request.url()));
  await happen(page, 'link', { url: `${SITE}?gift-code=GV-7KQ2M` });
  await page.getByRole('button', { name: 'Login / Register' }).click();
  // Giving up this sign-in has to drop the first gift too. The next sign-in is opened without a
  // link, and the second gift arrives while it is open.
  await signInPopup(page).getByRole('button', { name: 'close' }).click();
  await openSignIn(page);
  await happen(page, 'link', { url: `${SITE}?gift-code=GV-9HT4R` });
  await page.getByRole('button', { name: 'Login / Register' }).click();
  await typeCredentials(page);
  await page.getByRole('button', { name: 'Accept' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await arrivesAt('#yondles')(page);
  // Exactly one claim: the abandoned code must not appear, and the second must not be claimed
  // twice.
  expect(claims).toEqual([expect.stringContaining('GV-9HT4R')]);
});

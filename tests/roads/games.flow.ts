/*
 * Scenarios around a paid instant game: leaving it before an answer arrives, buying the next one,
 * and what a second tab does to it. `buy` goes from the game's page through payment, and each road
 * then disturbs a request to `wager/buy` or the session. `left` makes the same two roads for
 * either version of the game, so both are held to the same outcome.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { taken } from '../support/buying';
import { game, openFields, tap } from '../support/einstants';
import { refuse } from '../support/player';
import { hold, type Road, signOutDuring, walk } from '../support/roads';
import { openSignIn, readMessage, signedInAs, typeCredentials } from '../support/signIn';
import { press } from '../support/wizard';

/**
 * `as const` keeps the type of `features` at the literal 'sales'; in an object without a declared
 * type it would widen to `string`.
 */
const JADEVAULT = {
  route: 'game/einstants/details/9013/400',
  features: 'sales' as const,
  switches: { allowEInstants: true, multipleEinstantsCheckout: true },
};
const VERSION_1 = { harnwickFolder: 'harnwick1', harnwickFileName: '/Harnwick.js' };

async function buy(page: Page) {
  await page.locator('#pageContent [data-qz-selector=play]').click();
  await tap(page, 'Play for $');
  await tap(page, 'Confirm');
}

/**
 * `own` is spread last, so its switches win over those of `JADEVAULT`. An empty object leaves the
 * visit as it is.
 */
const left = (road: string, own: object): Road[] => [
  {
    road: `the last fields of a ${road}`,
    event: 'a reload before the save is answered',
    visit: { ...JADEVAULT, switches: { ...JADEVAULT.switches, ...own } },
    async walk(page) {
      await buy(page);
      await openFields(page, 1, 2, 3, 4, 5, 6, 7);
      // Set only after seven fields are open, so that the slow answer meets the save of the last
      // two and the reload overtakes it.
      await refuse(page, { kind: 'slow', path: 'wager/buy/E' });
      await openFields(page, 8, 9);
      await page.reload();
      // Amounts are in cents: 1000 paid less the 5000 won gives -4000. That sum is reached only if
      // the win was booked despite the reload, and it is polled because the booking may come late.
      await expect.poll(async () => (await taken(page)).money, { timeout: 15_000 }).toBe(1000 - 5000);
    },
  },
  {
    road: `the purchase of a ${road}`,
    event: 'its exit before the answer',
    visit: { ...JADEVAULT, switches: { ...JADEVAULT.switches, ...own } },
    async walk(page) {
      // The hold precedes the purchase, and `arrived` makes sure that the payment is under way
      // when the player leaves.
      const { arrived, release } = await hold(page, 'wager/buy');
      await buy(page);
      await arrived;
      await tap(page, 'Exit');
      await readMessage(page, 'Please check your transaction history');
      release();
    },
  },
];

walk([
  ...left('game', {}),
  ...left('game of version 1', VERSION_1),
  {
    road: 'a game that was played to its end',
    event: 'its exit before the server has heard of that, and the next game',
    visit: JADEVAULT,
    async walk(page) {
      await buy(page);
      await refuse(page, { kind: 'slow', method: 'PUT', path: 'wager/buy' });
      await tap(page, 'Reveal all');
      await tap(page, 'Exit');
      // This second purchase is the check: its taps succeed only if the unfinished report on the
      // first game doesn't block the next.
      await buy(page);
    },
  },
  {
    road: 'the purchase of a game',
    event: 'a sign-out in another tab',
    visit: JADEVAULT,
    async walk(page) {
      const payment = await hold(page, 'wager/buy');
      await buy(page);
      await signOutDuring(payment, page);
    },
  },
  {
    road: 'a game that is paid',
    event: 'a second tab, in which somebody else signs in',
    visit: JADEVAULT,
    async walk(page) {
      await buy(page);
      await openFields(page, 2);
      const second = await page.context().newPage();
      await second.goto(page.url().replace(/#.*/, '#menu'));
      await signedInAs(second, 'Sam');
      // The same player in a second tab must not disturb the running game, which is played to its
      // win here.
      await openFields(page, 5, 7);
      await tap(page, 'Reveal all');
      await game(page).getByText('You won $50').waitFor();

      await press(second, 'Sign Out');
      await page.locator('#gameIframe').waitFor({ state: 'detached' });
      await readMessage(second, 'successfully signed out');
      await openSignIn(second);
      await typeCredentials(second, 'toni@example.com');
      await signedInAs(page, 'Toni');
      // The first tab follows the new player by itself: it is on the home page, and no dialog of
      // the earlier game is left over it.
      expect([new URL(page.url()).hash, await page.getByRole('dialog').count()]).toEqual(['', 0]);
    },
  },
]);

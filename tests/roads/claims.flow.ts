/*
 * Scenarios that interrupt a claim for a winning ticket: by leaving the page, by hasty taps around
 * the question after "Cancel", and by a session that runs out. The helpers build on each other:
 * `claimTicket` leads from a scan to the first step, `fillFirstStep` goes on to the second, and
 * `beginClaim` adds the end of the session. Much turns on the tax number, which must come back
 * masked for the same player and be gone for another.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { goTo } from '../support/buying';
import { whenQuiet } from '../support/network';
import { scan } from '../support/phone';
import { walk } from '../support/roads';
import { outliveSession } from '../support/session';
import { signedInAs, signInPopup, typeCredentials } from '../support/signIn';
import { press } from '../support/wizard';

const taxNumber = (page: Page) => page.getByLabel(/^SSN\/ITIN/);

/**
 * Expects the first step to be open and returns only once the second is shown, so callers can
 * navigate at once without cutting off the change of step.
 */
async function fillFirstStep(page: Page) {
  await taxNumber(page).fill('123450987');
  await page.getByLabel('Confirm SSN').fill('123450987');
  await page.getByLabel(/^Payment Method/).selectOption('Check');
  await page.getByLabel(/^ID Type/).selectOption('Drivers License');
  await page.getByLabel(/^ID Number/).fill('D-77');
  await press(page, 'Continue');
  await page.getByRole('img', { name: 'Step 2 of 6' }).waitFor();
}

/** With the tax number typed, up to the second step; then the session runs out and is asked for over the page. */
async function beginClaim(page: Page) {
  await fillFirstStep(page);
  await outliveSession(page);
  // Going back is the move that meets the ended session and makes the page ask for a sign-in.
  await page.goBack();
  await signInPopup(page).getByText('Your session has timed out.').waitFor();
}

/**
 * Works from whichever page is open, as it navigates to the scanner itself. It can therefore run
 * twice in one scenario, with the same ticket both times.
 */
async function claimTicket(page: Page) {
  await goTo(page, 'barcodeScanner/home');
  await press(page, 'Scan my Ticket now');
  await scan(page, '0412031000000217583800');
  await press(page, 'Mobile Claim');
  await taxNumber(page).waitFor();
}

walk([
  {
    road: 'a claim',
    event: 'a link to another page, and the ticket is checked again',
    visit: { route: 'myClaims' },
    async walk(page) {
      await claimTicket(page);
      await fillFirstStep(page);
      await goTo(page, 'myClaims');
      await page.getByRole('heading', { name: 'My Claims' }).waitFor();
      await claimTicket(page);
      // The typed 123450987 comes back as five stars and its last four digits, though the claim
      // was left and begun anew by a scan.
      expect(await taxNumber(page).inputValue()).toBe('*****0987');
    },
  },
  {
    road: 'a claim',
    event: 'a double tap on "No", which lies over a row that leads away',
    visit: { route: 'mobileClaims/stepFive' },
    async walk(page) {
      await press(page, 'Cancel');
      // The first click closes the question, and the second lands on what lay beneath it. The
      // unchanged hash shows that the row there didn't take it.
      await page.getByRole('button', { name: 'No', exact: true }).dblclick();
      await whenQuiet(page);
      expect(new URL(page.url()).hash).toBe('#mobileClaims/stepFive');
    },
  },
  {
    road: 'a claim',
    event: 'a tap elsewhere right after "No"',
    visit: { route: 'mobileClaims/stepFive' },
    async walk(page) {
      // Measured before the question covers the button, since the mouse below needs bare
      // coordinates. The click goes 9 pixels inside the corner, and must reach "Cancel" and bring
      // the question up again.
      const { x = 0, y = 0 } = (await page.getByRole('button', { name: 'Cancel' }).boundingBox()) ?? {};
      await press(page, 'Cancel');
      await page.getByRole('button', { name: 'No', exact: true }).click();
      // The mouse doesn't wait, as a locator would, until the place takes taps.
      await page.mouse.click(x + 9, y + 9);
      await page.getByRole('button', { name: 'No', exact: true }).waitFor();
    },
  },
  {
    road: 'a claim',
    event: 'the session runs out and the same player comes back',
    visit: { route: 'mobileClaims/stepOne' },
    async walk(page) {
      await beginClaim(page);
      // The way back is held up by the sign-in: the second step still lies under the popup, and
      // the first appears after the credentials.
      await page.getByRole('img', { name: 'Step 2 of 6' }).waitFor();
      await typeCredentials(page);
      await expect.poll(() => taxNumber(page).inputValue()).toBe('*****0987');
    },
  },
  {
    road: 'a claim',
    event: 'the session runs out and another player signs in',
    visit: { route: 'mobileClaims/stepOne' },
    async walk(page) {
      await beginClaim(page);
      await typeCredentials(page, 'toni@example.com');
      await signedInAs(page, 'Toni');
      // Another player doesn't inherit the page, but lands on the home page, whose hash is empty.
      // The claim opened afresh then has to show an empty tax number.
      expect(new URL(page.url()).hash).toBe('');
      await goTo(page, 'mobileClaims/stepOne');
      expect(await taxNumber(page).inputValue()).toBe('');
    },
  },
]);

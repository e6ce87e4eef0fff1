/*
 * Checks scanned tickets as a visitor and as a kept player, and follows each result to what it
 * offers: a claim, the second chance or the advice on claiming. The four barcodes stand for the
 * outcomes, and `check` takes a code from the scan button to the expected text in the dialog.
 * Tests without `keptPlayer` start signed out and sign in only when an offer demands it.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { scan } from './support/phone';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { typeCredentials } from './support/signIn';

const player = usePlayer();
const SMALL_WIN = '0412031000000116791900';
const TO_BE_CLAIMED = '0412031000000217583800';
const LOSER = '0412031000000412167600';
const CLAIMED_BY_SAM = '0170400311806510027719460342';

const button = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name });
/**
 * Gives a function, not a string, so that `expect.poll` reads the address afresh at each attempt.
 */
const routeOf = (page: Page) => () => new URL(page.url()).hash;

async function check(page: Page, code: string, expected: string) {
  // The button's name depends on whether a result is already shown, and the pattern takes both, so
  // `check` can be called several times in a row on one page.
  await page.getByRole('button', { name: /^Scan (my Ticket now|Another Ticket)$/ }).click();
  await scan(page, code);
  await page.getByRole('dialog').getByText(expected).waitFor();
}

test('a visitor checks tickets from the home page, and signs in to claim one', async () => {
  const page = await player.open({ expectedErrors: /500/ });
  await page.getByRole('button', { name: 'Check My Ticket' }).first().click();
  await page.getByRole('dialog', { name: 'Did I Win?' }).waitFor();
  await expectAccessible(page);
  await check(page, LOSER, 'Your ticket is not a winner.');
  // Refuses one inquiry only. The scan on the next line uses it up, and the same barcode gets its
  // answer when it is sent again with OK.
  await refuse(page, { kind: 'error', path: '/inquire', times: 1 });
  await check(page, SMALL_WIN, 'Unable to process your request');
  // `count` does not wait, but `check` has already seen the error, so the loser's result has to be
  // gone by now.
  expect(await page.getByText('not a winner').count()).toBe(0);
  await button(page, 'Scan Another Ticket').click();
  // After a failure the barcode stays in the field, so the player can send it again without
  // another scan.
  expect(await page.getByRole('textbox', { name: 'Barcode' }).inputValue()).toBe(SMALL_WIN);
  await button(page, 'OK').click();
  await page.getByRole('dialog').getByText('$275.00').waitFor();
  // A win of $275.00 is offered no mobile claim, while the $2,870.00 below is.
  expect(await button(page, 'Mobile Claim').count()).toBe(0);
  await check(page, TO_BE_CLAIMED, '$2,870.00');
  await expectAccessible(page);
  await button(page, 'Mobile Claim').click();
  await typeCredentials(page);
  // The claim's route follows some time after the sign-in, so the address is polled for up to 15
  // seconds.
  await expect.poll(routeOf(page), { timeout: 15_000 }).toContain('#mobileClaims/');
});

test('a browser, which can sign no inquiry, says so before a barcode is typed', async () => {
  // No platform is given, so this is a browser, and with the mock inquiry off the message takes
  // the place of the scan button.
  const page = await player.open({ route: 'barcodeScanner/home', switches: { mockTicketInquiry: false } });
  await page.getByRole('dialog').getByText('A browser cannot check tickets').waitFor();
  expect(await button(page, 'Scan my Ticket now').count()).toBe(0);
  await expectAccessible(page);
});

test('a loser enters the second chance, past the question of age and the sign-in', async () => {
  const page = await player.open({ route: 'barcodeScanner/home', platform: 'Android' });
  await check(page, LOSER, 'Your ticket is not a winner.');
  await button(page, 'Enter Second Chance').click();
  await page.locator('#ageVerificationPopup [data-element=confirm]').click();
  await typeCredentials(page);
  await page.getByText('has entered into a Second Chance draw').waitFor();
});

test('a claimed ticket leads to its claim, and the rating question waits for its turn', async () => {
  const switches = { appRatePopupWinsValue: 1 };
  const page = await player.open({ route: 'barcodeScanner/home', prepare: keptPlayer(), switches });
  await check(page, CLAIMED_BY_SAM, '$1,000.00');
  // The kept player is known to have claimed this ticket, so its claim status is offered instead
  // of a new claim.
  expect(await button(page, 'Mobile Claim').count()).toBe(0);
  await button(page, 'Check The Claim Status').click();
  // The rating question comes up only after the button above was pressed, and has to be answered
  // before the claim's details can be reached.
  await button(page, 'No, Thanks').click();
  await page.getByRole('dialog', { name: 'Claim Details' }).getByText('High Tide').waitFor();
});

test('a visitor who signs in to claim a ticket is led to the claim that was made before', async () => {
  const page = await player.open({ route: 'barcodeScanner/home' });
  await check(page, CLAIMED_BY_SAM, '$1,000.00');
  // For a visitor the same ticket still offers a claim; that there already is one comes out after
  // the sign-in.
  await button(page, 'Mobile Claim').click();
  await typeCredentials(page);
  await page.getByRole('dialog', { name: 'Claim Details' }).getByText('High Tide').waitFor();
});

test('a winner reads how to claim, looks for a retailer and comes back', async () => {
  const page = await player.open({ route: 'barcodeScanner/home' });
  await check(page, SMALL_WIN, '$275.00');
  await button(page, 'How to claim').click();
  await page.getByRole('tab', { name: 'Tax requirements' }).click();
  await page.getByText('Federal income tax.').waitFor();
  await page.getByRole('tab', { name: 'How to claim a prize' }).click();
  await expectAccessible(page);
  await page.getByRole('link', { name: 'Find a Retailer' }).first().click();
  // The retailer link brings up a dialog, which has to be closed before the header's back button
  // can be clicked.
  await page.getByRole('dialog').press('Escape');
  await page.locator('#header').getByRole('button', { name: /back/i }).click();
  await page.getByText('Helpful Resources').waitFor();
});

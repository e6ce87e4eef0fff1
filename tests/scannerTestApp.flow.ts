/*
 * Drives the app in its barcode scanner mode, through both of the kits it offers. The first test
 * follows one page from choosing a kit through the expected value, the counted reads and the log
 * to the exit, so each step builds on the state left by the one before. The second opens the app
 * without naming a platform, and there a scan has to end in a message.
 */
import { expect, test } from 'vitest';
import { scan, toldByPhone } from './support/phone';
import { expectAccessible, usePlayer } from './support/player';

const player = usePlayer();
const switches = { appMode: 'barcodeScanner' };

test('a tester sets a barcode, counts good and bad reads of it, shares the log and leaves', async () => {
  const page = await player.open({ platform: 'Android', switches });
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const dismiss = async (text: string) => {
    // The text has to be on screen before Escape is sent, or the key would arrive too early and
    // leave the message open for the next tap.
    await page.getByText(text).waitFor();
    await page.keyboard.press('Escape');
  };
  const results = page.getByRole('status').filter({ hasText: 'Expected value' });

  await page.getByRole('link', { name: 'Glimbeam' }).click();
  await tap('Get Last Image');
  await dismiss('There is no image of a scan yet');
  await tap('Scan');
  // Looks like markup on purpose: the message below is found only if the tags are shown as plain
  // text.
  await scan(page, '<i>7</i>');
  await dismiss('Scanned code: <i>7</i>');

  await tap('Start Logs Recording');
  await tap('Set Test');
  // This scan sets the expected value and is no read. Afterwards 0412 is the one good read, 0413
  // and the failed scan are the two bad ones, and the cancelled scan counts as neither.
  await scan(page, '0412');
  await results.waitFor();
  await tap('Scan');
  await scan(page, '0412');
  await tap('Scan');
  await tap('Cancel');
  await dismiss('The scanner was closed');
  await tap('Scan');
  await scan(page, '0413');
  await page.getByText('/pictures/scan-5.jpg').waitFor();
  await tap('Scan');
  await tap('Fail');
  await dismiss('An unknown error occurred');
  // The s flag lets the dots run across line breaks, so the pattern checks the order of the parts
  // as well.
  expect(await results.innerText()).toMatch(/I2OF5.*0412.*Error: CAMERA_BUSY.*Good: 1.*Bad: 2/s);
  await expectAccessible(page);

  await tap('Stop Logs Recording');
  await tap('Get Logs');
  await tap('Send');
  await expect.poll(async () => (await toldByPhone(page)).join()).toContain('addBadResult: 2');

  await tap('Exit');
  await tap('Confirm');
  await page.getByRole('heading', { name: 'Available SDKs' }).waitFor();
  await expectAccessible(page);
  await page.getByRole('link', { name: 'Stripewise' }).click();
  // The value set for the first kit must not turn up in the second.
  await page.getByText('No test has been set yet').waitFor();
  expect(await page.getByRole('button', { name: 'Get Last Image' }).count()).toBe(0);
});

test('an unknown kit leads back to the list, and in a browser no kit scans', async () => {
  const page = await player.open({ switches, route: 'barcodeScannerTestApp/sdk/Stripewise' });
  await page.getByText('Selected SDK is not yet implemented').waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('link', { name: 'Stripewise' }).click();
  await page.getByRole('button', { name: 'Scan', exact: true }).click();
  await page.getByText('Plugin is not initialized').waitFor();
});

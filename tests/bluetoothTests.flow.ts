/*
 * Runs the app's Bluetooth test pages on an Android visit with the test page switched on. One test
 * works through a stand-alone run and follows its log into a file, first with the storage full and
 * then with room. The other leaves an integrated run going while a ticket is bought, then returns
 * to see that the purchase was recorded. What the phone was told is the source for the written
 * file, which is opened to check its text.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { asBuyer, buildTicket, confirm, thanks } from './support/buying';
import { setSwitch, toldByPhone } from './support/phone';
import { expectAccessible, usePlayer } from './support/player';
import { readMessage } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();

/**
 * Takes the last "Wrote the file" line among what the phone was told and splits it at the colon
 * into name and address. It has to be called after the sharing is done, since an earlier call
 * would find no such line.
 */
async function lastFile(page: Page) {
  const line = (await toldByPhone(page)).filter((each) => each.startsWith('Wrote the file')).at(-1) ?? '';
  const [, name, address = ''] = /file (\S+): (.*)/.exec(line) ?? [];
  // A second tab leaves the page under test on its route.
  const reader = await page.context().newPage();
  await reader.goto(address);
  return { name, text: await reader.locator('body').innerText() };
}

test('a tester runs two hand-overs in the central role, and shares their log once there is room for it', async () => {
  const page = await player.open({ route: 'debug', platform: 'Android', switches: { enableBleTestpage: true } });
  await page.getByRole('link', { name: /Central Mode/ }).click();
  await press(page, 'Get Logs');
  await page.getByText('No Logs found !!!').waitFor();

  await page.getByLabel('Iterations').fill('2');
  await page.getByLabel('Sleep time').fill('0');
  await press(page, 'Start Test');
  await page.getByText('stopTest called').waitFor();
  // The storage fills up after the run has stopped, so the failure belongs to writing the log and
  // not to the test. The summary still has to count both iterations.
  await setSwitch(page, 'storageFull');
  await press(page, 'Get Logs');
  await readMessage(page, 'Failed file write: No space left');
  await page.getByRole('row', { name: 'CentralMode Success : 2' }).waitFor();
  await expectAccessible(page);

  await setSwitch(page, 'storageFull', false);
  await press(page, 'Get Logs');
  await page.getByRole('dialog', { name: 'Share' }).getByRole('button', { name: 'Send' }).click();
  await press(page, 'Cancel');
  await page.getByRole('heading', { name: 'Debug' }).waitFor();
  // The `s` flag lets the dots cross line breaks, so the pattern also fixes the order: the first
  // record, the summary, then the raw lines below it.
  expect(await lastFile(page)).toEqual({
    name: expect.stringMatching(/^blePeripheral_log_\d+\.log$/),
    text: expect.stringMatching(/^{"type":"ble".*"sucessMode":"CENTRAL".*Test Summary.*Ignore lines below.*"ble"/s),
  });
});

test('the integrated test runs on while the tester buys a ticket, and shows its record', async () => {
  const switches = { enableBleTestpage: true, venuo: true, wagerPurchaseProtocol: 'BLE' };
  const page = await player.open(asBuyer({ route: 'bleIntegratedModeTest', platform: 'Android', switches }));
  await press(page, 'Start Test');
  await buildTicket(page);
  await press(page, 'Buy Now');
  await confirm(page);
  await thanks(page).waitFor();

  // Changing the fragment alone does not load the document again, so the run begun before the
  // purchase can still be going. The disabled start button below confirms that it is.
  await page.evaluate(() => location.assign('#bleIntegratedModeTest'));
  await page.getByText('TERMINAL_ACKNOWLEDGEMENT').waitFor();
  expect(await page.getByRole('button', { name: 'Start Test' }).isDisabled()).toBe(true);
  await press(page, 'Stop Test');
  await press(page, 'Display Test Summary');
  await page.getByRole('row', { name: 'Success Count : 1' }).waitFor();

  // The one purchase was counted as a success. After clearing, the same summary has to start again
  // from zero iterations.
  await press(page, 'Clear Log');
  await press(page, 'Display Test Summary');
  await page.getByRole('row', { name: 'Total Iterations : 0' }).waitFor();
});

/*
 * Checks the pages that inform the player, such as terms, privacy and balances, and the setting
 * for the text size. Documents are answered by a route set in `prepare`, and what the app hands to
 * the phone is read back through `toldByPhone`. The chosen text size is kept in the browser's
 * storage, which the first test fills and the last one checks across a reload.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { setSwitch, toldByPhone } from './support/phone';
import { expectAccessible, usePlayer } from './support/player';
import { readMessage } from './support/signIn';

const player = usePlayer();

const answerDocuments = (records: object[]) => (page: Page) =>
  page.route('**/session.getContentDetails.json*', (route) => route.fulfill({ json: records }));

// The two amounts differ by a space after the dollar sign. Their first digit can't be 0, so "$
// 1,234.56" fits and "$ 0.00" doesn't.
test.each([
  ['player/contact', 'ATTN: <Add Department>'],
  ['player/faq', 'You must be 18 or older'],
  ['player/privacy', 'We sell nothing about you'],
  ['player/tandc', 'One person has one account.'],
  ['player/responsibleGaming', 'Underage Gambling'],
  ['player/supportedNetworks', 'location services supports AT&T'],
  ['player/appSettings', 'Customize the text size'],
  ['player/walletbalance', /^\$ [1-9][\d,]*\.\d\d$/],
  ['player/balance', /^\$[1-9][\d,]*\.\d\d$/],
])('%s can be read on the narrowest phone in the largest text', async (route, text) => {
  const page = await player.open({
    route,
    context: { viewport: { width: 320, height: 640 } },
    async prepare(page) {
      await keptPlayer()(page);
      // Runs before the page's own scripts, so the app finds the size when it starts.
      await page.addInitScript(() => localStorage.setItem('root-font-size', '18'));
    },
  });
  await page.locator('#pageContent').getByText(text).first().waitFor();
  await expectAccessible(page);
  // Content wider than the area would raise `scrollWidth` above 320 and make the page scroll
  // sideways.
  expect(await page.locator('#pageContent').evaluate((area) => area.scrollWidth)).toBe(320);
});

test('links in the terms lead out of the app once, to what they read where that is an address', async () => {
  // Two links read as an address or a number that differs from their `href`, and there the text
  // wins. "write" and "call" are neither, so the `href` counts.
  const webHtml = `<a href="mailto:a@x.example">b@x.example</a> <a href="mailto:c@x.example">write</a>
    <a href="tel:1800">(800) 555-0167</a> <a href="tel:1877">call</a>`;
  const page = await player.open({
    route: 'player/tandc',
    platform: 'iOS',
    prepare: answerDocuments([{ webHtml, smsHtml: '&lt;p&gt;Answer STOP&lt;/p&gt;' }]),
  });
  await page.getByRole('tab', { name: 'SMS' }).click();
  // The SMS text arrives with escaped tags; the exact match fails if they are shown as text.
  await page.getByText('Answer STOP', { exact: true }).waitFor();
  await page.getByRole('tab', { name: 'WEBSITE' }).click();
  for (const link of await page.getByRole('tabpanel').getByRole('link').all()) await link.click();
  // Keeps what follows the marker; an entry without it yields nothing.
  const opened = async () => (await toldByPhone(page)).flatMap((told) => told.split('Another app opens ').slice(1));
  await expect.poll(opened).toEqual(['mailto:b@x.example', 'mailto:c@x.example', 'tel:(800) 555-0167', 'tel:1877']);

  await setSwitch(page, 'noSim');
  await page.getByRole('link', { name: 'call' }).click();
  await readMessage(page, 'This device does not have a SIM card');
  // Still four, so without a SIM card the call wasn't handed on.
  expect(await opened()).toHaveLength(4);
});

test.each([
  ['player/privacy', 'Unable to load content'],
  ['player/tandc', 'An error occurred'],
])('%s tells that its text did not come, and leads home', async (route, message) => {
  const page = await player.open({
    route,
    expectedErrors: /404/,
    prepare: (page) => page.route('**/session.getContentDetails.json*', (call) => call.fulfill({ status: 404 })),
  });
  await readMessage(page, message);
  await page.getByRole('heading', { name: 'Draw Games' }).waitFor();
});

test('the text size stays within its ends, and outlives the run', async () => {
  const page = await player.open({ route: 'player/appSettings' });
  const size = () => page.evaluate(() => getComputedStyle(document.documentElement).fontSize);
  await page.getByRole('slider').fill('17');
  // The first press goes from 17 to 18, the upper end; the second must change nothing.
  for (const _tap of [1, 2]) await page.getByRole('button', { name: 'Increase text size' }).press('Enter');
  await page.reload();
  expect([await page.getByRole('slider').inputValue(), await size()]).toEqual(['18', '18px']);
  await page.getByRole('button', { name: 'Reset to default' }).click();
  await page.getByRole('button', { name: 'Decrease text size' }).press('Enter');
  expect(await size()).toBe('13px');
});

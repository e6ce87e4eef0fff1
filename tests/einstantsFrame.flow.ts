/*
 * Tests the page that runs a game inside a frame, apart from the buying app: through a developer's
 * test page, under a foreign site, and on its own with a bridge put in by the test. Results are
 * read from what the page passes outwards, be it an alert, the script requests it makes or a value
 * left in `localStorage`.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, inject, onTestFinished, test } from 'vitest';
import { game, openFields, tap } from './support/einstants';
import { expectAccessible, usePlayer } from './support/player';

const player = usePlayer();
const openTestPage = (expectedErrors?: RegExp) =>
  player.open({ features: 'all', switches: { appMode: 'einstants' }, expectedErrors });

test('a developer loads parameters from a file, tries the game, and finds them again after a restart', async () => {
  const page = await openTestPage();
  await page.getByLabel('configUrl').fill('/content/dam/einstants/test-page.json');
  await page.getByRole('button', { name: 'Load Config File' }).click();
  await page.getByLabel('Send additional parameters').check();
  await page.getByLabel('revealVersionId').waitFor();
  await page.getByLabel('ticketId').fill('123');
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Load', exact: true }).click();

  await tap(page, 'Try for free');
  await openFields(page, 1);
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await page.keyboard.press('Escape');
  await tap(page, 'Reveal all');
  await game(page).getByText('You would have won $50').waitFor();
  await tap(page, 'Exit');
  await page.getByRole('dialog', { name: 'Alert' }).getByText('"message": "close"').waitFor();

  await page.reload();
  // The first option has index 0, so this picks the second. The file isn't loaded again after the
  // restart, so the value that follows comes from what the page kept.
  await page.getByLabel('recentConfig').selectOption({ index: 1 });
  expect(await page.getByLabel('revealVersionId').inputValue()).toBe('90131');

  await page.getByRole('button', { name: 'Add custom parameter' }).click();
  await page.getByRole('textbox', { name: 'Enter the parameter name' }).fill('autoRevealEnabled');
  await page.keyboard.press('Enter');
  // Capitals count as well: 'FALSE' takes the "Reveal all" button away. A field is opened before
  // the button is counted, since `count` would also give 0 for a game not drawn yet.
  await page.getByLabel('autoRevealEnabled').fill('FALSE');
  await page.getByRole('button', { name: 'Load', exact: true }).click();
  await tap(page, 'Try for free');
  await openFields(page, 1);
  expect(await game(page).getByRole('button', { name: 'Reveal all' }).count()).toBe(0);
});

test.each([
  ['is missing', '/content/dam/einstants/reveals/0-0'],
  ['lies outside the game folders', '/local-run/standin/game'],
])('a game whose script %s ends with an error', async (_, folder) => {
  const page = await openTestPage(/404/);
  const scripts: string[] = [];
  // Set up before "Load", so that no script request is missed.
  page.on('request', (request) => request.url().endsWith('/game.js') && scripts.push(request.url()));
  await page.getByLabel('urlGameFolder').fill(folder);
  await page.getByLabel('urlHarnwickFolder').fill('/content/dam/einstants/reveals/harnwick1');
  await page.getByRole('button', { name: 'Load', exact: true }).click();
  await page.getByText('"errorCode": "GENERIC"').waitFor();
  // Both rows end in the same error, but by different ways: the folder under '/content' is asked
  // for its script once and gives a 404, while '/local-run/standin/game' is turned down before any
  // request.
  expect(scripts).toHaveLength(folder.startsWith('/content') ? 1 : 0);
});

test("under another site the frame's page does not start", async () => {
  // Port 0 lets the system choose a free one. A different port is already a different origin,
  // which is all this test needs of "another site".
  const site = createServer((_, response) =>
    response
      .setHeader('Content-Type', 'text/html')
      .end(`<iframe src="${inject('address')}/eInstanceWraper.html"></iframe>`),
  ).listen(0, '127.0.0.1');
  onTestFinished(() => void site.close());
  await once(site, 'listening');
  const page = await player.open({ address: `http://127.0.0.1:${(site.address() as AddressInfo).port}/` });
  await page.frameLocator('iframe').getByRole('status', { name: 'Loading' }).waitFor();
  const [, frame] = page.frames();
  await frame?.waitForLoadState();
  // The main frame comes first in `frames()`, so the second is the embedded one. Were it absent,
  // the result would be `undefined` and the check would fail rather than pass by accident.
  expect(await frame?.evaluate(() => 'receiveMessage' in window)).toBe(false);
});

test("in an activity of its own the page takes the bridge's configuration, and hands a controller's error back", async () => {
  const page = await player.open({
    address: `${inject('address')}/eInstanceWraper.html`,
    expectedErrors: /is required but no value was found/,
    prepare: (opened) =>
      opened.addInitScript(() => {
        // All three bridge methods write to the same key, and the last call wins. A call without a
        // text leaves 'closed', which tells a plain close from one that hands something back.
        const keep = (text = 'closed') => localStorage.setItem('passed', text);
        window.jsinterface = { close: keep, closeAndPass: keep, passData: keep };
        window.storageData = { accessToken: 'of the app' };
        window.xWalkParameters = {
          data: { assetsToEmbed: ['site/game/einstants/libs/Harnwick.js'], configObject: {} },
        };
      }),
  });
  // The match is exact: the token has been copied from `storageData`, and the empty `configObject`
  // has come back as error 20782, with no other key in the storage.
  await expect
    .poll(() => page.evaluate(() => ({ ...localStorage })))
    .toEqual({ accessToken: 'of the app', passed: expect.stringContaining('"errorCode":"20782"') });
});

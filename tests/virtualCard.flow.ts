/*
 * Shows the player's card as a barcode, reads it back from the picture, and follows the screen's
 * brightness as the phone was told it. The card comes either from the player's account or from a
 * number in the address. Further tests replace one answer of the platform, and expect a message
 * and no barcode.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { goTo } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { toldByPhone } from './support/phone';
import { expectAccessible, usePlayer } from './support/player';
import { readInterleaved } from './support/readCode';
import { readMessage } from './support/signIn';

const player = usePlayer();

const CARD = 'player/managepersonalinfo/virtualCard';
const barcode = (page: Page) => page.getByRole('img', { name: 'Barcode Image' });
/**
 * The kept player is prepared first, because Playwright asks the route added last before the
 * earlier ones, so this answer wins.
 */
const answering = (address: string, json: object) => async (page: Page) => {
  await keptPlayer()(page);
  await page.route(address, (route) => route.fulfill({ json }));
};

test('a terminal reads the card from a screen that is bright until the card is left', async () => {
  const page = await player.open({ route: 'myAccount', platform: 'Android', prepare: keptPlayer() });
  // Picks the number before each " %" out of everything the phone was told, oldest first. With
  // none yet it gives null, and the poll tries again.
  const brightness = async () => JSON.stringify(await toldByPhone(page)).match(/\d+(?= %)/g);
  await page.getByRole('link', { name: 'Virtual Card' }).click();
  await page.getByText('Player Card ID: 71').waitFor();
  expect(await readInterleaved(barcode(page))).toBe('60412200719834');
  expect((await barcode(page).boundingBox())?.height).toBe(225);
  await expectAccessible(page);
  await expect.poll(brightness).toEqual(['100']);

  // Leaving the player's own card adds 40 to the list, while the number in the address gets a
  // barcode without a Player Card ID.
  await goTo(page, `${CARD}/123456789012`);
  await expect.poll(brightness).toEqual(['100', '40']);
  await page.getByText('Player Card ID').waitFor({ state: 'detached' });
  expect(await readInterleaved(barcode(page))).toBe('123456789012');
});

// An interleaved barcode holds digits in pairs, so a number of 13 cannot be drawn. The second case
// is a player without cards.
test.each([[[{ id: 5, number: '1234567890123' }]], [[]]])(
  'the cards %j give one alert and no barcode',
  async (cards) => {
    const page = await player.open({ route: CARD, prepare: answering('**/self/cards', cards) });
    await readMessage(page, 'An error occurred');
    // A click needs its target uncovered, so this shows that no second alert followed the closed
    // one.
    await page.getByText('Player Card ID').click();
    expect([await barcode(page).count(), await page.getByRole('dialog').count()]).toEqual([0, 0]);
  },
);

test.each([CARD, `${CARD}/123456789012`])('where the self-excluded get no barcode, %s has none', async (route) => {
  const page = await player.open({
    route,
    switches: { allowGenerateVirtualCardIfSelfExcluded: false },
    prepare: answering('**/session-check*', { acl: { self_excluded: true } }),
  });
  await page.getByRole('dialog').getByText('Player self excluded').waitFor();
  expect(await page.locator('.barcode').count()).toBe(0);
});

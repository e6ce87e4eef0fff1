/*
 * Follows a signed-in player who picks the second of two recent plays, fills the cart with ten
 * tickets of it, and is then refused one more.
 */
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { expectAccessible, usePlayer } from './support/player';

const player = usePlayer();

test('a player takes up an old wager, and as many tickets of it as the cart holds', async () => {
  const page = await player.open({ features: 'sales', route: 'game/powerball/wizard/1', prepare: keptPlayer() });
  await page.getByRole('button', { name: 'Recent Play' }).click();
  const popup = page.getByRole('dialog', { name: 'Powerball Recent Plays' });
  await popup.getByText('1 / 2').waitFor();
  await expectAccessible(page);
  await popup.getByRole('button', { name: 'Next' }).click();
  await popup.getByText('2 / 2').waitFor();
  // Both slides have a Select button, so the second one is taken to match the slide on show.
  await popup.getByRole('button', { name: 'Select' }).nth(1).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.locator('[data-qz-selector=qty]').selectOption('10');
  // Ten tickets for $80.00 make $8.00 for each.
  expect(await page.locator('[data-qz-selector=total]').innerText()).toBe('$80.00');
  await page.getByRole('button', { name: 'Add to Cart' }).click();
  await page.waitForURL('**#cart');

  await page.evaluate(() => {
    location.hash = '#game/powerball/wizard/2';
  });
  await page.getByRole('button', { name: 'Continue' }).click();
  // The first order already holds all ten places, so even a single further ticket goes over the
  // limit.
  await page.getByRole('button', { name: 'Add to Cart' }).click();
  await page.getByRole('dialog').getByText('Your shopping cart cannot have more than 10 items.').waitFor();
});

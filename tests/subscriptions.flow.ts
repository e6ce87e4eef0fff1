/*
 * Follows subscriptions through the list, their details and every change a buyer can make:
 * pausing, topping up, editing, cancelling and copying. Most checks look at what the page shows,
 * but the changes of state are also read from the request itself, because each one sends the
 * status along with the rest. That is how the tests tell whether an abandoned, lost or rejected
 * change slips into the next one.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { asBuyer, confirm, goTo } from './support/buying';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { readMessage } from './support/signIn';
import { choose, press } from './support/wizard';

const player = usePlayer();

const LIST = 'player/mysubscriptions';
const open = (route = LIST) => player.open(asBuyer({ route }));
const items = (page: Page) => page.getByRole('link', { name: /View info/ });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Finds the value through its label, which has to match in full, and reads it from the definition
 * next to it.
 */
const fact = (page: Page, label: string) => page.locator(`dt:text-is("${label}") + dd > span`).innerText();

async function openDetails(page: Page, game: string) {
  // A game can have more than one subscription, so the first is taken. The Copy button then tells
  // that the details are there; it is offered for cancelled ones, too.
  await items(page).filter({ hasText: game }).first().click();
  await button(page, 'Copy').waitFor();
}

/** Gives what the platform was sent for the tap. */
async function sentBy(page: Page, name: string) {
  // The wait begins before the tap so that a quick request is not missed. It takes the first PUT
  // of any kind, so no other may be under way.
  const sent = page.waitForRequest((request) => request.method() === 'PUT');
  await button(page, name).click();
  return (await sent).postDataJSON();
}

/** What the overlay says from now on: a success stands too briefly to be found by looking now and then. */
const noteCaptions = (page: Page) =>
  page.evaluateHandle(() => {
    // The list stays in the page and keeps growing. Callers hold a handle and get a copy of its
    // present state each time they ask for the value.
    const captions: unknown[] = [];
    const note = () => captions.push(document.querySelector('[data-qz-selector=loaderLabel]')?.textContent);
    new MutationObserver(note).observe(document.body, { childList: true, subtree: true });
    return captions;
  });

test('the list goes on, keeps its filter, and its last subscription is found after a reload', async () => {
  const page = await open('myAccount');
  await page.getByRole('link', { name: 'My Subscriptions' }).click();
  await expect.poll(() => items(page).count()).toBe(20);
  await items(page).last().scrollIntoViewIfNeeded();
  // The first load brings 20, and scrolling to the last of them brings the other three.
  await expect.poll(() => items(page).count()).toBe(23);
  await items(page).last().click();
  await button(page, 'Copy').waitFor();
  // The subscription opened here is the 23rd, beyond the first 20, so after the reload its details
  // cannot depend on the start of the list. Its 13 draws at $2.00 make the $26.00.
  await page.reload();
  expect([await fact(page, 'Draws To Date:'), await fact(page, 'Total spend to date:')]).toEqual(['13', '$26.00']);
  expect(await button(page, 'Edit').count()).toBe(0);

  await goTo(page, LIST);
  await press(page, 'Filter');
  await choose(page, 'CANCELLED');
  await expect.poll(() => items(page).locator('.badge').allInnerTexts()).toEqual(['CANCELLED', 'CANCELLED']);
  await expectAccessible(page);
  // There is no subscription with this number, so the app has to say so and return to the list.
  await goTo(page, `${LIST}/detail/1`);
  await readMessage(page, 'We cannot get your subscription.');
  await page.waitForURL(/mysubscriptions$/);
  // Two instead of 20 shows that the filter has survived the way to the details and back.
  await expect.poll(() => items(page).count()).toBe(2);
  await press(page, 'Create New Subscription');
  await page.getByRole('dialog').getByRole('link', { name: 'Mega Millions' }).click();
  await page.waitForURL(/#game\/mega\/wizard\/0$/);
});

test('from the home page one is paused, resumed, topped up and cancelled; an edit that was given up is not saved', async () => {
  const page = await open('');
  await page.getByRole('link', { name: 'Powerball $2.00 Boards 1' }).click();
  await button(page, 'Edit').waitFor();
  await expectAccessible(page);
  await button(page, 'Edit').click();
  await button(page, 'Quick Pick').click();
  await page.getByText('Number of Plays: 2').waitFor();
  // It renews itself for 26 draws at a time: that sum is no cost per draw.
  expect(await page.locator('[data-qz-selector=totalLabel]').innerText()).toBe('Total Price');
  // Leaves the edit with two plays unsaved. The pause below has to send one board, not two.
  await page.evaluate(() => history.back());

  const shown = await noteCaptions(page);
  expect(await sentBy(page, 'pause subscription')).toMatchObject({
    status: 'PAUSED',
    wager: { boards: { length: 1 } },
  });
  await expect.poll(() => shown.jsonValue()).toContain('Subscription Pause');
  // Switching the renewal on must carry the paused status along, or the change would resume the
  // subscription by accident.
  expect(await sentBy(page, 'enable')).toMatchObject({ status: 'PAUSED', autoTopUp: true });
  await button(page, 'disable').waitFor();
  expect(await sentBy(page, 'resume subscription')).toMatchObject({ status: 'ACTIVE', autoTopUp: true });
  await button(page, 'pause subscription').waitFor();
  await button(page, 'Cancel').click();
  await expect.poll(() => fact(page, 'Status:')).toBe('CANCELLED');
  // A cancelled subscription can no longer be changed, so copying is all that remains.
  expect(await page.locator('#pageContent').getByRole('button').allInnerTexts()).toEqual(['Copy']);
});

test('a pause whose answer was lost is not taken back by the next change', async () => {
  const page = await player.open({ ...asBuyer({ route: '' }), expectedErrors: /Failed to load resource/ });
  await page.getByRole('link', { name: 'Powerball $2.00 Boards 1' }).click();
  await button(page, 'Edit').waitFor();
  await refuse(page, { kind: 'answer-lost', path: '/subscriptions/', method: 'PUT', times: 1 });
  await button(page, 'pause subscription').click();
  await readMessage(page, 'Error');
  // The pause has reached the platform although its answer has not come back. The next change
  // therefore has to say PAUSED; the earlier ACTIVE would undo the pause.
  expect(await sentBy(page, 'enable')).toMatchObject({ status: 'PAUSED', autoTopUp: true });
});

test('a change that the platform rejects is told, and is no part of the next', async () => {
  const page = await open();
  await openDetails(page, 'Pick 6');
  await button(page, 'resume subscription').click();
  await readMessage(page, 'Error');
  expect(await fact(page, 'Status:')).toBe('PAUSED');
  // The opposite of the lost answer: the resumption was turned down, so the next change must not
  // send ACTIVE.
  expect(await sentBy(page, 'enable')).toMatchObject({ status: 'PAUSED', autoTopUp: true });
});

test.each([
  { game: 'Powerball', taps: ['Quick Pick', 'Continue'], price: '$4.00' },
  { game: 'Pick-3', taps: ['Continue', 'Quick Pick', 'Continue'], price: '$2.00' },
  { game: 'Blinkwin', taps: [], amount: '$3', price: '$3.00' },
])('an edited subscription to $game is saved, and active', async ({ game, taps, amount, price }) => {
  const page = await open();
  await openDetails(page, game);
  const id = await fact(page, 'Subscription ID:');
  await button(page, 'Edit').click();
  for (const name of taps) {
    await button(page, name).click();
    // The new play has to be counted before the next tap, or the wizard could move on without it.
    if (name === 'Quick Pick') await page.getByText('Number of Plays: 2').waitFor();
  }
  if (amount) await choose(page, amount);
  await button(page, 'Save').click();
  await openDetails(page, game);
  const facts = await Promise.all(['Subscription ID:', 'Status:', 'Cost Per Draw:'].map((label) => fact(page, label)));
  // The same number shows that the edit changed the subscription and did not buy another.
  expect(facts).toEqual([id, 'ACTIVE', price]);
});

test.each([
  ['Pick 6', '$2.00'],
  ['Pick-3', '$1.00'],
])('a copy of a subscription to %s is bought as a new one', async (game, price) => {
  const page = await open();
  await openDetails(page, game);
  await button(page, 'Copy').click();
  await press(page, /Activate/);
  await confirm(page);
  await page.waitForURL(/mysubscriptions$/);
  // One subscription to the game becomes two, so the original has to remain beside the copy.
  await expect.poll(() => items(page).filter({ hasText: game }).count()).toBe(2);
  // The new one stands first in the list. The double backslash puts a single one before the dollar
  // sign of the price, which would otherwise mean the end of the text.
  expect(await items(page).first().textContent()).toMatch(new RegExp(`${game}\\s+ACTIVE\\s+\\${price}`));
});

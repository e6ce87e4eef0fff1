/*
 * Sets, changes and switches off purchase triggers, by jackpot and by winning again, for a player
 * who is already signed in. The tests go from the list to a game's settings, save through `save`,
 * and compare both the request that left the page and what the list or the reopened form then
 * shows. Amounts are typed in dollars, or millions of dollars for a jackpot, but sent in cents.
 * The later tests make requests fail or lose their answers, and expect the page to show what the
 * platform really holds.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { readMessage } from './support/signIn';

const player = usePlayer();

const TRIGGERS = '/api/v1/triggers';
const LIST = 'player/purchasetriggers';

/**
 * The errors are tolerated in every test here, as several of them refuse or abort requests on
 * purpose.
 */
const open = (route: string) => player.open({ route, prepare: keptPlayer(), expectedErrors: /500|ERR_/ });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const enabling = (page: Page) => page.getByRole('switch', { name: /Do you want to enable/ });
/**
 * The link's name starts with the game and goes on with its state, as in "Mega Millions Inactive
 * Set Trigger". The case is ignored.
 */
const itemOf = (page: Page, game: string) => page.getByRole('link', { name: new RegExp(`^${game} `, 'i') });
const total = (page: Page) => page.locator('[data-qz-selector=total]').innerText();

/** Accepts the terms and saves; gives what the platform was sent. */
async function save(page: Page) {
  // `check` leaves a box alone that is already ticked, so `save` works on a new form and on a
  // reopened one.
  await page.getByLabel('I certify').check();
  // Creating and changing go to the same address and differ only in the method. Reading the list
  // is ruled out by GET, and requests to a path below the address, such as those of the switch, by
  // its ending. The wait has to begin before the click.
  const sent = page.waitForRequest((request) => request.url().endsWith(TRIGGERS) && request.method() !== 'GET');
  await button(page, 'Save').click();
  const { rule, state, actions } = (await sent).postDataJSON();
  return { method: (await sent).method(), rule, state, wager: actions[0].wager };
}

test('a jackpot trigger is set, and listed', async () => {
  const page = await open('myAccount');
  await page.getByRole('link', { name: 'Purchase Triggers' }).click();
  expect(await itemOf(page, 'Powerball').innerText()).toContain('$500 M');
  await expectAccessible(page);
  await page.getByRole('link', { name: 'Mega Millions Inactive Set Trigger' }).click();
  // The amounts stay shut until the trigger is enabled.
  expect(await button(page, '$100 M').isDisabled()).toBe(true);
  await enabling(page).check();
  // Pressed directly and not through `save`, which would wait for a request that an incomplete
  // form does not send.
  await button(page, 'Save').click();
  await page.getByText('You need to select at least one board').waitFor();

  await button(page, '$100 M').click();
  await button(page, 'add a play').click();
  // Each pick is waited for by its count before the next click, so no click is lost while the page
  // is still adding a play. The fifth one reaches the limit.
  for (let plays = 1; plays <= 5; plays++) {
    await button(page, 'Quick Pick').click();
    await page.getByText(`Number of Plays: ${plays}`).waitFor();
  }
  await page.getByText('You have reached Play purchase Limit').waitFor();
  // Deleting one of the five plays makes room again, which the return of Manual Pick shows. Four
  // plays at $5.00 are left, hence $20.00 here and a price of 2000 below.
  await page.locator('[data-qz-selector=deleteRowBtn]').first().click();
  await button(page, 'Manual Pick').waitFor();
  expect(await total(page)).toBe('$20.00');
  await expectAccessible(page);

  // In cents, $100 million is 100,000,000 × 100 = 10,000,000,000.
  expect(await save(page)).toMatchObject({
    rule: { name: 'Mega Millions Jackpot >= 100 M', definition: 'jackpot >= 10000000000' },
    wager: { gameName: 'Mega Millions', price: 2000, boards: { length: 4 } },
  });
  await readMessage(page, 'will be launched on the next matching jackpot');
  expect(await itemOf(page, 'Mega Millions').innerText()).toContain('$100 M');
});

test('a jackpot trigger is changed, keeps a fraction of a million, and is switched off', async () => {
  const page = await open(LIST);
  await itemOf(page, 'Powerball').click();
  // The kept player already has this trigger, at 500 million and $8.00.
  expect(await page.getByLabel(/^Amount/).inputValue()).toBe('500');
  expect(await total(page)).toBe('$8.00');
  // The amount is in millions: 1.5 becomes $1,500,000, or 150000000 cents in the rule below.
  // Rounding to whole millions would break it.
  await page.getByLabel(/^Amount/).fill('1.5');
  await page.getByRole('switch', { name: 'Power Play' }).check();
  expect(await total(page)).toBe('$12.00');
  const changed = await save(page);
  expect(changed).toMatchObject({
    method: 'PUT',
    rule: { definition: 'jackpot >= 150000000' },
    wager: { price: 1200 },
  });
  await readMessage(page, 'The trigger has been updated');

  await itemOf(page, 'Powerball').click();
  // Opened again and saved untouched, the form has to send exactly the same request, so the
  // fraction and Power Play must both have been read back from the trigger.
  expect(await save(page)).toEqual(changed);
  await readMessage(page, 'The trigger has been updated');

  await itemOf(page, 'Powerball').click();
  // The switch takes effect at once, without Save. Leaving by Cancel therefore still finds the
  // trigger inactive in the list.
  await enabling(page).click();
  await page.locator('fieldset:disabled').waitFor();
  await button(page, 'Cancel').click();
  await page.getByRole('link', { name: 'Powerball Inactive Set Trigger' }).waitFor();
});

test('the switch shows what the platform keeps, and Save leaves it so', async () => {
  const page = await open('game/powerball/jackpotTriggers');
  await enabling(page).waitFor();
  // The slash at the end aims at requests for a single trigger, which the switch sends. Only the
  // first is refused, so the second click below succeeds.
  await refuse(page, { kind: 'error', code: 'DOWN', path: `${TRIGGERS}/`, times: 1 });
  await enabling(page).click();
  await readMessage(page, 'We cannot disable the trigger');
  expect(await enabling(page).isChecked()).toBe(true);

  await enabling(page).click();
  await page.locator('fieldset:disabled').waitFor();
  // A reload drops what the page remembers, so the shut fieldset has to come from the platform.
  await page.reload();
  await page.locator('fieldset:disabled').waitFor();
  // This time the request does its work and only the answer is missing. The page has to end up
  // enabled all the same, and Save must send that state on.
  await refuse(page, { kind: 'answer-lost', path: `${TRIGGERS}/`, times: 1 });
  await enabling(page).click();
  await page.locator('fieldset:enabled').waitFor();
  expect((await save(page)).state).toBe('ENABLED');
});

// Prices are in cents and come from the boards: three Powerball boards at 300 make 900, five
// Pick-3 boards at a stake of 50 make 250, and one Blinkwin board for 5 draws at 100 makes 500.
// Only the listed properties are compared, so `boards` may hold more than its length and first
// entry.
test.each([
  ['Powerball', '$9 with Powerplay', { price: 900, boards: { length: 3, 0: { multiplier: true, quickpick: true } } }],
  ['Pick-3', '$2.50 Wager', { price: 250, stake: 50, boards: { length: 5 } }],
  ['Blinkwin', '$5 Wager', { price: 500, duration: 5, boards: { length: 1 } }],
])('winning again is set for %s, and found as it was left', async (game, offer, wager) => {
  const page = await open(LIST);
  await page.getByRole('tab', { name: 'Win Again' }).click();
  await itemOf(page, game).click();
  await enabling(page).check();
  // One more than the limit of 600. The message has to appear before the $25 button replaces the
  // amount with a valid one.
  await page.getByLabel(/^Amount/).fill('601');
  await page.getByRole('radio', { name: offer }).check();
  await page.getByText('Please enter 600 or less').waitFor();
  await button(page, '$25').click();
  await expectAccessible(page);
  expect(await save(page)).toMatchObject({ rule: { definition: 'prizeAmount >= 2500' }, wager });
  await readMessage(page, 'A new trigger has been created');

  expect(await itemOf(page, game).innerText()).toContain('$25');
  await itemOf(page, game).click();
  expect(await page.getByLabel(/^Amount/).inputValue()).toBe('25');
  expect(await page.getByRole('radio', { name: offer }).isChecked()).toBe(true);
});

test.each([true, false])('a trigger whose answer was lost is created once (it can be read: %s)', async (isRead) => {
  const page = await open('game/mega/winAgain');
  await enabling(page).check();
  // A comma is taken as the decimal sign, so this is $5.50, or 550 in the rule.
  await page.getByLabel(/^Amount/).fill('5,50');
  await page.getByRole('radio').first().check();
  await refuse(page, { kind: 'answer-lost', path: TRIGGERS, method: 'POST', times: 1 });
  let wasSent = false;
  await page.route(`**${TRIGGERS}*`, (route) => {
    const isSent = route.request().method() === 'POST';
    // Uses `wasSent` from before this request, so the POST itself always goes on. Requests after
    // it are aborted only if the trigger is not to be read; then the page cannot find out whether
    // it was created.
    const fails = wasSent && !isSent && !isRead;
    wasSent ||= isSent;
    return fails ? route.abort() : route.continue();
  });
  expect(await save(page)).toMatchObject({ method: 'POST', rule: { definition: 'prizeAmount >= 550' } });
  await readMessage(page, isRead ? 'A new trigger has been created' : 'We cannot create the trigger');
  if (isRead) return;
  await page.unrouteAll();
  // With reading possible again, the second Save has to find the trigger that the lost answer was
  // about, and change it instead of creating another.
  expect((await save(page)).method).toBe('PUT');
  await readMessage(page, 'The trigger has been updated');
});

test('triggers that cannot be read are not shown as inactive, and their settings stay shut', async () => {
  const page = await open(LIST);
  await itemOf(page, 'Powerball').waitFor();
  // Without `times` the refusal lasts, so the list cannot recover by asking again.
  await refuse(page, { kind: 'error', code: 'DOWN', path: TRIGGERS });
  await itemOf(page, 'Powerball').click();
  await readMessage(page, 'We cannot get triggers');
  await page.getByRole('tabpanel').getByText('We cannot get triggers').waitFor();
  expect(await itemOf(page, 'Powerball').count()).toBe(0);
});

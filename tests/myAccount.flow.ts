/*
 * Drives the account pages in a browser and checks both what they show and what they send. The
 * editing tests mostly come in through openProfile, open an entry with row, and end with save, or
 * with saved where the request body matters. A row's link carries its label and its value, so
 * finding it again after a save shows that the change reached the list. Steps within a test build
 * on each other, since later forms start from what earlier ones stored.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { loseNetwork, whenReadyForOffline } from './support/network';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';

const player = usePlayer();

/**
 * Narrows the hub to the links under comparison, so other links there don't disturb the lists
 * below. A new entry whose name matches has to be added to the lists where it appears.
 */
const SOME_ENTRIES = /upgrade|profile|claims|rewards|group play|mobile pref|login pref/i;
const lee = keptPlayer({ email: 'lee@example.com', registrationLevelName: 'light' });
const allOn = { allowClaims: true, allowRewards: true, allowGroupPlay: true, enableFingerprint: true };
const allOff = { allowClaims: false, allowRewards: false, allowGroupPlay: false, enableFingerprint: false };

// The lists are compared in page order. With the four switches off, "My profile" and "Mobile
// Preferences" remain, so these two don't depend on them; the light player lacks "Mobile
// Preferences" even with all four on.
test.each<[string, Visit, string[]]>([
  [
    'a full player, all switched on',
    { prepare: keptPlayer(), switches: allOn },
    ['My profile', 'My Claims', 'Rewards', 'Group Play', 'Mobile Preferences', 'Login Preferences'],
  ],
  [
    'a full player, all switched off',
    { prepare: keptPlayer(), switches: allOff },
    ['My profile', 'Mobile Preferences'],
  ],
  [
    'a light player',
    { prepare: lee, switches: allOn },
    ['UPGRADE TO REGISTERED ACCOUNT', 'My profile', 'My Claims', 'Rewards', 'Login Preferences'],
  ],
])('the hub offers what is allowed to %s', async (_who, visit, expected) => {
  const page = await player.open({ ...visit, route: 'player/myinfo' });
  const hub = page.getByRole('navigation', { name: 'My Account Menu' });
  // allInnerTexts reads at once without waiting, so the menu has to be there first or the list
  // could come back empty.
  await hub.waitFor();
  expect(await hub.getByRole('link', { name: SOME_ENTRIES }).allInnerTexts()).toEqual(expected);
  await expectAccessible(page);
});

/**
 * The visit is spread last, so a `prepare` in it replaces the player made from the e-mail address.
 */
async function openProfile(email: string, visit: Visit = {}) {
  const page = await player.open({ prepare: keptPlayer({ email }), ...visit });
  await page.getByRole('link', { name: 'My Account Menu' }).click();
  await page.getByRole('link', { name: 'My profile' }).click();
  return page;
}

/**
 * Looks inside the page content, so that a link of the same name elsewhere is not taken. A string
 * matches any part of the name, regardless of case.
 */
const row = (page: Page, name: string | RegExp) => page.locator('#pageContent').getByRole('link', { name });
const save = (page: Page) => page.getByRole('button', { name: 'Save Changes' }).click();

async function saved(page: Page) {
  // The wait is set up before the click; a request sent earlier than the wait would be missed.
  const sent = page.waitForRequest((request) => request.method() === 'PUT' && request.url().includes('personal-info'));
  await save(page);
  return (await sent).postDataJSON();
}

test('what an upgrade stored is read, and written back in the forms that claims expect', async () => {
  // A zone behind UTC matters for the birth date below: midnight UTC is still the previous day
  // there.
  const page = await openProfile('robin@example.com', { context: { timezoneId: 'America/Los_Angeles' } });
  await row(page, 'Phone Number 555-010-0365').click();
  await page.getByLabel('Mobile Phone Number').fill('555 0');
  await save(page);
  await page.getByText('Mobile number must be 10 digits long.').waitFor();
  await expectAccessible(page);
  await page.getByLabel('Mobile Phone Number').fill('+1 (555) 010-7777');
  const { phones } = await saved(page);
  // Both numbers go out as "+1", a space and ten digits, whatever punctuation was typed. The home
  // number is sent along although just the mobile one was edited.
  expect([phones.HOME.number, phones.MOBILE.number]).toEqual(['+1 5550100365', '+1 5550107777']);

  await row(page, 'Date of Birth 05/13/1988').click();
  // The year stays 1988, a leap year, so February 30 is refused and February 29 accepted.
  await page.getByLabel('Month').fill('2');
  await page.getByLabel('Day').fill('30');
  await save(page);
  await page.getByText('Please enter a valid date of birth.').waitFor();
  await expectAccessible(page);
  await page.getByLabel('Day').fill('29');
  // Months count from zero in Date.UTC, so 1 is February. The value must be midnight UTC; local
  // midnight in Los Angeles would be eight hours later.
  expect((await saved(page)).dateOfBirth).toBe(Date.UTC(1988, 1, 29));
  await row(page, 'Date of Birth 02/29/1988').waitFor();
  await expectAccessible(page);
});

test('a new name outlasts a failure and a lost network, and reaches the header', async () => {
  const page = await openProfile('sam@example.com', {
    expectedErrors: /500|DISCONNECTED/,
    switches: { allowNickNameUpdate: true },
  });
  await row(page, 'Name Sam Whitlock').click();
  await page.getByLabel('First Name').fill('Samuel');
  await page.getByLabel('Nickname').fill('Lucky');
  await page.getByRole('combobox', { name: 'Suffix' }).click();
  await page.getByRole('button', { name: 'Jr.' }).click();
  // Refuses one request, so the saves after it are not affected by this rule.
  await refuse(page, { kind: 'error', path: 'personal-info', times: 1 });
  await save(page);
  await page.getByRole('alert').getByText('please try again').waitFor();
  await whenReadyForOffline(page);
  await loseNetwork(page);
  await save(page);
  await page.getByRole('alert').getByText('No Internet connection').waitFor();
  // The form is not filled again: the third save must still carry what was typed before the
  // refusal and the lost network.
  await page.context().setOffline(false);
  await save(page);
  await row(page, 'Name Samuel Whitlock Jr.').click();
  expect(await page.getByLabel('Nickname').inputValue()).toBe('Lucky');
  await page.locator('#header').getByText('Samuel').waitFor();
});

test("an e-mail address that is taken is told at its field, and a claim's review gets the player back", async () => {
  const route = 'player/managepersonalinfo/mailaddress/claim_verify';
  const page = await player.open({ prepare: keptPlayer(), route, expectedErrors: /400/ });
  const type = async (address: string) => {
    // Both fields get the same text, so a mismatch cannot be the reason for a refusal.
    for (const label of [/^Email Address/, /^Confirm Email/]) await page.getByLabel(label).fill(address);
    await save(page);
  };
  await page.getByRole('heading', { name: 'Email Address' }).waitFor();
  await type('lee@example.com');
  // Ties the message to the field that contains #email, not just to the page.
  await page.locator('.field:has(#email)').getByText('Email already exists').waitFor();
  const left = page.waitForURL('**/*#mobileClaims/stepFive');
  await type('sam@example.org');
  await left;
});

test('an address that the postal register doubts is edited, corrected or vouched for', async () => {
  const page = await openProfile('sam@example.com');
  // A locator is looked up anew at each use, so this one serves the three dialogs that follow in
  // turn.
  const doubt = page.getByRole('dialog', { name: 'Check your address' });
  const type = async (street: string) => {
    await page.getByLabel('Address*').fill(street);
    await save(page);
  };
  await row(page, /^Address/).click();
  await page.getByRole('combobox', { name: 'State' }).click();
  await page.getByRole('searchbox').fill('ohi');
  expect(await page.getByRole('dialog').getByRole('listitem').allInnerTexts()).toEqual(['Ohio']);
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Ohio' }).click();
  await type('500 Mill Road');
  await doubt.getByText('The apartment or suite number is missing').waitFor();
  await doubt.getByRole('button', { name: 'Edit the address' }).click();
  await page.getByLabel('Suite / Apt#').fill('Apt 4');
  await save(page);
  await row(page, '500 Mill Road Apt 4 Millbrook, OH 41077').click();

  // Changes the street alone. "Apt 4" is still stored from the step before and returns in the
  // suggested address.
  await type('12 Elm St');
  await doubt.waitFor();
  await expectAccessible(page);
  await doubt.getByRole('button', { name: 'Use selected address' }).click();
  await row(page, '12 ELM STREET APT 4 MILLBROOK, OH 41077').click();

  await type('12345 Far Lane');
  const use = doubt.getByRole('button', { name: 'Use the address as entered' });
  // The address as entered can be used once the player has certified it; until then the button is
  // disabled.
  expect(await use.isDisabled()).toBe(true);
  await doubt.getByLabel('I certify that this is my address').check();
  await use.click();
  await row(page, '12345 Far Lane').waitFor();
});

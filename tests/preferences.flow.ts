/*
 * Exercises the preference pages for messages: the club's tabs, quiet times, channels per event,
 * and the older form for message preferences. A kept player is prepared for every visit, and
 * reading can alter what the platform returns for one resource while leaving writes alone. The
 * tests change controls, press Save through saved, and compare the body of the PUT request;
 * several then reload to see what was stored. Messages are awaited between attempts, because a
 * refused or invalid save leaves the form open for the next one.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { readMessage } from './support/signIn';

const player = usePlayer();

/**
 * The visit is spread last, so a prepare given by a test replaces the default one and has to set
 * up the kept player itself, as reading does.
 */
const open = (route: string, visit: Visit = {}) =>
  player.open({ route, prepare: keptPlayer(), expectedErrors: /[45]00/, ...visit });
/**
 * The exact match keeps "Save" from finding "Save Changes".
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const box = (page: Page, name: string) => page.getByRole('checkbox', { name });
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).click();

/** What Save sends to a resource, once it is stored. */
async function saved(page: Page, resource: string, name = 'Save Changes') {
  // The wait is set up before the click, and the method check skips reads of the same resource.
  const reply = page.waitForResponse((each) => each.request().method() === 'PUT' && each.url().includes(resource));
  await button(page, name).click();
  return (await reply).request().postDataJSON();
}

/** Changes what the platform answers to the reads of a resource. */
const reading = (resource: string, change: (record: never) => unknown) => async (page: Page) => {
  await keptPlayer()(page);
  await page.route(`**/${resource}*`, async (route) => {
    // Other methods fall through to earlier handlers or the network, so saving keeps working while
    // reads are altered.
    if (route.request().method() !== 'GET') return route.fallback();
    // The actual answer is fetched first, so a change can keep the fields that it doesn't touch.
    // The never type lets each caller declare the record type that it needs.
    await route.fulfill({ json: change((await (await route.fetch()).json()) as never) });
  });
};

test("the club's three tabs are saved together, and text messages need their consent", async () => {
  const page = await open('myAccount');
  await page.getByRole('link', { name: 'My preferences' }).click();
  await box(page, 'Mobile Claim Updates').check();
  await expectAccessible(page);
  await tab(page, 'Push Notifications');
  await box(page, 'I agree to receive Push').check();
  await tab(page, 'TEXT');
  await page.getByRole('textbox', { name: 'Phone Number' }).fill('+1 555123');
  await tab(page, 'Email');
  // Save is pressed on the Email tab although the mistake is under TEXT; it has to bring that tab
  // forward, as the phone field is filled next without choosing it.
  await button(page, 'Save').click();
  await page.getByText('Mobile number must be 10 digits long').waitFor();
  await page.getByRole('textbox', { name: 'Phone Number' }).fill('5551234567');

  const isHeld = () => button(page, 'Save').isDisabled();
  // Two clicks leave Surveys as it was, so Jackpot Alerts is the one option changed. It goes by
  // text, which holds Save until consent is given.
  for (const option of ['Jackpot Alerts', 'Surveys', 'Surveys']) await box(page, option).click();
  expect(await isHeld()).toBe(true);
  await expectAccessible(page);
  await box(page, 'I agree to receive Text').check();
  expect(await isHeld()).toBe(false);

  // The first save fails once; the form must keep its values, because the second press sends them
  // without anything being typed again.
  await refuse(page, { kind: 'error', path: '/notifications-preferences', times: 1 });
  await button(page, 'Save').click();
  await readMessage(page, 'There has been some sort of error');
  // The country prefix is added for storage, while the field later shows the same number as
  // 555-123-4567.
  expect((await saved(page, 'personal-info', 'Save')).phones.MOBILE.number).toBe('+1 5551234567');
  await readMessage(page, 'Your preferences were successfully updated');

  await page.reload();
  // Waiting for a box that is sure to come keeps the zero count below from passing merely because
  // the page is still loading.
  await box(page, 'Surveys').waitFor();
  expect(await box(page, 'Mobile Claim Updates').count()).toBe(0);
  await tab(page, 'Push Notifications');
  expect(await box(page, 'I agree to receive Push').isChecked()).toBe(true);
  await tab(page, 'TEXT');
  expect(await page.getByRole('textbox', { name: 'Phone Number' }).inputValue()).toBe('555-123-4567');
  expect(await box(page, 'Jackpot Alerts').isChecked()).toBe(true);
  await box(page, 'I agree to receive Text').uncheck();
  // An option without consent holds Save again; unsubscribing from everything lifts that.
  expect(await isHeld()).toBe(true);
  await box(page, 'Unsubscribe from all').check();
  expect(await isHeld()).toBe(false);
});

test.each([
  ['+1 5551234567', '555-123-4567'],
  ['15551234567', '555-123-4567'],
  ['+44 7911123456', '791-112-3456'],
])('the only number, stored as %s, is shown as %s and stays as it is', async (number, shown) => {
  // The field shows the last ten digits: +44 7911123456 becomes 791-112-3456. Saving must send the
  // stored form back and not one rebuilt from what is shown.
  const phones = { MOBILE: { type: 'MOBILE', number } };
  const prepare = reading('personal-info', (record: object) => ({ ...record, phones }));
  const page = await open('myAccount/myPreferences', { prepare });
  await tab(page, 'TEXT');
  expect(await page.getByRole('textbox', { name: 'Phone Number' }).inputValue()).toBe(shown);
  await box(page, 'I agree to receive Text').check();
  expect((await saved(page, 'personal-info', 'Save')).phones).toMatchObject(phones);
});

test('an account without any record can still ask for news of its claims', async () => {
  // The change ignores the fetched record and returns an empty list, so the page has to create the
  // record for the claims itself.
  const page = await open('myAccount/myPreferences', { prepare: reading('notifications-preferences', () => []) });
  await box(page, 'Mobile Claim Updates').check();
  expect(await saved(page, 'notifications-preferences', 'Save')).toMatchObject([
    { id: 'CLAIM_EMAIL', channels: { EMAIL: { enabled: true }, SMS: { enabled: false } } },
  ]);
});

test('quiet times are clock times in any zone, and a type that is switched off is off on its channels', async () => {
  // Tokyo is nine hours ahead of UTC, so a time converted on its way to storage or back would
  // differ from the one expected.
  const page = await open('player/notificationPreferences', { context: { timezoneId: 'Asia/Tokyo' } });
  const openQuietTime = async (name: string) => {
    await page.getByText('Configure Blockout Time').click();
    await button(page, name).click();
  };
  const fields = page.getByRole('dialog').getByRole('textbox');
  await page.getByRole('radio', { name: 'PUSH' }).check();
  await page.getByRole('switch', { name: 'Alert Notifications' }).uncheck();
  await openQuietTime('Personal Push Notification Blockout Time');
  // The x and the third digit are dropped, which leaves 22 hours and 75 minutes, expected as
  // 23:15. A 6 and an empty field give 06:00.
  for (const [index, typed] of ['2x2', '759', '6', ''].entries()) await fields.nth(index).fill(typed);
  await expectAccessible(page);
  await button(page, 'Confirm Time Range').click();
  await expectAccessible(page);
  // The one switch turns ALERT off for email and push alike, while ALARM stays on.
  expect(await saved(page, 'communication-preferences')).toMatchObject({
    preferredChannel: 'PUSH_CLIENT',
    email: { ALERT: false, ALARM: true },
    pushClients: { ALERT: false },
    pushClientPersonalBlackoutTime: { startTime: '23:15', endTime: '06:00', enabled: true },
  });
  await page.reload();
  expect(await page.getByRole('switch', { name: 'Alert Notifications' }).isChecked()).toBe(false);
  await openQuietTime('Personal Push Notification Blockout Time');
  // all() returns what is there at that moment without waiting, so the first field is awaited
  // beforehand.
  await fields.first().waitFor();
  expect(await Promise.all((await fields.all()).map((field) => field.inputValue()))).toEqual(['23', '15', '6', '0']);
});

test('an event goes by one channel; a light player is offered no text messages', async () => {
  const prepare = keptPlayer({ email: 'lee@example.com', registrationLevelName: 'light' });
  const page = await open('player/notificationPreferences', { prepare });
  await page.getByText('Configure Blockout Time').click();
  expect(await page.getByText('SMS').count()).toBe(0);
  await tab(page, 'Advanced');
  await page.locator('summary', { hasText: /^Alert\sNotifications/ }).click();
  expect([await page.locator('summary').count(), await page.getByRole('radio', { name: 'SMS' }).count()]).toEqual([
    1, 0,
  ]);
  // The group's name gives Push as the current channel. Choosing EMAIL has to switch PUSH_CLIENT
  // off as well, since the event goes by one channel.
  await page
    .getByRole('radiogroup', { name: 'Jackpot Alerts: Mega Millions (Push)', exact: true })
    .getByLabel('EMAIL')
    .check();
  await expectAccessible(page);
  const records: { id: string }[] = await saved(page, 'notifications-preferences');
  expect(records.find(({ id }) => id === 'JACKPOT_MM')).toMatchObject({
    channels: { EMAIL: { enabled: true }, PUSH_CLIENT: { enabled: false } },
  });
});

test('the form keeps times that it could not have set, and checks those that the player changes', async () => {
  // This span crosses midnight, which the form refuses for times that a player changes. Left
  // alone, it has to come back in the saved record exactly as it was.
  const odd = { startTime: '23:15', endTime: '06:00', enabled: false };
  const prepare = reading('communication-preferences', (record: object) => ({
    ...record,
    email: null,
    preferredChannel: 'PUSH_CLIENT',
    pushClientPersonalBlackoutTime: odd,
  }));
  const page = await open('player/managepersonalinfo/messagePreferences', { prepare });
  // Without a change, Save answers with a message instead of success.
  await button(page, 'Save Changes').click();
  await readMessage(page, 'Update Message Preferences before save.');
  await expectAccessible(page);

  const sms = page.getByRole('group', { name: 'Personal SMS' });
  // Setting the end alone puts it before the stored start, which brings the error; moving the
  // start to 01:00 then makes the span valid.
  await sms.getByLabel('To').selectOption('06:30');
  await button(page, 'Save Changes').click();
  await readMessage(page, 'The end time cannot be before the start time.');
  await sms.getByLabel('From').selectOption('01:00');
  await page.getByRole('group', { name: 'SMS Communication' }).getByLabel('PROMOTION').check();
  const sent = await saved(page, 'communication-preferences');
  expect(sent).toMatchObject({
    sms: { PROMOTION: true, ALARM: true },
    smsPersonalBlackoutTime: { startTime: '01:00', endTime: '06:30' },
    pushClientPersonalBlackoutTime: odd,
  });
  // toMatchObject lets extra properties pass, so the absence of emailFormat needs a check of its
  // own.
  expect(sent).not.toHaveProperty('emailFormat');
  await readMessage(page, 'Preferences Updated.');
  await page.getByRole('navigation', { name: 'My Account Menu' }).waitFor();
});

/*
 * Changes a setting on the page while another phone changes the same record, and checks that
 * neither change undoes the other or that the player is told why not. The order matters in every
 * road: the page is opened and mostly filled in first, then the other phone writes, and only then
 * does the page save what it has, based on a record that is out of date by now. changeElsewhere
 * does the other phone's part and returns a way to read the record again.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { onOtherPhone } from '../support/otherPhone';
import { walk } from '../support/roads';
import { readMessage } from '../support/signIn';
import { press } from '../support/wizard';

const elsewhere = 'a change on another phone';
const HOUR = 3_600_000;

/** Sends the record that was read with a change, as another phone would. */
async function changeElsewhere<Kept>(page: Page, path: string, change: (kept: Kept) => object) {
  const phone = await onOtherPhone(page);
  // The record is read in full before it is sent, so a change has to return all of it, with the
  // untouched fields copied over.
  await phone.send('PUT', path, change(await phone.read(path)));
  // A function and not a value, so that each call reads the record anew, also after the page has
  // saved.
  return () => phone.read(path);
}

walk([
  {
    road: 'a subscription',
    event: elsewhere,
    visit: { route: 'player/mysubscriptions', features: 'sales' },
    async walk(page) {
      await page
        .getByRole('link', { name: /View info/ })
        .first()
        .click();
      const phone = await onOtherPhone(page);
      // Takes what follows the last slash as the subscription's id: an address ending in /abc
      // gives abc.
      const [id] = /[^/]+$/.exec(page.url()) ?? [];
      // The page must have read the subscription as it was before the other phone cancels it, or
      // there would be no stale button to press.
      await page.getByRole('button', { name: 'enable' }).waitFor();
      await phone.send('PUT', `v1/draw-games/subscriptions/${id}`, { status: 'CANCELLED' });
      await press(page, 'enable');
      await readMessage(page, 'This subscription has been cancelled');
      await page.locator('dd').getByText('CANCELLED').waitFor();
    },
  },
  {
    road: 'a session limit',
    event: elsewhere,
    visit: { route: 'player/managelimits/2' },
    async walk(page) {
      await page.locator('#weeklyLimitHours').fill('5');
      const read = await changeElsewhere(page, 'v2/players/self/session-limits', (limits: object) => ({
        ...limits,
        dailyLimit: 2 * HOUR,
        singleSessionLimit: HOUR,
      }));
      await press(page, 'Update');
      await press(page, 'Confirm');
      await readMessage(page, 'updated');
      // The page sent a weekly limit only. Had it sent back the whole record as first read, the
      // two hours set elsewhere would be gone.
      expect(await read()).toMatchObject({ dailyLimit: 2 * HOUR });
    },
  },
  {
    road: 'a deposit limit',
    event: elsewhere,
    visit: { route: 'player/managelimits' },
    async walk(page) {
      await page.getByLabel('Monthly deposit').fill('1,400');
      const read = await changeElsewhere(page, 'v2/players/self/limits', (limits: { type: string }[]) =>
        limits.map((limit) => (limit.type === 'Daily Deposit' ? { ...limit, value: 5000 } : limit)),
      );
      await press(page, 'Save Changes');
      await press(page, 'Confirm');
      await readMessage(page, 'updated');
      const kept: { type: string; value: number }[] = await read();
      // Comparing the whole list also catches a daily limit that is missing or there twice.
      expect(kept.filter(({ type }) => type === 'Daily Deposit').map(({ value }) => value)).toEqual([5000]);
    },
  },
  {
    road: 'a deposit limit',
    event: 'a lower one for the week on another phone',
    visit: { route: 'player/managelimits' },
    async walk(page) {
      await page.getByLabel('Daily deposit').fill('150');
      await changeElsewhere(page, 'v2/players/self/limits', (limits: { type: string }[]) =>
        limits.map((limit) => ({
          ...limit,
          ...{ 'Weekly Deposit': { value: 12_000 }, 'Daily Deposit': { value: 5000 } }[limit.type],
        })),
      );
      await press(page, 'Save Changes');
      await press(page, 'Confirm');
      await readMessage(page, 'Weekly Limit must be greater');
      // Values are kept in cents, so 12,000 comes back as $ 120.00, which is below the 150 typed
      // for the day. The typed amount stays, though the other phone made it 50, while the week
      // shows its new limit.
      expect(
        await page.getByRole('textbox').evaluateAll((fields: HTMLInputElement[]) => fields.map(({ value }) => value)),
      ).toEqual(['$ 150.00', '$ 120.00', '$ 1,500.00']);
    },
  },
  {
    road: 'a new name',
    event: elsewhere,
    visit: { route: 'player/managepersonalinfo/personalInformations' },
    async walk(page) {
      await page.getByLabel(/^First Name/).fill('Samuel');
      const phones = { HOME: { type: 'HOME', number: '+1 5550107777' } };
      const read = await changeElsewhere(page, 'v1/players/self/personal-info', (info: object) => ({
        ...info,
        phones,
      }));
      await page.locator('[type=submit]').click();
      await page.waitForURL(/myInfo$/);
      expect(await read()).toMatchObject({ firstName: 'Samuel', phones });
    },
  },
  {
    road: 'the channels of alerts',
    event: elsewhere,
    visit: { route: 'player/managepersonalinfo/messagePreferences' },
    async walk(page) {
      const box = (channel: string) => page.locator(`[name=ALERT-${channel}]`);
      // The box is flipped from whatever it was, so the road makes a real change under either
      // setting.
      const wasOn = await box('sms').isChecked();
      await box('sms').setChecked(!wasOn);
      const read = await changeElsewhere(
        page,
        'v2/players/self/communication-preferences',
        (kept: { email: { ALERT: boolean } }) => ({
          ...kept,
          email: { ...kept.email, ALERT: !kept.email.ALERT },
        }),
      );
      // Read after the other phone's change and before the page submits, so it holds the email
      // choices that have to survive the save.
      const { email } = await read();
      await page.locator('[type=submit]').click();
      await readMessage(page, 'updated');
      expect(await read()).toMatchObject({ email, sms: { ALERT: !wasOn } });
    },
  },
]);

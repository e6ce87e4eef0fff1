/*
 * Takes a player through opting in by SMS and out again. The route decides the ending: with a page
 * named after PAGE the player goes on to it, without one a status message stays. The phone support
 * both withholds SMS and records those sent.
 */
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { setSwitch, toldByPhone } from './support/phone';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { readMessage } from './support/signIn';
import { press } from './support/wizard';

const player = usePlayer();
const PAGE = 'player/managepersonalinfo/mobile';

test('a player opts in by one SMS and goes on, and is opted out only when the platform says so', async () => {
  const page = await player.open({
    route: `${PAGE}/myAccount`,
    platform: 'Android',
    prepare: keptPlayer(),
    expectedErrors: /500/,
  });
  const optIn = (checked: boolean) => page.getByRole('switch', { name: 'I Opt-In', checked });
  // Enter on the switch submits rather than toggles: the click after it still finds the switch
  // off. While it is off, nothing may be sent, which the single SMS below confirms.
  await optIn(false).press('Enter');
  await optIn(false).click();
  await expectAccessible(page);
  await setSwitch(page, 'noSms');
  await press(page, 'Join Now');
  await readMessage(page, 'The SMS confirming the OPT-IN was not send');
  await setSwitch(page, 'noSms', false);
  await optIn(true).press('Enter');
  await page.getByRole('link', { name: 'Mobile Preferences' }).click();
  // The whole list is compared, so neither the early Enter nor the attempt under noSms may have
  // left an SMS.
  expect((await toldByPhone(page)).filter((told) => told.startsWith('SMS'))).toEqual([
    'SMS to 50813: KV II-1-PROD YES GEO 100117',
  ]);

  expect(await page.getByLabel('Your Phone Number').inputValue()).toBe('5551001170');
  await refuse(page, { kind: 'error', code: 'UNEXPLAINED', path: '/opt-in', times: 1 });
  // The first round is refused and must leave the switch on, since the second round looks for it
  // in that state; the second goes through.
  for (const answer of ['Error occurred when submitting opt-in data', 'You have opted out']) {
    await optIn(true).click();
    await press(page, 'Confirm');
    await readMessage(page, answer);
  }
  await optIn(false).waitFor();
  await press(page, 'Privacy Policy');
  await page.getByRole('dialog', { name: 'Privacy Policy' }).waitFor();
});

test('where no page follows, the player reads that the SMS was sent, and can send no second one', async () => {
  const page = await player.open({ route: PAGE, platform: 'Android', prepare: keptPlayer() });
  await page.getByRole('switch', { name: 'I Opt-In' }).click();
  await press(page, 'Join Now');
  await page.getByRole('status').getByText('Your SMS was sent.').waitFor();
  // With the button gone, a second SMS cannot be started from here.
  expect(await page.getByRole('button', { name: 'Join Now' }).count()).toBe(0);
});

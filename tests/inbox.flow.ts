/*
 * Checks the player's messages: the lists by channel, a single message with the links in its body,
 * and reads that fail or bring nothing. The tests enter through a route or a tab, open a message
 * from its list and look at where its links or the back button lead. Refusals are set immediately
 * before the tap that reads.
 */
import { expect, test } from 'vitest';
import { goTo } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { scan } from './support/phone';
import { expectAccessible, refuse, setClock, usePlayer } from './support/player';
import { press } from './support/wizard';

const player = usePlayer();

test('a message is read from its channel, and its link opens over the app', async () => {
  const page = await player.open({
    route: 'player/messages/nonsense',
    platform: 'Android',
    async prepare(page) {
      // Fixes the time on which the label depends: the message, dated day first, is then three
      // days and three hours old.
      await setClock(page, '2027-03-08T17:07:00-05:00');
      await keptPlayer()(page);
    },
  });
  const jackpot = page.getByRole('link', { name: '05/03/2027 at 14:07 Mega Millions jackpot alert' });
  await jackpot.waitFor();
  await expectAccessible(page);
  await jackpot.click();
  await page.getByText('Message Type: Email').waitFor();
  await expectAccessible(page);
  await page.getByRole('link', { name: 'See all jackpots' }).click();
  await page.getByRole('dialog', { name: 'Browser' }).getByRole('button', { name: 'Done' }).click();
  await jackpot.waitFor();
});

test("the guest of a venue has no e-mail, and a message's links lead nowhere inside the app", async () => {
  // One link points to a route of the app, the other to a web address; neither may move the app
  // from the message.
  const body = '<a href="#menu">Menu</a> <a href="https://zembapp.example/play">Play</a>';
  const page = await player.open({
    features: 'venue',
    prepare: (page) =>
      page.route('**/notifications/9002*', (route) => route.fulfill({ json: { subject: 'Links', body } })),
  });
  await press(page, 'Sign In / Join');
  await press(page, 'Scan a new voucher');
  await scan(page, 'X-7204418800-000000KEY');
  await page.getByRole('dialog', { name: 'Voucher' }).getByRole('link', { name: 'Home' }).click();
  // The guest has no such channel, so the page must fall back to Portal.
  await goTo(page, 'player/messages/email');
  await page.getByRole('tab', { name: 'Portal', selected: true }).waitFor();
  expect(await page.getByRole('tab').allInnerTexts()).toEqual(['Portal', 'Push']);
  await page.getByRole('link', { name: 'You won' }).click();
  await page.getByRole('article').getByRole('link', { name: 'Menu' }).click();
  await page.getByRole('article').getByRole('link', { name: 'Play' }).click();
  await page.getByText('This link works only in the browser').waitFor();
  // The hash still names the message after both taps.
  expect(new URL(page.url()).hash).toBe('#player/messages/portal/9002');
});

test('a failed read is told as one, and has a way on and a way back', async () => {
  const page = await player.open({ route: 'player/messages/push', prepare: keptPlayer(), expectedErrors: /500/ });
  const failure = page.getByRole('alert').filter({ hasText: 'Error occurred' });
  // Fails one read. It is set after the push list has come, which would otherwise use it up.
  const failOnce = () => refuse(page, { kind: 'error', path: '/self/notifications', times: 1 });
  await page.getByRole('link', { name: 'Powerball results' }).waitFor();
  await failOnce();
  await page.getByRole('tab', { name: 'Portal' }).click();
  await failure.waitFor();
  await page.getByRole('button', { name: 'Try Again' }).click();
  const prize = page.getByRole('link', { name: 'You won $12.00' });
  await prize.waitFor();
  // The list has recovered by now, so this refusal hits the read of the message itself.
  await failOnce();
  await prize.click();
  await failure.waitFor();
  await expectAccessible(page);
  await page.locator('#headerBackButton').click();
  await prize.waitFor();

  // Tapping the tab again must read anew, and the old rows must give way to the empty answer.
  await page.route('**/notifications?*', (route) => route.fulfill({ json: { notifications: [] } }));
  await page.getByRole('tab', { name: 'Portal' }).click();
  await page.getByText('No results found').waitFor();
  expect(await prize.count()).toBe(0);
});

/*
 * Follows gifts from both sides: one player sends and pays, another redeems the code, accepts or
 * rejects. What a step did to the wallet is read with `taken`, in cents: a sent gift counts as
 * positive, an accepted one as negative. The remaining tests look at double taps, contacts, a lost
 * answer and too little money.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { goTo, taken, tapGreyed } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { expectAccessible, refuse, usePlayer, type Visit } from './support/player';
import { readMessage, typeCredentials } from './support/signIn';
import { clickTwice, press } from './support/wizard';

const player = usePlayer();

/**
 * `visit` is spread last and so replaces any default, even with undefined: `prepare: undefined`
 * drops the kept player, and the visit has to sign in itself.
 */
const open = (route: string, visit?: Visit) =>
  player.open({ route, prepare: keptPlayer(), expectedErrors: /400|500|ERR_/, ...visit });
const shows = (page: Page, text: string) => page.getByText(text).first().waitFor();
const cards = (page: Page, list: string) => page.getByRole('region', { name: list }).locator('article');

async function send(page: Page, amount: string) {
  await page.getByRole('radio', { name: amount }).check();
  await press(page, 'Review and send');
  await press(page, 'Send Yondle now');
}

test('a gift is sent, paid, and accepted by the other player with its code', async () => {
  const page = await open('menu/submenu/PlayerZoneTmpl', { prepare: undefined, switches: { allowYondles: true } });
  await page.getByRole('link', { name: 'Yondles' }).click();
  await typeCredentials(page);
  await page.getByRole('link', { name: 'Send a gift' }).click();
  // The ampersand and percent sign would show a name that is encoded wrongly; it has to come back
  // unchanged when a second gift is begun.
  await page.getByLabel('Name').fill('D & F 100%');
  await tapGreyed(page, 'Next');
  await shows(page, 'An email or a phone number is required');
  await page.getByLabel('Email').fill('toni@example.com');
  await expectAccessible(page);
  await press(page, 'Next');
  await page.getByLabel('Enter your personal message').fill('<b>Good luck</b> & more');
  await expectAccessible(page);
  // Waiting starts before the gift is sent, or a quick reply could be missed. The reply is where
  // the code for the other player comes from.
  const created = page.waitForResponse((reply) => reply.request().method() === 'POST' && reply.url().endsWith('/gift'));
  await send(page, '$15');
  const { code } = await (await created).json();
  await shows(page, 'Your Yondle has been sent.');
  await expectAccessible(page);
  await press(page, 'Back to Yondle page');
  expect(await taken(page)).toMatchObject({ money: 1500 });
  await expectAccessible(page);

  await page.getByRole('button', { name: 'Send another Gift' }).first().click();
  await page.getByRole('radio', { name: '$10' }).check();
  await press(page, 'Review and send');
  await shows(page, 'D & F 100%');
  await expectAccessible(page);

  const toni = await open('yondles/enterGiftCode', {
    async prepare(other) {
      // The second player's page takes over the cookies of the first before its own player is set
      // up.
      await other.context().addCookies(await page.context().cookies());
      await keptPlayer({ email: 'toni@example.com' })(other);
    },
  });
  await toni.getByLabel('Enter your code').fill(code);
  await expectAccessible(toni);
  await press(toni, 'Redeem now');
  // The tags have to be readable as text: had they been taken as markup, this text would not be
  // found.
  await shows(toni, '<b>Good luck</b> & more');
  await expectAccessible(toni);
  await press(toni, 'Accept');
  await shows(toni, 'Dear Sam');
  const reloaded = toni.waitForResponse((reply) => reply.url().endsWith('/self/account'));
  await toni.getByRole('button', { name: 'Thank You' }).click();
  expect((await (await reloaded).json()).balances.wallet.balance).toBe(7500);
  await cards(toni, 'Received').getByText('Accepted').waitFor();
});

test.each([
  { taps: ['Accept Gift', 'Skip'], badge: 'Accepted', money: -1000 },
  { taps: ['Reject Gift'], badge: 'Rejected', money: 0 },
])('a gift on the page is $badge', async ({ taps, badge, money }) => {
  const page = await open('yondles');
  for (const tap of taps) await press(page, tap);
  await cards(page, 'Received').getByText(badge, { exact: true }).waitFor();
  expect(await taken(page)).toMatchObject({ money });
});

test('the second tap of a double tap does not reject a gift unseen', async () => {
  const page = await open('yondles/enterGiftCode');
  // The spaces around the code stand for a careless paste and must not hinder redeeming.
  await page.getByLabel('Enter your code').fill(' GV-9HT4R ');
  const reject = page.getByRole('button', { name: 'Reject' });
  // The sheet slides in.
  const isInPlace = () => expect.poll(async () => (await reject.boundingBox())?.y).toBeLessThan(800);
  await clickTwice(page, page.getByRole('button', { name: 'Redeem now' }), isInPlace, 40);
  // Accept can still be pressed, so the second tap decided nothing.
  await press(page, 'Accept');
  await press(page, 'Skip');
  await cards(page, 'Received').getByText('Accepted').waitFor();
  expect(await taken(page)).toMatchObject({ money: -2500 });
});

test('a gift to a contact keeps its number between the steps, and is paid once when its answer is lost', async () => {
  const page = await open('yondles/send/2', { platform: 'Android', switches: { enableFeatureTour: false } });
  await press(page, 'Open Contacts: Phone Number');
  // This contact's number doesn't have 10 digits, so it is refused and another has to be chosen.
  await press(page, 'Ines Abroad');
  await shows(page, 'Phone number must be 10 digits long');
  await press(page, 'Open Contacts: Phone Number');
  await press(page, 'Dana Ferris');
  await press(page, 'Next');
  await shows(page, 'Add a Personal Message?');
  await goTo(page, 'yondles/send');
  expect(await page.getByRole('textbox', { name: 'Phone Number' }).inputValue()).toBe('3125550123');
  await goTo(page, 'yondles/send/2');

  // The gift is made but its reply never arrives. It then has to be listed as sent, and 2000 cents
  // taken means that $20 was paid once.
  await refuse(page, { kind: 'answer-lost', path: '/vouchers/gift', times: 1 });
  await send(page, '$20');
  await readMessage(page, 'We could not confirm that your Yondle was sent');
  await cards(page, 'Sent').getByText('+13125550123').waitFor();
  expect(await taken(page)).toMatchObject({ money: 2000 });
});

test('a player with too little money is offered a deposit of the rest', async () => {
  const page = await open('yondles/send', { prepare: keptPlayer({ email: 'max@example.com' }) });
  await page.getByLabel('Name').fill('Sam');
  await page.getByLabel('Email').fill('sam@example.com');
  await press(page, 'Next');
  await send(page, '$10');
  await page.locator('#goToPayment').click();
  // The gift costs 1000 cents and the deposit asked for is 950, so the wallet holds 50: just the
  // missing part is requested.
  await expect.poll(() => page.locator('iframe').getAttribute('src')).toContain('deposit-money?amount=950');
});

/*
 * Scenarios for gifts sent and received: a code that is looked at before it is redeemed, and a
 * gift whose sending fails. The two failures call for opposite outcomes. Without a network nothing
 * was sent, so the form keeps its entries; after a lost answer the gift may have gone out, so the
 * form is emptied and the player is sent to the list.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { goTo, taken } from '../support/buying';
import { keptPlayer } from '../support/keptPlayer';
import { loseNetwork } from '../support/network';
import { refuse } from '../support/player';
import { walk } from '../support/roads';
import { readMessage } from '../support/signIn';
import { press } from '../support/wizard';

/**
 * Fills in a $10 gift and stops at the review, so that each scenario can set up its failure before
 * the gift is sent.
 */
async function reviewGift(page: Page) {
  await page.getByRole('textbox', { name: 'Name' }).fill('Toni');
  await page.getByRole('textbox', { name: 'Email' }).fill('toni@example.com');
  await press(page, 'Next');
  await page.getByRole('radio', { name: '$10' }).check();
  await press(page, 'Review and send');
}

walk([
  {
    road: 'the gift of a code',
    event: 'only looked at by a light account',
    visit: {
      route: 'yondles/enterGiftCode',
      prepare: keptPlayer({ email: 'lee@example.com', registrationLevelName: 'light' }),
    },
    async walk(page) {
      await page.getByLabel('Enter your code').fill('GV-9HT4R');
      await press(page, 'Redeem now');
      await page.getByRole('dialog').getByText('$25.00').waitFor();
      // Closing the dialog must not use up the code: the next "Redeem now" still leads to
      // "Accept", and only after that does the code count as used.
      await page.keyboard.press('Escape');
      await press(page, 'Redeem now');
      await press(page, 'Accept');
      // Without a first name nobody signs, least of all with an e-mail address.
      await page.getByText('Dear Robin Castell, Thank you for your Gift!', { exact: true }).waitFor();
      await press(page, 'Skip');
      await readMessage(page, 'has been added to your e-wallet');
      await press(page, 'Redeem now');
      await readMessage(page, 'already used');
    },
  },
  {
    road: 'a gift',
    event: 'no network',
    visit: { route: 'yondles/send' },
    async walk(page) {
      await reviewGift(page);
      await loseNetwork(page);
      await press(page, 'Send Yondle now');
      await readMessage(page, 'No Internet connection');
      await page.context().setOffline(false);
      await goTo(page, 'yondles/send');
      // Polled, because the page may fill in the kept entry only after the field is there.
      await expect.poll(() => page.getByRole('textbox', { name: 'Email' }).inputValue()).toBe('toni@example.com');
    },
  },
  {
    road: 'a gift',
    event: 'a lost answer',
    visit: { route: 'yondles/send' },
    async walk(page) {
      await reviewGift(page);
      // `times: 1` limits the loss to the first request, so what follows is answered normally.
      await refuse(page, { kind: 'answer-lost', path: '/vouchers', times: 1 });
      await press(page, 'Send Yondle now');
      await readMessage(page, 'Please look at your Sent Yondles');
      expect(new URL(page.url()).hash).toBe('#yondles');
      await goTo(page, 'yondles/send');
      // An entry left here would invite the player to send the same gift again.
      expect(await page.getByRole('textbox', { name: 'Email' }).inputValue()).toBe('');
      // 1000 cents are the $10 of one gift: it was paid although its answer never came, and it
      // wasn't paid twice.
      expect((await taken(page)).money).toBe(1000);
    },
  },
]);

/*
 * Follows a winner's notices from the popup through acknowledgement to the claim instructions. The
 * first test signs in through the form; the others start with a player set up by `asJo` before the
 * page loads. Notices come one at a time, so each must be acknowledged or dismissed before the
 * next can be read.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { openSignIn, readMessage, typeCredentials } from './support/signIn';

const player = usePlayer();
const asJo = keptPlayer({ email: 'jo@example.com' });
const news = (page: Page, text: string) => page.getByRole('dialog').getByText(text).waitFor();
const acknowledge = (page: Page) => page.getByRole('button', { name: 'I acknowledge this message' }).click();

test('a winner signs in, acknowledges two wins, reads how to claim, and finds them among the notifications', async () => {
  const page = await player.open();
  await openSignIn(page);
  await typeCredentials(page, 'jo@example.com');
  await news(page, "You're a Semi-Finalist");
  await expectAccessible(page);
  await acknowledge(page);
  await page.getByRole('button', { name: 'Close' }).click();
  await news(page, '$5,000.00');
  await acknowledge(page);
  await page.getByRole('button', { name: 'Claim instructions' }).click();
  await page.getByText('How to claim your prize').waitFor();
  expect(page.url()).toMatch(/claiminstructions\/glf-semifinalist$/);

  await page.locator('#headerBackButton').click();
  await page.getByRole('link', { name: 'Your deposit' }).click();
  await page.getByText('We have received your deposit').waitFor();
  await page.locator('#headerBackButton').click();
  await page.getByRole('button', { name: 'Brassmoor' }).click();
  await page.getByRole('link', { name: 'Claim instructions' }).click();
  await page.waitForURL(/brm-semifinalist$/);
});

test("the phone's back button brings a notice again, but acknowledgements that fail trap nobody", async () => {
  const page = await player.open({ platform: 'Android', prepare: asJo, expectedErrors: /400/ });
  await news(page, "You're a Semi-Finalist");
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  // The first text is the one just dismissed: going back acknowledges nothing, so the same notice
  // returns.
  for (const text of ["You're a Semi-Finalist", 'WINNER', "You're an Alternate"]) {
    await news(page, text);
    // One refusal serves one request, so it is set anew in each round, before the click that needs
    // it.
    await refuse(page, {
      kind: 'error',
      status: 400,
      code: 'WINNER_NOTIFICATION_ACKNOWLEDGE_FAIL',
      path: '/notifications',
      times: 1,
    });
    await acknowledge(page);
    await readMessage(page, 'could not be acknowledged');
  }
  // The header can be clicked only when no notice covers it, though all three acknowledgements
  // have failed.
  await page.locator('[data-qz-selector=headerPlayer]').click();
  await page.waitForURL(/tolvernclub\/home$/);
  await news(page, "You're a Semi-Finalist");
});

test('claim instructions that were encoded twice bring no script', async () => {
  // The paragraph is encoded once and the link twice, so the link becomes a tag only after a
  // second decoding. The result keeps both elements but drops the link's `href`.
  const claimPage = '&lt;p&gt;Call us&lt;/p&gt;&amp;lt;a href="javascript:alert(1)"&amp;gt;here';
  const page = await player.open({
    route: 'player/tolvernclub/claiminstructions/brm-alternate',
    async prepare(opened) {
      await asJo(opened);
      // Playwright asks the route added last first, so this answer wins over an earlier one for
      // the same address.
      await opened.route(/gameName=brm-alternate/, (route) => route.fulfill({ json: [{ active: true, claimPage }] }));
    },
  });
  expect(await page.locator('.article').innerHTML()).toBe('<p>Call us</p><a>here</a>');
});

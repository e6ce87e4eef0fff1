/*
 * Follows claims from their list to the details, and a web claim to its printed form. The tests
 * read the page itself, and ask the phone support what was handed to the device, such as a mail
 * link or a print. Failures are switched on partway through a test, after the screens that need
 * good answers have loaded.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { setSwitch, toldByPhone } from './support/phone';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { readCode } from './support/readCode';
import { readMessage } from './support/signIn';

const player = usePlayer();

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const rows = (page: Page) => page.locator('[data-qz-selector=claim-item]');

test('claims stand on their tabs, are filtered, and open their details', async () => {
  const page = await player.open({ prepare: keptPlayer(), route: 'myAccount', platform: 'iOS' });
  await page.getByRole('link', { name: 'My Claims' }).click();
  await button(page, /^Night Fern In Review Claim Amount \$1,500 Claim ID C-88140/).waitFor();
  await page.getByText('$750').waitFor();
  // count does not wait, so it stands after the waits that show the list has loaded.
  expect(await button(page, /^Web Claim/).count()).toBe(1);
  await expectAccessible(page);

  await button(page, 'Filter').click();
  await page.getByLabel('Claimed Games').selectOption('Pick-4');
  // An end date before the start date disables "Show claims"; clearing the field enables it again,
  // with the game still chosen.
  await page.getByLabel('(To)').fill('2001-01-01');
  await page.getByText('must not be earlier').waitFor();
  expect(await button(page, 'Show claims').isDisabled()).toBe(true);
  await expectAccessible(page);
  await page.getByLabel('(To)').fill('');
  await button(page, 'Show claims').click();
  await page.getByText('There are no claims matching your filter criteria.').waitFor();
  // The filter holds across tabs: "Completed" shows one claim under Pick-4 and two after the
  // reset.
  await page.getByRole('tab', { name: 'Completed' }).click();
  expect(await rows(page).count()).toBe(1);
  await button(page, 'Filter').click();
  await button(page, 'Reset').click();
  await button(page, 'Show claims').click();
  await expect.poll(() => rows(page).count()).toBe(2);

  await button(page, /^Pick-4 Paid/).click();
  const details = page.getByRole('dialog', { name: 'Claim Details' });
  // The s flag lets the dots run across line breaks, so one pattern checks these parts and their
  // order.
  expect(await details.innerText()).toMatch(/88101.*-\$229\.60.*DEBT SETOFF APPLIED.*\$2,490\.40/s);
  await expectAccessible(page);
  await details.getByRole('link', { name: /@/ }).click();
  // Polled, because the click can return before the phone support has noted the link.
  await expect
    .poll(async () => String(await toldByPhone(page)))
    .toContain('mailto:service@kvlottery.example?subject=Corvallen%20Lottery%20Claim%20Update');
  await setSwitch(page, 'noSim');
  await details.getByRole('link', { name: '1-800-555-0167' }).click();
  await readMessage(page, 'does not have a SIM card');
});

test('a player without claims is offered the scanner, and one whose claims fail is told so', async () => {
  const prepare = keptPlayer({ email: 'lee@example.com', registrationLevelName: 'light' });
  const page = await player.open({ prepare, route: 'myClaims', expectedErrors: /500/ });
  await page.getByText('You do not have any Active Claims').waitFor();
  await button(page, 'Scan Ticket').waitFor();
  // Set after the empty list has loaded and without a limit of times, so the claim opened next
  // cannot be fetched however often it is asked for.
  await refuse(page, { kind: 'error', path: '/mobile-claims/' });
  await page.evaluate(() => location.assign('#myClaims/5101'));
  await readMessage(page, 'Error');
  await page.getByRole('heading', { name: 'Draw Games' }).waitFor();
});

test("a web claim's form loads its claim, shows its code and is printed", async () => {
  const context = { timezoneId: 'America/Los_Angeles' };
  // West of UTC, a birth date converted to local time would print as 05/16/1988 instead of the
  // 05/17/1988 expected below.
  const page = await player.open({ prepare: keptPlayer(), route: 'webClaimForm/88164', platform: 'Android', context });
  expect(await readCode(page.getByRole('img', { name: 'QR code', exact: true }))).toBe('W-7340164');
  await expectAccessible(page);
  await button(page, 'Print Form').click();
  // The last group of the number stays readable while the groups before it are masked.
  expect(String(await toldByPhone(page))).toMatch(/Printed: .*\$1,000\.00.*05\/17\/1988.*\*\*\*-\*\*\*-0117/);
  await page.evaluate(() => location.assign('#webClaimForm/1'));
  await page.getByText('We could not find this claim.').waitFor();
});

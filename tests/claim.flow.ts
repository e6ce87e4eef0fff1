/*
 * Plays the mobile claim through a browser page and checks both what the player sees and what is
 * sent. The small locators at the top find buttons, fields and rows by their accessible names, and
 * the wizard helpers build on them: beginClaim scans the ticket, goOnTo moves on and waits for the
 * step, and consent and the two photo helpers fill the middle steps. Two tests go all the way to a
 * sent claim, one for a resident and one for a non-resident. The others open a route directly and
 * look at the photo viewer, the edit pages and the account upgrade. Waits for a request or a file
 * chooser start before the click that sets them off.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { keptPlayer } from './support/keptPlayer';
import { happen, scan, toldByPhone } from './support/phone';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { readMessage, typeCredentials } from './support/signIn';
import { clickTwice } from './support/wizard';

const player = usePlayer();
/**
 * The claim carries this code regrouped: 0412, 310000002 and 175838 are joined by hyphens, while
 * the 0 after 0412 and the last two zeros are left out.
 */
const TICKET = '0412031000000217583800';

/**
 * The exact option counts for string names only; Playwright ignores it when the name is a pattern,
 * so patterns need their own anchors.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const onStep = (page: Page, step: number) => page.getByRole('img', { name: `Step ${step} of 6` }).waitFor();
const field = (page: Page, label: string | RegExp) => page.getByLabel(label, { exact: true });
const row = (page: Page, name: string | RegExp) => page.getByRole('link', { name });
/**
 * Call this before the click that submits and await it afterwards: waitForRequest sees only
 * requests made after it was called, so a later call could wait in vain.
 */
const sentClaim = async (page: Page) =>
  (
    await page.waitForRequest((request) => request.method() === 'POST' && request.url().endsWith('/claims'))
  ).postDataJSON();

/**
 * Waiting for the next step's image keeps the caller from filling fields of a step that is not
 * there yet.
 */
async function goOnTo(page: Page, step: number) {
  await button(page, 'Continue').click();
  await onStep(page, step);
}

async function checkTicket(page: Page) {
  await page.getByRole('button', { name: 'Scan my Ticket now' }).click();
  await scan(page, TICKET);
}

/**
 * Stops right after Mobile Claim is pressed. A visitor meets the sign-in there and must type
 * credentials; a kept player goes straight on to the form.
 */
async function beginClaim(page: Page) {
  await page.getByRole('button', { name: 'Check My Ticket' }).first().click();
  await checkTicket(page);
  await button(page, 'Mobile Claim').click();
}

/**
 * The two answers differ on purpose: swapped fields would show in the sent claim, which expects
 * true for the waiver and false for the personal information.
 */
async function consent(page: Page) {
  await field(page, /^Anonymity Waiver/).selectOption('Yes');
  await field(page, /^Use of Personal/).selectOption('No');
  await goOnTo(page, 3);
}

/**
 * Takes a picture with the phone's camera, from the button in the title's own region to the
 * finished image. It returns only when the image stands there, because Continue stays disabled
 * until the step has the pictures it needs.
 */
async function photograph(page: Page, name: string, title: string) {
  await page.getByRole('region', { name: title }).getByRole('button', { name }).click();
  await button(page, 'Take Photo').click();
  await field(page, 'What it shows').fill(title);
  await button(page, 'Use photo').click();
  await page.getByRole('img', { name: title }).waitFor();
}

test('a resident claims a deposit on the phone, thinks again on the way, and is refused once', async () => {
  const logged: string[] = [];
  const page = await player.open({
    platform: 'Android',
    context: { timezoneId: 'America/Los_Angeles' },
    expectedErrors: /400/,
  });
  // Listens before any number is typed, so that the check for leaked numbers at the end covers the
  // console of the whole claim.
  page.on('console', (message) => logged.push(message.text()));
  await beginClaim(page);
  await typeCredentials(page);
  await onStep(page, 1);

  // Both fields hold the same number, so the complaint is about the number itself and not about a
  // mismatch. It appears once for each field, hence the count of two below.
  for (const label of [/^SSN\/ITIN/, 'Confirm SSN']) await field(page, label).fill('999999999');
  // Nine characters that JavaScript would even read as a number, with e as the exponent. The form
  // has to insist on digits.
  await field(page, 'Bank Routing Number').fill('1e3456789');
  await button(page, 'Continue').press('Enter');
  await expect.poll(() => page.getByText('Enter a valid SSN/ITIN').count()).toBe(2);
  await page.getByText('Please enter only numbers.').waitFor();
  await expectAccessible(page);
  await field(page, /^SSN\/ITIN/).fill('123450987');
  // Moving the focus away is enough to compare the two fields: Confirm SSN still holds the nines,
  // and Continue is not pressed.
  await field(page, /^ID Type/).focus();
  await page.getByText('SSN/ITIN and Confirm SSN/ITIN must match.').waitFor();
  await field(page, 'Confirm SSN').fill('123450987');
  await field(page, /^ID Type/).selectOption('Drivers License');
  await field(page, /^ID Number/).fill('D-77');
  await field(page, 'Bank Routing Number').fill('004107766');
  await field(page, 'Bank Account Number').fill('0055443322');
  // Types key by key, so the field's key handling runs for each letter, which fill would pass
  // over.
  await field(page, 'Bank Name').pressSequentially('Elm Bank');
  await field(page, 'Account Type').selectOption('Savings');
  await field(page, 'Name on Account').fill('Sam Whitlock');
  await goOnTo(page, 2);
  await page.goBack();
  await onStep(page, 1);
  // Coming back, the field shows only the last four digits of 123450987. The next Continue must
  // accept this masked text and still keep the whole number, which the sent claim proves.
  expect(await field(page, /^SSN\/ITIN/).inputValue()).toBe('*****0987');
  await goOnTo(page, 2);
  await expectAccessible(page);
  await consent(page);

  // No photo has been taken yet, so there is no way on.
  expect(await button(page, 'Continue').isDisabled()).toBe(true);
  await photograph(page, 'Upload image', 'Front Of ID');
  expect(await toldByPhone(page)).toContain('Photo: 640 x 480, quality 70');
  await goOnTo(page, 4);
  await photograph(page, 'Tap here', 'Front Of Ticket');
  // The ticket needs both sides; the front alone must not open the way to the next step.
  expect(await button(page, 'Continue').isDisabled()).toBe(true);
  await expectAccessible(page);
  await photograph(page, 'Tap here', 'Back Of Ticket');
  // Opens the large view of the photo. The phone's first back closes only that view and stays on
  // step 4; the second one leaves for step 3.
  await page.getByRole('img', { name: 'Back Of Ticket' }).click();
  await happen(page, 'back');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await onStep(page, 4);
  await happen(page, 'back');
  await onStep(page, 3);
  // Goes forward again without new photos: Continue works at once on steps 3 and 4, so the
  // pictures taken before are still held.
  await goOnTo(page, 4);
  await goOnTo(page, 5);

  // The page runs on Los Angeles time, behind UTC. A birth date read as midnight UTC would fall on
  // the evening before and show as 5-16.
  await row(page, 'Date Of Birth* 5-17-1988').waitFor();
  await expectAccessible(page);
  await row(page, /^Payment Method/).click();
  // The choice is made but then cancelled, so the review must still show the bank deposit.
  await field(page, /^Payment Method/).selectOption('Check');
  await button(page, 'Cancel').click();
  await row(page, 'Payment Method* ACH Bank Deposit').waitFor();
  await row(page, /^Primary Phone/).click();
  await field(page, /^Primary Phone/).focus();
  // Bare digits go in, the review shows them grouped as +1- 555 - 010 - 9988, and the claim sends
  // the bare digits again.
  await field(page, /^Primary Phone/).fill('5550109988');
  await button(page, /^Save/).click();
  await row(page, '+1- 555 - 010 - 9988').waitFor();

  // Refuses a single request. The first Submit ends in the message, and the second one, with
  // nothing filled in again, goes through.
  await refuse(page, { kind: 'error', status: 400, code: 'MC_REJECTED', path: '/mobile-claims/', times: 1 });
  await button(page, 'Submit').click();
  await readMessage(page, 'System not available.');
  // Set up after the refused attempt is over, so it catches the second request and not the first.
  const sent = sentClaim(page);
  await button(page, 'Submit').click();
  const claim = await sent;
  // Compares just the listed properties. The tax number is whole here although the form showed it
  // masked, and the form's choices have become codes, such as 1 for Drivers License.
  expect(claim).toMatchObject({
    ticketId: '0412-310000002-175838',
    primaryPhoneNumber: '5550109988',
    taxId: '123450987',
    documentIdType: 1,
    routingNumber: '004107766',
    accountNumber: '0055443322',
    bankName: 'Elm Bank',
    bankAccountType: 1,
    disclaimers: { anonymityWaiver: true, personalInformationConsent: false },
  });
  // A set drops equal values, so a picture sent under two names would leave fewer than three.
  expect(new Set([claim.idImage, claim.ticketFrontImage, claim.ticketBackImage]).size).toBe(3);
  await page.getByText(/Your claim ID is \d+/).waitFor();
  await expectAccessible(page);
  const stored = await page.evaluate(() => JSON.stringify([localStorage, sessionStorage]));
  // Adding the array to the string joins the logged lines with commas, so one pattern searches
  // both storages and the console. Neither the tax number nor the account number may turn up.
  expect(stored + logged).not.toMatch(/123450987|0055443322|\/9j\//);

  await button(page, 'Scan Another Ticket').click();
  // The same ticket, once claimed, leads to the status of its claim.
  await checkTicket(page);
  await button(page, 'Check The Claim Status').click();
  await page.getByRole('dialog', { name: 'Claim Details' }).getByText('0412-310000002-175838').waitFor();
});

/**
 * Larger than what the app keeps: 2000 by 1000 is expected to come out as 640 by 320, both sides
 * scaled by 0.32.
 */
const PICTURE = '<svg xmlns="http://www.w3.org/2000/svg" width="2000" height="1000"><circle r="700"/></svg>';

/**
 * Chooses a picture from the browser's own files. The wait for the chooser starts before the
 * click, or the event could be missed. Only the real picture is awaited on the page; with other
 * content the caller has to look for the message itself.
 */
async function upload(page: Page, title: string, content = PICTURE) {
  await page.getByRole('region', { name: title }).getByRole('button').last().click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Pick Image').click();
  await (await chooser).setFiles({ name: 'photo.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(content) });
  if (content === PICTURE) await page.getByRole('img', { name: title }).waitFor();
}

test("a non-resident claims a check with the browser's own photos", async () => {
  const page = await player.open({ prepare: keptPlayer() });
  await beginClaim(page);
  await field(page, /^Are you a U.S. citizen/).selectOption('No');
  await field(page, /^Do you have an ITIN/).selectOption('Yes');
  await field(page, /^ITIN \(/).pressSequentially('912345678');
  await field(page, 'Confirm ITIN').fill('912345678');
  await field(page, /^Passport Number/).fill('P1234');
  await field(page, /^Country of Issue/).selectOption('Portugal');
  await field(page, /^Payment Method/).selectOption('Check');
  // Tries to leave through the header and then answers No. Step 1 must still be there with its
  // fields filled, since Continue is pressed without typing anything again.
  await page.locator('#header').getByRole('link').click();
  await button(page, 'No').click();
  await goOnTo(page, 2);
  await consent(page);
  // The file claims to be an SVG but holds plain words. After the message the same region must
  // take a proper picture.
  await upload(page, 'Front Of ID', 'no picture');
  await readMessage(page, 'not a picture');
  await upload(page, 'Front Of ID');
  // Runs inside the page, so it may use nothing but its argument. The size is polled because an
  // image reports zero until it has loaded.
  const size = (image: HTMLImageElement) => [image.naturalWidth, image.naturalHeight];
  await expect.poll(() => page.getByRole('img', { name: 'Front Of ID' }).evaluate(size)).toEqual([640, 320]);
  await goOnTo(page, 4);
  for (const title of ['Front Of Ticket', 'Back Of Ticket']) await upload(page, title);
  // Submit stands where Continue did.
  await clickTwice(page, button(page, 'Continue'), () => onStep(page, 5));

  const sent = sentClaim(page);
  await button(page, 'Submit').click();
  // Choices leave the form as codes: Portugal becomes PRT and Check becomes 4.
  expect(await sent).toMatchObject({
    citizenFlag: 2,
    taxId: '912345678',
    documentCountryCode: 'PRT',
    paymentMethodType: 4,
  });
  await page.getByText('Your claim ID is').waitFor();
  await button(page, 'Done').click();
  await button(page, /^Pick-4 Received Claim Amount \$2,870/).waitFor();
});

test('photos are swiped through and pinched, and go when the player gives the claim up', async () => {
  const page = await player.open({
    prepare: keptPlayer(),
    route: 'mobileClaims/stepFour',
    context: { hasTouch: true },
  });
  for (const title of ['Front Of Ticket', 'Back Of Ticket']) await upload(page, title);
  await page.getByRole('img', { name: 'Back Of Ticket' }).click();
  const zoom = page.getByRole('dialog');
  const shown = () => zoom.getByRole('img').boundingBox();
  // Playwright's touchscreen can only tap, so swipes and pinches go through Chromium's own
  // protocol.
  const screen = await page.context().newCDPSession(page);
  // Each finger is an x and y pair, and its place in the array becomes its id, so both lists must
  // name the fingers in the same order. All fingers go down, move once and lift together.
  async function move(from: number[][], to: number[][]) {
    const points = (fingers: number[][]) => fingers.map(([x = 0, y = 0], id) => ({ x, y, id }));
    await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: points(from) });
    await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: points(to) });
    await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  }
  await zoom.getByRole('img', { name: 'Back Of Ticket' }).waitFor();
  await expectAccessible(page);
  // A swipe of 200 pixels to the right turns from the back of the ticket to the picture before it.
  await move([[100, 400]], [[300, 400]]);
  await zoom.getByRole('img', { name: 'Front Of Ticket' }).waitFor();
  // The fingers go from 100 to 200 pixels apart, which doubles the picture from 390 to 780 wide.
  await move(
    [
      [150, 400],
      [250, 400],
    ],
    [
      [100, 400],
      [300, 400],
    ],
  );
  await expect.poll(async () => (await shown())?.width).toBeCloseTo(780);
  // While enlarged, a drag moves the picture instead of turning to another. Pulled 370 pixels to
  // the right, it has to stop with its left edge at the edge of the screen.
  await move([[10, 400]], [[380, 400]]);
  await expect.poll(async () => (await shown())?.x).toBeCloseTo(0);
  // A tap brings back the original width; only then does the long pull downwards close the view.
  await page.touchscreen.tap(200, 400);
  await expect.poll(async () => (await shown())?.width).toBeCloseTo(390);
  await move([[200, 300]], [[200, 600]]);
  await zoom.waitFor({ state: 'detached' });

  await button(page, 'Cancel').click();
  await button(page, 'Yes').click();
  await page.getByRole('heading', { name: 'Draw Games' }).waitFor();
  await page.goBack();
  // The way back leads to the step again, but it asks for the front photo as if none had been
  // taken.
  await button(page, /photo of the Front of Ticket/).waitFor();
  await row(page, 'check your ticket').click();
  await button(page, 'Scan my Ticket now').waitFor();
});

test('the edit pages show the claim, and lead to the review', async () => {
  const page = await player.open({ prepare: keptPlayer(), route: 'mobileClaims/stepOne' });
  await onStep(page, 1);
  // Each row names an edit page, one of its fields and the value expected there. The values are
  // what the field holds, not always what it displays, such as ACH_BANK_DEPOSIT.
  for (const [name, label, value] of [
    ['dob', 'Day', '17'],
    ['email', /^Email/, 'sam@example.com'],
    ['address', 'State', 'KV'],
    ['phone', /^Primary/, '+1- 555 - 010 - 0117'],
    ['citizenship', /^Citizenship/, 'RESIDENT'],
    ['ssnitin', 'Confirm SSN/ITIN', ''],
    ['paymentmethod', /^Payment/, 'ACH_BANK_DEPOSIT'],
    ['id', /^ID Country/, 'US'],
    ['bankaccount', 'Account Type', ''],
    ['consents', /^Anonymity/, ''],
    ['name', /^Last name/, 'Whitlock'],
  ] as const) {
    // Changing only the hash moves within the running app, without a reload.
    await page.evaluate((hash) => location.assign(hash), `#mobileClaims/edit/${name}`);
    await button(page, 'Save').waitFor();
    expect(await field(page, label).inputValue()).toBe(value);
    // The name page comes last and stays open, because the length check after the loop needs it.
    // Every other page is saved unchanged and must lead to step 5.
    if (name === 'name') break;
    await button(page, 'Save').click();
    await onStep(page, 5);
  }
  await field(page, /^First name/).fill('S');
  await button(page, 'Save').press('Enter');
  await page.getByText('First Name must be between 2 and 30').waitFor();
});

test('the upgrade saves what its form shows, and ends on the first step', async () => {
  const page = await player.open({ prepare: keptPlayer(), route: 'mobileClaims/upgrade', expectedErrors: /500/ });
  async function pick(label: RegExp, choice: string) {
    await page.getByRole('combobox', { name: label }).click();
    await page.getByRole('dialog').getByText(choice, { exact: true }).click();
  }
  // The wait for the request has to precede the click. Matching the end of the address keeps the
  // separate call to /personal-info/ssn from being taken for the save.
  async function submit() {
    for (const box of [/18 years/, /Terms and Conditions/]) await page.getByRole('checkbox', { name: box }).check();
    const saved = page.waitForRequest(
      (request) => request.method() === 'PUT' && request.url().endsWith('/personal-info'),
    );
    await button(page, 'Submit').click();
    return (await saved).postDataJSON();
  }
  await field(page, 'Citizenship').selectOption('Non Resident');
  await pick(/^Country of Origin/, 'Portugal');
  await field(page, /^Mobile Phone/).fill('5550103344');
  await pick(/^Country\*/, 'Portugal');
  await field(page, /^Address Line 1/).fill('Rua do Açude');
  await field(page, /^City/).fill('Vale Claro');
  await expectAccessible(page);
  // The country goes out as PT here, not in the three-letter form the claim uses. The home number
  // stays as it was although a mobile number was typed.
  expect(await submit()).toMatchObject({
    countryOfOrigin: 'PT',
    addresses: { CLAIMS: { isoCountryCode: 'PT', address1: 'Rua do Açude' } },
    phones: { HOME: { number: '5550100117', callingCode: '1' } },
    verifications: [{ verificationStatuses: [{ status: 'NOT_VERIFIED' }] }],
  });
  await row(page, 'Review your notification preferences').waitFor();
  await readMessage(page, 'Your account has been upgraded');
  await onStep(page, 1);

  await page.goBack();
  expect(await field(page, 'Citizenship').inputValue()).toBe('NON_RESIDENT');
  await field(page, 'Citizenship').selectOption('Resident');
  for (const label of [/^SSN\/ITIN/, 'Confirm SSN/ITIN']) await field(page, label).fill('123450987');
  await field(page, /^Address Line 1/).fill('12 Harbor Street');
  await field(page, /^City/).fill('Millbrook');
  await field(page, /^County/).fill('Alder');
  await field(page, /^Zipcode/).fill('41077');
  // Makes the check of the number fail once, so the first Submit brings up a dialog and no save is
  // sent.
  await refuse(page, { kind: 'error', path: '/personal-info/ssn', times: 1 });
  // Not awaited yet: the save it waits for comes only with the second Submit. Awaiting it here
  // would block the steps that close the dialog.
  const saved = submit();
  await page.getByRole('dialog').locator('#closeButton').click();
  await button(page, 'Submit').click();
  expect(await saved).toMatchObject({
    countryOfOrigin: '',
    addresses: { CLAIMS: { isoCountryCode: 'US', state: 'KV' } },
    verifications: [{ verificationStatuses: [{ status: 'VERIFIED' }] }],
  });
  await page.getByRole('dialog').getByRole('button', { name: 'Continue' }).click();
  await page.evaluate(() => location.assign('#webClaimForm/88164'));
  // The web form shows the saved number masked, and the browser's storage must not hold it in
  // full.
  await page.getByText('*****0987').waitFor();
  expect(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))).not.toContain('123450987');
});

/*
 * Takes newcomers, light players and a venue's guest through registration or upgrade, and checks
 * what is sent, what stays in the form after a failure, and where the player ends up. Many paths
 * begin with something unfinished, such as a ticket, a cart or an invitation, which must still be
 * there after the welcome. CREDENTIALS and PERSON fill the forms, with single fields overridden
 * where a mistake is wanted. Waits for requests and refusals are set up before the button that
 * triggers them, and the steps follow the app's own order: form, consents, notices, welcome.
 */
import type { Page } from 'playwright-core';
import { settings } from 'standin/settings';
import { expect, inject, test } from 'vitest';
import { addToCart, buildTicket, confirm } from './support/buying';
import { keptPlayer } from './support/keptPlayer';
import { loseNetwork, loseNetworkBeforeAnswer } from './support/network';
import { happen, scan } from './support/phone';
import { expectAccessible, refuse, usePlayer } from './support/player';
import { CREDENTIALS, field, fillIn, PERSON, type } from './support/registration';
import { hold } from './support/roads';
import { openSignIn } from './support/signIn';

const player = usePlayer();

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
/**
 * Gives the parsed body of the next request that isn't a GET and whose path ends as given; a query
 * after the path doesn't matter. It resolves when the request leaves, not when it is answered, so
 * start it before pressing the button.
 */
const sent = async (page: Page, path: string) =>
  (
    await page.waitForRequest((request) => request.method() !== 'GET' && new URL(request.url()).pathname.endsWith(path))
  ).postDataJSON();

async function findProfile(page: Page, ...rows: string[]) {
  await page.getByRole('link', { name: 'My profile' }).click();
  for (const name of rows) await page.getByRole('link', { name }).waitFor();
}

test('a newcomer mends mistakes, chooses notices, is welcomed and finds the details in the profile', async () => {
  const page = await player.open();
  await page.getByRole('button', { name: 'Sign In / Join' }).click();
  await press(page, 'Join Now');
  const taken = { 'Email Address*': 'sam@example.com', 'Confirm Email Address*': 'SAM@example.com' };
  // Later spreads win, so the taken address replaces the one in CREDENTIALS. The form gets two
  // mistakes of its own: a birth year that is too recent and a second password that differs. The
  // confirmation in capitals is no mistake, and the exact list of messages below would show it if
  // it were treated as one.
  await fillIn(page, { ...CREDENTIALS, ...PERSON, ...taken, Year: '2020', 'Confirm Password*': 'Harbor#43' });
  await page.getByRole('link', { name: 'Terms and Conditions' }).click();
  await page.getByRole('dialog').getByText('You must be 18 or older to hold an account').waitFor();
  // What was typed stays.
  await Promise.all([page.waitForEvent('popup'), page.getByRole('link', { name: 'web site' }).click()]);
  await press(page, 'Done');
  await press(page, 'Continue');
  expect(await page.locator('.is-invalid > .field__message').allInnerTexts()).toEqual([
    'Password does not match',
    'Age should be at least 18 years.',
  ]);
  await expectAccessible(page);
  await type(page, { Year: '1990', 'Confirm Password*': 'Harbor#42' });
  await press(page, 'Continue');
  // That the address is taken comes out only now, after the form's own checks have passed; the
  // first Continue gave just the other two messages.
  await page.locator('.field:has(#email)').getByText('already registered').waitFor();
  await type(page, CREDENTIALS);
  await press(page, 'Continue');
  await press(page, 'Accept');

  await page.locator('#DailyWinningNumbers').check();
  await press(page, 'Text');
  await page.locator('#ParticipateOnlineSurveys_TEXT').check();
  await press(page, 'Create Account');
  await page.getByText('Please agree to receive text messages').waitFor();
  await expectAccessible(page);
  await page.getByLabel('Same as Primary Phone Number').check();
  await page.getByLabel('I agree to receive Text Messages').check();
  // Both waits start before the account is made, since the two requests follow from one press and
  // either could be gone before a later wait began.
  const [account, notices] = [sent(page, '/players'), sent(page, '/notifications-preferences')];
  // Holds back the script for the sign-in. If the account were sent before that script arrived,
  // the race below would give the body of the request and not the words.
  const signIn = await hold(page, 'platformSession');
  await press(page, 'Create Account');
  // Without this script nobody would hear of the account.
  expect(await Promise.race([account, signIn.arrived.then(() => 'not yet')])).toBe('not yet');
  signIn.release();
  // Months count from 0 in Date.UTC, so 6 is July. Noon keeps the day the same in most time zones:
  // at five hours behind UTC it is 7 in the morning, still the 31st.
  expect(await account).toMatchObject({
    personalInfo: { dateOfBirth: Date.UTC(1990, 6, 31, 12), phones: { MOBILE: { number: '+1 5550109999' } } },
    profile: { acceptsPromotionalSms: true },
  });
  const records: { id: string; channels: Record<string, { enabled: boolean; contactIDs: string[] }> }[] = await notices;
  // Each enabled channel becomes one text of id and contact, and a disabled one becomes an empty
  // list that flatMap drops. So exactly the two ticked boxes may remain, one with the email
  // address and one with the phone number.
  const chosen = records.flatMap(({ id, channels }) =>
    Object.values(channels).flatMap(({ enabled, contactIDs }) => (enabled ? `${id} ${contactIDs}` : [])),
  );
  expect(chosen).toEqual(['DailyWinningNumbers dana@example.com', 'ParticipateOnlineSurveys_TEXT +1 5550109999']);

  await page.getByRole('dialog', { name: 'Welcome!' }).getByText('confirm your email').waitFor();
  await expectAccessible(page);
  await press(page, 'Let me in');
  await page.getByRole('link', { name: 'My Account Menu' }).click();
  await findProfile(page, 'Dana Ferris', '07/31/1990', '9 Quay Lane Velmory, KV 55501', '555-010-9999 (mobile)');
});

test('a visitor who registers for an invitation finds it again after the welcome', async () => {
  const page = await player.open({ platform: 'Android', switches: { allowGroupPlay: true, enableFeatureTour: false } });
  // The invitation arrives while nobody is signed in, so the app has to keep it through the whole
  // registration.
  await happen(page, 'link', { url: 'https://kvlottery.example/group-details.html?groupId=G-304&token=G-304' });
  await press(page, 'Login / Register');
  await press(page, 'Join Now');
  await fillIn(page, { ...CREDENTIALS, ...PERSON });
  for (const step of ['Continue', 'Accept', 'Create Account', 'Let me in']) await press(page, step);
  // Other dialogs may be open as well, so the one with the group's name is picked out before its
  // button is looked for.
  await page
    .getByRole('dialog')
    .filter({ hasText: 'Millbrook Runners' })
    .getByRole('button', { name: 'Join the Group' })
    .waitFor();
});

test('whoever registers on the way to the second chance has the ticket entered', async () => {
  const page = await player.open({ route: 'barcodeScanner/home', platform: 'Android' });
  await press(page, 'Scan my Ticket now');
  await scan(page, '0412031000000412167600');
  await press(page, 'Enter Second Chance');
  await page.locator('#ageVerificationPopup [data-element=confirm]').click();
  await press(page, 'Join Now');
  await fillIn(page, { ...CREDENTIALS, ...PERSON });
  for (const step of ['Continue', 'Accept', 'Create Account', 'Let me in']) await press(page, step);
  // The ticket was scanned before there was an account, and nothing is scanned again, so its entry
  // shows that it was carried across the registration.
  await page.getByText('has entered into a Second Chance draw').waitFor();
});

test('whoever registers in the cart comes back to it while the address is unconfirmed', async () => {
  const page = await player.open({ features: 'sales', route: 'myFavorites' });
  await buildTicket(page);
  await addToCart(page);
  await openSignIn(page);
  await press(page, 'Join Now');
  await fillIn(page, { ...CREDENTIALS, ...PERSON });
  for (const step of ['Continue', 'Accept', 'Create Account', 'Let me in']) await press(page, step);
  await page.getByRole('button', { name: 'Edit Ticket' }).waitFor();
});

test.each([
  { who: 'a visitor who registers', email: undefined },
  { who: 'a light player who upgrades', email: 'lee@example.com' },
])('$who to buy a ticket finds it again, and has bought nothing', async ({ email }) => {
  // Without an email nothing is prepared, and the page opens for a visitor who isn't signed in.
  const prepare = email ? keptPlayer({ email, registrationLevelName: 'light' }) : undefined;
  const page = await player.open({ features: 'sales', route: 'myFavorites', prepare });
  await buildTicket(page);
  await press(page, 'Buy Now');
  await confirm(page);
  if (email) {
    await page.getByRole('dialog').getByRole('button', { name: 'Upgrade' }).click();
    await press(page, 'Accept');
    await fillIn(page, { ...PERSON, 'SSN/ITIN*': '123456789' });
    await press(page, 'Upgrade');
  } else {
    await press(page, 'Join Now');
    await fillIn(page, { ...CREDENTIALS, ...PERSON });
    // Stops short of "Let me in", because the welcome itself is looked at next.
    for (const step of ['Continue', 'Accept', 'Create Account']) await press(page, step);
  }
  // The cashier takes in nobody whose address isn't confirmed.
  const welcome = page.getByRole('dialog', { name: 'Welcome!' });
  await welcome.waitFor();
  // count doesn't wait, so it is read only after the dialog is there. The light player is offered
  // Add Funds, the newcomer isn't.
  expect(await welcome.getByRole('link', { name: 'Add Funds' }).count()).toBe(email ? 1 : 0);
  await press(page, 'Let me in');
  await press(page, 'Buy Now');
  // The purchase asks for confirmation again, with the same ticket at $2.00: the earlier yes was
  // not carried out behind the player's back.
  await page.getByRole('dialog', { name: 'Confirm Play' }).getByText('$2.00').waitFor();
});

test('neither a refusal nor a lost network costs what was typed, and lost preferences cost no account', async () => {
  const page = await player.open({ route: 'player/register', expectedErrors: /409|500|DISCONNECTED/ });
  // Presses a button without a network, waits for the alert and restores the connection. The step
  // itself has not gone through, so the caller has to press the button once more, and nothing is
  // typed again in between.
  const failOffline = async (button: string) => {
    await loseNetwork(page);
    await press(page, button);
    await page.getByRole('alert').getByText('No Internet connection').waitFor();
    await page.context().setOffline(false);
  };
  await fillIn(page, { ...CREDENTIALS, ...PERSON });
  await failOffline('Continue');
  // The second obstacle for the same button: the network is back, but the consents fail to load
  // one time. The dialog is closed and Continue is pressed a third time with the form as it was.
  await refuse(page, { kind: 'error', path: 'consents', times: 1 });
  await press(page, 'Continue');
  await page.getByRole('dialog').getByText('Unable to load content').waitFor();
  await press(page, 'Close popup dialog');
  await press(page, 'Continue');
  await press(page, 'Accept');
  await page.locator('#NewsEvent').check();
  await failOffline('Create Account');

  const json = { code: 'EMAIL_ALREADY_REGISTERED' };
  // Only the first attempt is refused. The refusal leads back to the form with its message at the
  // email field, so only the address has to be changed.
  await page.route('**/v2/players', (route) => route.fulfill({ status: 409, json }), { times: 1 });
  await press(page, 'Create Account');
  await page.locator('.field:has(#email)').getByText('Registration unsuccessful').waitFor();
  await type(page, { 'Email Address*': 'dana@example.org', 'Confirm Email Address*': 'dana@example.org' });
  await press(page, 'Continue');
  // The notices come up again after the corrected form, and the choice made before the refusal
  // must still be ticked.
  await page.getByRole('checkbox', { name: 'Lottery Events In My Area', checked: true }).waitFor();

  await refuse(page, { kind: 'error', path: 'kvs/notifications-preferences' });
  // This route has no limit, so the answer asking for an opt-in stays for the rest of the test. It
  // sends the player on to the mobile preferences after the welcome.
  await page.route('**/device-auth', (route) => route.fulfill({ json: { code: 'GEO_COMPLIANCE_OPT_IN_REQUIRED' } }));
  await press(page, 'Create Account');
  await page.getByRole('dialog', { name: 'Welcome!' }).getByText('preferences could not be saved').waitFor();
  expect(new URL(page.url()).hash).toBe('#player/managepersonalinfo/mobile');

  await page.keyboard.press('Escape');
  await page.getByRole('switch', { name: 'I Opt-In' }).click();
  await press(page, 'Join Now');
  await page.getByRole('button', { name: 'Join Now' }).waitFor({ state: 'detached' });
  // hash is empty both without a fragment and with a bare #, so either form of the home address
  // passes.
  expect(new URL(page.url()).hash).toBe('');
});

test('an account whose first sign-in fails is told as made', async () => {
  const page = await player.open({ route: 'player/newRegistration', expectedErrors: /500/ });
  await fillIn(page, { ...CREDENTIALS, ...PERSON });
  await press(page, 'Continue');
  await press(page, 'Accept');
  // Refused only after the consents are accepted, so that the account is made and just the sign-in
  // after it fails. The message has to say so, or the player would try to register again.
  await refuse(page, { kind: 'error', path: 'oauth/login' });
  await press(page, 'Create Account');
  await page.getByRole('dialog').getByText('Registration Successful, but we could not log you in').waitFor();
  expect(new URL(page.url()).hash).toBe('');
});

test('a form that was left keeps all but the password, and one that was cancelled nothing', async () => {
  const page = await player.open({ route: 'player/newRegistration' });
  // Goes the visitor's way back to the form and returns the email and the password, in that order,
  // as the fields hold them.
  const comeBack = async () => {
    await page.getByRole('button', { name: 'Sign In / Join' }).click();
    await press(page, 'Join Now');
    await page.getByRole('heading', { name: 'Join the Tolvern Club' }).waitFor();
    return Promise.all(['Email Address*', 'Password*'].map((label) => field(page, label).inputValue()));
  };
  await type(page, CREDENTIALS);
  // Leaves the form by the hash alone, with no reload, and without pressing Cancel, which is the
  // case tested after it.
  await page.evaluate(() => location.assign('#'));
  expect(await comeBack()).toEqual(['dana@example.com', '']);
  await press(page, 'Cancel');
  expect(await comeBack()).toEqual(['', '']);
});

test('a light player upgrades, and keeps the consent that was given before', async () => {
  const prepare = keptPlayer({ email: 'lee@example.com', registrationLevelName: 'light' });
  const page = await player.open({ prepare, route: 'player/newUpgrade', expectedErrors: /409/ });
  await press(page, 'Close popup dialog');
  await page.getByRole('heading', { name: 'My profile' }).waitFor();
  await page.getByRole('link', { name: 'My Account Menu' }).click();
  await page.getByRole('link', { name: 'Upgrade' }).click();
  await press(page, 'Accept');
  // This number gets the answer that it exists already, which puts a message at its field; the
  // other number, typed further down, is accepted.
  await fillIn(page, { ...PERSON, 'SSN/ITIN*': '111111111' });
  await page.getByRole('switch', { name: 'Research' }).check();
  await press(page, 'OK');
  await press(page, 'Upgrade');
  await page.locator('.field:has(#ssn)').getByText('SSN exists').waitFor();
  await expectAccessible(page);
  await type(page, { 'City*': 'New Velmory' });
  // A change in another field is enough to take the old refusal away, even though the number
  // itself is still the same.
  await page.locator('.field:has(#ssn)').getByText('SSN exists').waitFor({ state: 'detached' });
  await type(page, { 'SSN/ITIN*': '123456789' });
  const request = sent(page, '/upgrade');
  await press(page, 'Upgrade');
  const { profile, consents } = await request;
  // The upgrade form isn't given an email address here, so the one from the light account must be
  // sent along.
  expect(profile.userName).toBe('lee@example.com');
  const answers = consents.map(({ id, enabled, version }: Record<string, string>) => `${id} ${enabled} v${version}`);
  // Each consent is flattened to id, answer and version, so 13, enabled, in version 2 reads "13
  // true v2". The list is compared whole and in order, and it includes the refused 12: a no is
  // sent too, not left out.
  expect(answers).toEqual(['11 true v1', '12 false v1', '13 true v2', '9 true v2', '10 true v2']);
  await press(page, 'Let me in');
  await page.getByRole('link', { name: 'Mobile Preferences' }).waitFor();
  await findProfile(page, 'Dana Ferris', '07/31/1990', '555-010-9999');
});

test('an upgrade after which the session is not renewed is told as made, and ends the session', async () => {
  const prepare = keptPlayer({ email: 'lee@example.com', registrationLevelName: 'light' });
  const page = await player.open({ prepare, route: 'player/newUpgrade', expectedErrors: /500/ });
  await press(page, 'Accept');
  await fillIn(page, { ...PERSON, 'SSN/ITIN*': '123456789' });
  await refuse(page, { kind: 'error', path: 'reauthorize' });
  await press(page, 'Upgrade');
  await page.getByRole('dialog').getByText('Successful, but we could not log you in').waitFor();
  await page.keyboard.press('Escape');
  // The session could not be renewed, so the header must offer the sign-in again and not go on
  // with the old session.
  await page.getByRole('button', { name: 'Sign In / Join' }).waitFor();
});

test("a venue's guest upgrades, at the second try, and signs in with the new address from then on", async () => {
  const voucher = '7204418800';
  const page = await player.open({
    route: 'myAccount',
    expectedErrors: /ERR_|DISCONNECTED/,
    async prepare(page) {
      // The voucher is logged in at the server first, and then kept as a player whose email is the
      // voucher's number, so the page opens with the guest signed in.
      await page.request.put(`${inject('address')}/api/v2/vouchers/${voucher}/login`);
      const password = settings.APP_VOUCHER_LOGIN_PASSWORD;
      await keptPlayer({ email: voucher, password, registrationLevelName: 'anonymous' })(page);
    },
  });
  await page.getByRole('link', { name: 'Upgrade' }).click();
  await press(page, 'Accept');
  // Unlike a light player, this guest has no email address of their own yet, so CREDENTIALS are
  // filled in as well.
  await fillIn(page, { ...CREDENTIALS, ...PERSON, 'SSN/ITIN*': '123456789' });
  // The connection goes before the answer arrives, so the app can't know whether the upgrade was
  // carried out. The second press sends the same form and has to end in the welcome all the same.
  await loseNetworkBeforeAnswer(page, '**/self/upgrade');
  await press(page, 'Upgrade');
  await page.getByRole('alert').getByText('No Internet connection').waitFor();
  await page.context().setOffline(false);
  await press(page, 'Upgrade');
  await press(page, 'Let me in');
  await page.getByRole('link', { name: 'Menu', exact: true }).click();
  await press(page, 'Sign Out');
  await page.getByRole('dialog').locator('#closeButton').click();
  await page.getByRole('button', { name: 'Sign In / Join' }).click();
  // Signing out and in again shows that the new address and password have taken the place of the
  // voucher's.
  await page.getByLabel('Email').fill('dana@example.com');
  await page.getByLabel('password').fill('Harbor#42');
  await press(page, 'Sign In');
  await page.getByRole('dialog', { name: 'Verify Email' }).waitFor();
  await page.locator('#header').getByText('Dana').waitFor();
});

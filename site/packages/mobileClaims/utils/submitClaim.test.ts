/*
 * Sends claims with `submitClaim` to a test service and checks what comes back, what was saved on
 * the side and what the review rows show. `fillClaim` signs a player in and fills the claim; a
 * test then changes the claim or tells `standIn` how to fail. The claim lives in
 * `MobileClaimsManager`, which all tests share, so it is reset before each one.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MobileClaimsManager } from './MobileClaimsManager';
import { missingRows, reviewRows } from './reviewRows';
import { submitClaim } from './submitClaim';

const standIn = useStandIn();
const PHOTO = '/9j/AAAA';
/**
 * `submitClaim` doesn't wait for this request, so the tests poll for it instead of looking once.
 */
const savedPreferences = () =>
  standIn.sent.filter(({ method, path }) => method === 'PUT' && path.endsWith('/notifications-preferences'));

async function fillClaim(email = 'sam@example.com') {
  // `submitClaim` takes its token from the session, so the session has to answer with the one of
  // the account just signed in.
  vi.spyOn(Session, 'getPlayerData').mockReturnValue({ oAuthToken: await standIn.signIn(email) });
  // The account's data is loaded after the mock data. The tests with the second account count on
  // its missing name, address and phone being empty by then.
  MobileClaimsManager.populateModelWithMockData();
  await MobileClaimsManager.loadPersonalInfo();
  for (const label of ['ID_FRONT', 'TICKET_FRONT', 'TICKET_BACK'] as const)
    MobileClaimsManager.setImageBase64(label, `data:image/jpeg;base64,${PHOTO}`);
}

beforeEach(() => MobileClaimsManager.reset());
afterEach(() => vi.restoreAllMocks());

test('a scratch ticket is claimed under its code as it is, and mail about claims is switched on', async () => {
  await fillClaim();
  MobileClaimsManager.update({ mobileClaims_ticketId: '0171000118304060271199450318', mobileClaims_ticketType: 2 });
  expect(await submitClaim()).toEqual(expect.any(Number));
  await expect.poll(savedPreferences).toHaveLength(1);
  // Asks the service again, so this has to come after the poll has seen the save.
  expect((await services.getNotificationPreferences()).model.isEnabled('EMAIL', 'CLAIM_EMAIL')).toBe(true);
});

test('a claim that the service takes without naming it has been made; a web page is no answer', async () => {
  await fillClaim();
  await standIn.refuse({ kind: 'web-page', path: '/mobile-claims/' });
  await expect(submitClaim()).rejects.toThrow();
  // Saved although the claim failed, because `submitClaim` asks for the mail in its `finally`
  // block.
  await expect.poll(savedPreferences).toHaveLength(1);
  standIn.answer('/mobile-claims/', {});
  expect(await submitClaim()).toBeUndefined();
});

test('a claim whose answer got lost is found among the claims; where it is not, the player is told so', async () => {
  await fillClaim();
  MobileClaimsManager.update({ mobileClaims_ticketId: '0171000118304060271199450318', mobileClaims_ticketType: 2 });
  // One answer is lost, but the claim has arrived: `submitClaim` then looks it up by its ticket
  // and returns the id found there.
  await standIn.refuse({ kind: 'answer-lost', method: 'POST', path: '/mobile-claims/', times: 1 });
  expect(await submitClaim()).toEqual(expect.any(Number));
  await standIn.refuse({ kind: 'error', method: 'POST', path: '/mobile-claims/', status: 504 });
  // Differs from the first ticket in its last digit, so the claim made above can't be mistaken for
  // this one and the lookup finds nothing.
  MobileClaimsManager.update({ mobileClaims_ticketId: '0171000118304060271199450319' });
  await expect(submitClaim()).rejects.toThrow('may have');
});

test('an account without name, address and phone has empty rows, and the service says what it lacks', async () => {
  await fillClaim('lee@example.com');
  const empty = reviewRows(MobileClaimsManager.getClaimsModel())
    .flat()
    .filter(({ lines }) => !lines.length);
  expect(empty.map(({ label }) => label)).toEqual(['Name', 'Address', 'Primary Phone Number']);
  // The service may name other fields as well; this one has to be among them.
  const fieldErrors = expect.arrayContaining([{ code: 'INVALID_NULL', field: 'addressLine1' }]);
  await expect(submitClaim()).rejects.toMatchObject({ reply: { body: { fieldErrors } } });
  await expect.poll(savedPreferences).toHaveLength(1);
});

test('a logout takes the claim and its photos, and what is still on its way for it', async () => {
  await fillClaim();
  // Not awaited, so that the logout comes while the data is still under way.
  const late = MobileClaimsManager.loadPersonalInfo();
  MessageBus.publish(MessageBus.EVENTS.SESSION_LOGOUT_COMPLETE);
  // Whether the load fails or succeeds doesn't matter here, but it must have ended before the
  // claim is searched for leftovers.
  await late.catch(() => undefined);
  expect(JSON.stringify(MobileClaimsManager.getSubmissionDTO())).not.toMatch(/Whitlock|123456|9j/);
  expect(MobileClaimsManager.getPersonalInfoModel()).toBeNull();
});

test.each([
  ['sam@example.com', []],
  ['lee@example.com', ['Name', 'Address', 'Primary Phone Number']],
])('the claim of %s lacks %j', async (email, missing) => {
  await fillClaim(email);
  expect(missingRows(MobileClaimsManager.getClaimsModel())).toEqual(missing);
});

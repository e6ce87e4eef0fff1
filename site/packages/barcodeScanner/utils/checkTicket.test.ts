import { MobileConfig } from 'site/config/MobileConfig';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { dashedTicketId } from 'site/externalServices/qz/utils/dashedTicketId';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AppRatingManager } from './AppRatingManager';
import { checkTicket } from './checkTicket';
import { verdictOn } from './verdict';

/**
 * One handle serves the whole file; the test of a failing platform uses it to have a request
 * refused.
 */
const standIn = useStandIn();

beforeEach(() => {
  // The settings are written into the shared object itself, because the modules under test import
  // that same object and would not see a replacement. They are set again before each test, so a
  // test may change them without affecting the next.
  Object.assign(MobileConfig, { mockTicketInquiry: true, mockTicketInquiryHost: '/api/v1' });
});
// Puts back the real MessageBus.publish after the rating test has spied on it. It undoes spies
// only: values assigned to MobileConfig or window stay.
afterEach(() => vi.restoreAllMocks());

test.each([
  ['0412031000000116791900', { kind: 'won', prizes: ['$275.00'], isClaimable: false }],
  ['0412031000000217583800', { kind: 'won', prizes: ['$2,870.00'], isClaimable: true }],
  ['0412031000000412167600', { kind: 'lost' }],
  ['0412031000000512959500', { kind: 'waiting', message: expect.stringContaining('draws left') }],
  ['0412031000000613751400', { kind: 'waiting', message: expect.stringContaining('not occurred yet') }],
  ['0412031000009913751400', { kind: 'unknown', message: expect.stringContaining('do not recognize') }],
  ['0171200421101720418837715523', { kind: 'won', prizes: ['$50.00'] }],
  ['0170600097722100930448216675', { prizes: ['A weekend for two at Port Sefton'], isClaimable: false }],
  ['0170900110203410004481270001', { kind: 'lost' }],
  ['9999900110203410004481270001', { kind: 'unknown', message: expect.stringContaining('not valid') }],
  ['4006381333931', { kind: 'unknown', message: expect.stringContaining('not from a lottery ticket') }],
])('the verdict on %s', async (code, verdict) => {
  // Only the verdict is compared. For a won ticket checkTicket also looks for a claim, and what
  // that finds has no influence here.
  expect((await checkTicket(code)).verdict).toMatchObject(verdict);
});

// The code is the one that comes out as lost in the table above, so the refusal alone makes the
// difference. It has to be set up before the check starts. The error then passes through the catch
// in inquire, which turns it into an unknown verdict with the failure's text instead of letting it
// escape.
test('a platform that fails is told as that, not as a loss', async () => {
  await standIn.refuse({ kind: 'error' });
  const { verdict } = await checkTicket('0412031000000412167600');
  expect(verdict).toMatchObject({ kind: 'unknown', message: expect.stringContaining('Unable to process') });
});

// A loss may be told only when the answer clearly says so. An empty answer, a status such as
// ON_HOLD, and NOT_A_WINNER beside a REJECTED status are all unknown. An ALREADY_PAID error
// outweighs NOT_A_WINNER and gives settled, the kind for which checkTicket still looks up the
// player's claim.
test.each([
  [{}, 'unknown'],
  [{ ticketStatus: 'ON_HOLD' }, 'unknown'],
  [{ ticketStatus: 'NOT_A_WINNER', status: 'REJECTED' }, 'unknown'],
  [{ ticketStatus: 'NOT_A_WINNER', error: { code: 'ALREADY_PAID' } }, 'settled'],
])('%j is no loss', (inquiry, kind) => {
  expect(verdictOn(inquiry).kind).toBe(kind);
});

// Amounts are in cents and both limits are included: 59,999 is $599.99 and falls short, 60,000 is
// $600 and 1,000,000 is $10,000, which both pass, and 1,000,001 is one cent too much.
test('prizes from $600 to $10,000 are claimed from the phone', () => {
  const isClaimable = (claimAmount: number) => verdictOn({ ticketStatus: 'CLAIM_AT_LOTTERY', claimAmount }).isClaimable;
  expect([59_999, 60_000, 1_000_000, 1_000_001].map(isClaimable)).toEqual([false, true, true, false]);
});

// Both codes start with 0412, and the 0 after it is left out. In the first, 310000002 and 175838
// follow and the closing 00 is dropped. The second ends in 12, which is kept: the last group is
// again six digits, 583812, so the middle one grows from nine digits to eleven, 31000000217. A
// claim is looked up by this id, so a wrong split would miss it.
test('claims know a draw ticket by its dashed id', () => {
  expect(dashedTicketId('0412031000000217583800')).toBe('0412-310000002-175838');
  expect(dashedTicketId('0412031000000217583812')).toBe('0412-31000000217-583812');
});

test('the rating is asked for at the fourth scan, once a version unless the player wants a reminder', () => {
  // The spy records calls and still lets them through to the real publish.
  const publish = vi.spyOn(MessageBus, 'publish');
  // Other topics are filtered out, so only requests to open a popup count. It is a function
  // because the list of calls grows as the test goes on.
  const questions = () => publish.mock.calls.filter(([topic]) => topic === MessageBus.EVENTS.OPEN_POPUP);
  // Returns the total of questions since the test began, not those of this round, so an unchanged
  // number means that nothing was asked.
  const askedAfter = (scans: number) => {
    for (let scan = 0; scan < scans; scan++) AppRatingManager.showAppRatePopup();
    return questions().length;
  };
  // Three scans stay below the limit and the fourth asks. The next eight would reach it twice
  // more, but the tally is marked as asked and each of them returns early.
  expect([3, 1, 8].map(askedAfter)).toEqual([0, 1, 1]);
  // A stored tally counts only for its own version, so a new one starts again from zero with no
  // question asked yet.
  window.appVersion = '99.0';
  expect([3, 1].map(askedAfter)).toEqual([1, 2]);
  // Takes the second question, the one for 99.0, and the options passed along with its topic.
  // Calling onRemindLater removes the stored tally, and with it the mark that the question was
  // asked.
  (questions()[1]![1] as { onRemindLater(): void }).onRemindLater();
  // The version is still 99.0, yet counting starts over: three scans leave the total at 2 and the
  // fourth brings the third question.
  expect([3, 1].map(askedAfter)).toEqual([2, 3]);
});

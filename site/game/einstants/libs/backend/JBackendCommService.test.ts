/*
 * Checks what the backend service sends, when it repeats a purchase and which error code it
 * reports, without a real server or real time. `backendWith` stubs `fetch` with a queue of replies
 * and builds the service, `sent` records the requests, and `pass` moves the fake clock on. The
 * mocked functions in `frame` stand for the game's surroundings, and a test calls their callbacks
 * itself where the moment of an answer matters. The state is shared by the tests, so `beforeEach`
 * resets it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type BackendParameters, JBackendCommService } from './JBackendCommService';

const ORDER = { price: 200, currency: 'USD', wagerType: 'BUY' };
const TICKET = { externalTransactionId: 'T', amount: 200 };
const SILENCE = 'silence';
const NO_NETWORK = 'no network';

type Reply = [status: number, body: unknown] | typeof SILENCE | typeof NO_NETWORK;

let sent: { url: string; headers: Record<string, string>; body: Record<string, unknown> }[];
const frame = {
  showErrorFunction: vi.fn(),
  exitFunction: vi.fn(),
  getGeoToken: vi.fn<BackendParameters['getGeoToken']>(),
  showWarningFunction: vi.fn<BackendParameters['showWarningFunction']>(),
  showConfirmationFunction: vi.fn<BackendParameters['showConfirmationFunction']>(),
};
const bought = vi.fn();

/** A backend whose server gives these replies in turn. */
function backendWith(...replies: Reply[]) {
  vi.stubGlobal('fetch', async (url: string, { headers, body, signal }: RequestInit) => {
    sent.push({ url, headers: headers as Record<string, string>, body: JSON.parse(String(body ?? '{}')) });
    // Once the listed replies are used up the server is silent, so `backendWith()` never answers
    // at all.
    const reply = replies.shift() ?? SILENCE;
    // A `TypeError` is what `fetch` rejects with when it gets no connection.
    if (reply === NO_NETWORK) throw new TypeError('Failed to fetch');
    // Settles only when the service aborts the request, which makes its own timeout the thing
    // under test.
    if (reply === SILENCE) return new Promise((_, reject) => signal?.addEventListener('abort', reject));
    const [status, content] = reply;
    return {
      status,
      ok: status < 300,
      // Strings go out as they are, so that a reply can be an HTML page or bare words instead of
      // JSON.
      text: async () => (typeof content === 'string' ? content : JSON.stringify(content)),
    };
  });
  const backend = new JBackendCommService({
    ...frame,
    ...{ urlOVKAccount: '/account', urlOVKReveal: '/reveal', urlOVKWagerBuy: '/buy/', urlOVKWagerTry: '/try' },
    channel: 'Mobile',
    subChannel: 'handheld terminal',
    gridNumber: 3,
    isUserAuthorized: true,
    sessionTimeOutInMinutes: 10,
    ovkRequestHeaders: { 'x-site-id': '4' },
    ovkTimeoutPeriodInSeconds: 5,
    trackEventInAnalytics() {},
  });
  backend.setGameConfiguration({ apikey: 'key' });
  return backend;
}

/**
 * Even `pass()` with no seconds is useful: it lets pending promises settle without moving the
 * clock.
 */
const pass = (seconds = 0) => vi.advanceTimersByTimeAsync(1000 * seconds);
const reported = () => frame.showErrorFunction.mock.calls.map(([{ errorCode }]) => errorCode);

beforeEach(() => {
  vi.useFakeTimers();
  // Also drops the implementations of the mocks, which is why the confirmation is set up again
  // below, after this.
  vi.resetAllMocks();
  sent = [];
  localStorage.clear();
  localStorage.setItem('accessToken', 'token');
  // By default the player agrees at once, with 'here' as the location.
  frame.showConfirmationFunction.mockImplementation((answer) => answer('success', 'here'));
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a silent server gets the same purchase four times, and then the game ends', async () => {
  backendWith().placeWager(ORDER, bought);
  // Four attempts of 5 seconds each make 20: after 19 the last one is still open, and one second
  // later the failure is reported.
  await pass(19);
  expect(reported()).toEqual([]);
  await pass(1);
  expect(reported()).toEqual(['10151']);
  // Equal in every part, `clientWagerId` included, so the repeats can be recognised as one
  // purchase.
  expect(sent).toEqual(Array(4).fill(sent[0]));
  expect(sent[0]).toMatchObject({
    url: '/buy/?apikey=key',
    headers: { Authorization: 'OAuth token', 'X-GEO-TOKEN': 'here' },
    body: { amount: 200, lotteryGridNumber: 3, clientWagerId: expect.stringMatching(/^[\da-f-]{36}$/) },
  });
});

test('a purchase that finds no network, or a gateway without an answer, is repeated as the same one, and a refusal is not', async () => {
  backendWith(NO_NETWORK, [504, '<h1>Gateway Timeout</h1>'], [200, TICKET]).placeWager(ORDER, bought);
  await pass(2);
  // Three requests with a single distinct id: the same purchase, sent again.
  expect([sent.length, new Set(sent.map(({ body }) => body.clientWagerId)).size]).toEqual([3, 1]);
  expect([reported(), bought.mock.calls.length, window.vbq?.isBuying]).toEqual([[], 1, false]);
});

// Each row is a status, a body and the code expected from them. Known words in the body decide
// first, even with a 503; without any, a 400 gives 10153 and a 500 or 503 gives 10155. A 200
// counts as a purchase only if it brings a usable ticket: a rejected one gives its error's code,
// and a page or a reply without a ticket's id gives 10155.
test.each<[number, unknown, string]>([
  [200, { ...TICKET, status: 'REJECTED', error: { code: 'DAILY_SPENDING_LIMIT_EXCEEDED' } }, 'SPENDING_LIMIT_EXCEEDED'],
  [200, '<h1>Guest network</h1>', '10155'],
  [200, { amount: 200 }, '10155'],
  [400, 'OVER_QUOTA INSUFFICIENT_BALANCE', 'INSUFFICIENT_BALANCE'],
  [400, 'something new', '10153'],
  [403, 'PLAYER_IS_SELF_EXCLUDED', 'PLAYER_IS_SELF_EXCLUDED'],
  [401, 'GEO_COMPLIANCE_DENIED WRONG_IP_DETECTED', 'GEO_COMPLIANCE_DENIED'],
  [401, 'GEO_COMPLIANCE_ELSE', 'GEO_COMPLIANCE'],
  [401, 'TOKEN_NOT_AUTHORIZED', 'TOKEN_NOT_AUTHORIZED'],
  [500, '', '10155'],
  [503, 'OVER_QUOTA', 'OVER_QUOTA'],
  [503, '', '10155'],
])('a purchase that is answered with %i and %j brings no ticket, but the code "%s"', async (status, body, code) => {
  backendWith([status, body]).placeWager(ORDER, bought);
  await pass();
  // One request in each case: these answers are final, unlike the silence, missing network and 504
  // above.
  expect([reported(), bought.mock.calls, sent.length]).toEqual([[code], [], 1]);
});

test('a failure is that of its own request, though another has started since', async () => {
  // The update is refused while the later balance request stays open, so the code must come from
  // the update.
  const backend = backendWith([400, ''], SILENCE);
  backend.updateWager({ ticketId: 'T', wagerType: 'BUY' });
  backend.getBalance(() => {}, 'BUY');
  await pass();
  expect(reported()).toEqual(['10173']);
});

// The number 12 gets the configured grid number 3 added, while '12/3' has it already; both must
// ask for the same address.
test.each([12, '12/3'])('the details of version %s are asked for with the grid number once', (revealVersionId) => {
  backendWith().getRevealDetails({ revealVersionId }, () => {});
  expect(sent[0]?.url).toBe('/reveal/12/3?apikey=key');
});

test('without a location nothing is bought, and the reason stays readable whatever it holds', () => {
  // The quotation marks would break a description pieced together by hand, so parsing it below
  // proves that it was escaped.
  frame.showConfirmationFunction.mockImplementation((answer) => answer('exit', 'say "no"'));
  backendWith().placeWager(ORDER, bought);
  const [[{ errorCode, errorDescription }]] = frame.showErrorFunction.mock.calls as [[Record<string, string>]];
  expect([errorCode, JSON.parse(errorDescription!).code, sent]).toEqual(['GEOCOMPLY_MOBILESDK_ERROR', 'say "no"', []]);
});

const LOCATE_AGAIN: Reply = [401, { code: 'GEO_COMPLIANCE_GEO_LOCATE_AGAIN' }];
const WRONG_IP: Reply = [
  401,
  { code: 'GEO_COMPLIANCE_DENIED', fieldErrors: [{ code: 'COMPLIANCE_ERROR_CODE', field: 'WRONG_IP_DETECTED' }] },
];

// The wrong address leads to one new location and one more attempt. The second reply asks for a
// location again, but is reported instead of starting a third.
test('a purchase is repeated with a fresh location once', async () => {
  frame.getGeoToken.mockImplementation((answer) => answer('fresh'));
  backendWith(WRONG_IP, LOCATE_AGAIN).placeWager(ORDER, bought);
  await pass();
  expect(sent.map(({ headers }) => headers['X-GEO-TOKEN'])).toEqual(['here', 'fresh']);
  // The first attempt was refused, so the next is a new purchase with an id of its own, unlike a
  // repeat after silence.
  expect(sent[1]?.body.clientWagerId).not.toBe(sent[0]?.body.clientWagerId);
  expect(reported()).toEqual(['GEO_COMPLIANCE_GEO_LOCATE_AGAIN']);
});

test("a fresh location that comes after the game's end buys nothing", async () => {
  const backend = backendWith(LOCATE_AGAIN, [200, TICKET]);
  backend.placeWager(ORDER, bought);
  await pass();
  backend.exit();
  // The mock has kept the callback unanswered until now, so the location arrives after `exit`. The
  // ticket waiting in the queue must stay unused.
  frame.getGeoToken.mock.calls[0]![0]('fresh');
  expect(sent).toHaveLength(1);
});

// The limit is the configured 10 minutes, 600 seconds. The first purchase is held until the player
// agrees, and the count then begins again: after 599 seconds a purchase goes straight through, and
// one second later the next is held. Answering that with a code instead of true ends the game with
// this code, so two purchases are made in all.
test('after ten minutes a purchase waits for the word to go on, and ten minutes later for another', async () => {
  const backend = backendWith([200, TICKET], [200, TICKET]);
  await pass(600);
  backend.placeWager(ORDER, bought);
  expect(sent).toEqual([]);
  frame.showWarningFunction.mock.calls[0]![0](true);
  await pass(599);
  backend.placeWager(ORDER, bought);
  await pass(1);
  backend.placeWager(ORDER, bought);
  frame.showWarningFunction.mock.calls[1]![0]('SESSION_LOGOUT');
  expect([bought.mock.calls.length, sent.length, reported()]).toEqual([2, 2, ['SESSION_LOGOUT']]);
});

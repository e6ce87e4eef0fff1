/*
 * Checks ticket inquiries from the service call down to the phone's plugin, which a mock replaces.
 * Each test first sets how the mock answers, then asks through services and looks at the model,
 * the error or the arguments that reached the mock. The configuration flags choose between the
 * gateway and the direct way, and they are shared by all tests, so they are put back after each
 * one.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { ticketInquiryApiKey } from 'site/config/secrets';
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import type { NativeReply } from 'site/core/utils/plugins/types/network';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

type Post = PhonePlugins['signedRequests']['post'];

/** The phone's shell, which answers or refuses. */
const post = vi.fn<Post>();
const answer = (reply: unknown) =>
  post.mockImplementation((_url, _body, _headers, _key, _text, success) => success(reply));
/**
 * The platform's reason travels as JSON text inside the error field, so it has to be a string here
 * and not an object.
 */
const refuse = (code: string) => {
  const reply: NativeReply = { status: 400, error: JSON.stringify({ code }), url: '', headers: {} };
  post.mockImplementation((_url, _body, _headers, _key, _text, _success, failure) => failure(reply));
};

beforeEach(() => {
  post.mockReset();
  window.plugins = { signedRequests: { post } };
});
// A flag left on would send the next test's inquiry down another path.
afterEach(() => {
  window.plugins = undefined;
  Object.assign(MobileConfig.ticketSecurity, { enableDBG: false, enableInstantTickets: false });
  MobileConfig.mockTicketInquiry = false;
});

test('an inquiry is signed for its address behind the gateway, with the id and the body that are sent', async () => {
  answer('{"ticketStatus":"WINNER"}');
  expect((await services.searchWagerTicket('123')).model.get('ticketStatus')).toBe('WINNER');
  // The gap in the pattern skips the fourth argument, the signing key.
  const [url, body, headers, , text] = post.mock.calls[0] as Parameters<Post>;
  expect(url).toMatch(/\/api\/v1\/draw-games\/tickets\/inquire$/);
  // Thirteen digits are the current time in milliseconds.
  expect(headers['X-Request-Id']).toMatch(/^1,\d{13}$/);
  expect(text.split('\n')).toEqual([
    'POST',
    '/b2c-ovk-securegateway/api/v1/draw-games/tickets/inquire',
    '',
    'content-type:application/json',
    `x-ovk-api-key:${ticketInquiryApiKey}`,
    'x-originator-id:0',
    `x-request-id:${headers['X-Request-Id']}`,
    'x-session-id:1',
    '',
    '{"ticketSerialNumber":"123"}',
  ]);
  expect(body).toEqual({ ticketSerialNumber: '123' });
});

test('a direct inquiry signs fewer lines, and another address than it asks', async () => {
  Object.assign(MobileConfig.ticketSecurity, { enableDBG: true, enableInstantTickets: true });
  answer([{ winStatus: 'WINNER' }]);
  await services.searchWagerTicket('1"2');
  const [url, , , , text] = post.mock.calls[0] as Parameters<Post>;
  expect(url).toMatch(/\/api\/v1\/draw-games\/tickets$/);
  const lines = text.split('\n');
  // Seven lines are the method, the path, a blank, two headers, another blank and the body. The
  // body comes last, at index 6, with the quotation mark of the serial number escaped by JSON.
  expect([lines.length, lines[1], lines[6]]).toEqual([7, '/api/v2/draw-games/tickets', '[{"serialNumber":"1\\"2"}]']);
  // The mocked answer has winStatus and no ticketStatus, so this passes because the scratch
  // inquiry copies one to the other.
  expect((await services.searchInstantTicket('017')).model.get('ticketStatus')).toBe('WINNER');
});

test('the reason of a refusal counts for scratch tickets alone', async () => {
  refuse('GAME_NOT_ACTIVE');
  await expect(services.searchInstantTicket('017')).rejects.toThrow('Unable to get results, the game is expired.');
  await expect(services.searchWagerTicket('123')).rejects.toThrow(texts.BarcodeScanner.UNABLE_TO_PROCESS);
  // An answer that isn't JSON ends in the same general message as a refusal.
  answer('<html>');
  await expect(services.searchWagerTicket('123')).rejects.toThrow(texts.BarcodeScanner.UNABLE_TO_PROCESS);
});

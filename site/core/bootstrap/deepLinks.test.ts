/*
 * Runs addresses through `handleExternalUrl` and `followPendingUrl` with `MessageBus.publish`
 * replaced by a spy, so that only the published topic and address count and no subscriber acts on
 * them.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { afterEach, expect, test, vi } from 'vitest';
import { followPendingUrl, handleExternalUrl } from './deepLinks';

const { EVENTS } = MessageBus;

afterEach(() => vi.restoreAllMocks());

// The order of the table decides: "einstants/keno" fits two of its patterns, and the one with
// "keno" stands earlier. "applepay" without ".html" fits none.
test.each([
  ['https://x/resetPassword?id=7&game=keno', EVENTS.RESET_PASSWORD_EVENT],
  ['https://x/einstants/keno', EVENTS.LAUNCH_GAME_EVENT],
  ['https://x/applepay.html?a=1', EVENTS.APPLE_PAY_EVENT],
  ['https://x/index.html?gift-code=9', EVENTS.RECEIVED_GIFT_EVENT],
  ['https://x/applepay', undefined],
  ['', undefined],
])('%s means one thing at most', (url, topic) => {
  const publish = vi.spyOn(MessageBus, 'publish').mockReturnThis();
  handleExternalUrl(url);
  expect(publish.mock.calls).toEqual(topic ? [[topic, url]] : []);
});

test('an address that was left behind is followed once', () => {
  const publish = vi.spyOn(MessageBus, 'publish').mockReturnThis();
  sessionStorage.setItem('externalUrl', 'https://x/keno.html');
  followPendingUrl();
  followPendingUrl();
  expect(publish).toHaveBeenCalledOnce();
});

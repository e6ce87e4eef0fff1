/*
 * Checks which messages of the host's screens reach the bus, and with what data: an empty payload
 * counts as `{}`, a broken one is dropped.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { afterEach, expect, test, vi } from 'vitest';
import { NativeViewBridge } from './NativeViewBridge';

const REGISTERED = 'REACT_NATIVE_REGISTRATION_SUCCESSFUL';

afterEach(() => vi.restoreAllMocks());

// Plain objects inherit the name `constructor`; the lookup must not take it for a known type.
test.each([
  [REGISTERED, '{"username":"a"}', [[REGISTERED, { username: 'a' }]]],
  [REGISTERED, '', [[REGISTERED, {}]]],
  [REGISTERED, '{"username"', []],
  ['constructor', '{}', []],
])('%s with "%s"', (type, payload, published) => {
  const publish = vi.spyOn(MessageBus, 'publish').mockReturnThis();
  NativeViewBridge.processMessage(type, payload);
  expect(publish.mock.calls).toEqual(published);
});

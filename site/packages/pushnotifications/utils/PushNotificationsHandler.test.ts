/*
 * Runs push messages through the real handler and looks at the two places they can end: a redirect
 * or a toast. Confirmation is answered with yes and the redirect is stubbed, so the whole path
 * from message to route runs without leaving the page. Tracked messages go to real storage, which
 * is cleared after each test.
 */
import { mobileapp } from 'site/core/mobileapp';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { loader } from 'site/core/utils/loader/Loader';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import type { PushMessage } from 'site/core/utils/plugins/types/push';
import { Session } from 'site/core/utils/session/Session';
import { afterEach, expect, test, vi } from 'vitest';
import { PushNotificationsHandler } from './PushNotificationsHandler';

afterEach(() => {
  vi.restoreAllMocks();
  localStorage.clear();
  delete mobileapp.currentPopup;
});

/** Where a player who agrees is led, and what the toast reads. */
async function outcomeOf(message: PushMessage, before = () => {}) {
  document.body.innerHTML = '<div id="globalMessageBar"></div>';
  vi.spyOn(GlobalMessageNotifier, 'askToConfirm').mockResolvedValue(true);
  const redirect = vi.spyOn(NavigationUtils, 'redirect').mockImplementation(() => {});
  // Runs once the body is rebuilt and the spies are set, so whatever it puts up still covers the
  // page when the message is handled.
  before();
  await PushNotificationsHandler.processPushNotification(message);
  return [...redirect.mock.calls.flat(), ...[...document.querySelectorAll('.toast__text')].map((t) => t.textContent)];
}

// A route at the top level wins over one in payload, and that over additionalData. An empty route
// counts as none, so the fourth row falls through to a toast, whose title and body are read
// without a gap.
test.each<[PushMessage, string[]]>([
  [{ SNS_redirectURL: 'a', payload: { SNS_redirectURL: 'b' }, message: 'Hi' }, ['#a']],
  [{ payload: { SNS_redirectURL: 'b' }, additionalData: { SNS_redirectURL: 'c' } }, ['#b']],
  [{ payload: {}, additionalData: { SNS_redirectURL: 'c' } }, ['#c']],
  [{ SNS_redirectURL: '', message: 'Hi' }, ['NotificationHi']],
  [{ additionalData: { title: 'News' }, message: '<b>Hi</b>' }, ['News<b>Hi</b>']],
  [{ title: 'Nothing more' }, []],
])('%j leads to %j', async (message, outcome) => {
  expect(await outcomeOf(message)).toEqual(outcome);
});

test.each([
  ['the loader', () => loader('show')],
  ['a popup', () => void Object.assign(mobileapp, { currentPopup: {} })],
])('under %s nobody is asked to leave', async (_what, cover) => {
  expect(await outcomeOf({ SNS_redirectURL: 'a', message: 'Hi' }, cover)).toEqual([]);
});

test('the latest 25 messages are kept until the logout, also those that led nowhere', async () => {
  // Tracking happens before the handler first waits, so no call needs awaiting. Of 26 messages the
  // first is dropped, which leaves '2' to '26'.
  for (let count = 1; count <= 26; count++)
    void PushNotificationsHandler.processPushNotification({ title: `${count}` });
  const kept = PushNotificationsHandler.getTrackedPushNotifications()?.notifications ?? [];
  expect([kept.length, kept[0]?.title, kept[24]?.title]).toEqual([25, '2', '26']);
  Session.logout(true);
  expect(PushNotificationsHandler.getTrackedPushNotifications()?.notifications).toBeUndefined();
});

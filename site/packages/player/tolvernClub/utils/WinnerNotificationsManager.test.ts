/*
 * Tests how a run of winner notices is shared and how it ends. A mock on OPEN_POPUP takes the
 * place of the popups and answers through cancelCallback; without an answer the run would wait
 * forever.
 */
import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { useStandIn } from 'standin/testing';
import { beforeEach, expect, test, vi } from 'vitest';
import { WinnerNotificationsManager } from './WinnerNotificationsManager';

const standIn = useStandIn();
const { handleWinnerNotifications } = WinnerNotificationsManager;
const opened = vi.fn<(request: PopupRequest) => void>();
MessageBus.subscribe(MessageBus.EVENTS.OPEN_POPUP, undefined, opened);

beforeEach(async () => {
  opened.mockReset();
  vi.spyOn(Session, 'isAuthenticated').mockReturnValue(true);
  await standIn.signIn('jo@example.com');
});

test("two callers share a notice, which comes back after the player's closing but not after it was ousted", async () => {
  // An argument means that the player closed the popup, so the unacknowledged notice is read and
  // shown again; none means ousted, which ends the run. Two separate runs would not give just
  // these two popups.
  opened.mockImplementationOnce((request) => request.cancelCallback(new Event('backbutton')));
  opened.mockImplementationOnce((request) => request.cancelCallback());
  await Promise.all([handleWinnerNotifications(), handleWinnerNotifications()]);
  const shown = opened.mock.calls.map(([request]) => request.createElTemplateParams?.notification.notificationId);
  expect(shown).toEqual([9001, 9001]);
});

test('notices that come after a logout are not shown to the next player', async () => {
  opened.mockImplementation((request) => request.cancelCallback());
  const run = handleWinnerNotifications();
  // Published while the notices are still being read, so the run is no longer current when they
  // arrive.
  MessageBus.publish(MessageBus.EVENTS.SESSION_LOGOUT_COMPLETE);
  await run.catch(() => undefined);
  expect(opened).not.toHaveBeenCalled();
});

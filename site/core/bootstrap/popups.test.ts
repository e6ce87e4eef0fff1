/*
 * Asks for one promotion's scanner twice, first as a visitor and then signed in, and follows the
 * callback that the login popup gets to the request it publishes.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { expect, test, vi } from 'vitest';
import { popupsByTopic } from './popups';

const { OPEN_NQK_BARCODE_POPUP, OPEN_POPUP } = MessageBus.EVENTS;

test("a visitor signs in before a promotion's ticket scanner opens", () => {
  const signedIn = vi.spyOn(Session, 'isAuthenticated').mockReturnValue(false);
  const ask = () => popupsByTopic[OPEN_NQK_BARCODE_POPUP]!({ popupID: 'scan' });
  const login = ask();
  expect(login.createElPopupSelector).toBe('#loginPopup');

  signedIn.mockReturnValue(true);
  const opened = vi.fn();
  MessageBus.subscribe(OPEN_POPUP, undefined, opened);
  login.createElTemplateParams?.displayPopupWhenLoginComplete();
  // `ask()` now yields the scanner itself, so the login must have passed on an equal request,
  // "scan" included.
  expect(opened).toHaveBeenCalledExactlyOnceWith(ask());
  expect(ask()).toMatchObject({ popupID: 'scan', createElTemplateParams: { picture: 'code' } });
});

/*
 * Drives the sign-in popup through its own form and buttons, and checks the notices, the redirects
 * and the requests that were sent. `open` builds a popup and `fill` types into it; submitting the
 * form then runs the real sign-in. Session, navigation and document are shared by all tests, so
 * `afterEach` clears them.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { AjaxInit } from 'site/core/bootstrap/AjaxInit';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { texts } from 'site/nls/i18n';
import * as platformSession from 'site/packages/player/session/platformSession';
import { useStandIn } from 'standin/testing';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { signInSteps } from '../signInSteps';
import { LoginPopupView } from './LoginPopupView';

const standIn = useStandIn();
/**
 * Filtered by path, since a sign-in may be followed by other requests, which must not disturb the
 * counts.
 */
const signIns = () => standIn.sent.filter(({ path }) => path.endsWith('/oauth/login'));

function open(request = {}) {
  const popup = new LoginPopupView(request);
  // The form has to be in the document, as `requestSubmit` does nothing on a detached one.
  document.body.append(popup.createEl()[0] as HTMLElement);
  return {
    popup,
    form: popup.$('form')[0] as HTMLFormElement,
    // The default password has 8 characters, the fewest that the popup's rule of 8 to 20 lets
    // through.
    fill: (userName: string, password = 'Lottery1') => {
      popup.$('[name=userName]').val(userName);
      popup.$('[name=password]').val(password);
    },
  };
}

beforeAll(() => {
  AjaxInit.initialize();
  Session.connect(async () => platformSession);
});
beforeEach(() => {
  // Set anew for each test, because `restoreAllMocks` takes it away. Without it a sign-in would
  // change the route.
  vi.spyOn(NavigationUtils, 'redirect').mockReturnValue();
});
afterEach(() => {
  Session.forgetPlayer();
  NavigationManager.reset();
  document.body.innerHTML = '';
  vi.restoreAllMocks();
});

test('two taps send one request; a refusal is told in the popup, which keeps the address alone', async () => {
  const { popup, form, fill } = open();
  fill('noor@example.com');
  form.requestSubmit();
  // Comes while the first attempt is still under way, so `signInOnce` has to drop it.
  form.requestSubmit();
  await vi.waitFor(() => expect(popup.$('#message').text()).toContain('Your account has been locked.'));
  expect(signIns()).toHaveLength(1);
  expect([popup.$('[name=userName]').val(), popup.$('[name=password]').val()]).toEqual(['noor@example.com', '']);
  // `signIn` disables the buttons before it sends; a refusal must give them back for another try.
  expect(popup.$('button:disabled')).toHaveLength(0);
});

// The last password has 9 characters as typed but only 7 without its spaces, so it is refused only
// if the spaces are trimmed before the length is measured.
test.each([
  ['no address', '', 'Lottery1', 'This field is required.'],
  ['no e-mail address', 'sam', 'Lottery1', 'Please enter a valid Email address.'],
  ['a short password', 'sam@example.com', ' seven77 ', 'Your password must be between 8-20 characters'],
])('%s is told at its field, and nothing is sent', async (_what, userName, password, message) => {
  const { popup, form, fill } = open();
  fill(userName, password);
  form.requestSubmit();
  await vi.waitFor(() => expect(popup.$('.is-invalid').text()).toContain(message));
  expect(signIns()).toEqual([]);
});

test('whoever registers instead goes on before the purchase that asked for it', () => {
  NavigationManager.setRegistrationSuccessfulUrl('#game/powerball/wizard/3/buyWager/7');
  open();
  // Building the popup is enough: `leavePurchase` cuts the address at '/buyWager' and keeps what
  // stands before it.
  expect(NavigationManager.registrationSuccessfulUrl).toBe('#game/powerball/wizard/3');
});

test('the names that an earlier version kept are forgotten', () => {
  for (const key of ['email', 'username']) localStorage.setItem(key, 'sam@example.com');
  open();
  expect([localStorage.getItem('email'), localStorage.getItem('username')]).toEqual([null, null]);
});

test.each(['register', 'scanNewVoucher', 'usedDiffCoupon'])(
  'without network %s says so, and the popup stays',
  (button) => {
    vi.spyOn(MobileConfig, 'venuo', 'get').mockReturnValue(true);
    // Makes `withNetwork` show its notice in place of the button's action; all three buttons go
    // through it.
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    const publish = vi.spyOn(MessageBus, 'publish');
    const { popup } = open();
    popup.$(`[data-qz-selector=${button}]`).trigger('click');
    expect(popup.$('#message').text()).toContain(texts.noNetworkConnection);
    expect(NavigationUtils.redirect).not.toHaveBeenCalled();
    expect(publish).not.toHaveBeenCalledWith(MessageBus.EVENTS.SCAN_VOUCHER);
  },
);

test('an expired password leads to a new one', async () => {
  const { form, fill } = open();
  // The refusal for this player carries the code that `tellRefusal` compares with
  // `PASSWORD_EXPIRED`.
  fill('kit@example.com');
  form.requestSubmit();
  await vi.waitFor(() => expect(NavigationUtils.redirect).toHaveBeenCalledWith('#player/resetPassword/email/expired'));
});

test('after the sign-in comes the page that needed it, then what the opener wants, though a step fails', async () => {
  const opener = { loginSuccessCallback: vi.fn(), displayPopupWhenLoginComplete: vi.fn() };
  // `runSignInSteps` must catch this rejection, or neither of the opener's callbacks would be
  // reached.
  const failing = vi.fn(() => Promise.reject(new Error('unreadable')));
  signInSteps.push(failing);
  // The opener names no `loginSuccessfulUrl` of its own, so the popup's `target` falls back on
  // this one.
  NavigationManager.setLoginSuccessfulUrl('#player/messages');
  const { popup, form, fill } = open({ createElTemplateParams: opener, ...opener });
  fill('sam@example.com', ' Lottery1 ');
  popup.$('[name=keepLoggedIn]').prop('checked', true);
  form.requestSubmit();
  // `goOn` calls this after the redirect, the steps and the other callback, so all of those can be
  // checked once it has run.
  await vi.waitFor(() => expect(opener.displayPopupWhenLoginComplete).toHaveBeenCalledOnce());
  // The list is the one the popup itself uses. The step goes before the checks below, so that a
  // failing check doesn't leave it to later tests.
  signInSteps.pop();
  expect(failing).toHaveBeenCalledOnce();
  expect(opener.loginSuccessCallback).toHaveBeenCalledOnce();
  // `typed` trims the address alone, so this shows that the password loses its spaces too before
  // it is sent.
  expect(signIns()[0]?.body.resourceOwnerCredentials.PASSWORD).toBe('Lottery1');
  expect(NavigationUtils.redirect).toHaveBeenCalledWith('#player/messages');
  expect(localStorage.getItem(`${MobileConfig.appName}-keepLoggedIn`)).toBe('true');
});

test('whoever is signed in elsewhere meanwhile finds what the sign-in was to open, and pays nothing unseen', () => {
  const opener = { loginSuccessCallback: vi.fn(), displayPopupWhenLoginComplete: vi.fn() };
  const { popup } = open(opener);
  // Without the subscription the message below would not reach `followSession`.
  popup.subscribeMessageBusEvents();
  vi.spyOn(Session, 'hasAccount').mockReturnValue(true);
  MessageBus.publish(MessageBus.EVENTS.SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE);
  popup.remove();
  expect(opener.displayPopupWhenLoginComplete).toHaveBeenCalledOnce();
  // This callback may be a payment, so it waits for another tap when the session came from
  // elsewhere.
  expect(opener.loginSuccessCallback).not.toHaveBeenCalled();
});

import { HOUR, SECOND } from 'site/config/durations';
import { $ } from 'site/core/framework';
import { gateKeepers } from 'site/core/routers/gateKeepers';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { formatTimeLeft } from 'site/core/utils/common/timeLeft';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from './Session';
import { storedSession } from './storedSession';

let wasShown = false;
let countdown: ReturnType<typeof setInterval> | undefined;

/** Ends a session from the app's side, and shows how long the running one lasts. */
export const SessionTimer = {
  /** Nothing to start: a session whose end has passed lapses when it is next asked about. */
  start: () => false,

  stop() {
    clearInterval(countdown);
    $('#headerSessionTimerWrapper').parent().hide();
    return false;
  },

  /** The platform has ended the session already. */
  async expireSession(message?: string) {
    Session.logout(true);
    SessionTimer._showExpiredPopup(message);
  },

  /** Once for each session. */
  _showExpiredPopup(message?: string) {
    const { maintenance, network } = gateKeepers;
    if (wasShown || maintenance.isMaintenanceModeInProgress() || network.isNoNetworkConnectionModeInProgress()) return;
    wasShown = true;
    NavigationUtils.redirect('#');
    MessageBus.publish(MessageBus.EVENTS.OPEN_SESSION_EXPIRED_POPUP, { message });
  },

  setExpiredShown(shown: boolean) {
    wasShown = shown;
  },

  /** In milliseconds; negative once the end has passed. */
  _getRemainingSessionTime: () => (Session.sessionTimeout ? Session.sessionTimeout - Date.now() : 0),

  _getSessionExpirationTime: () => (Session.sessionTimeout ? new Date(Session.sessionTimeout) : undefined),

  _isSessionValidAgainstLimits: async () => true,

  /** New limits begin to count now, in the header too. */
  setSessionLimitsBasedOnInputs() {
    storedSession.markLogin();
    SessionTimer.stop();
    if (!Session.sessionTimeout) return;
    showTimeLeft();
    countdown = setInterval(showTimeLeft, SECOND);
    $('#headerSessionTimerWrapper').parent().show();
  },
};

function showTimeLeft() {
  const left = Math.max(0, SessionTimer._getRemainingSessionTime());
  $('#headerSessionTimer').text(formatTimeLeft(left));
  $('#headerSessionTimerWrapper').toggleClass('is-showing-hours', left > HOUR);
  if (!left) clearInterval(countdown);
}

const { SESSION_LOGIN_ALL_PROCESSES_COMPLETE, SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE } = MessageBus.EVENTS;
for (const signedIn of [SESSION_LOGIN_ALL_PROCESSES_COMPLETE, SESSION_AUTOLOGIN_ALL_PROCESSES_COMPLETE]) {
  MessageBus.subscribe(signedIn, SessionTimer, function expectNewExpiry() {
    wasShown = false;
  });
}

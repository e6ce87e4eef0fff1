import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { openTabs } from './openTabs';
import { refreshTokens } from './refreshTokens';
import { Session } from './Session';
import { storedSession } from './storedSession';

/** One browser has one player: the stored session holds for all its tabs, and for the next run of who stays signed in. */
export const sharedSession = {
  followTabs() {
    if (window.platform) return;
    refreshTokens.shareWithTabs();
    storedSession.whenChanged(sharedSession.follow);
  },

  /** Goes on where the session's run does: in another tab, or in this one for who chose to stay signed in. */
  async autoLogin() {
    const others = openTabs.join();
    const isKept = storedSession.goesOn() || storedSession.isKept();
    if (!storedSession.read()) return;
    if (isKept && refreshTokens.isOfThisRun(storedSession.readAccessToken())) take();
    else await Session.whileUnknown(async () => ((await others) ? take() : Session.forgetEarlierRun()));
    await Session.resumeKept();
    if (Session.needsSignIn() && !(await others)) Session.forgetEarlierRun();
  },

  /** Another tab may have changed it. */
  follow() {
    const { playerData: player } = Session;
    const stored = storedSession.read()?.playerData;
    // During a sign-in nobody knows yet whose it is.
    if (stored && stored.userPlayerID === undefined) return;
    // A tab that was opened during the sign-in knows the player by the token alone.
    const isSame = player?.userPlayerID === stored?.userPlayerID || player?.oAuthToken === stored?.oAuthToken;
    if (player && !isSame) {
      MessageBus.publish(MessageBus.EVENTS.SESSION_ENDED_ELSEWHERE);
      Session.leaveTab();
      if (!refreshTokens.isOfThisRun(storedSession.readAccessToken())) void refreshTokens.forget();
      MessageBus.publish(MessageBus.EVENTS.FORCE_CURRENT_POPUP_TO_CLOSE);
      NavigationUtils.redirect('#');
    }
    take();
  },
};

function take() {
  const stored = storedSession.read();
  if (!stored) return;
  const wasSignedIn = Session.isAuthenticated();
  Object.assign(Session, stored, { playerData: Object.assign(Session.playerData ?? {}, stored.playerData) });
  if (!wasSignedIn && Session.isAuthenticated()) void Session.resume();
}

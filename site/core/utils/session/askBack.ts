import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { pageVisit } from 'site/core/views/pageVisit';
import { Session } from './Session';

let refusals = 0;

/**
 * Asks a player whose session has run out for the sign-in, over the page, which stays; the route comes after it. What
 * `isOfPlayer` isn't for the next one: a request from a page that was open before is about things of the earlier player.
 */
export function askBack(isOfPlayer = pageVisit.isFromBefore(Session.sessionTimeout)) {
  const loginSuccessfulUrl = NavigationUtils.getCurrentRoute();
  pageVisit.keepAt();
  MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP, {
    loginSuccessfulUrl,
    explainsFailures: true,
    liesOver: true,
    isOfPlayer,
  });
}

/** The platform has refused a request because the session has run out. */
export const noteRefusal = () => void refusals++;

/** For what a tap has asked for: answers, once it has failed, whether a sign-in was lacking, and then asks for that. */
export function signInLacks(): () => boolean {
  const before = refusals;
  return () => {
    const isLacking = refusals > before && Session.needsSignIn();
    if (isLacking) askBack();
    return isLacking;
  };
}

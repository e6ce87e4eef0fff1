import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { pageVisit } from 'site/core/views/pageVisit';

/** Asks a player whose session has run out for the sign-in, over the page, which stays; the route comes after it. */
export function askBack() {
  const loginSuccessfulUrl = NavigationUtils.getCurrentRoute();
  pageVisit.keepAt();
  MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP, { loginSuccessfulUrl, explainsFailures: true });
}

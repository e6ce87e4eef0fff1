import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';

export const CLUB = '#player/tolvernclub/home';

/** From the home page to another. The club's own home is for its members: a visitor is asked for the sign-in first. */
export function leadOn(address: string) {
  if (address !== CLUB || Session.isPlayerExpected()) NavigationUtils.redirect(address);
  else MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP, { loginSuccessfulUrl: CLUB });
}

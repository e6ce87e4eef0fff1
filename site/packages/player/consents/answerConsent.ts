import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { texts } from 'site/nls/i18n';

/** The player agrees to the newest version of a consent. */
export async function acceptConsent(id: string) {
  const { model: consents } = await ConsentsServiceManager.getPlayerFullConsents();
  const answer = consents.get(id)?.get('playerConsent');
  if (!answer) throw new ErrorForPlayer(texts.generalError);
  await ConsentsServiceManager.acceptConsent(answer);
}

/** The page that had to wait for the answer comes. */
export function showWaitingPage() {
  NavigationUtils.redirect(NavigationUtils.getCurrentRoute());
  NavigationManager.reset();
}

/** Without terms and privacy policy there is no account to use. */
export async function leaveForDeclining() {
  Session.logout();
  MessageBus.publish(MessageBus.EVENTS.DRAW_GAME_REFRESH_PAGE);
  GlobalMessageNotifier.showAlert(texts.tandcPopupDeclineAlert, texts.failureCallbackGenericTitle, '#');
}

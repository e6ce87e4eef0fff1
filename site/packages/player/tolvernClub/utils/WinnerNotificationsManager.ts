import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import type { PopupRequest } from 'site/core/utils/managers/PopupRequest';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { ofPlayer } from 'site/core/utils/session/ofPlayer';
import { Session } from 'site/core/utils/session/Session';
import type { Id } from 'site/externalServices/qz/models/Id';
import type { SecondChanceNotification } from 'site/externalServices/qz/models/SecondChanceModels';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { claimRoute } from 'site/packages/player/myNotifications/utils/winnerNotice';
import { MyNotificationsClaimInstructionsPopupView } from 'site/packages/player/myNotifications/views/MyNotificationsClaimInstructionsPopupView';
import { MyNotificationWinnerDetailPopupView } from 'site/packages/player/myNotifications/views/MyNotificationWinnerDetailPopupView';

const current = ofPlayer((): { run?: Promise<void> } => ({}));

/** Tells players of wins that they haven't acknowledged: at the start, after a sign-in, and in the club. */
export const WinnerNotificationsManager = {
  /**
   * Ends when no popup is left to come, and fails when the notices can't be read. Callers share the run under way. It
   * is quiet where nothing waits for it.
   */
  handleWinnerNotifications(quiet?: boolean): Promise<void> {
    if (current.run) return current.run;
    const run: Promise<void> = showNotices(() => current.run === run, quiet).finally(() => {
      if (current.run === run) delete current.run;
    });
    current.run = run;
    return run;
  },
};

/** A run that is no longer the current one was begun for a player who has left. */
async function showNotices(isCurrent: () => boolean, quiet?: boolean) {
  // Those that the platform wouldn't take as acknowledged wait for the next run, or the player could never leave.
  const putOff = new Set<Id>();
  while (Session.isAuthenticated()) {
    const { body } = await services.getSecondChanceWinnerNotifications(false, quiet);
    const notice = body.notifications?.find(({ notificationId }) => !putOff.has(notificationId));
    if (!isCurrent() || !notice?.notificationId || (await takeTurn(notice, putOff)) !== 'closed') return;
  }
}

async function takeTurn(notification: SecondChanceNotification, putOff: Set<Id>): Promise<Answer> {
  const answer = await ask({
    popupClass: MyNotificationWinnerDetailPopupView,
    createElTemplateParams: { notification, showAcknowledgeButton: true, showPopupContainerCloseButton: false },
  });
  if (answer !== 'confirmed') return answer;
  putOff.add(notification.notificationId);
  try {
    const body = await acknowledge(notification);
    const wish = await ask({ popupClass: MyNotificationsClaimInstructionsPopupView });
    if (wish === 'confirmed') NavigationUtils.redirect(claimRoute({ ...notification, ...body }));
    return wish;
  } catch (error) {
    return ask({
      popupClass: 'AlertPopupView',
      data: { header: texts.failureCallbackGenericTitle, body: failureText(error) },
    });
  }
}

/** Where only the answer got lost, the notice is no longer among those that wait. */
async function acknowledge({ notificationId }: SecondChanceNotification): Promise<object> {
  try {
    return (await services.acknowledgeSecondChanceNotification(notificationId)).body;
  } catch (error) {
    if (outcomeOf(error) !== 'unknown') throw error;
    const { body } = await services.getSecondChanceWinnerNotifications(false);
    if (body.notifications?.some((each) => each.notificationId === notificationId)) throw error;
    return {};
  }
}

/** "closed" by the player; "ousted" by another popup, another page or the end of the session. */
type Answer = 'confirmed' | 'closed' | 'ousted';

/** Waits for the popups that are open. */
const ask = (request: PopupRequest) =>
  new Promise<Answer>((resolve) => {
    if (!Session.isAuthenticated()) return resolve('ousted');
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      ...request,
      popupID: 'winnerNotice',
      forceClose: false,
      confirmCallback: () => resolve('confirmed'),
      cancelCallback: (cause?: unknown) => resolve(cause ? 'closed' : 'ousted'),
    });
  });

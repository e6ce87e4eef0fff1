import { formatDate } from 'site/core/utils/common/dates';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { GlobalMessageNotifier } from 'site/core/utils/messages/GlobalMessageNotifier';
import type { PushMessage } from 'site/core/utils/plugins/types/push';
import { playerStore } from 'site/core/utils/session/ofPlayer';
import { texts } from 'site/nls/i18n';
import { NavigationValidator } from './NavigationValidator';

const TRACKING = 'pushnotification_tracking';
const MOST_TRACKED = 25;

/** Turns a push message into a question that leads to its screen, or into a toast. */
export const PushNotificationsHandler = {
  processPushNotification(received?: PushMessage) {
    if (!received) return;
    PushNotificationsHandler._trackPushNotificationData(received);
    const { title, message, SNS_redirectURL, payload, additionalData } = received;
    const route = SNS_redirectURL || payload?.SNS_redirectURL || additionalData?.SNS_redirectURL;
    if (route) return offer(`#${route}`);
    if (!message) return;
    GlobalMessageNotifier.queueMessage({
      title: title || additionalData?.title || texts.PushNotifications.ALERT_TITLE,
      body: message,
    });
    GlobalMessageNotifier.showToastChainedNotification();
  },

  /** The latest messages, oldest first, for whoever looks into one that went astray. That needs no sign-in, so they go at logout. */
  getTrackedPushNotifications: () =>
    playerStore.get<{ notifications: (PushMessage & { handledByAppDate: string })[] }>(TRACKING),

  _trackPushNotificationData(message: PushMessage) {
    const earlier = PushNotificationsHandler.getTrackedPushNotifications()?.notifications ?? [];
    const handledByAppDate = formatDate(Date.now(), 'MM/DD/YYYY hh:mm:ssA');
    playerStore.set(TRACKING, { notifications: [...earlier, { ...message, handledByAppDate }].slice(-MOST_TRACKED) });
  },
};

/** A player who is in the middle of something isn't asked, now or later. */
async function offer(route: string) {
  const { allow, showConfirm } = NavigationValidator.validate('PUSH_NOTIFICATION', route);
  if (!allow || !showConfirm) return;
  const { ALERT_TITLE: header, REDIRECTION_WARNING: body } = texts.PushNotifications;
  if (await GlobalMessageNotifier.askToConfirm({ header, body })) NavigationUtils.redirect(route);
}

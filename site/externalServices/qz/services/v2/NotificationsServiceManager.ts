import { PaginationManager } from 'site/core/utils/managers/PaginationManager';
import {
  type MessageChannel,
  NotificationModel,
  NotificationsCollection,
} from 'site/externalServices/qz/models/NotificationsCollection';
import { callService, type ServiceOptions } from 'site/externalServices/qz/services/callService';
import { ErrorMessagesHelper } from 'site/externalServices/qz/utils/ErrorMessagesHelper';
import { texts } from 'site/nls/i18n';

const GET = 'ERROR.OVK.Player.Notifications';

/** Takes the place of the general text alone: reasons that have one keep theirs. */
const insteadOfGeneral = (text: string): ServiceOptions => ({
  translate(errorKey, reply) {
    const message = ErrorMessagesHelper.translateOVKErrorMessage(errorKey, reply);
    return message === texts.failureCallbackGenericMessage ? text : message;
  },
});

/** The messages that the player has received. */
export const NotificationsServiceManager = {
  getNotifications: () =>
    callService(new NotificationsCollection(), 'read', GET, insteadOfGeneral(texts.messagesFetchError)),

  /** The last hundred of one channel. */
  getMessages: (channel: MessageChannel) =>
    callService(new NotificationsCollection(), 'read', GET, {
      ...insteadOfGeneral(texts.messagesFetchError),
      query: { size: 100, channel },
    }),

  /** By `id` or `uuid`. */
  getNotification: (id: string | number) =>
    callService(new NotificationModel({ id }), 'read', GET, insteadOfGeneral(texts.messagesFetchError)),

  /** The notification stays in its list. */
  deleteNotification: (notification: NotificationModel) =>
    callService(notification.clone(), 'delete', GET, insteadOfGeneral(texts.messagesDeleteError)),

  /** The notification on the screen changes at once. */
  setAsRead(notification: NotificationModel) {
    const parameters = notification.get('parameters');
    notification.set({ read: true, ...(parameters && { parameters: { ...parameters, read: true } }) });
    return callService(notification.clone(), 'update', GET, insteadOfGeneral(texts.messagesUpdateError));
  },

  /** Pages back through the messages, two days at a time. */
  setNotificationsPagination: () => new PaginationManager({ collection: NotificationsCollection, period: 48 }),
};

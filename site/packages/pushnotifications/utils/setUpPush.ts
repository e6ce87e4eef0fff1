import { mobileapp } from 'site/core/mobileapp';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { PushNotificationsHandler } from './PushNotificationsHandler';
import { PushNotificationsManager } from './PushNotificationsManager';

/** The handler comes first: a message may be waiting for the plug-in to start. */
export function setUpPush() {
  const { APP_PUSH_NOTIFICATION } = MessageBus.EVENTS;
  MessageBus.subscribe(APP_PUSH_NOTIFICATION, undefined, PushNotificationsHandler.processPushNotification);
  const manager = new PushNotificationsManager();
  mobileapp.utils = { ...mobileapp.utils, PushNotificationsHandler, PushNotificationsManager: manager };
  manager.start();
  return manager;
}

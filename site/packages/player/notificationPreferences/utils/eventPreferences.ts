import { failWith } from 'site/core/utils/messages/ErrorForPlayer';
import type { NotificationPreferencesCollection } from 'site/externalServices/qz/models/NotificationPreferencesCollection';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { readThisPhone } from './thisPhone';

export type EventPreferences = Awaited<ReturnType<typeof readEventPreferences>>;

/** The player's records event by event, and how this phone stands with push messages. */
export async function readEventPreferences() {
  const [phone, { model: preferences }] = await Promise.all([
    readThisPhone(),
    services.getNotificationPreferences(),
  ]).catch(failWith(texts.PushNotifications.ERROR_GETTING_NOTIF_PREF));
  return { phone, preferences };
}

/** All of them, changed or not. */
export const saveEventPreferences = (preferences: NotificationPreferencesCollection) =>
  services.saveNotificationPreferences(preferences).catch(failWith(texts.PushNotifications.UPDATE_PREFERENCES_FAIL));

import { deepCopy } from 'site/core/utils/common/deepCopy';
import { withChanges } from 'site/core/utils/common/withChanges';
import { ErrorForPlayer, failWith } from 'site/core/utils/messages/ErrorForPlayer';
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
  return { phone, preferences, stored: deepCopy(preferences.toJSON()) };
}

/** The platform takes all of them, so what was changed elsewhere since they were read is read again. */
export async function saveEventPreferences(read: Pick<EventPreferences, 'preferences' | 'stored'>) {
  try {
    const { model: now } = await services.getNotificationPreferences();
    const changed = withChanges(now.toJSON(), read.stored, read.preferences.toJSON());
    now.reset(changed);
    await services.saveNotificationPreferences(now);
    read.preferences = now;
    read.stored = deepCopy(changed);
  } catch {
    throw new ErrorForPlayer(texts.PushNotifications.UPDATE_PREFERENCES_FAIL);
  }
}

/*
 * Draws a switch for each push preference that concerns ticket results, and saves a switch as soon
 * as it is changed. Loading joins the player's preferences with whatever the phone has against
 * push messages, and the template gets both the switches and a possible message. Saving reads the
 * preferences again, sets the one that changed and sends the whole collection.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { DomEvent } from 'site/core/framework';
import { showSaved } from 'site/core/utils/loader/showSaved';
import { failWith } from 'site/core/utils/messages/ErrorForPlayer';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { readInto } from 'site/core/views/readInto';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import { readThisPhone } from 'site/packages/player/notificationPreferences/utils/thisPhone';
import ResultNoticesTmpl from '../templates/ResultNoticesTmpl.html';

const QUIET = { quiet: true };

/** A switch for each push message about the results of the player's tickets, or why there are none. */
export class ResultNoticesView extends BaseSubView {
  override events() {
    return { 'change [role=switch]': this.save };
  }

  load() {
    // Whichever request fails, the player gets this one text.
    const read = () => this.read().catch(failWith(texts.PushNotifications.ERROR_GETTING_NOTIF_PREF));
    return readInto(this.$el, read, (data) => this.renderTemplate(ResultNoticesTmpl, data));
  }

  private async read() {
    // The two readings run side by side, and if either fails the whole loading fails. Where login
    // isn't allowed the phone isn't asked, and no obstacle is reported.
    const [{ model: preferences }, obstacle] = await Promise.all([
      services.getNotificationPreferences(QUIET),
      MobileConfig.allowLogin ? obstacleOfPhone() : undefined,
    ]);
    const notifications = preferences.models.flatMap((preference) => {
      const id = preference.get('id');
      // An event matches if its name occurs anywhere in the preference's id, and the first match
      // in the configured order supplies the label. Preferences without a match are left out by
      // the empty array.
      const event = MobileConfig.scanStorePushNotificationTypes.find((name) => id.includes(name));
      if (!event) return [];
      return { id, label: texts[event as keyof typeof texts], isOn: preferences.isEnabled('PUSH_CLIENT', id) };
    });
    // Having no switch at all also needs an explanation, but an obstacle of the phone is shown in
    // preference to it.
    const lack = notifications.length ? undefined : texts.PushNotifications.ERROR_GETTING_NOTIF_PREF;
    return { notifications, errorMessage: obstacle ?? lack };
  }

  /** All preferences are sent together, as they are by now; the other switches wait meanwhile. */
  private async save({ currentTarget }: DomEvent) {
    const input = currentTarget as HTMLInputElement;
    const { name, checked } = input;
    const send = async () => {
      const { model: preferences } = await services.getNotificationPreferences(QUIET);
      preferences.setChannelsStateForEventId(name, ['PUSH_CLIENT'], 'enabled', checked);
      await services.saveNotificationPreferences(preferences);
    };
    const isSaved = await this.carryOut(
      () => send().catch(failWith(texts.PushNotifications.UPDATE_PREFERENCES_FAIL)),
      this.$('input'),
    );
    if (!isSaved) {
      // The browser has already moved the switch when the change event comes, so a failed saving
      // moves it back. Setting it from code fires no new change event, so save isn't called again.
      input.checked = !checked;
      return;
    }
    await showSaved(checked ? texts.messagePreferencesEnable : texts.messagePreferencesDisable);
  }
}

/**
 * Undefined means that nothing stands in the way. A record without both a first and a last name
 * gives the general error, even if the phone reports an obstacle of its own.
 */
async function obstacleOfPhone() {
  const { record, obstacle } = await readThisPhone(() => services.getPushNotifPlayerPersonalInfo(QUIET));
  return record.get('firstName') && record.get('lastName')
    ? obstacle
    : texts.PushNotifications.ERROR_GETTING_NOTIF_PREF;
}

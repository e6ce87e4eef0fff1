/*
 * Draws the frame at once and fills in the switches when the event preferences have been read. The
 * result is kept in `read`, which the handlers share: each switch changes it in memory, the update
 * button saves it, and the subscription button uses its phone part. Both buttons end in `send`,
 * which reports success only if the work went through.
 */
import type { DomEvent } from 'site/core/framework';
import { BaseView } from 'site/core/views/BaseView';
import { readInto } from 'site/core/views/readInto';
import { texts } from 'site/nls/i18n';
import { eventNamer } from 'site/packages/player/notificationPreferences/utils/eventNames';
import {
  type EventPreferences,
  readEventPreferences,
  saveEventPreferences,
} from 'site/packages/player/notificationPreferences/utils/eventPreferences';
import { subscribeThisPhone } from 'site/packages/player/notificationPreferences/utils/thisPhone';
import NotificationPreferencesTmpl from '../templates/NotificationPreferencesTmpl.html';
import NotificationSwitchesTmpl from '../templates/NotificationSwitchesTmpl.html';
import './preferencePages.css';

/** Subscribes this phone to push messages or takes it off, and switches them event by event. */
export class NotificationPreferencesView extends BaseView {
  declare private read: EventPreferences;

  override get viewName() {
    return 'myAccount';
  }

  override events() {
    return {
      'change [role=switch]': this.changePreferenceSettingHandler,
      'click [data-qz-selector=update]': this.submitNotifPref,
      'click [data-qz-selector=subscription]': this.subscribeUnsubscribeDevice,
    };
  }

  override render() {
    this.renderPanels({ showNav: true }).renderTemplate(NotificationPreferencesTmpl);
    const place = this.$('[data-qz-selector=switches]');
    void readInto(place, readEventPreferences, (read) => {
      // The page may have been drawn again during the read; a result for a place that is gone is
      // dropped, so `read` isn't replaced by it.
      if (!this.el.contains(place[0]!)) return;
      this.read = read;
      const { record, obstacle, isInvited } = read.phone;
      // Without both a first and a last name, the general error text stands in for the obstacle
      // and no invitation is shown.
      const hasName = record.get('firstName') && record.get('lastName');
      // Events marked as required are left out, so the player gets no switch for them.
      place.html(
        this.compileTemplate(NotificationSwitchesTmpl, {
          obstacle: hasName ? obstacle : texts.PushNotifications.ERROR_GETTING_NOTIF_PREF,
          isInvited: hasName && isInvited,
          nameOf: eventNamer(),
          events: read.preferences.map(({ attributes }) => attributes).filter(({ required }) => required !== true),
        }),
      );
    });
    return this;
  }

  changePreferenceSettingHandler({ currentTarget }: DomEvent) {
    const { name: eventId, checked } = currentTarget as HTMLInputElement;
    // This changes only the copy in memory; nothing is sent until the update button is pressed.
    this.read.preferences.setChannelsStateForEventId(eventId, ['PUSH_CLIENT'], 'enabled', checked);
  }

  submitNotifPref() {
    const { UPDATE_PREFERENCES, UPDATE_PREFERENCES_SUCCESS } = texts.PushNotifications;
    const switches = this.$('[role=switch]').get() as HTMLInputElement[];
    // `defaultChecked` is the state as drawn, so a switch flipped twice counts as unchanged. With
    // no switches at all, `every` is true and the alert shows too.
    if (switches.every(({ checked, defaultChecked }) => checked === defaultChecked))
      return this.showAlert(UPDATE_PREFERENCES, texts.alertCallbackGenericTitle);
    return this.send(() => saveEventPreferences(this.read), UPDATE_PREFERENCES_SUCCESS);
  }

  subscribeUnsubscribeDevice() {
    // Read once, so that the request and the news about it agree.
    const { isInvited } = this.read.phone;
    const news = isInvited ? texts.deviceSubscribeSuccess : texts.deviceUnsubscribeSuccess;
    return this.send(() => subscribeThisPhone(isInvited), news);
  }

  private async send(work: () => Promise<unknown>, news: string) {
    if (!(await this.carryOut(work, this.$('button, input')))) return;
    this.showSuccess(news, texts.successCallbackGenericTitle, '#myAccount');
  }
}

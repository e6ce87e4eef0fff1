/*
 * Lists the events that a player may choose, grouped by type, and saves one channel for each. A
 * radio button changes the collection in the options at once, but nothing is sent before the save
 * button is used; saveEventPreferences then works out the changes against the stored copy.
 * Subscribing the phone is a path of its own, which sends the personal information and leaves the
 * event choices alone.
 */
import type { DomEvent } from 'site/core/framework';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { isMobilePlatform } from 'site/core/utils/common/platform';
import { showSaved } from 'site/core/utils/loader/showSaved';
import { Session } from 'site/core/utils/session/Session';
import { BaseSubView } from 'site/core/views/BaseSubView';
import type { ChannelKey } from 'site/externalServices/qz/models/NotificationPreferencesCollection';
import { texts } from 'site/nls/i18n';
import AdvancedNotificationTmpl from '../templates/AdvancedNotificationTmpl.html';
import { eventNamer } from '../utils/eventNames';
import { type EventPreferences, saveEventPreferences } from '../utils/eventPreferences';
import { subscribeThisPhone } from '../utils/thisPhone';

/**
 * Types that stay off the page even when their events are not required.
 */
const NOT_OFFERED = ['Maintenance', 'Alarm'];

/** One channel for each event. A phone has to be subscribed first. */
export class AdvancedNotificationTab extends BaseSubView {
  /**
   * A save writes the new preferences and stored copy back into this object, so the next save
   * compares with what the last one sent.
   */
  declare options: EventPreferences;

  override events() {
    return {
      'change [type=radio]': this.channelOptionChange,
      'click [data-qz-selector=saveChanges]': this.saveAdvancedNotifications,
      'click [data-qz-selector=subscribe]': this.subscribe,
    };
  }

  override render() {
    // A player at the light registration level is not offered SMS, here as on the messages tab.
    const channels = [
      ...(Session.hasRegistrationLevelName('light') ? [] : [['SMS', texts.smsCapital]]),
      ['EMAIL', texts.emailCapital],
      ['PUSH_CLIENT', texts.pushClientCapital],
    ];
    return this.renderTemplate(AdvancedNotificationTmpl, {
      obstacle: isMobilePlatform() && this.options.phone.obstacle,
      groups: this.getNotificationTypes(),
      channels,
      translateLabel: eventNamer(),
    });
  }

  /** Every other channel of the event goes off, the portal too. */
  channelOptionChange({ currentTarget }: DomEvent) {
    // The radio button carries the event in its name and the channel in its value.
    const { name: eventId, value } = currentTarget as HTMLInputElement;
    const { preferences } = this.options;
    // Everything goes off before the one channel goes on; in the other order the choice would be
    // wiped out again.
    preferences.setAllChannelsStateForEventId(eventId, 'enabled', false);
    preferences.setChannelsStateForEventId(eventId, [value as ChannelKey], 'enabled', true);
    this.enableButton(this.saveButton);
  }

  async saveAdvancedNotifications() {
    // When carryOut reports no success, the button is not disabled here and no confirmation
    // appears.
    if (!(await this.carryOut(() => saveEventPreferences(this.options), this.saveButton))) return;
    this.disableButton(this.saveButton);
    await showSaved(texts.messagePreferencesUpdateSuccessful);
  }

  async subscribe() {
    if (!(await this.carryOut(() => subscribeThisPhone(true)))) return;
    // The player may have moved on while the request ran. The current route would then belong to
    // another page, so it is passed on only while this tab is still in the document.
    const again = this.el.isConnected ? NavigationUtils.getCurrentRoute() : undefined;
    this.showSuccess(texts.deviceSubscribeSuccess, texts.successCallbackGenericTitle, again);
  }

  private getNotificationTypes() {
    // An event has to say that it is not required: one that lacks the field is left out too. A
    // missing type counts as an empty one and passes.
    const offered = this.options.preferences
      .map(({ attributes }) => attributes)
      .filter(({ required, notificationType = '' }) => required === false && !NOT_OFFERED.includes(notificationType));
    // Groups stand in the order in which their types first occur: events of types A, B, A give
    // group A with two events, then group B with one.
    return [...new Set(offered.map(({ notificationType }) => notificationType))].map((name) => ({
      name,
      events: offered.filter(({ notificationType }) => notificationType === name),
    }));
  }

  private get saveButton() {
    return this.$('[data-qz-selector=saveChanges]');
  }
}

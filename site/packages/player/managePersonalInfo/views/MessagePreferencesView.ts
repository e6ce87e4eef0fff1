/*
 * Shows the stored communication preferences in a form and saves what the player changed. `stored`
 * is read before the page is drawn and stays untouched as the base for comparison. On submit, the
 * changed quiet times are checked first, then the channel, boxes and times are put into a copy,
 * and the original and the copy go together to the save. An unchanged form ends in an alert
 * instead of a request.
 */
import type { DomEvent } from 'site/core/framework';
import { deepCopy } from 'site/core/utils/common/deepCopy';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import type { CommunicationPreferences } from 'site/externalServices/qz/services/v1/PreferencesServiceManager';
import { texts } from 'site/nls/i18n';
import {
  type BlackoutKey,
  CHANNELS,
  channelsOf,
  readCommunicationPreferences,
  saveCommunicationChanges,
  takeBox,
  toClockTime,
  toMinutes,
} from 'site/packages/player/notificationPreferences/utils/communicationPreferences';
import MessagePreferencesTmpl from '../templates/MessagePreferencesTmpl.html';
import './preferencePages.css';

const HUB = '#myAccount';
/**
 * Steps of 30 minutes from 0 up to 47 * 30 = 1410, which is 23:30.
 */
const HALF_HOURS = Array.from({ length: 48 }, (_, index) => toClockTime(index * 30));

/** A stored time between the steps is offered too, so that it can stay. */
const timesWith = (stored: string) => [...new Set([...HALF_HOURS, stored])].sort((a, b) => toMinutes(a) - toMinutes(b));

/** The communication preferences as one form. */
export class MessagePreferencesView extends BaseView {
  declare private stored: CommunicationPreferences;

  override get viewName() {
    return 'myAccount';
  }

  override events() {
    return {
      'change #preferredChannel': this.preferredChannelChange,
      'click [data-qz-selector=tip]': this.showPromotionTip,
      'submit form': this.updateMessagePreferences,
    };
  }

  override async handlePageChange() {
    this.stored = await readCommunicationPreferences();
    await this.changePage();
    if (!channelsOf(this.stored).length)
      this.showAlert(texts.messagePreferencesPopulateFromModelAlert, texts.failureCallbackGenericTitle, HUB);
  }

  /** A page that couldn't be read leaves the player in the account. */
  override showFailure(error: unknown, redirectUrl?: string) {
    // A given redirect is replaced by the account page; a missing one stays missing, so a failure
    // without a redirect doesn't gain one.
    super.showFailure(error, redirectUrl && HUB);
  }

  override render() {
    const { stored } = this;
    this.renderPanels({ backUrl: HUB });
    this.renderTemplate(MessagePreferencesTmpl, { stored, channels: channelsOf(stored), CHANNELS, timesWith });
    // Drawing fires no change event, so the email format is shown or hidden by hand once.
    this.preferredChannelChange();
    return this;
  }

  preferredChannelChange() {
    this.$('[data-qz-selector=emailFormat]').prop('hidden', this.chosen('preferredChannel') !== 'EMAIL');
  }

  showPromotionTip() {
    MessageBus.publish(MessageBus.EVENTS.OPEN_TOOL_TIP_POPUP, {
      tipTitle: `${texts.promoHeader} / ${texts.alertInfo}`,
      tipInfo: `${texts.promoTip} ${texts.alertTip}`,
    });
  }

  async updateMessagePreferences(event: DomEvent) {
    event.preventDefault();
    const times = this.changedTimes();
    // A changed span must not end before it starts: 22:00 to 06:00 is 1320 to 360 and is refused,
    // while equal times pass.
    if (times.some(({ startTime, endTime }) => toMinutes(endTime) < toMinutes(startTime)))
      return this.showAlert(texts.messagePreferencesTimeAlert, texts.failureCallbackGenericTitle);

    // Working on a copy leaves `stored` intact, so a failed save can be tried again against the
    // same base.
    const changed = deepCopy(this.stored);
    for (const name of ['preferredChannel', 'emailFormat'])
      if (this.chosen(name)) Object.assign(changed, { [name]: this.chosen(name) });
    for (const box of this.$('[type=checkbox]').get()) takeBox(changed, box as HTMLInputElement);
    // Changing a time also turns its span on. This follows the boxes, so it overrides an `enabled`
    // they set on the same key.
    for (const { key, ...time } of times) changed[key] = { ...changed[key], ...time, enabled: true };
    // The comparison is of text and so depends on key order; the spread above leaves existing keys
    // in their places.
    if (JSON.stringify(changed) === JSON.stringify(this.stored))
      return this.showAlert(texts.updateMessagePreferences, texts.alertCallbackGenericTitle);

    const button = this.$('[type=submit]');
    if (!(await this.carryOut(() => saveCommunicationChanges(this.stored, changed), button))) return;
    this.disableButton(button);
    this.showSuccess(texts.messagePreferencesUpdateSuccessful, texts.successCallbackGenericTitle, HUB);
  }

  /** The others aren't checked: one that runs across midnight may have been set elsewhere. */
  private changedTimes() {
    // The `selected` attribute marks the option that was drawn as chosen. A checked option without
    // it means a changed time, and one of the two is enough; a time put back to its first value
    // doesn't count.
    return this.$('[data-blackout]')
      .get()
      .map(({ dataset }) => dataset.blackout as BlackoutKey)
      .map((key) => ({ key, startTime: this.chosen(`${key}-startTime`), endTime: this.chosen(`${key}-endTime`) }))
      .filter(({ key }) => this.$(`[data-blackout=${key}] option:checked:not([selected])`).length > 0);
  }

  private chosen(id: string): string {
    return this.$(`#${id}`).prop('value');
  }
}

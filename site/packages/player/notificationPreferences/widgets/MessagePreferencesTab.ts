/*
 * Lets the player set the preferred channel, the channels of each notice type and the quiet times,
 * and saves them in one go. Most handlers write into options.preferences, while stored keeps the
 * state that a save compares with. Switching a type off is different: it is only marked on the
 * switch and becomes values in the copy that is sent. After a successful save both states are
 * taken from the result and the tab is rendered again.
 */
import type { DomEvent } from 'site/core/framework';
import { deepCopy } from 'site/core/utils/common/deepCopy';
import { showSaved } from 'site/core/utils/loader/showSaved';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { Session } from 'site/core/utils/session/Session';
import { BaseSubView } from 'site/core/views/BaseSubView';
import type { ConsentsCollection } from 'site/externalServices/qz/models/ConsentsCollection';
import type { CommunicationPreferences } from 'site/externalServices/qz/services/v1/PreferencesServiceManager';
import { texts } from 'site/nls/i18n';
import MessagePreferencesTabTmpl from '../templates/MessagePreferencesTabTmpl.html';
import {
  type BlackoutKey,
  CHANNELS,
  channelsOf,
  saveCommunicationChanges,
  takeBox,
} from '../utils/communicationPreferences';
import { BlackoutTimePopupView } from '../views/BlackoutTimePopupView';

/** Each notice type with the process whose consent it needs. */
const TYPES = { ALERT: '7', PROMOTION: '8' };
/**
 * As both start and end, it stands for no quiet time.
 */
const MIDNIGHT = '00:00';

/**
 * The texts are looked up at each call, not when the module loads. The order of the keys is also
 * the order of the quiet times on the tab.
 */
const blackoutLabels = (): Record<BlackoutKey, string> => ({
  smsPersonalBlackoutTime: texts.personalSMSBlockoutTime,
  pushClientPersonalBlackoutTime: texts.personalPushNotificationBlockoutTime,
  smsGlobalBlackoutTime: texts.globalSmsBlockoutTime,
  pushClientGlobalBlackoutTime: texts.globalPushClientBlockoutTime,
});

/** The preferred channel, the channels of alerts and promotions, and the quiet times. */
export class MessagePreferencesTab extends BaseSubView {
  declare options: { preferences: CommunicationPreferences; consents: ConsentsCollection };
  /** As they were read. The player's changes go into the options until they are saved. */
  declare private stored: CommunicationPreferences;

  override initialize() {
    // It has to be a deep copy, because the handlers change the options; with shared objects a
    // save would find no difference.
    this.stored = deepCopy(this.options.preferences);
  }

  override events() {
    return {
      'change [name=preferredChannel]': this.changePreferredChannel,
      'change .pill input': this.changeNotificationTypeSettings,
      'change [role=switch]': this.toggleNotificationPrefsChannelPanel,
      'click [data-blackout]': this.showBlockoutPopup,
      'click [data-qz-selector=saveChanges]': this.saveNotificationPreferences,
    };
  }

  override render() {
    const { preferences, consents } = this.options;
    const isLight = Session.hasRegistrationLevelName('light');
    // Without SMS among the channels, the quiet times for SMS drop out below as well.
    const channels = channelsOf(preferences).filter((channel) => channel !== 'sms' || !isLight);
    // A switch is on when the consent is given and at least one offered channel has the type. With
    // ALERT set for email alone it is on; without the consent it is off, whatever the channels
    // say.
    const types = Object.entries(TYPES).map(([type, process]) => {
      const isAllowed = consents.areConsentsWithProcessesIdsAccepted(process);
      return { type, isAllowed, isOn: isAllowed && channels.some((channel) => preferences[channel]?.[type]) };
    });
    // Each channel names its personal and its global quiet time, and only those of offered
    // channels pass the filter.
    const offered = channels.flatMap((channel) => [CHANNELS[channel].personal, CHANNELS[channel].global]);
    const blackouts = Object.entries(blackoutLabels()).filter(([key]) => offered.includes(key as BlackoutKey));
    return this.renderTemplate(MessagePreferencesTabTmpl, { preferences, channels, CHANNELS, types, blackouts });
  }

  changePreferredChannel({ currentTarget }: DomEvent) {
    const { value } = currentTarget as HTMLInputElement;
    this.options.preferences.preferredChannel = value as CommunicationPreferences['preferredChannel'];
    this.enableButton(this.saveButton);
  }

  changeNotificationTypeSettings({ currentTarget }: DomEvent) {
    takeBox(this.options.preferences, currentTarget as HTMLInputElement);
    this.enableButton(this.saveButton);
  }

  /** Until it is saved, a type that was switched off keeps its channels for a change of mind. */
  toggleNotificationPrefsChannelPanel({ currentTarget }: DomEvent) {
    const toggle = currentTarget as HTMLInputElement;
    // Setting the property returns the panel itself, so the same elements can be searched for
    // ticked boxes below.
    const panel = this.$(`#channels-${toggle.name}`).prop('hidden', !toggle.checked);
    // This mark is all that records the switch, and saveNotificationPreferences looks for it.
    // Switching on again removes it, with the channels in the preferences untouched.
    toggle.toggleAttribute('data-switched-off', !toggle.checked);
    // A type with no channel ticked has the same values on or off, so its switch alone gives
    // nothing to save.
    if (panel.find(':checked').length) this.enableButton(this.saveButton);
  }

  showBlockoutPopup({ currentTarget }: DomEvent) {
    const key = currentTarget.dataset.blackout as BlackoutKey;
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      popupClass: BlackoutTimePopupView,
      createElPopupSelector: '#blockoutTimePopup',
      createElTemplateParams: {
        label: blackoutLabels()[key],
        blackout: this.options.preferences[key],
        isFixed: Object.values(CHANNELS).some(({ global }) => global === key),
        // The popup knows only the two times, so the key of the quiet time is bound here.
        confirmCallback: (start: string, end: string) => this.confirmBlockoutPopup(start, end, key),
      },
    });
  }

  confirmBlockoutPopup(startTime: string, endTime: string, key: BlackoutKey) {
    const { preferences } = this.options;
    // 00:00 to 00:00 turns the quiet time off; 22:00 to 00:00 keeps it on, as one of the two
    // differs.
    const enabled = startTime !== MIDNIGHT || endTime !== MIDNIGHT;
    preferences[key] = { ...preferences[key], startTime, endTime, enabled };
    this.enableButton(this.saveButton);
  }

  async saveNotificationPreferences() {
    // The switched-off types are worked into a copy. If the save fails, the options still hold the
    // player's channels for another try.
    const sent = deepCopy(this.options.preferences);
    // A marked PROMOTION becomes false in each channel, while ALERT keeps its values. The channels
    // are not narrowed by registration level as they are in render.
    for (const { name: type } of this.$('[data-switched-off]').get() as HTMLInputElement[])
      for (const channel of channelsOf(sent)) sent[channel] = { ...sent[channel], [type]: false };
    // The stored state is replaced only once the save has succeeded, so a second try after a
    // failure compares with the same state as the first.
    const save = async () => {
      this.stored = await saveCommunicationChanges(this.stored, sent);
    };
    if (!(await this.carryOut(save, this.saveButton))) return;
    // Copied again, so that later changes on the tab stay out of the stored state.
    this.options.preferences = deepCopy(this.stored);
    this.render();
    await showSaved(texts.messagePreferencesUpdateSuccessful);
  }

  private get saveButton() {
    return this.$('[data-qz-selector=saveChanges]');
  }
}

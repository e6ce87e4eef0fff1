import { deepCopy } from 'site/core/utils/common/deepCopy';
import { isValidUSPhoneNumber } from 'site/core/utils/common/masks';
import type { ValidationSettings } from 'site/core/utils/forms/validateForm';
import { NotificationPreferencesCollection } from 'site/externalServices/qz/models/NotificationPreferencesCollection';
import { texts } from 'site/nls/i18n';
import { NotificationsPreferencesRaw } from '../js/NotificationsPreferencesRaw';
import { CommNotifPreferencesUtils } from './CommNotifPreferencesUtils';
import { CLAIM_EMAIL, type NoticeChannel, noticeBoxes } from './noticeBoxes';

/** What a player has chosen so far. The boxes are drawn from it, and write every change into it. */
export interface NoticeChoices {
  preferences: NotificationPreferencesCollection;
  /** Both as players read them, without the country code. */
  primaryNumber: string;
  mobileNumber: string;
  acceptsPromotionalSms: boolean;
  marketingTermsAccepted: boolean;
  isUnsubscribed: boolean;
}

export const eventsByChannel: Record<NoticeChannel, readonly string[]> = {
  EMAIL: CommNotifPreferencesUtils.getGamesEvents(),
  SMS: CommNotifPreferencesUtils.getTextEventsArray(),
  PUSH_CLIENT: CommNotifPreferencesUtils.getPushEventsArray(),
};

const CHANNELS = Object.keys(eventsByChannel) as NoticeChannel[];

/** Those of a new player: nothing at all. */
export const firstChoices = (): NoticeChoices => ({
  preferences: new NotificationPreferencesCollection(deepCopy([...NotificationsPreferencesRaw])),
  primaryNumber: '',
  mobileNumber: '',
  acceptsPromotionalSms: false,
  marketingTermsAccepted: false,
  isUnsubscribed: false,
});

/** Whether one of the main options for text messages is chosen; they may be sent only with the player's consent. */
export const wantsTextMessages = ({ preferences }: NoticeChoices) =>
  noticeBoxes().SMS.some(({ id = '' }) => preferences.isEnabled('SMS', id));

export const textsChosen = ({ preferences }: NoticeChoices) =>
  eventsByChannel.SMS.filter((id) => preferences.isEnabled('SMS', id));

/** Text messages that are wanted need a number, and any number has to be whole. */
export function objectionToNumber(choices: NoticeChoices): string | undefined {
  if (choices.mobileNumber) {
    return isValidUSPhoneNumber(choices.mobileNumber) ? undefined : texts.registrationMnumberLength;
  }
  return wantsTextMessages(choices) ? texts.registrationPnumberReq : undefined;
}

/** For the form around the field "mnumber". */
export const numberSettings = (findObjection: () => string | undefined): ValidationSettings => ({
  rules: { mnumber: { reachable: true } },
  ownRules: {
    reachable: { test: () => !findObjection(), message: () => findObjection() ?? '', asksEmpty: true },
  },
});

/** News of a claim goes on. */
export function switchAllOff({ preferences }: NoticeChoices) {
  for (const id of Object.values(eventsByChannel).flat()) {
    if (id !== CLAIM_EMAIL) preferences.setChannelsStateForEventId(id, CHANNELS, 'enabled', false);
  }
}

/** Tells each chosen notice where it is to be sent. */
export function addressNotices({ preferences }: NoticeChoices, contacts: Record<NoticeChannel, string | undefined>) {
  for (const channel of CHANNELS) {
    const contact = contacts[channel];
    for (const id of eventsByChannel[channel]) {
      const contactIDs = contact && preferences.isEnabled(channel, id) ? [contact] : [];
      preferences.setChannelsStateForEventId(id, [channel], 'contactIDs', contactIDs);
    }
  }
}

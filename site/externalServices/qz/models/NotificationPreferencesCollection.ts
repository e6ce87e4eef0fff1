/*
 * Holds the player's choice of channels for each kind of event and lets a screen read or change
 * it. Reading and writing both go through `channelsOf`, which finds the event's model and hands
 * out its channels. The setters change those channel objects where they stand; sending the result
 * to the platform is left to the caller.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { BaseCollection } from 'site/core/models/BaseCollection';
import { BaseModel } from 'site/core/models/BaseModel';

export type ChannelKey = 'PLAYER_PORTAL' | 'PUSH_CLIENT' | 'SMS' | 'EMAIL';

export interface PreferenceChannel {
  type: ChannelKey;
  contactIDs: unknown[];
  enabled: boolean;
  preferred: boolean;
}

/** By which channels the player hears of one kind of event. */
export interface NotificationPreference {
  id: string;
  eventType: string;
  channels: Partial<Record<ChannelKey, PreferenceChannel>>;
  eventPreferences: object;
  notificationType: string;
  required: boolean;
}

export class NotificationPreferencesModel extends BaseModel<NotificationPreference> {}

export class NotificationPreferencesCollection extends BaseCollection<NotificationPreferencesModel> {
  override get model() {
    return NotificationPreferencesModel;
  }

  override url() {
    // No slash stands between the host and the path, so `serviceHost` has to end with one.
    return `${MobileConfig.serviceHost}v1/players/self/notifications-preferences`;
  }

  getPreferencesByEventId(eventId: string) {
    return this.findWhere({ id: eventId });
  }

  /** Nothing for an event or a channel that the platform doesn't know. */
  isEnabled(channel: ChannelKey, eventId: string): boolean | undefined {
    return this.channelsOf(eventId)[channel]?.enabled;
  }

  setChannelsStateForEventId<Name extends 'enabled' | 'preferred' | 'contactIDs'>(
    eventId: string,
    channelKeys: ChannelKey[],
    property: Name,
    value: PreferenceChannel[Name],
  ) {
    const channels = this.channelsOf(eventId);
    for (const key of channelKeys) {
      const channel = channels[key];
      // Writes to channels that the event has and to properties that they already carry; other
      // keys are passed over without an error.
      if (channel && property in channel) channel[property] = value;
    }
  }

  setAllChannelsStateForEventId<Name extends 'enabled' | 'preferred'>(
    eventId: string,
    property: Name,
    value: PreferenceChannel[Name],
  ) {
    // `Object.keys` gives plain strings, hence the cast. `contactIDs` is left out of this method's
    // type, as one list of contacts would otherwise land in different channels.
    this.setChannelsStateForEventId(eventId, Object.keys(this.channelsOf(eventId)) as ChannelKey[], property, value);
  }

  private channelsOf(eventId: string): NotificationPreference['channels'] {
    // An unknown event gives a fresh empty object, so lookups find nothing and the setters have
    // nothing to change.
    return this.getPreferencesByEventId(eventId)?.get('channels') ?? {};
  }
}

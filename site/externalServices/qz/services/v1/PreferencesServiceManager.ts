import { MobileConfig } from 'site/config/MobileConfig';
import { BaseModel } from 'site/core/models/BaseModel';
import { NotificationPreferencesCollection } from 'site/externalServices/qz/models/NotificationPreferencesCollection';
import { callService, type ServiceOptions } from 'site/externalServices/qz/services/callService';
import { PersonalInfoServiceManager } from 'site/externalServices/qz/services/v2/PersonalInfoServiceManager';
import { ErrorMessagesHelper } from 'site/externalServices/qz/utils/ErrorMessagesHelper';

const GET = 'ERROR.OVK.Player.PersonalInfo.GetPersonalInfo';

type NoticeTypes = Record<string, boolean>;
interface BlackoutTime {
  /** As "22:00". */
  startTime: string;
  endTime: string;
  enabled?: boolean;
}

/** How the player wants to be told; a channel that the player doesn't have is null. */
export interface CommunicationPreferences {
  preferredChannel: 'EMAIL' | 'SMS' | 'PUSH_CLIENT';
  emailFormat: 'HTML' | 'TEXT';
  email: NoticeTypes | null;
  sms: NoticeTypes | null;
  pushClients: NoticeTypes | null;
  smsPersonalBlackoutTime: BlackoutTime;
  pushClientPersonalBlackoutTime: BlackoutTime;
  smsGlobalBlackoutTime: BlackoutTime;
  pushClientGlobalBlackoutTime: BlackoutTime;
}

export class CommunicationPreferencesModel extends BaseModel<CommunicationPreferences> {
  override url() {
    return `${MobileConfig.playersServiceHost}/players/self/communication-preferences`;
  }
}

/** What the player is told of, and how. */
export const PreferencesServiceManager = {
  getNotificationPreferences: (options?: ServiceOptions) =>
    callService(new NotificationPreferencesCollection(), 'read', GET, options),

  /** Switches all notices on or off, but for those on the player's own tickets. SMS is left to the player. */
  async updateNotificationPreferences(enabled: boolean) {
    const { model: preferences } = await PreferencesServiceManager.getNotificationPreferences();
    preferences.each((preference) => {
      if (MobileConfig.scanStorePushNotificationTypes.includes(String(preference.id))) return;
      const channels = Object.values(preference.get('channels')).filter(({ type }) => type !== 'SMS');
      preference.set(
        'channels',
        Object.fromEntries(channels.map((channel) => [channel.type, { ...channel, enabled }])),
      );
    });
    return PersonalInfoServiceManager.saveNotificationPreferences(preferences);
  },

  getCommunicationPreferences: () => callService(new CommunicationPreferencesModel(), 'read', GET),

  saveCommunicationPreferences: (preferences: CommunicationPreferencesModel) =>
    callService(preferences, 'update', GET, {
      translate: (errorKey, reply) =>
        ErrorMessagesHelper.translateOVKErrorMessage(
          ErrorMessagesHelper.getReasonCode(reply) === 'MOBILE_PHONE_NOT_DEFINED'
            ? 'ERROR.OVK.Player.PersonalInfo.UpdatePersonalInfo.MOBILE_PHONE_NOT_REGISTERED'
            : errorKey,
          reply,
        ),
    }),
};

import { withChanges } from 'site/core/utils/common/withChanges';
import { twoDigits } from 'site/core/utils/common/words';
import type { CommunicationPreferences } from 'site/externalServices/qz/services/v1/PreferencesServiceManager';
import { CommunicationPreferencesModel } from 'site/externalServices/qz/services/v1/PreferencesServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';

export type Channel = 'sms' | 'email' | 'pushClients';
export type BlackoutKey = Extract<keyof CommunicationPreferences, `${string}BlackoutTime`>;

interface ChannelFacts {
  /** Its name as the preferred channel. */
  value: CommunicationPreferences['preferredChannel'];
  /** When it stays quiet: by the player's wish, and by the lottery's rule. */
  personal?: BlackoutKey;
  global?: BlackoutKey;
}

export const CHANNELS: Record<Channel, ChannelFacts> = {
  sms: { value: 'SMS', personal: 'smsPersonalBlackoutTime', global: 'smsGlobalBlackoutTime' },
  email: { value: 'EMAIL' },
  pushClients: {
    value: 'PUSH_CLIENT',
    personal: 'pushClientPersonalBlackoutTime',
    global: 'pushClientGlobalBlackoutTime',
  },
};

export const readCommunicationPreferences = async () =>
  (await services.getCommunicationPreferences()).model.attributes as CommunicationPreferences;

/** Sends what the player has changed in the record as it was `stored`, and gives the whole as it is kept now. */
export async function saveCommunicationChanges(stored: CommunicationPreferences, changed: CommunicationPreferences) {
  const record = withChanges(await readCommunicationPreferences(), stored, changed);
  await services.saveCommunicationPreferences(new CommunicationPreferencesModel(withoutMissingChannels(record)));
  return record;
}

/** The platform takes no settings for a channel that the player doesn't have. */
function withoutMissingChannels(record: CommunicationPreferences) {
  const left: Partial<CommunicationPreferences> = { ...record };
  for (const channel of ['sms', 'pushClients'] as const) {
    const { personal, global } = CHANNELS[channel];
    for (const key of [personal, global]) if (key && !record[channel]) delete left[key];
  }
  if (!record.email) delete left.emailFormat;
  return left;
}

/** Those that the player has. */
export const channelsOf = (record: CommunicationPreferences) =>
  (Object.keys(CHANNELS) as Channel[]).filter((channel) => record[channel]);

/** The box of one notice type on one channel is named as "ALERT-email". */
export function takeBox(record: CommunicationPreferences, { name, checked }: HTMLInputElement) {
  const [type, channel] = name.split('-') as [string, Channel];
  record[channel] = { ...record[channel], [type]: checked };
}

// Quiet times are what a clock on the wall shows, as "22:30": they know no day and no zone.

export function toMinutes(time = '') {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes || 0;
}

/** What is past midnight belongs to the next day. */
export const toClockTime = (minutes: number) => [Math.floor(minutes / 60) % 24, minutes % 60].map(twoDigits).join(':');

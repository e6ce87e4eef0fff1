import { MobileConfig } from 'site/config/MobileConfig';
import { deepCopy } from 'site/core/utils/common/deepCopy';
import { _stripCountryCode, removePhoneNumberFormatting } from 'site/core/utils/common/masks';
import { NotificationPreferencesCollection } from 'site/externalServices/qz/models/NotificationPreferencesCollection';
import type { PersonalInfo } from 'site/externalServices/qz/models/PersonalInfoModel';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';

// Each notice keeps the contacts that it is sent to, apart from the personal information. A number that the player has
// given up may soon be a stranger's.

/** Those that the player has given up, each with what took its place. Who has one phone gets the messages there. */
function changedContacts(before: PersonalInfo, after: PersonalInfo) {
  const phone = before.phones?.MOBILE?.number ? 'MOBILE' : 'HOME';
  const contactsOf = ({ emails, phones }: PersonalInfo) => ({
    EMAIL: emails?.PERSONAL?.address ?? '',
    SMS: phones?.[phone]?.number ?? '',
  });
  const [old, current] = [contactsOf(before), contactsOf(after)];
  return (['EMAIL', 'SMS'] as const)
    .map((channel) => ({ channel, from: old[channel], to: current[channel] }))
    .filter(({ from, to }) => from && !isSame(from, to));
}

/** A copy with the new contacts in the place of the old ones; the notices themselves, where none was sent there. */
export function moveNotices(preferences: NotificationPreferencesCollection, before: PersonalInfo, after: PersonalInfo) {
  const moved = new NotificationPreferencesCollection(deepCopy(preferences.toJSON()));
  let hasMoved = false;
  for (const { channel, from, to } of changedContacts(before, after)) {
    for (const { attributes } of moved.models) {
      const notice = attributes.channels?.[channel];
      const contacts = notice?.contactIDs ?? [];
      const others = contacts.filter((contact) => !isSame(String(contact), from));
      if (!notice || others.length === contacts.length) continue;
      notice.contactIDs = to && !others.includes(to) ? [...others, to] : others;
      hasMoved = true;
    }
  }
  return hasMoved ? moved : preferences;
}

/** Those that have to be saved after such a change of the personal information, if there are any. */
export async function readMovedNotices(before: PersonalInfo, after: PersonalInfo) {
  if (!changedContacts(before, after).length) return undefined;
  const { model: preferences } = await services.getNotificationPreferences();
  const moved = moveNotices(preferences, before, after);
  return moved === preferences ? undefined : moved;
}

/** An address in any case, or a number with its country's code or without. */
const isSame = (one: string, other: string) => bare(one) === bare(other);

const bare = (contact: string) =>
  contact.includes('@')
    ? contact.trim().toLowerCase()
    : _stripCountryCode(removePhoneNumberFormatting(contact), MobileConfig.countryCodes.US);

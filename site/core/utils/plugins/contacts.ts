/*
 * Opens the phone's address book and reduces the chosen entry to three plain strings.
 */
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { texts } from 'site/nls/i18n';
import { phonePlugin } from './phone';
import type { PhoneContact } from './types/device';

export const hasContacts = () => !!phonePlugin('contacts');

/** The player chooses somebody from the phone's address book, or nobody. */
export async function pickContact() {
  const contact = await new Promise<PhoneContact | undefined>((answer, fail) => {
    const contacts = phonePlugin('contacts');
    // The plug-in's own reason is dropped in favour of a message that the player can read.
    if (contacts) contacts.pickContact(answer, () => fail(new ErrorForPlayer(texts.cannotGetSelectedContact)));
    else answer(undefined);
  });
  // No choice stays undefined. Otherwise only the first e-mail address and the first number are
  // taken, and a missing detail becomes empty text.
  return (
    contact && {
      name: contact.displayName || contact.name?.formatted || '',
      email: contact.emails?.[0]?.value ?? '',
      phoneNumber: contact.phoneNumbers?.[0]?.value ?? '',
    }
  );
}

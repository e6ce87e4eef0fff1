/*
 * Lets the tester pick from a fixed address book whose two entries differ in shape: one has a
 * display name and an email, the other only a formatted name.
 */
import type { PhoneContact } from 'site/core/utils/plugins/types/device';
import { isOn, type PhonePart } from '../phone';
import { showSheet } from '../sheet';

const CONTACTS: Record<string, PhoneContact> = {
  'Dana Ferris': {
    displayName: 'Dana Ferris',
    emails: [{ value: 'dana@example.com' }],
    phoneNumbers: [{ value: '+1 (312) 555-0123' }],
  },
  'Ines Abroad': { name: { formatted: 'Ines Abroad' }, phoneNumbers: [{ value: '+33 6 39 98 12 34' }] },
};

export default {
  plugins: () => ({
    contacts: {
      async pickContact(answer, failure) {
        if (isOn('noContacts')) return failure('The address book is locked');
        // "Cancel" is no key of the table, so it answers with undefined rather than a failure.
        answer(CONTACTS[await showSheet('Contacts', [], [...Object.keys(CONTACTS), 'Cancel']).answer]);
      },
    },
  }),
  switches: { noContacts: 'The address book cannot be read' },
} satisfies PhonePart;

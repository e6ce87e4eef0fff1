/*
 * Runs moveNotices on two notices while the personal information changes in one respect, and
 * compares the whole result, so that contacts which have to stay are checked along with those that
 * move.
 */
import { NotificationPreferencesCollection } from 'site/externalServices/qz/models/NotificationPreferencesCollection';
import { expect, test } from 'vitest';
import { moveNotices } from './moveNotices';

const infoWith = (address: string, MOBILE: string | undefined, HOME = '+1 5550100117') => ({
  emails: { PERSONAL: { type: 'PERSONAL', address } },
  phones: { HOME: { type: 'HOME', number: HOME }, ...(MOBILE && { MOBILE: { type: 'MOBILE', number: MOBILE } }) },
});

// The phone is picked by the earlier information, which has a mobile number here. A new number at
// home therefore moves nothing, and a mobile number that is gone leaves SMS empty instead of
// falling back to HOME.
test.each([
  ['a new address', infoWith('sam@example.org', '+1 5550100117'), 'sam@example.org', ['15550100117']],
  ['a new mobile number', infoWith('sam@example.com', '+1 5025550142'), 'Sam@Example.com', ['+1 5025550142']],
  [
    'a new number at home',
    infoWith('sam@example.com', '+1 5550100117', '+1 5025550142'),
    'Sam@Example.com',
    ['15550100117'],
  ],
  ['no mobile number', infoWith('sam@example.com', undefined), 'Sam@Example.com', []],
])('notices follow the player to %s', (_name, after, email, numbers) => {
  const channelsWith = (contacts: Record<string, string[]>) =>
    Object.fromEntries(Object.entries(contacts).map(([type, contactIDs]) => [type, { type, contactIDs }]));
  // The stored contacts are written differently from the personal information, in capitals or
  // without the plus sign, so only a loose comparison finds them. The number of the second notice
  // is neither phone's and has to survive each case.
  const preferences = new NotificationPreferencesCollection([
    { id: 'NewsEvent', channels: channelsWith({ EMAIL: ['Sam@Example.com'], SMS: ['15550100117'] }) },
    { id: 'PB_INFO', channels: channelsWith({ EMAIL: [], SMS: ['+1 5550107777'] }) },
  ]);
  expect(moveNotices(preferences, infoWith('sam@example.com', '+1 5550100117'), after).toJSON()).toEqual([
    { id: 'NewsEvent', channels: channelsWith({ EMAIL: [email], SMS: numbers }) },
    { id: 'PB_INFO', channels: channelsWith({ EMAIL: [], SMS: ['+1 5550107777'] }) },
  ]);
});

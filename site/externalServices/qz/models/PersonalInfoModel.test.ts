/*
 * Checks that a personal record survives a round trip to the platform and that its list of phones
 * is numbered as the model promises. The first test goes through the services; the others work on
 * a model alone, built by `withPhones` and read back by `phonesOf`.
 */
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { useStandIn } from 'standin/testing';
import { expect, test } from 'vitest';
import { PersonalInfoModel } from './PersonalInfoModel';

const standIn = useStandIn();

/**
 * The number goes into both the key and the token, so a renumbered phone can still be told by its
 * token: "1: token 2" was number 2 before.
 */
const withPhones = (...numbers: number[]) =>
  new PersonalInfoModel({
    pushClients: Object.fromEntries(
      numbers.map((number) => {
        const id = `PUSH_CLIENT_${number}`;
        return [id, { id, type: 'IOS', name: 'IOS', externalClientId: `token ${number}` }];
      }),
    ),
  });

const phonesOf = (record: PersonalInfoModel) =>
  Object.entries(record.get('pushClients') ?? {}).map(([key, { id, externalClientId }]) => {
    // Runs for every phone listed, so a renumbering that changed the id but not the key would fail
    // here.
    expect(id).toBe(key);
    return `${id.replace('PUSH_CLIENT_', '')}: ${externalClientId}`;
  });

test('a saved record carries back what the app knows nothing of', async () => {
  await standIn.signIn();
  const { model: record } = await services.getPlayerPersonalInfo();
  record.set('firstName', 'Samantha');
  const { body } = await services.updatePlayerPersonalInfo(record);
  // `timeZone` is neither set in this test nor named in `PersonalInfo`; finding it in the request
  // shows that unnamed fields are sent back.
  expect(standIn.sent.at(-1)).toMatchObject({
    method: 'PUT',
    path: '/api/v2/players/self/personal-info',
    body: { firstName: 'Samantha', timeZone: 'America/New_York' },
  });
  expect(body.firstName).toBe('Samantha');
});

// The last case needs a `maxDevicesPerUser` of at most 10; with a higher limit no phone would be
// dropped.
test.each([
  ['the first', [], ['1: new']],
  ['one behind a single phone, whatever its number', [7], ['7: token 7', '8: new']],
  ['one after gaps, which close', [2, 5], ['1: token 2', '2: token 5', '3: new']],
  [
    'one too many, which costs the first its place',
    [1, 2, 3, 4, 5, 6, 7, 8, 9, 10],
    [...[2, 3, 4, 5, 6, 7, 8, 9, 10].map((old) => `${old - 1}: token ${old}`), '10: new'],
  ],
])('a phone for push messages is added as %s', (_how, numbers, expected) => {
  const record = withPhones(...numbers);
  record.addDevice('new', 'IOS');
  expect(phonesOf(record)).toEqual(expected);
});

test('phones for push messages change their token and leave, the last one leaving nothing', () => {
  const record = withPhones(1, 3);
  record.updateDevice('token 3', 'renewed');
  expect([record.isDeviceSubscribed('renewed'), record.isDeviceSubscribed('token 3')]).toEqual([true, false]);
  record.removeDevice('token 1');
  expect(phonesOf(record)).toEqual(['3: renewed']);
  record.removeDevice('renewed');
  expect(record.get('pushClients')).toBeNull();
  // Without a list the answer is undefined, not false.
  expect(record.isDeviceSubscribed('renewed')).toBeUndefined();
});

/*
 * Checks the shared configuration table by changing it in place, since `featureWords` takes no
 * arguments and the tests steer it through `MobileConfig` alone.
 */
import { featureWords } from 'site/config/featureWords';
import { MobileConfig, type MobileConfigTable } from 'site/config/MobileConfig';
import * as secrets from 'site/config/secrets';
import { MessageBusEvents } from 'site/core/utils/messages/MessageBusEvents';
import { afterEach, expect, test } from 'vitest';

/**
 * A shallow copy: putting it back restores top-level values, but neither removes a key that a test
 * added nor undoes a change inside a nested object.
 */
const shipped = { ...MobileConfig };
afterEach(() => void Object.assign(MobileConfig, shipped));

test.each<[string, Partial<MobileConfigTable>, string[]]>([
  ['as shipped', {}, ['convenience', 'digitalPlayslip', 'triggers', 'secondChance']],
  ['in the venue', { convenience: false, venuo: true }, ['venuo', 'digitalPlayslip', 'triggers', 'secondChance']],
  ['convenience before venue', { venuo: true, enablePlayslip: false }, ['convenience', 'triggers', 'secondChance']],
  [
    'with sales on',
    { convenience: false, allowWagering: true, allowShoppingCart: true, allowEInstants: true, allowGroupPlay: true },
    ['default', 'digitalPlayslip', 'shoppingCart', 'wagering', 'triggers', 'secondChance', 'einstants', 'groupPlay'],
  ],
])('feature words %s', (_, changes, words) => {
  Object.assign(MobileConfig, changes);
  // Sorting both sides leaves the order of the words free, while a missing, extra or doubled word
  // still fails.
  expect(featureWords().sort()).toEqual(words.sort());
});

test('a host changed later leaves the addresses built on it', () => {
  MobileConfig.serviceHostExact = 'https://elsewhere.example.com';
  // `serviceHost` was joined into a text when the addresses were loaded, so it keeps the old host.
  expect(MobileConfig.serviceHost).toBe(`${shipped.serviceHostExact}/api/`);
});

test('the record that leaves the app holds no secret', () => {
  const record = JSON.stringify(MobileConfig);
  for (const secret of Object.values(secrets)) {
    // A short text could turn up in the record by chance, so its absence would prove little.
    expect(secret).toMatch(/^\S{14,}$/);
    expect(record).not.toContain(secret);
  }
});

test('no two topics of the bus share a text', () => {
  const topics = Object.values(MessageBusEvents);
  expect(new Set(topics).size).toBe(topics.length);
});

/*
 * Checks how published content is laid over the app's texts, game configurations and messages.
 * `publish` wraps the content in a list with one active record, and the overrider then changes the
 * tables in place. Throughout, only keys that a table already has may change.
 */
import type { Fields } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { GameConfig } from 'site/game/common/GameConfig';
import { texts } from 'site/nls/i18n';
import { messages } from 'site/nls/messages';
import { useStandIn } from 'standin/testing';
import { expect, test, vi } from 'vitest';
import { AppConfigurationContentOverrider as overrider } from './AppConfigurationContentOverrider';

const site = useStandIn();
const publish = (file: string, content: unknown) => site.answer(`override/${file}`, [{ active: true, content }]);

test('texts that the app has are replaced, deep inside too and without scripts; none is added', async () => {
  const published = vi.spyOn(MessageBus, 'publish').mockReturnValue(MessageBus);
  // Kept from before, to show that a neighbour of the replaced `body` survives.
  const { heading } = texts.noInternetConnection;
  publish('appConfigurationContentI18n.json', {
    maintenanceTitle: 'Back at noon<img src="x" onerror="steal()">',
    noInternetConnection: { body: 'Look for a network.', more: 'new' },
    toString: 'inherited',
    ok: 'Fine',
    unheardOf: 'new',
  });
  await overrider.overrideAppI18n();
  expect(texts).toMatchObject({ maintenanceTitle: 'Back at noon<img src="x">', ok: 'Fine' });
  expect(texts.noInternetConnection).toEqual({ heading, body: 'Look for a network.', reload: 'Reload' });
  // `toString` needs `hasOwn`, as `in` also finds inherited names and would be true for a plain
  // object.
  expect([Object.hasOwn(texts, 'toString'), 'unheardOf' in texts]).toEqual([false, false]);
  expect(published).toHaveBeenCalledWith(MessageBus.EVENTS.REFRESH_CONTENT);
});

test('games that allow it take lists whole; others aren’t asked for', async () => {
  // `stakes` becomes [100], where a merge by position would give [100, 100]. `rules` stays,
  // because a string can't replace an object, and `displayName` is dropped as the game has none.
  const game = { classname: 'pck3', allowExternalOverride: true, stakes: [50, 100], rules: { basePrice: 50 } };
  publish('pck3.json', { stakes: [100], rules: 'none', displayName: 'Pick' });
  await overrider.overrideGameConfig(game as Fields as GameConfig);
  expect(game).toEqual({ classname: 'pck3', allowExternalOverride: true, stakes: [100], rules: { basePrice: 50 } });
  await overrider.overrideGameConfig({ classname: 'keno' } as GameConfig);
  // The one request is for "pck3"; "keno" doesn't allow overrides and causes none.
  expect(site.sent).toHaveLength(1);
});

test('a document that is missing or holds nothing leaves the table as it is', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // A copy, because comparing the table with itself would prove nothing.
  const before = { ...messages };
  site.answer('override/', { code: 'NOT_FOUND' }, 404);
  await overrider.overrideOvkMessages();
  // Found and active this time, but without `content`.
  site.answer('override/', [{ active: true }]);
  await overrider.overrideOvkMessages();
  expect(messages).toEqual(before);
});

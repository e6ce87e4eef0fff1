/*
 * Fetches content documents and writes their values over tables the app already holds in memory: a
 * game's configuration, the app's texts and the server messages. Bus events start the single
 * overrides once `register` has run, and `forceContentRefresh` starts them all together. They meet
 * in `override`, which loads a document and hands the content of its first record to
 * `replaceKnown`. The tables are changed in place, so a load that fails leaves them as they were.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { cleanHtml } from 'site/core/utils/common/cleanHtml';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { GameConfig } from 'site/game/common/GameConfig';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { messages } from 'site/nls/messages';
import { ExternalContentManagerFactory } from './ExternalContentManagerFactory';

const { EVENTS } = MessageBus;

/** Lets the lottery change texts, server messages and values of games without a new version of the app. */
export const AppConfigurationContentOverrider = {
  register() {
    const { overrideGameConfig, overrideAppI18n, overrideOvkMessages } = AppConfigurationContentOverrider;
    MessageBus.subscribe(EVENTS.APP_CONFIG_OVERRIDE_GAME_CONFIG, undefined, overrideGameConfig);
    MessageBus.subscribe(EVENTS.APP_CONFIG_OVERRIDE_I18N, undefined, overrideAppI18n);
    MessageBus.subscribe(EVENTS.APP_CONFIG_OVERRIDE_OVK_MESSAGES, undefined, overrideOvkMessages);
  },

  async overrideGameConfig(game: GameConfig) {
    if (!game.allowExternalOverride) return;
    const folder = MobileConfig.cms.endPoints.appConfigurationContentGameConfig.url;
    await override(game, `${folder}${game.classname}.json`);
  },

  overrideOvkMessages: () => override(messages, MobileConfig.cms.endPoints.appConfigurationContentOvkMessages.url),

  async overrideAppI18n() {
    // Waits for the load, because a refresh announced earlier would draw the old texts again;
    // after a failed load there is nothing new to show.
    if (await override(texts, MobileConfig.cms.endPoints.appConfigurationContentI18n.url))
      MessageBus.publish(EVENTS.REFRESH_CONTENT);
  },

  async forceContentRefresh() {
    const { overrideGameConfig, overrideOvkMessages, overrideAppI18n } = AppConfigurationContentOverrider;
    const games = Object.values(GameConfigurationManager.getAllGames());
    // `override` turns a failed load into false, so one missing document doesn't reject the whole
    // batch.
    await Promise.all([...games.map(overrideGameConfig), overrideOvkMessages(), overrideAppI18n()]);
  },
};

/** Whoever reads the table sees the new values; without a document it stays as it is. */
async function override(table: object, address: string): Promise<boolean> {
  try {
    const content = await ExternalContentManagerFactory.getContent(address, false, { quiet: true });
    replaceKnown(table, content.first()?.get('content') ?? {});
    return true;
  } catch {
    console.log(`[AppConfigurationContentOverrider] failed to load ${address}`);
    return false;
  }
}

/** Changes what the table has already and adds nothing. Lists are replaced whole. */
function replaceKnown(table: Fields, values: unknown) {
  if (typeof values !== 'object' || values === null) return;
  for (const [key, value] of Object.entries(values)) {
    // Inherited names such as `constructor` or `__proto__` count as unknown, so a document can't
    // reach into the prototype that objects share.
    const known = Object.hasOwn(table, key) ? table[key] : undefined;
    if (known === undefined || typeof known === 'function') continue;
    // With { a: { b: 1, c: 2 } } and the values { a: { b: 5, d: 9 } } the table becomes { a: { b:
    // 5, c: 2 } }. A plain value sent for a nested table is dropped by the first check of the
    // inner call.
    if (typeof known === 'object' && known !== null && !Array.isArray(known)) replaceKnown(known, value);
    else table[key] = clean(value);
  }
}

/** Texts go into the page as markup. */
function clean(value: unknown): unknown {
  if (typeof value === 'string') return value.includes('<') ? cleanHtml(value) : value;
  if (Array.isArray(value)) return value.map(clean);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, each]) => [key, clean(each)]));
}

/*
 * Remembers the launch parameters tried on the test page in persistent storage, and turns the text
 * of form fields into typed values. Reading and writing share one key and one order: an update
 * fetches the cleaned list, puts the newest entry in front and stores the shortened result.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { persistent } from 'site/core/utils/storage/storage';
import { parseRecord } from '../../frame/json';
import type { Parameters } from '../../frame/protocol';
import { ALWAYS_TEXT } from './EinstantTestConfigProvider';

const CONFIGS = `${MobileConfig.appName}-einstantsTest-configs`;
const MAX_STORED_CONFIGS = 15;

interface TestConfig {
  configObject: Parameters;
  assetsToEmbed: string[];
}

/** The latest first. */
export function getConfigs(): TestConfig[] {
  const stored = persistent.get<TestConfig[]>(CONFIGS);
  // Entries without a configObject are dropped here, so that callers can read its fields
  // unchecked.
  return Array.isArray(stored) ? stored.filter((config) => config?.configObject) : [];
}

/** Keeps one for each game folder. */
export function updateConfigs(configObject: Parameters) {
  const { urlGameFolder, urlHarnwickFolder } = configObject;
  const latest = { configObject, assetsToEmbed: [`${urlHarnwickFolder}Harnwick.js`, `${urlGameFolder}game.js`] };
  // Removing the folder's earlier entry makes a repeated launch move to the front, not fill a
  // second place.
  const others = getConfigs().filter((config) => config.configObject.urlGameFolder !== urlGameFolder);
  persistent.set(CONFIGS, [latest, ...others].slice(0, MAX_STORED_CONFIGS));
}

/** Each field as the kind of value that it looks like. */
export const readFields = (fields: Iterable<[string, unknown]>): Parameters =>
  Object.fromEntries(
    Array.from(fields, ([name, text]) => [name, ALWAYS_TEXT.includes(name) ? text : _smartParse(String(text))]),
  );

/**
 * "TRUE" becomes true, "25" becomes 25 and the text of a JSON record becomes that record. "abc"
 * gives NaN and so stays text.
 */
function _smartParse(text: string) {
  if (/^(true|false)$/i.test(text)) return text.toLowerCase() === 'true';
  const number = Number.parseInt(text, 10);
  return parseRecord(text) ?? (Number.isNaN(number) ? text : number);
}

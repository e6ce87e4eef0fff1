import { type DeviceRule, RuleSetFilter } from 'site/core/utils/common/RuleSetFilter';
import { MessageBus } from 'site/core/utils/messages/MessageBus';

export interface BlackListRule extends DeviceRule {
  features?: string[];
  games?: string[];
}

let readRules = (): Promise<BlackListRule[]> => Promise.reject(new Error('The device black list has no source yet'));

async function isAllowed(list: 'features' | 'games', name: string) {
  const rules = await readRules();
  return !new RuleSetFilter({ rules }).filter()?.[list]?.includes(name);
}

/** What this phone can't run well, as the lottery's content says; every question fails when the content can't be had. */
export const DeviceBlackList = {
  isFeatureAvailableForDevice: (name: string) => isAllowed('features', name),
  isGameAvailableForDevice: (key: string) => isAllowed('games', key),

  /** The content stands above the core, so the app's start hands over its rules. From then on screens get answers. */
  initialize(source: typeof readRules) {
    readRules = source;
    MessageBus.subscribe(MessageBus.EVENTS.GET_FEATURES, undefined, answerScreens);
  },
};

function answerScreens(names: string[]) {
  for (const name of names) {
    DeviceBlackList.isFeatureAvailableForDevice(name).then(
      (isAvailable) => MessageBus.publish(MessageBus.EVENTS.FEATURE_AVAILABILITY, { name, isAvailable }),
      (error) => console.warn(`[DeviceBlackList] nothing known of ${name}`, error),
    );
  }
}

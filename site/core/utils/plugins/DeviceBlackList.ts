import { MobileConfig } from 'site/config/MobileConfig';
import { type DeviceRule, RuleSetFilter } from 'site/core/utils/common/RuleSetFilter';
import { ExternalContentManagerFactory } from 'site/packages/cms/core/ExternalContentManagerFactory';

interface BlackListRule extends DeviceRule {
  features?: string[];
  games?: string[];
}

async function isAllowed(list: 'features' | 'games', name: string) {
  const content = await ExternalContentManagerFactory.getContent(MobileConfig.cms.endPoints.deviceBlackList);
  const rules: BlackListRule[] = content.first()?.get('devices') ?? [];
  return !new RuleSetFilter({ rules }).filter()?.[list]?.includes(name);
}

/** What this phone can't run well, as the lottery's content says; fails when the content can't be had. */
export const DeviceBlackList = {
  isFeatureAvailableForDevice: (name: string) => isAllowed('features', name),
  isGameAvailableForDevice: (key: string) => isAllowed('games', key),
};

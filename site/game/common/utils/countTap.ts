import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { getGameAnanyticsTag } from 'site/core/utils/common/analyticsNames';

/** Reports a tap in one of the popups and forms that several games share. */
export function countTap({ classname = '' }: { classname?: string }, section: string, label: string) {
  const gamename = getGameAnanyticsTag(classname);
  SiteAnalyticsManager.execute('game_buttonClick', { gamename, label, section, shortlabel: label });
}

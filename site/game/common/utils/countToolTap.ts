import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';

/** Reports a tap in one of the player tools, by the text of its control. */
export function countToolTap(section: string, text: string | null) {
  const [label, shortlabel] = [parseAnalyticsLabel(text, true), parseAnalyticsLabel(text)];
  SiteAnalyticsManager.execute('game_buttonClick', { gamename: 'player tools', label, section, shortlabel });
}

import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';

/** The short label is the label's letters, unless the reports know the button by another. */
export function countTap(section: string, label: string, shortlabel = label.replace(/[^a-z]/g, '')) {
  SiteAnalyticsManager.execute('tolvern-club_buttonClick', { section, label, shortlabel });
}

import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import type { Fields } from 'site/core/framework';
import { parseAnalyticsLabel } from 'site/core/utils/common/analyticsNames';
import type { Cause } from './BasePopupView';

/** Counts how players answer a dialog: by one of its buttons, or by closing it, which is an "x". */
export function countAnswer({ header = '', body = '' }: Fields, event?: Cause) {
  const control = event && 'currentTarget' in event && event.currentTarget;
  const isButton = control instanceof HTMLElement && control.matches('button[id]');
  const answer = isButton ? parseAnalyticsLabel(control.textContent) : 'x';
  const label = parseAnalyticsLabel(`${header} ${body}`);
  SiteAnalyticsManager.execute('tolvern-club_infoPopups', { label, buttonString: answer });
}

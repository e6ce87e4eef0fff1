/*
 * Counts each opening of the popup for analytics; the rest it inherits from `InfoPopupView`.
 */
import { SiteAnalyticsManager } from 'site/core/analytics/SiteAnalyticsManager';
import { InfoPopupView } from 'site/core/views/InfoPopupView';

export class PasswordResetEmailSentPopupView extends InfoPopupView {
  override afterOpen() {
    SiteAnalyticsManager.execute('reset-password_successPopup');
  }
}

/*
 * Finds the security question that belongs to the email typed, then hands the question's id, its
 * text and the email to the question page through the address.
 */
import { SiteAnalyticsManager as analytics } from 'site/core/analytics/SiteAnalyticsManager';
import { texts } from 'site/nls/i18n';
import { emailField, findQuestion } from '../recovery';
import { RecoveryPageView } from './RecoveryPageView';

export class ResetPasswordEmailView extends RecoveryPageView {
  declare private hasExpired: boolean;

  override async handlePageChange(expired?: string) {
    // Set before `changePage`, since `tip` chooses its text by it in `render`.
    this.hasExpired = Boolean(expired);
    await this.changePage();
  }

  override get tip() {
    return this.hasExpired ? texts.expiredPasswordHeaderTip : texts.resetPasswordHeaderTip;
  }

  fields() {
    return [emailField('forgotPasswordEmail', texts.emailAddressStar, texts.recovery.email)];
  }

  override submit() {
    const isSent = super.submit();
    if (!isSent) analytics.execute('login-forgot_username-submit_error');
    return isSent;
  }

  async send(email: string) {
    const { id, question } = await this.whileShown(findQuestion(email));
    // Encoded part by part, so that a slash in the question can't split the route: "A/B?" travels
    // as "A%2FB%3F".
    this.redirect(`#player/resetPassword/question/${[id, question, email].map(encodeURIComponent).join('/')}`);
  }
}

/*
 * Shows the question that the route carries and exchanges the answer for a reset link, requested
 * for the same email.
 */
import { texts } from 'site/nls/i18n';
import { answerField, requestResetLink, tellLinkSent } from '../recovery';
import { RecoveryPageView } from './RecoveryPageView';

export class ResetPasswordQuestionView extends RecoveryPageView {
  declare private asked: { questionId: string; question: string; email: string };

  override async handlePageChange(questionId: string, question: string, email: string) {
    // Kept before `changePage`, as `fields` takes `asked` apart in `render` and would throw on
    // undefined.
    this.asked = { questionId, question, email };
    await this.changePage();
  }

  fields() {
    const { question } = this.asked;
    return [answerField('securityWord0', texts.securityQuestion, question, texts.recovery.answer)];
  }

  async send(answer: string) {
    const { questionId, email } = this.asked;
    // Awaited, so a refused answer throws before the player is told of a link.
    await requestResetLink(email, questionId, answer);
    tellLinkSent(email);
  }
}

/*
 * Leads through password recovery in one popup that shows a single field at a time. Whether the
 * player is known yet decides what a submit does: the first looks up the question for the address,
 * the next sends the answer. Each step replaces the field of the one before. Once the link is
 * requested, the popup closes, the opener is told, and the message about the mail appears.
 */
import { SiteAnalyticsManager as analytics } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent, EventCallback, Fields } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import type { SecurityQuestion } from 'site/externalServices/qz/services/v2/SecurityServiceManager';
import { escapeHtml } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import type { FormField } from 'site/packages/player/managePersonalInfo/utils/personalFields';
import { FieldsView } from 'site/packages/player/managePersonalInfo/views/FieldsView';
import { answerField, emailField, findQuestion, requestResetLink, tellLinkSent } from '../recovery';
import ForgotPasswordPopupTmpl from '../templates/ForgotPasswordPopupTmpl.html';
import RecoveryStepTmpl from '../templates/RecoveryStepTmpl.html';

/**
 * Kept in lower case, because the error's code is lowered before the two are compared.
 */
const WRONG_ANSWER = 'security hint answer incorrect';

/** Asks for the e-mail address, then for the answer to the player's security question. */
export class ForgotPasswordPopupView extends BasePopupView {
  declare private field: FieldsView;
  /** Known from the second step on. */
  declare private player: { email: string; question: SecurityQuestion } | undefined;

  override get popupType() {
    return 'white';
  }

  override events(): Record<string, EventCallback> {
    // The button follows each keystroke by whether anything is typed; the field's rules are
    // checked only on submit.
    return { 'submit form': this.confirm, 'input input': () => this.markButton(Boolean(this.typed)) };
  }

  override getTemplate() {
    return ForgotPasswordPopupTmpl;
  }

  override createEl(selector?: string, params?: Fields) {
    // The popup's element has to exist before the first step can be drawn into it.
    super.createEl(selector, params);
    this.showStep(texts.forgotPasswordBodyStep1, emailField('email', `${texts.emailAddress}*`, texts.emailAddress));
    return this.$el;
  }

  async confirm(event: DomEvent) {
    event.preventDefault();
    // Fixed at the start, so the whole submit belongs to one step even though askQuestion sets the
    // player later.
    const { player } = this;
    if (player) analytics.execute('reset-password_sendQuestion');
    if (!this.field.check()) return this.markButton(false);
    const { typed } = this;
    await this.carryOut(() => (player ? this.sendAnswer(player, typed) : this.askQuestion(typed)));
  }

  /** Only its look: a tap on it tells what is missing. */
  markButton(isReady: boolean) {
    // The button isn't really disabled, so a submit still reaches confirm and the field's check
    // can show its message.
    this.$('[type=submit]').attr('aria-disabled', String(!isReady));
  }

  override showFailure(error: unknown) {
    // Only a wrong answer gets the text with the attempts; other errors are shown in the usual
    // way.
    if (!(error instanceof ServiceError) || String(error.code).toLowerCase() !== WRONG_ANSWER) {
      return super.showFailure(error);
    }
    const { invalidAttempts, attemptsLeft } = error.reply.body;
    // "%1" stands for the failed attempts and "%2" for those left, so with 2 and 3 the text names
    // both. They are filled in one pass, each escaped, as the text may hold markup.
    const text = texts.ForgottenPassword.INVALID_WITH_ATTEMPTS;
    this.addNotification(
      text.replace(/%[12]/g, (place) => escapeHtml(place === '%1' ? invalidAttempts : attemptsLeft)),
    );
  }

  private async askQuestion(email: string) {
    analytics.execute('reset-password_sendEmail');
    const question = await findQuestion(email);
    // Set only once the question has been found. After a failure the popup is still at the first
    // step, and the next submit looks the address up again.
    this.player = { email, question };
    const label = `${texts.securityQuestion}*`;
    const field = answerField('securityWord1', label, question.question, texts.securityQuestionPlaceholder);
    this.showStep(texts.forgotPasswordBodyStep2, field);
    this.$('input').trigger('focus');
  }

  /** Closes without its cancel callback: the sign-in that it would bring back has to wait for the new password. */
  private async sendAnswer({ email, question }: NonNullable<typeof this.player>, answer: string) {
    await requestResetLink(email, question.id, answer);
    // Reached only when the request went through; after an error the popup stays open for another
    // answer.
    this.close(undefined, false);
    this.options.linkSentCallback?.();
    tellLinkSent(email);
  }

  private showStep(tip: string, field: FormField) {
    // The former field's view is removed before its markup is replaced, so only the new one is
    // left to be checked and read.
    this.removeParts();
    this.$('[data-qz-selector=step]').html(this.compileTemplate(RecoveryStepTmpl, { tip }));
    const place = { el: this.$('[data-qz-selector=fields]')[0], groups: [{ fields: [field] }], values: {} };
    this.field = this.addPart(new FieldsView(place)).render();
    this.markButton(false);
  }

  /**
   * There is one field per step, so the first value is the one typed; a missing one reads as empty
   * text.
   */
  private get typed() {
    return Object.values(this.field.values())[0] ?? '';
  }
}

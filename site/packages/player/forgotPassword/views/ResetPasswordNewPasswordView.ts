/*
 * Sets a new password with the token from the route. The base view checks both fields before
 * `send` runs; a success is counted and shown, while a failure ends in `showFailure`, which
 * singles out one refusal.
 */
import { SiteAnalyticsManager as analytics } from 'site/core/analytics/SiteAnalyticsManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { ServiceError } from 'site/externalServices/qz/services/callService';
import { PasswordServiceManager } from 'site/externalServices/qz/services/v2/PasswordServiceManager';
import { texts } from 'site/nls/i18n';
import type { FormField } from 'site/packages/player/managePersonalInfo/utils/personalFields';
import { passwordField } from '../../utils/passwordField';
import { RecoveryPageView } from './RecoveryPageView';

/** Where the link in the player's mail leads. */
export class ResetPasswordNewPasswordView extends RecoveryPageView {
  declare private token: string;

  override async handlePageChange(token: string) {
    // `send` needs it later, when the address is no longer at hand.
    this.token = token;
    await this.changePage();
  }

  override get tip() {
    return texts.resetPasswordTip;
  }

  fields(): FormField[] {
    const required: FormField['rules'] = { required: [true, texts.formValidateRequired] };
    return [
      passwordField('password', texts.passwordStar, required),
      passwordField('confirmPassword', texts.recovery.confirmPassword, {
        ...required,
        regex: [texts.passwordRegex, texts.registrationPasswordRegex],
        equalTo: ['#password', texts.registrationConfirmPasswordEqual],
      }),
    ];
  }

  /**
   * The base passes both typed values in the order of `fields`; the repeated password is dropped
   * here, as it serves only the `equalTo` rule.
   */
  async send(password: string) {
    await PasswordServiceManager.resetPassword(password, this.token);
    analytics.execute('reset_password-submit-success');
    this.showSuccess(texts.passwordChanged, texts.successCallbackGenericTitle, '#');
  }

  /** Whoever hits on the password that they have already may as well sign in with it. */
  override showFailure(error: unknown) {
    analytics.execute('reset_password-submit-error');
    // Anything but this one refusal is left to the base view, though it has been counted above.
    if (!(error instanceof ServiceError) || error.code !== 'PASSWORD_OLD_EQUAL_TO_NEW') return super.showFailure(error);
    // Handed to the alert as a callback, so nothing opens at this point.
    const signIn = () => MessageBus.publish(MessageBus.EVENTS.OPEN_LOGIN_POPUP);
    this.showAlert(error.message, texts.failureCallbackGenericTitle, '#', signIn);
  }
}

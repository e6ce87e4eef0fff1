import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager as analytics } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent, EventCallback } from 'site/core/framework';
import type { FormValidation } from 'site/core/utils/forms/validateForm';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import ChangePasswordTmpl from '../templates/ChangePasswordTmpl.html';
import { drawFields, type FormField, passwordPattern, validateFields } from '../utils/formFields';

const ACCOUNT = '#myAccount';

export class ChangePasswordView extends BaseView {
  declare private validation: FormValidation;
  declare private isSending: boolean;

  override events(): Record<string, EventCallback> {
    return {
      'input [name=newPassword]': this.allowSaving,
      'submit form': this.save,
      'click [data-qz-selector=passwordInfo]': this.explainPasswords,
    };
  }

  override render() {
    NavigationManager.setBackButtonUrl(ACCOUNT);
    const fields = passwordFields();
    this.renderPanels({ backUrl: ACCOUNT }).renderTemplate(ChangePasswordTmpl, { fields: drawFields(...fields) });
    this.validation = validateFields(this.$('form')[0], ...fields);
    return this;
  }

  /** The screen is kept, and passwords mustn't be. */
  override onViewRemove() {
    this.$('input').val('');
    super.onViewRemove();
  }

  allowSaving() {
    if (!this.isSending) this.enableButton(this.$('[type=submit]'));
  }

  explainPasswords() {
    const tip = { tipTitle: texts.password, tipInfo: texts.passwordAlert };
    MessageBus.publish(MessageBus.EVENTS.OPEN_TOOL_TIP_POPUP, tip);
  }

  async save(event: DomEvent) {
    event.preventDefault();
    if (this.isSending) return;
    this.isSending = true;
    const isChanged = this.validation.check() && (await this.carryOut(() => this.changePassword()));
    this.isSending = false;
    if (!isChanged) analytics.execute('change_password-submit-error');
  }

  private async changePassword() {
    const typed = (name: string) => String(this.$(`[name=${name}]`).val());
    analytics.execute('my-profile_saveChange', { section: 'password' });
    await services.changePassword(typed('oldPassword'), typed('newPassword'));
    analytics.execute('change_password-submit-success');
    await wait(MobileConfig.delayForDisplayingSuccessMessage);
    this.showInfo(texts.myProfile.passwordUpdateSuccessfullMessage, texts.myProfile.passwordUpdateSuccessfullTitle);
    await wait(MobileConfig.delayForHidingLoader);
    if (this.el.isConnected) this.redirect(ACCOUNT);
  }
}

const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

function passwordFields(): FormField[] {
  const { NEW_MUST_NOT_EQUAL_OLD, NEW_RETYPE_MUST_MATCH_NEW } = texts.ChangePassword;
  const field = (name: string, label: string, attributes: object, ...rules: FormField['rules']): FormField => ({
    name,
    label,
    attributes: { type: 'password', autocomplete: 'new-password', ...attributes },
    rules: [['required', texts.registrationPasswordReq], ...rules, passwordPattern()],
  });
  return [
    field('oldPassword', texts.enterCurrentPassword, { autocomplete: 'current-password' }),
    field('newPassword', texts.enterNewPassword, { maxlength: 20 }, [
      'notEqualTo',
      NEW_MUST_NOT_EQUAL_OLD,
      '#oldPassword',
    ]),
    field('confirmnewpassword', texts.confirmPasswordStar, {}, ['equalTo', NEW_RETYPE_MUST_MATCH_NEW, '#newPassword']),
  ];
}

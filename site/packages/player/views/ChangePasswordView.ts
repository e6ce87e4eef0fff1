/*
 * Draws a form for the current, the new and the repeated password, and sends the change. `render`
 * puts a `FieldsView` into the page; `save` lets it check the input and then runs `changePassword`
 * through `carryOut`. While one submit is under way, `isSending` turns further ones away and keeps
 * typing from enabling the button.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { SiteAnalyticsManager as analytics } from 'site/core/analytics/SiteAnalyticsManager';
import type { DomEvent, EventCallback } from 'site/core/framework';
import { wait } from 'site/core/utils/common/wait';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseView } from 'site/core/views/BaseView';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import type { FormField } from 'site/packages/player/managePersonalInfo/utils/personalFields';
import { FieldsView } from 'site/packages/player/managePersonalInfo/views/FieldsView';
import ChangePasswordTmpl from '../templates/ChangePasswordTmpl.html';
import { passwordField } from '../utils/passwordField';

const ACCOUNT = '#myAccount';

export class ChangePasswordView extends BaseView {
  declare private fields: FieldsView;
  /**
   * Undefined until the first submit, which counts as not sending.
   */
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
    this.renderPanels({ backUrl: ACCOUNT }).renderTemplate(ChangePasswordTmpl);
    // The template must be drawn first, as the fields go into one of its elements. The part is
    // kept because `save` checks it and reads its values.
    const place = { el: this.$('[data-qz-selector=fields]')[0], groups: [{ fields: passwordFields() }], values: {} };
    this.fields = this.addPart(new FieldsView(place)).render();
    return this;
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
    // A failed check skips the request. It is counted as a submit error below, just like a falsy
    // result of `carryOut`.
    const isChanged = this.fields.check() && (await this.carryOut(() => this.changePassword()));
    this.isSending = false;
    if (!isChanged) analytics.execute('change_password-submit-error');
  }

  private async changePassword() {
    // The repeated password serves the check only and isn't sent.
    const { oldPassword = '', newPassword = '' } = this.fields.values();
    analytics.execute('my-profile_saveChange', { section: 'password' });
    // Awaited before the rest: if the change is rejected, there is no success event, no message
    // and no redirect.
    await services.changePassword(oldPassword, newPassword);
    analytics.execute('change_password-submit-success');
    // This pause comes before the message; the one after it leaves time between the message and
    // the move to the account page.
    await wait(MobileConfig.delayForDisplayingSuccessMessage);
    this.showSuccess(texts.myProfile.passwordUpdateSuccessfullMessage, texts.myProfile.passwordUpdateSuccessfullTitle);
    await wait(MobileConfig.delayForHidingLoader);
    this.redirect(ACCOUNT);
  }
}

function passwordFields(): FormField[] {
  const { NEW_MUST_NOT_EQUAL_OLD, NEW_RETYPE_MUST_MATCH_NEW } = texts.ChangePassword;
  // Shared by the three fields. `passwordField` puts the trimming before these rules and the
  // pattern after them, so the new password is asked to be there, then to differ from the current
  // one, then to fit the pattern. The rules that compare two inputs name the other one by its
  // selector.
  const required: FormField['rules'] = { required: [true, texts.registrationPasswordReq] };
  return [
    passwordField('oldPassword', texts.enterCurrentPassword, required, { autocomplete: 'current-password' }),
    passwordField(
      'newPassword',
      texts.enterNewPassword,
      { ...required, notEqualTo: ['#oldPassword', NEW_MUST_NOT_EQUAL_OLD] },
      { maxlength: 20 },
    ),
    passwordField('confirmnewpassword', texts.confirmPasswordStar, {
      ...required,
      equalTo: ['#newPassword', NEW_RETYPE_MUST_MATCH_NEW],
    }),
  ];
}

/*
 * Draws a form with a message and a row for each friend, checks it and gives the invitation to the
 * send of its owner. What becomes of it is the owner's affair: the details page sends it off,
 * while the create page stores it in the draft. The form can be sent by itself or from outside
 * through sendInviteMembers, and both ways use the same check.
 */
import type { DomEvent, Fields } from 'site/core/framework';
import { sendWhenValid } from 'site/core/utils/forms/sendWhenValid';
import type { FormValidation } from 'site/core/utils/forms/validateForm';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { FormRows } from 'site/core/widgets/FormRows';
import { ConsentsServiceManager } from 'site/externalServices/qz/services/v2/ConsentsServiceManager';
import { texts } from 'site/nls/i18n';
import { consentMarkup } from 'site/packages/player/consents/consentMarkup';
import { TermsAndConditionsContentPopupView } from 'site/packages/player/register/views/TermsAndConditionsContentPopupView';
import InviteMembersRowTmpl from '../templates/InviteMembersRowTmpl.html';
import InviteMembersTmpl from '../templates/InviteMembersTmpl.html';
import type { Invitation } from '../utils/groupDraft';

/** The form by which a member invites friends, to a group that stands or to one that is being created. */
export class GroupPlayInviteView extends BaseSubView {
  /**
   * An earlier invitation fills the form again; without one it starts empty.
   */
  declare options: { invitation?: Invitation; send(invitation: Invitation): unknown } & Fields;
  declare private rows: FormRows<'email'>;
  declare private validation: FormValidation;

  override events() {
    return {
      'click [data-qz-selector=addFriend]': () => this.rows.add().trigger('focus'),
      'click [data-qz-selector=terms]': this.openTermsAndConditions,
    };
  }

  override render() {
    const { message = '', emails = [] } = this.options.invitation ?? {};
    const { confirmGroupTCError, invitationMessageError } = texts.groupPlay;
    this.renderTemplate(InviteMembersTmpl, { message });
    const el = this.$('[data-qz-selector=members]')[0];
    this.rows = this.addPart(new FormRows<'email'>({ el, template: InviteMembersRowTmpl }));
    // Without friends there is still one empty row to type into.
    for (const email of emails.length ? emails : ['']) this.rows.add({ email });
    const messages = { confirmGroupTC: confirmGroupTCError, invitationMessage: invitationMessageError };
    // The validation is kept, so that sendInviteMembers can run the same check without the form
    // being submitted.
    this.validation = sendWhenValid(this.$('form'), { rules: {}, messages }, () => this.send());
    return this;
  }

  /** Answers whether the form was in order; if not, it shows what is missing. */
  sendInviteMembers(): boolean {
    const isValid = this.validation.check();
    // The result of send isn't awaited: the answer tells about the form, not about whether the
    // invitation arrived.
    if (isValid) this.send();
    return isValid;
  }

  private send() {
    // A friend entered twice is invited once: rows a, b, a give a, b in that order. The comparison
    // is exact, so a difference in capitals makes two.
    const emails = [...new Set(this.rows.values().map(({ email }) => email))];
    return this.options.send({ emails, message: String(this.$('#invitationMessage').val()) });
  }

  private openTermsAndConditions(event: DomEvent) {
    // Keeps the browser from its own response to the click, such as following a link, which would
    // lose what has been typed.
    event.preventDefault();
    return this.carryOut(async () => {
      const { model: terms } = await this.whileShown(ConsentsServiceManager.getTermsAndConditionsConsent());
      MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
        popupClass: TermsAndConditionsContentPopupView,
        createElPopupSelector: '#termsAndConditionsPopup',
        createElTemplateParams: { content: consentMarkup(terms, terms.getLatestVersion()) },
      });
    }, this.$('[data-qz-selector=addFriend]'));
  }
}

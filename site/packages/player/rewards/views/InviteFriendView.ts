/*
 * Shows two tabs: a form for inviting friends to a campaign, and the history of earlier
 * invitations. Each tab fetches its data when its callback runs and draws it into the content
 * element it is given. The form has a variable number of rows, held in `friends`; after a
 * successful sending it is drawn afresh with the campaigns already loaded.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Elements } from 'site/core/framework';
import TabsPageTmpl from 'site/core/templates/TabsPageTmpl.html';
import { formatDate } from 'site/core/utils/common/dates';
import { sendWhenValid, valuesIn } from 'site/core/utils/forms/sendWhenValid';
import { TabWidget } from 'site/core/utils/tabs/TabWidget';
import { readInto } from 'site/core/views/readInto';
import { FormRows } from 'site/core/widgets/FormRows';
import type { Campaign } from 'site/externalServices/qz/services/v1/InvitationServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { texts } from 'site/nls/i18n';
import InvitationHistoryTabContentTmpl from '../templates/InvitationHistoryTabContentTmpl.html';
import InviteFriendAppendTmpl from '../templates/InviteFriendAppendTmpl.html';
import InviteFriendTabContentTmpl from '../templates/InviteFriendTabContentTmpl.html';
import NoHistoryTmpl from '../templates/NoHistoryTmpl.html';
import { RewardsPageView } from './RewardsPageView';

/**
 * A function, so that the messages are looked up when a form is drawn and not when the module is
 * loaded.
 */
const inviteValidator = () => ({
  rules: {
    campaign: { required: true },
    inviteName: { required: true, trimSpaces: true, rangelength: [1, 40] },
    inviteEmail: { required: true, trimSpaces: true, rangelength: [3, 200], email: true },
  },
  messages: {
    campaign: texts.selectCampaignReq,
    inviteEmail: {
      required: texts.registrationEmailReq,
      rangelength: texts.registrationEmailLength,
      email: texts.registrationEmailValid,
    },
  },
});

export class InviteFriendView extends RewardsPageView {
  /**
   * Replaced with each new form, so `addFriend` works on the rows that are showing.
   */
  declare private friends: FormRows<'name' | 'email'>;

  override events() {
    return { 'click [data-qz-selector=addFriend]': this.addFriend };
  }

  override render() {
    this.drawPage(TabsPageTmpl, { title: texts.rewards.inviteAFriend });
    const tabs = [
      { name: texts.inviteFriend, callback: (content: Elements) => this.renderInviteFriend(content) },
      { name: texts.invitationHistory, callback: (content: Elements) => this.renderInvitationHistory(content) },
    ];
    this.addPart(new TabWidget({ el: this.$('[data-qz-selector=tabs]')[0], tabs })).render();
    return this;
  }

  private renderInviteFriend(content: Elements) {
    return readInto(content, services.getActiveInvitation, ({ body }) => this.drawForm(content, body));
  }

  private drawForm(content: Elements, campaigns: Campaign[]) {
    // The answer may come after the tab's content has been taken out of the page; an element
    // without a parent is not worth filling. The same holds for the redraw after sending.
    if (!content.parent().length) return;
    const form = content.html(this.compileTemplate(InviteFriendTabContentTmpl, { campaigns })).find('form');
    const el = form.find('[data-qz-selector=friends]')[0];
    this.friends = this.addPart(new FormRows<'name' | 'email'>({ el, template: InviteFriendAppendTmpl }));
    // A new form starts with one empty row, so that there is something to fill in without pressing
    // the button.
    this.friends.add();
    sendWhenValid(form, inviteValidator(), () =>
      this.carryOut(async () => {
        const type = valuesIn<'campaign'>(form).campaign;
        // One campaign is chosen for the whole form and copied to each friend: two rows become two
        // entries with the same `type` and their own name and e-mail address.
        await services.sendInvitation(this.friends.values().map((friend) => ({ type, ...friend })));
        this.showSuccess(texts.rewards.invitationSent);
        // Drawing the form again empties it, so the same friends aren't sent a second time by
        // another press.
        this.drawForm(content, campaigns);
      }),
    );
  }

  private addFriend() {
    // Rows are counted before one is added, so the limit itself can be reached: with a limit of 5,
    // the fifth row is added and the sixth request gets the alert. The focus goes to the new row.
    if (this.friends.count < MobileConfig.invitationMaxLimit) this.friends.add().trigger('focus');
    else this.showAlert(texts.maximumNumberOfInvitationsAlert);
  }

  private renderInvitationHistory(content: Elements) {
    return readInto(content, services.getInvitationHistory, ({ body: invitations }) => {
      // An empty history has a template of its own instead of a table without rows.
      const template = invitations.length ? InvitationHistoryTabContentTmpl : NoHistoryTmpl;
      content.html(template({ texts, invitations, dayOf: (time: number) => formatDate(time, 'M/D/YYYY') }));
    });
  }
}

/*
 * Lets the leader collect invitations for the group being created, then review and buy it. It
 * works on the draft that the earlier pages left in creation: the invite form writes its
 * invitation there, and the page is drawn again from it after a change. Whether the form is open
 * is told by the field form alone. The purchase takes the invitation of an open form along before
 * it shows the review.
 */
import type { DomEvent } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { NavigationUtils } from 'site/core/utils/common/NavigationUtils';
import { Session } from 'site/core/utils/session/Session';
import type { WagerModel } from 'site/externalServices/qz/models/WagerModel';
import { confirmPurchase } from 'site/game/common/utils/purchase/confirmPurchase';
import { escapeHtml, format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import CreateGroupHeaderTmpl from '../templates/CreateGroupHeaderTmpl.html';
import CreateGroupInviteMembersTmpl from '../templates/CreateGroupInviteMembersTmpl.html';
import GroupPlayReviewPopupTmpl from '../templates/GroupPlayReviewPopupTmpl.html';
import { avatarOf, formatDay, multiplierName } from '../utils/GroupPlayUtils';
import {
  CREATE_PAGE,
  cancelWizardFlow,
  creation,
  type GroupDraft,
  type Invitation,
  stageNames,
} from '../utils/groupDraft';
import { createGroup } from '../utils/groupPurchases';
import { GroupPageView } from './GroupPageView';
import { GroupPlayInviteView } from './GroupPlayInviteView';

/** The last page of creating a group: whom to invite, and the purchase. */
export class CreateGroupInviteMembersView extends GroupPageView {
  declare private draft: GroupDraft;
  declare private wager: WagerModel;
  declare private form: GroupPlayInviteView | undefined;

  override events() {
    return {
      'click [data-qz-selector=inviteMore]': this.inviteMembers,
      'click [data-qz-selector=removeInvite]': this.removeFriend,
      'click [data-qz-selector=GroupPlayReview]': this.groupPlayReview,
    };
  }

  override async handlePageChange() {
    const { draft } = creation;
    // render and the purchase both need the wager, so a draft without one leads back to
    // CREATE_PAGE.
    if (!draft?.wager) return NavigationUtils.replace(CREATE_PAGE);
    // This is the very object in creation, not a copy: an invitation set here is still there when
    // the player goes back and CreateGroupView saves the first page again.
    this.draft = draft;
    this.wager = draft.wager;
    await this.changePage();
  }

  override render() {
    const { name, activity, maxMembers, invitation } = this.draft;
    // Drawing the page anew closes the form, and inviteMembers and groupPlayReview must see that.
    this.form = undefined;
    this.renderPlainHeader({
      title: escapeHtml(name),
      backUrl: `${CREATE_PAGE}/${activity}/1`,
      headerFlowCancel: true,
    });
    const header = CreateGroupHeaderTmpl({ names: stageNames(), stage: 3, classname: activity });
    return this.renderTemplate(CreateGroupInviteMembersTmpl, {
      header,
      format,
      maxMembers,
      emails: invitation?.emails ?? [],
    });
  }

  private inviteMembers({ currentTarget }: DomEvent) {
    // A second click while the form is open closes it by drawing the page again; what was typed
    // and not sent is not kept.
    if (this.form) return this.render();
    const el = this.$('[data-qz-selector=invitation]').prop('hidden', false)[0];
    const send = (invitation: Invitation) => {
      this.draft.invitation = invitation;
      this.render();
    };
    currentTarget.setAttribute('aria-expanded', 'true');
    this.form = this.addPart(new GroupPlayInviteView({ el, send, invitation: this.draft.invitation })).render();
    return this;
  }

  private removeFriend({ currentTarget }: DomEvent) {
    // The index counts in the list as it was drawn, so the page must be drawn again after each
    // removal. With three friends, removing index 1 moves the third from 2 to 1.
    this.draft.invitation?.emails.splice(Number(currentTarget.dataset.index), 1);
    this.render();
  }

  private groupPlayReview() {
    // An open form counts as part of the purchase. If it is in order, its invitation is in the
    // draft before the draft is copied below; if not, the review doesn't open.
    if (this.form && !this.form.sendInviteMembers()) return;
    const { draft, wager } = this;
    const amount = wager.get('price') ?? 0;
    // Noon is added to the start date because JavaScript reads a bare date such as 2030-03-01 as
    // midnight UTC, which is still the day before in time zones west of it.
    confirmPurchase({
      amount,
      title: texts.groupPlay.reviewAndPurchase,
      review: this.compileTemplate(GroupPlayReviewPopupTmpl, {
        ...draft,
        leader: Session.playerData?.firstName,
        avatar: avatarOf(draft),
        startDate: formatDay(`${draft.startDate}T12:00:00`),
        cost: inDollars(amount),
        multiplier: multiplierName(draft.activity),
      }),
      cancelCallback: cancelWizardFlow,
      // The wager is passed by itself because it is optional in the draft, while handlePageChange
      // has made sure of this one.
      confirmationCallback: () => createGroup({ ...draft, wager }),
    });
  }
}

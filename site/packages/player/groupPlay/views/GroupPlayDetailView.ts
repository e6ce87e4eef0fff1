/*
 * Shows one group in three tabs: the game, its current plays and its members. load reads
 * everything at once, keeps it in shown and then builds the tabs, which draw from shown without
 * another read. Changes to the members run through change, which reads the group again and opens
 * the members tab. A sign-in reads the page again unless the same player's details are already on
 * it.
 */
import type { DomEvent, Elements } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { NavigationManager } from 'site/core/utils/managers/NavigationManager';
import { Session } from 'site/core/utils/session/Session';
import { TabWidget } from 'site/core/utils/tabs/TabWidget';
import type { Template } from 'site/core/views/CommonBaseView';
import { readInto } from 'site/core/views/readInto';
import { startCountdowns } from 'site/core/widgets/countdowns';
import type { DrawInfoCollection } from 'site/externalServices/qz/models/DrawInfoCollection';
import type { GroupModel } from 'site/externalServices/qz/models/GroupModel';
import { outcomeOf } from 'site/externalServices/qz/services/callService';
import { GroupPlayServiceManager as groups } from 'site/externalServices/qz/services/v2/GroupPlayServiceManager';
import { requireSignIn } from 'site/game/common/utils/purchase/buyer';
import { GameConfigurationLoader } from 'site/game/common/utils/rules/GameConfigurationLoader';
import { generateBoards } from 'site/game/common/utils/wager/boardRows';
import { format } from 'site/nls/format';
import { texts } from 'site/nls/i18n';
import GroupPlayDetailsCurrentPlaysTabTmpl from '../templates/GroupPlayDetailsCurrentPlaysTabTmpl.html';
import GroupPlayDetailsInfoTabTmpl from '../templates/GroupPlayDetailsInfoTabTmpl.html';
import GroupPlayDetailsMembersTabTmpl from '../templates/GroupPlayDetailsMembersTabTmpl.html';
import GroupPlayDetailTmpl from '../templates/GroupPlayDetailTmpl.html';
import { formatDay, groupHeading, multiplierName, readDraws, routeOfGroup } from '../utils/GroupPlayUtils';
import type { Invitation } from '../utils/groupDraft';
import { memberships } from '../utils/memberships';
import { GroupPageView } from './GroupPageView';
import { GroupPlayInviteView } from './GroupPlayInviteView';

/**
 * Positions in the list of tabs that load builds; they must follow a change in its order.
 */
const [GAME_DETAILS, MEMBERS] = [0, 2];

/** One group. It is read into the page, so that no failure takes the place of a receipt that lies over it. */
export class GroupPlayDetailView extends GroupPageView {
  declare private groupId: string;
  /**
   * Comes from the address, not from the group: it tells from which list the player came and
   * whether to draw the page as a member's.
   */
  declare private isMember: boolean;
  /**
   * Set by load before the tabs are rendered, as each tab draws from it.
   */
  declare private shown: { group: GroupModel; draws: DrawInfoCollection; isCaptain: boolean };
  declare private tabs: TabWidget;
  /**
   * The player for whom the shown details were read. It is undefined while a read is under way,
   * after one that failed and for a visitor who isn't signed in.
   */
  private reader: string | number | undefined;

  override events() {
    return {
      'click [data-qz-selector=joinNow]': this.joinNow,
      'click [data-qz-selector=inviteMembers]': this.inviteMembers,
      'click [data-member]': this.deleteInvite,
    };
  }

  /**
   * When the signed-in player is the reader, the comparison is true and nothing is loaded. A
   * visitor who signs in, or another player, gets a fresh read that starts at the first tab.
   */
  override messageBusEventHandlers() {
    // Whoever comes back after a session that has run out finds the page as it was left.
    return this.atSignIn(() => this.reader === Session.getUserPlayerID() || this.load(GAME_DETAILS));
  }

  override async handlePageChange(id: string, member: string) {
    this.groupId = id;
    this.isMember = member === 'true';
    NavigationManager.reset();
    await this.changePage();
  }

  override render() {
    // Leads back to the list the player came from: 0 is their own groups, 1 those to join, as
    // GroupPlayHomeView reads it.
    this.renderPlainHeader({ backUrl: `#player/groupPlay/${this.isMember ? 0 : 1}` });
    this.load(GAME_DETAILS);
    return this;
  }

  private load(defaultTab: number) {
    const read = () => readDetails(this.groupId);
    // Cleared before the read, so that a sign-in during it, or after its failure, loads again and
    // doesn't take the page for finished.
    this.reader = undefined;
    // Until the group's name is known, and when it can't be read.
    this.$el.html(`<h1>${texts.groupPlay.groupPlay}</h1><div></div>`);
    void readInto(this.$el.children().last(), read, (details) => {
      this.shown = details;
      // Noted when the details arrive, not when they are asked for, so it names whoever is signed
      // in as they are shown.
      this.reader = Session.isAuthenticated() ? Session.getUserPlayerID() : undefined;
      const { group, draws, isCaptain } = details;
      const words = texts.groupPlay;
      const membership = isCaptain ? words.youAreALeader : words.youAreAMember;
      const heading = groupHeading(group, draws, this.isMember ? membership : '');
      this.renderTemplate(GroupPlayDetailTmpl, { heading, hasDraws: draws.length > 0 });
      startCountdowns(this.$el);
      const tabs = [
        {
          name: words.gameDetailsTab,
          callback: (content: Elements) => this.drawTab(content, GroupPlayDetailsInfoTabTmpl),
        },
        {
          name: words.currentPlaysTab,
          callback: (content: Elements) => this.drawTab(content, GroupPlayDetailsCurrentPlaysTabTmpl),
        },
        { name: words.groupMembersTab, callback: (content: Elements) => this.renderGroupMembersTab(content) },
      ];
      // The field is assigned before render, because the callback of the default tab may run at
      // once and renderGroupMembersTab turns to this.tabs when the player isn't signed in.
      this.tabs = this.addPart(new TabWidget({ el: this.$('[data-qz-selector=tabs]')[0], tabs, defaultTab }));
      this.tabs.render();
    });
  }

  private async renderGroupMembersTab(content: Elements) {
    // Without a sign-in the members stay hidden and the player lands on the first tab.
    if (!(await requireSignIn())) return this.tabs.select(GAME_DETAILS);
    this.drawTab(content, GroupPlayDetailsMembersTabTmpl);
    // The place for the form is part of the markup that drawTab has just put in, so the two steps
    // can't be swapped.
    const el = content.find('[data-qz-selector=invitation]')[0];
    const send = ({ message, emails }: Invitation) =>
      this.change(() => groups.inviteFriends(this.shown.group, message, emails));
    return this.addPart(new GroupPlayInviteView({ el, send })).render();
  }

  private drawTab(content: Elements, template: Template) {
    const { group } = this.shown;
    // No record of a membership counts as paid, because a member may have joined elsewhere. With
    // "asked" or "joined" the template gets isMember false, even if the address says true.
    const markup = this.compileTemplate(template, {
      ...this.shown,
      format,
      formatDay,
      inDollars,
      // A member who hasn't paid yet still needs the way to the join page.
      isMember: this.isMember && [undefined, 'paid'].includes(memberships.of(group.id)?.state),
      multiplier: multiplierName(group.getGroupGameClass()),
      editRoute: routeOfGroup(group.id, 'edit'),
      // A function, so the boards are worked out when a template calls for them and not for every
      // tab. They are built from the group's rows, after the wager's own boards are emptied.
      boards: () =>
        generateBoards(group.getWagerModel().set({ boards: [], rows: group.getRows() }), { marks: 'board' }),
    });
    this.checkMarks(content.addClass('stack').html(markup));
  }

  private async joinNow() {
    const join = () => this.redirect(routeOfGroup(this.groupId, 'join'));
    // The same step serves both ways: requireSignIn gets it for later, and it runs here when the
    // answer is yes.
    if (await requireSignIn(join)) join();
  }

  private inviteMembers({ currentTarget }: DomEvent) {
    // The button's attribute is the state itself: "true" makes opens false, so the click hides the
    // form.
    const opens = currentTarget.getAttribute('aria-expanded') !== 'true';
    currentTarget.setAttribute('aria-expanded', String(opens));
    this.$('[data-qz-selector=invitation]').prop('hidden', !opens);
  }

  private deleteInvite({ currentTarget }: DomEvent) {
    return this.change(() => takeBackInvitation(this.groupId, currentTarget.dataset.member ?? ''));
  }

  /** Where nobody knows whether it was done, the list tells. */
  private change(members: () => Promise<unknown>) {
    // A success and an unknown outcome both read the members again, as the invitation may have
    // been sent or withdrawn in either case. The error is still thrown on, so that carryOut learns
    // of it. Any other failure leaves the list alone.
    return this.carryOut(async () => {
      try {
        await this.whileShown(members());
      } catch (error) {
        if (outcomeOf(error) === 'unknown') this.load(MEMBERS);
        throw error;
      }
      this.load(MEMBERS);
    });
  }
}

/** One that has been accepted meanwhile stays: the member may have paid. */
async function takeBackInvitation(groupId: string, memberId: string) {
  // The page's own list may be out of date, so the status is taken from a fresh read. Ids are
  // compared as text because the one from the markup is text.
  const { model: group } = await groups.getGroupDetails(groupId);
  const invited = group.getMembers().find(({ id }) => String(id) === memberId);
  if (invited?.status === group.memberStatuses.INVITED) await groups.removeFriendInvite(groupId, memberId);
}

async function readDetails(groupId: string) {
  const { model: group } = await groups.getGroupDetails(groupId);
  // The group comes first, since its draws and its availability are needed for these requests,
  // which then run side by side. A failure of the draws or of the led groups fails the whole read,
  // but one of the rule sets does not. The last result is not unpacked: that call is made for what
  // it loads.
  const [draws, led] = await Promise.all([
    readDraws(group),
    Session.isAuthenticated() ? groups.getLeaderGroups(group.get('available') ?? true) : undefined,
    // For the jackpot, which the page can do without.
    GameConfigurationLoader.loadGameRuleSets().catch(() => undefined),
  ]);
  // For a visitor led is undefined, which makes isCaptain false.
  return { group, draws, isCaptain: !!led && group.isCaptain(led) };
}

/*
 * Shows the player's own groups and the open ones as two tabs, or the open ones alone to whoever
 * isn't a full player. The tab comes from the address, and the filter of the list shown last is
 * kept in the view. Each list gets that filter object and changes it in place, so coming back to
 * the same tab brings the same choice.
 */
import type { Elements } from 'site/core/framework';
import { TabWidget } from 'site/core/utils/tabs/TabWidget';
import { requireSignIn } from 'site/game/common/utils/purchase/buyer';
import { texts } from 'site/nls/i18n';
import GroupPlayHomeTmpl from '../templates/GroupPlayHomeTmpl.html';
import { isFullPlayer } from '../utils/GroupPlayUtils';
import { CREATE_PAGE, deleteGroupPlayModel } from '../utils/groupDraft';
import type { GroupFilter } from '../utils/groupFilter';
import { GroupListView } from './GroupListView';
import { GroupPageView } from './GroupPageView';

/**
 * These are positions in the list of tabs in render and also the numbers in the address.
 */
const [MY_GROUPS, JOIN_GROUPS] = [0, 1];

/** The player's own groups, and those that anybody can join. */
export class GroupPlayHomeView extends GroupPageView {
  declare private tab: number;
  /** Of the list that was shown last, which a player who comes back from a group finds again. */
  declare private last: { tab: number; filter: GroupFilter } | undefined;
  declare private tabs: TabWidget | undefined;

  override events() {
    return {
      'click [data-qz-selector=createGroup]': this.createGroup,
      'click [data-qz-selector=discoverGroups]': () => this.tabs?.select(JOIN_GROUPS),
    };
  }

  override messageBusEventHandlers() {
    // A sign-in can turn one list into two tabs, so the whole page is drawn again.
    return this.atSignIn(this.changePage);
  }

  override async handlePageChange(tab?: string) {
    this.tab = tab === '1' ? JOIN_GROUPS : MY_GROUPS;
    // An address without a tab starts afresh. The way back from a group names its tab, and so
    // keeps the filter.
    if (tab === undefined) this.last = undefined;
    await this.changePage();
  }

  override render() {
    this.renderPanels({ showNav: true }).renderTemplate(GroupPlayHomeTmpl);
    const place = this.$('[data-qz-selector=tabs]');
    const tabs = [texts.groupPlay.myGroups, texts.groupPlay.joinGroups].map((name, tab) => ({
      name,
      callback: (content: Elements) => this.showList(content, tab),
    }));
    if (isFullPlayer()) this.tabs = this.addPart(new TabWidget({ el: place[0], tabs, defaultTab: this.tab })).render();
    else this.showList(place, JOIN_GROUPS);
    return this;
  }

  private showList(place: Elements, tab: number) {
    // Keeps one filter, not one for each tab: going from tab 1 to 0 and back to 1 starts with an
    // empty filter.
    if (this.last?.tab !== tab) this.last = { tab, filter: {} };
    const list = this.addPart(new GroupListView({ filter: this.last.filter, isMine: tab === MY_GROUPS }));
    place.append(list.render().el);
  }

  private async createGroup() {
    deleteGroupPlayModel();
    const create = () => this.redirect(CREATE_PAGE);
    // The redirect is also handed to requireSignIn, for a player who has to sign in first.
    if (await requireSignIn(create)) create();
  }
}

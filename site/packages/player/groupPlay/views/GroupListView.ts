/*
 * Shows a filter above a list of group cards and reads the list again whenever the filter changes.
 * Both kinds of control end in load, which writes the change into the filter, marks the chosen
 * game and fetches the cards. The filter object belongs to whoever made the view, so its values
 * outlive the list. The same view serves the player's own groups and the open ones; isMine decides
 * which are requested.
 */
import { $, type DomEvent, type Elements, type Fields } from 'site/core/framework';
import { inDollars } from 'site/core/utils/common/money';
import { ErrorForPlayer } from 'site/core/utils/messages/ErrorForPlayer';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { readInto } from 'site/core/views/readInto';
import { FilterBar } from 'site/core/widgets/FilterBar';
import { GroupPlayServiceManager } from 'site/externalServices/qz/services/v2/GroupPlayServiceManager';
import { texts } from 'site/nls/i18n';
import FilterPanelTmpl from '../templates/FilterPanelTmpl.html';
import GroupPlayHomeTabsEmptyTmpl from '../templates/GroupPlayHomeTabsEmptyTmpl.html';
import GroupPlayHomeTabTmpl from '../templates/GroupPlayHomeTabTmpl.html';
import { avatarOf, isFullPlayer, nextDrawDay, readDraws, routeOfGroup } from '../utils/GroupPlayUtils';
import { filterGames, type GroupFilter, searchOf } from '../utils/groupFilter';

/** Groups below their filter, which it changes in place. */
export class GroupListView extends BaseSubView {
  declare options: { filter: GroupFilter; isMine: boolean } & Fields;
  declare private list: Elements;

  override get className() {
    return 'stack';
  }

  override events() {
    return { 'change input': this.changeField, 'click [data-game]': this.chooseGame };
  }

  override render() {
    const panel = this.compileTemplate(FilterPanelTmpl, { ...this.options, games: filterGames() });
    const el = $('<div>').appendTo(this.el)[0];
    this.addPart(new FilterBar({ el, filters: { label: texts.groupPlay.filterLabel, panel } })).render();
    this.list = $('<div class="stack">').appendTo(this.el);
    // Comes last because load writes into the list and marks the game buttons of the panel.
    this.load();
    return this;
  }

  private changeField({ currentTarget }: DomEvent) {
    const { name, value, type, checked } = currentTarget as HTMLInputElement;
    // An input's name is the key in the filter. A checkbox that is cleared gives an empty string,
    // since its value stays the same whether it is checked or not.
    this.load({ [name]: type === 'checkbox' && !checked ? '' : value.trim() });
  }

  private chooseGame({ currentTarget }: DomEvent) {
    const { game } = currentTarget.dataset;
    // Choosing the game that is already chosen takes the choice back.
    this.load({ activity: game === this.options.filter.activity ? '' : game });
  }

  private load(changes: GroupFilter = {}) {
    const { filter, isMine } = this.options;
    // Changes the object in place; a new one would cut the link to the filter that
    // GroupPlayHomeView keeps for the player's return.
    Object.assign(filter, changes);
    // Runs on the first load too, so that a filter kept from before shows its game as pressed.
    for (const pill of this.$('[data-game]').get())
      pill.setAttribute('aria-pressed', String(pill.dataset.game === filter.activity));
    // Reads with a copy, so a later change to the filter can't reach into a request under way.
    const read = () => readCards({ ...filter }, isMine);
    void readInto(this.list, read, (cards) => {
      const template = cards.length ? GroupPlayHomeTabTmpl : GroupPlayHomeTabsEmptyTmpl;
      this.checkMarks(this.list.html(template({ texts, cards, isMine })));
    });
  }
}

async function readCards(filter: GroupFilter, isMine: boolean) {
  const { getMyGroups, discoverGroups, getLeaderGroups } = GroupPlayServiceManager;
  const search = searchOf(filter);
  // The groups that the player leads are fetched for their own list alone; on the other list
  // isCaptain stays undefined.
  const [groups, led] = await Promise.all([
    isMine ? getMyGroups(search) : discoverGroups({ ...search, isMember: isFullPlayer() ? false : null }),
    isMine ? getLeaderGroups(search.availability) : undefined,
  ]);
  // A card can do without its draws.
  const draws = await Promise.all(groups.map((group) => readDraws(group).catch(() => undefined)));
  // One readable set of draws is enough: of three groups with two failures, all three cards
  // appear, two without draws. If every read failed, the list fails as a whole. No groups at all
  // is no failure and leads to the empty template.
  if (groups.length && !draws.some(Boolean)) throw new ErrorForPlayer(texts.groupPlay.couldNotRetrieveDrawInformation);
  // Draws and groups are matched by position, which is why a failed read leaves undefined in its
  // place and isn't filtered out.
  return groups.models.map((group, index) => ({
    group,
    route: routeOfGroup(group.id, isMine),
    avatar: avatarOf(group.attributes),
    cost: inDollars(group.getCostToJoin()),
    isCaptain: led && group.isCaptain(led),
    drawsLeft: draws[index]?.getRemainingDrawsForGroup(group),
    nextDraw: nextDrawDay(group, draws[index]),
  }));
}

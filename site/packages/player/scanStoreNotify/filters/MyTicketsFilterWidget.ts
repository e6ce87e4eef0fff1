/*
 * Filters tickets by game and type, and hands its owner the whole filter through onFilterItems at
 * each change. The type comes from checkboxes, the game from a chooser that answers over the
 * message bus; both end in change, which merges the new part into the current filter. Rendering
 * sets the filter back directly, without going through change.
 */
import type { EventCallback } from 'site/core/framework';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { FilterBar, type FilterBarOptions } from 'site/core/widgets/FilterBar';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { chooseGame, showChosenGame } from 'site/packages/secondChance/utils/chooseGame';
import type { Choice } from 'site/packages/secondChance/utils/SecondChanceGameManager';
import MyTicketsFilterTmpl from '../templates/MyTicketsFilterTmpl.html';
import ResultNoticesButtonTmpl from '../templates/ResultNoticesButtonTmpl.html';
import { ResultNoticesView } from './ResultNoticesView';

export interface TicketFilter {
  /** A game's class name, or "all". */
  game: string;
  /** "PAPER", "DIGITAL", "all" or "none". */
  type: string;
}

export const NO_FILTER: TicketFilter = { game: 'all', type: 'all' };

/** The bar above the player's tickets: a filter, and the switches for notices of their results. */
export class MyTicketsFilterWidget extends FilterBar {
  declare options: FilterBarOptions & { onFilterItems(filter: TicketFilter): unknown };
  declare private filter: TicketFilter;

  override events(): Record<string, EventCallback> {
    return {
      ...super.events(),
      'change [name=ticketType]': this.onTypeChange,
      'click [data-qz-selector=gameFilter]': this.openGameSelector,
    };
  }

  override messageBusEventHandlers() {
    return { [MessageBus.EVENTS.FILTER_VALUE_CHANGED]: this.onGameSelected };
  }

  override render() {
    this.filter = NO_FILTER;
    // The panel and the actions have to be in the options before super.render draws the bar. The
    // element for the notices is looked up only after that.
    this.options.filters = { label: texts.filter, panel: this.compileTemplate(MyTicketsFilterTmpl) };
    this.options.actions = this.compileTemplate(ResultNoticesButtonTmpl);
    super.render();
    void this.addPart(new ResultNoticesView({ el: this.$('#resultNotices')[0] })).load();
    return this;
  }

  private openGameSelector() {
    // Only opens the chooser; the chosen game arrives later in onGameSelected, through
    // FILTER_VALUE_CHANGED.
    chooseGame(GameConfigurationManager.gamesWith((game) => game.showInCarouselWidget));
  }

  private onGameSelected(game: Choice) {
    showChosenGame(this.$el, game);
    this.change({ game: game.value });
  }

  private onTypeChange() {
    const ticked = this.$('[name=ticketType]:checked');
    // Two ticked boxes give "all", one gives its own value, and with none val() is undefined,
    // which becomes "none".
    this.change({ type: ticked.length > 1 ? 'all' : String(ticked.val() ?? 'none') });
  }

  private change(change: Partial<TicketFilter>) {
    // Makes a new object, because the first filter is the shared NO_FILTER, which must not be
    // altered. From { game: 'all', type: 'all' }, the change { type: 'PAPER' } gives { game:
    // 'all', type: 'PAPER' }.
    this.filter = { ...this.filter, ...change };
    this.options.onFilterItems(this.filter);
  }
}

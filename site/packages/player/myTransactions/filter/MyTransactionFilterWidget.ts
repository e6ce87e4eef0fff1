/*
 * Draws the filter bar above one history tab and reports what the player chose. Choices of days,
 * order, game and type all end in change, which rewrites the summary line, ticks the current
 * range, merges the search terms and calls options.onChange. The days and the order live in the
 * shared MyTransactionsFilterManager, while game and type live in this widget and are emptied by
 * render.
 */
import type { DomEvent, EventCallback } from 'site/core/framework';
import { dayjs } from 'site/core/utils/common/dayjs';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { FilterBar, type FilterBarOptions } from 'site/core/widgets/FilterBar';
import type { HistoryFilters } from 'site/externalServices/qz/services/v1/TransactionsServiceManager';
import { GameConfigurationManager } from 'site/game/common/utils/rules/GameConfigurationManager';
import { texts } from 'site/nls/i18n';
import { chooseGame, showChosenGame } from 'site/packages/secondChance/utils/chooseGame';
import type { Choice } from 'site/packages/secondChance/utils/SecondChanceGameManager';
import type { HistoryTab } from '../tabs/HistoryTab';
import MyTransactionsFilterTmpl from '../templates/MyTransactionsFilterTmpl.html';
import {
  MyTransactionsFilterManager as chosen,
  chosenSpan,
  type DateOrder,
  type DateRange,
  type Days,
} from './MyTransactionsFilterManager';

/**
 * Each name is also the key of its label in texts.myTransactions.
 */
const ORDERS: DateOrder[] = ['filterDateLatestFirst', 'filterDateOldestFirst'];

/** The bar above one tab's list. Every choice applies at once; game and type last as long as the bar. */
export class MyTransactionFilterWidget extends FilterBar {
  /**
   * onChange is handed the game and type terms alone; whoever loads the list has to take days and
   * order from MyTransactionsFilterManager.
   */
  declare options: FilterBarOptions & { tab: HistoryTab; onChange(searchItems: HistoryFilters): unknown };
  /**
   * Grows with each choice, so that picking a type keeps the product picked before.
   */
  declare private searchItems: HistoryFilters;
  /** Their names, once the player has chosen one. */
  declare private game: string;
  declare private type: string;

  override events(): Record<string, EventCallback> {
    return {
      ...super.events(),
      'click [name=dateRange]': this.chooseRange,
      'change #historyType': this.chooseType,
      'click [data-qz-selector=gameFilter]': this.showAllGamesPopup,
    };
  }

  override messageBusEventHandlers() {
    // The chosen game arrives as a message, not as a result of showAllGamesPopup.
    return { [MessageBus.EVENTS.FILTER_VALUE_CHANGED]: this.onGameChosen };
  }

  override render() {
    const { types, hasGames } = this.options.tab;
    this.searchItems = {};
    this.game = this.type = '';
    // Filled in before the base class renders, since these are the options of its bar.
    Object.assign(this.options, {
      filters: { label: texts.filter, panel: this.compileTemplate(MyTransactionsFilterTmpl, { types, hasGames }) },
      sortChoices: ORDERS.map((order) => ({ order, name: texts.myTransactions[order] })),
      actions: '<p class="note history-chosen" data-qz-selector="chosen"></p>',
      order: chosen.sort,
      // The order is stored first, because onChange does not carry it.
      sortCallback: (order: DateOrder) => {
        chosen.sort = order;
        this.change();
      },
    });
    super.render();
    // Comes after the base rendering, as it writes into the drawn markup. It also reports the
    // first, unfiltered query.
    this.change();
    return this;
  }

  private chooseRange(event: DomEvent) {
    const dateRange = (event.currentTarget as HTMLInputElement).value as DateRange;
    if (dateRange !== 'customDate') {
      chosen.dateRange = dateRange;
      return this.change();
    }
    // It counts as chosen only once its days are known.
    event.preventDefault();
    MessageBus.publish(MessageBus.EVENTS.OPEN_POPUP, {
      // The popup's code is fetched when the player first asks for custom days.
      popupClass: () => import('../views/CustomDatePopupView'),
      createElPopupSelector: '#customDatePopup',
      createElTemplateParams: { days: chosen.customDays },
      callBackDateRange: (customDays: Days) => {
        // Range and days change together. Until then the earlier range stays in force, so closing
        // the popup without an answer alters nothing.
        Object.assign(chosen, { dateRange, customDays });
        this.change();
      },
    });
  }

  private chooseType({ currentTarget }: DomEvent) {
    const type = (currentTarget as HTMLSelectElement).value.toUpperCase();
    // The summary keeps the option's own spelling while the search gets capitals: "Wager" is shown
    // as it is and sent as WAGER. "All" in any spelling becomes empty, which drops it from the
    // summary.
    this.type = type === 'ALL' ? '' : (currentTarget as HTMLSelectElement).value;
    this.change({ lotteryTransactionType: this.type.toUpperCase() });
  }

  /** The history knows games by their product number; those on paper have none. */
  private showAllGamesPopup() {
    chooseGame(GameConfigurationManager.gamesWith((game) => game.productId));
  }

  private onGameChosen(game: Choice) {
    showChosenGame(this.$el, game);
    // A choice without a configuration gives an empty name and an undefined product. That
    // undefined is still merged over the earlier product in change, which lifts the game filter.
    const { displayName = '', productId } = GameConfigurationManager.getGameConfiguration(game.value) ?? {};
    this.game = displayName;
    this.change({ product: productId });
  }

  private change(searchItems?: HistoryFilters) {
    // On 10 March, last7Days runs from 4 to 10 March, today included.
    const { from, to } = chosenSpan();
    const days = [from, to].map((day) => dayjs(day).format(texts.dateFormats.myTransactionsGroupHeaderDateFormat));
    // Empty names are filtered out, so no stray commas appear when no game or type is chosen.
    this.$('[data-qz-selector=chosen]').text([days.join(' – '), this.game, this.type].filter(Boolean).join(', '));
    // Needed after custom days above all: chooseRange prevented that click, so its button has not
    // been ticked yet.
    this.$(`[name=dateRange][value=${chosen.dateRange}]`).prop('checked', true);
    // Later terms win over earlier ones; called without terms, as for days and order, it keeps
    // them all.
    this.searchItems = { ...this.searchItems, ...searchItems };
    this.options.onChange(this.searchItems);
  }
}

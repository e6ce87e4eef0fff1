import type { DomEvent, EventCallback } from 'site/core/framework';
import { FilterBar, type FilterBarOptions } from 'site/core/widgets/FilterBar';
import { texts } from 'site/nls/i18n';
import SecondChanceFilterTmpl from '../templates/filters/SecondChanceFilterTmpl.html';
import { openGamePicker, showChosenGame } from '../utils/chooseGame';
import { type Choice, SecondChanceGameManager } from '../utils/SecondChanceGameManager';

export interface Filter {
  /** A game, or "all". */
  type: string;
  /** The value of one of the list's `ranges`. */
  range: string;
}

export interface FilterSettings extends Pick<FilterBarOptions, 'sortChoices' | 'order' | 'sortCallback'> {
  /** What narrows the list besides the game: a period, or the state of the drawings. */
  ranges: Choice[];
  rangesTitle: string;
  firstRange: string;
  /** Where the game picker tells its choice; without one the games stand in the panel itself. */
  pickerTopic?: string;
}

export const periods = (): Choice[] => [
  { name: texts.lastYear, value: 'lastyear' },
  { name: texts.lastMonth, value: 'lastmonth' },
  { name: texts.lastWeek, value: 'lastweek' },
];

/** The bar above drawings, winners and entries. It calls `filterCallback` once it is drawn, and after every change. */
export class SecondChanceFilterWidget extends FilterBar {
  declare options: FilterBarOptions & FilterSettings & { filterCallback(filter: Filter): unknown };
  declare private filter: Filter;

  override events(): Record<string, EventCallback> {
    return {
      ...super.events(),
      'change [type=radio]': this.onRadioChange,
      'click [data-qz-selector=gameFilter]': () => openGamePicker(gameChoices()),
    };
  }

  override messageBusEventHandlers() {
    const { pickerTopic } = this.options;
    return pickerTopic ? { [pickerTopic]: this.onGameSelected } : {};
  }

  override render() {
    const panel = this.compileTemplate(SecondChanceFilterTmpl, { ...this.options, types: gameChoices() });
    this.options.filters = { label: texts.showMeResultsFor, panel };
    super.render();
    this.change({ type: 'all', range: this.options.firstRange });
    return this;
  }

  private onGameSelected(game: Choice) {
    showChosenGame(this.$el, game);
    this.change({ type: game.value });
  }

  private onRadioChange({ currentTarget }: DomEvent) {
    const { name, value } = currentTarget as HTMLInputElement;
    this.change({ [name]: value });
  }

  private change(change: Partial<Filter>) {
    this.filter = { ...this.filter, ...change };
    this.options.filterCallback(this.filter);
  }
}

const gameChoices = (): Choice[] => [{ name: texts.AllGames, value: 'all' }, ...SecondChanceGameManager.getGames()];

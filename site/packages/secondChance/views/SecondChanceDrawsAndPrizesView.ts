/*
 * Lists draws that can be filtered by type and range, and sorted by opening date or by prize
 * value. A filter is answered by a read through the game manager, while a new sort order just asks
 * for the draws to be rendered again. The chosen order lives in a field that the filter bar's
 * settings and the sorting both read.
 */
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import type { SecondChanceDraw } from 'site/externalServices/qz/models/SecondChanceModels';
import { texts } from 'site/nls/i18n';
import type { Filter, FilterSettings } from '../filters/SecondChanceFilterWidget';
import { type Fact, formatTime } from '../utils/formats';
import { SecondChanceGameManager } from '../utils/SecondChanceGameManager';
import { DrawListView } from './DrawListView';
import { SecondChanceDrawsAndPrizesDetailsView } from './SecondChanceDrawsAndPrizesDetailsView';

/** Each with the highest first. */
const SORT_FIELDS = { newestFirst: 'openDate', highestValueOfPrize: 'totalPrizeValue' } as const;
type SortOrder = keyof typeof SORT_FIELDS;

export class SecondChanceDrawsAndPrizesView extends DrawListView {
  declare private sortOrder: SortOrder;

  override get title() {
    return texts.drawsAndPrizes;
  }

  override render() {
    // Set before the base render, since filterSettings hands it to the bar. Every render starts
    // with the newest first again.
    this.sortOrder = 'newestFirst';
    return super.render();
  }

  override filterSettings(): FilterSettings {
    return {
      pickerTopic: MessageBus.EVENTS.FILTER_VALUE_CHANGED,
      rangesTitle: texts.drawsToBeShown,
      ranges: [
        { name: texts.allDraws, value: 'all' },
        { name: texts.openForSubmissions, value: 'open' },
      ],
      firstRange: 'all',
      sortChoices: (Object.keys(SORT_FIELDS) as SortOrder[]).map((order) => ({ name: texts[order], order })),
      order: this.sortOrder,
      sortCallback: (order: SortOrder) => this.sortCatalogItems(order),
    };
  }

  sortCatalogItems(order: SortOrder) {
    // Stored before the redraw, because sorted takes the order from the field and not from an
    // argument.
    this.sortOrder = order;
    this.renderDraws();
  }

  protected override get detailsView() {
    return SecondChanceDrawsAndPrizesDetailsView;
  }

  protected override read({ type, range }: Filter) {
    return SecondChanceGameManager.getDraws(type, range);
  }

  protected override sorted(draws: SecondChanceDraw[]) {
    const field = SORT_FIELDS[this.sortOrder];
    // Sorts a copy, so the array passed in keeps its order. A missing value counts as 0: prizes of
    // 500, none and 2000 come out as 2000, 500, none.
    return [...draws].sort((one, other) => (other[field] ?? 0) - (one[field] ?? 0));
  }

  protected override factOf({ openDate }: SecondChanceDraw): Fact {
    return [texts.openForSubmissions, formatTime(openDate)];
  }
}

import type { Elements } from 'site/core/framework';
import { formatDate } from 'site/core/utils/common/dates';
import { texts } from 'site/nls/i18n';
import { InfinityScrollWidget } from './InfinityScrollWidget';

export interface DayList<Item> {
  /** In the order in which they are shown. */
  items: Item[];
  /** In milliseconds. */
  timeOf(item: Item): number;
  /** Gives markup. */
  draw(item: Item, index: number): string;
  perPage?: number;
}

/** Fills a place with an endless list that has a heading above each day; a day that runs over two pages has one. */
export function listByDay<Item>(place: Elements, { items, timeOf, draw, perPage = 10 }: DayList<Item>) {
  const days = items.map((item) => formatDate(timeOf(item), texts.dateFormats.myTransactionsGroupHeaderDateFormat));
  const places = [...items.keys()];
  let shown = 0;
  return new InfinityScrollWidget<number>({
    el: place.html('<div class="stack stack--tight"></div>').children(),
    hasNextPageCallbackFN: () => shown < items.length,
    getDisplayItemsCallbackFN() {
      shown += perPage;
      return places.slice(shown - perPage, shown);
    },
    itemRenderCallbackFN(index) {
      const heading = days[index] === days[index - 1] ? '' : `<h2 class="caption">${days[index]}</h2>`;
      return heading + draw(items[index] as Item, index);
    },
  }).renderItems();
}

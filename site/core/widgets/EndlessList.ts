import { $, type Elements, type Fields } from 'site/core/framework';
import ListSectionTmpl from 'site/core/templates/ListSectionTmpl.html';
import { type DateValue, formatDate } from 'site/core/utils/common/dates';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { readInto } from 'site/core/views/readInto';
import { texts } from 'site/nls/i18n';

export interface ListPage<Item> {
  items: Item[];
  /** The last page has none. */
  next?: ReadPage<Item>;
}

export type ReadPage<Item> = () => Promise<ListPage<Item>>;

export interface EndlessListOptions<Item> extends Fields {
  el: HTMLElement | undefined;
  /** Markup of one `<li>`. */
  drawItem(item: Item): string;
  /** With it, a header stands wherever the printed date changes. */
  dateOf?(item: Item): DateValue;
  /** Markup for a list without items. */
  empty: string;
}

/** Cuts a list that came whole into pages. */
export const inPages = <Item>(items: Item[], size: number): ListPage<Item> => ({
  items: items.slice(0, size),
  next: items.length > size ? async () => inPages(items.slice(size), size) : undefined,
});

/** Rows in cards, which go on as the player nears their end. A page that fails says so in its place, to be read again. */
export class EndlessList<Item> extends BaseSubView {
  declare options: EndlessListOptions<Item>;
  declare private observer: IntersectionObserver | undefined;

  /** Begins anew; what was asked for before is never drawn. */
  show(readFirst: ReadPage<Item>) {
    this.observer?.disconnect();
    const end = $('<div>');
    this.$el.addClass('stack').empty().append(end);
    return this.read(end, readFirst);
  }

  override remove() {
    this.observer?.disconnect();
    return super.remove();
  }

  private read(end: Elements, readPage: ReadPage<Item>) {
    return readInto(end, readPage, ({ items, next }) => {
      if (end.parent()[0] !== this.el) return;
      end.empty();
      for (const item of items) this.cardFor(item, end).append(this.options.drawItem(item));
      if (next) this.whenNear(end, () => this.read(end, next));
      else end.replaceWith(end.prev().length ? '' : this.options.empty);
    });
  }

  private cardFor(item: Item, end: Elements) {
    const { dateOf } = this.options;
    const day = dateOf ? formatDate(dateOf(item), texts.dateFormats.myTransactionsGroupHeaderDateFormat) : '';
    if (end.prev().attr('data-day') !== day) end.before(ListSectionTmpl({ day }));
    return end.prev().children('ul');
  }

  private whenNear(end: Elements, goOn: () => unknown) {
    this.observer = new IntersectionObserver(
      (entries, observer) => {
        if (!entries.at(-1)?.isIntersecting) return;
        observer.disconnect();
        goOn();
      },
      { rootMargin: '0px 0px 200px' },
    );
    this.observer.observe(end[0] as HTMLElement);
  }
}

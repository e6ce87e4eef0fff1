import type { Collection, Fields, Model } from 'site/core/framework';

type Test = (model: Model) => boolean;

/** A filtered, sorted view of a collection, read page by page. */
export class PagedCollection {
  private readonly filters = new Map<string, Test>();
  private order: ((one: Model, other: Model) => number) | undefined;
  private perPage = Number.POSITIVE_INFINITY;
  private page = 0;

  constructor(private readonly items: Collection<Model>) {}

  /** The models of the current page. */
  get models(): Model[] {
    return this.all().slice(this.page * this.perPage || 0, (this.page + 1) * this.perPage);
  }

  get length() {
    return this.models.length;
  }

  toJSON(): Fields[] {
    return this.models.map((model) => model.toJSON());
  }

  getFilteredLength() {
    return this.all().length;
  }

  hasNextPage() {
    return (this.page + 1) * this.perPage < this.getFilteredLength();
  }

  nextPage() {
    if (this.hasNextPage()) this.page++;
    return this;
  }

  setPerPage(count: number) {
    this.perPage = Math.max(1, count);
    return this.restart();
  }

  setSort(attribute: string, direction: 'asc' | 'desc' = 'asc') {
    const sign = direction === 'asc' ? 1 : -1;
    this.order = (one, other) => {
      const [first, second] = [one.get(attribute), other.get(attribute)];
      return first === second ? 0 : sign * (first > second ? 1 : -1);
    };
    return this.restart();
  }

  /** Keeps the models that pass; a filter of the same name is replaced. */
  filterBy(name: string, test: Test) {
    this.filters.set(name, test);
    return this.restart();
  }

  resetFilters() {
    this.filters.clear();
    return this.restart();
  }

  private restart() {
    this.page = 0;
    return this;
  }

  private all(): Model[] {
    const passed = this.items.filter((model) => [...this.filters.values()].every((test) => test(model)));
    return this.order ? passed.sort(this.order) : passed;
  }
}

import type { Collection, Model } from 'site/core/framework';
import { PagedCollection } from './PagedCollection';

/** Keeps a catalogue's order: an attribute, with "-" in front for the highest first. Empty leaves the items as they are. */
export class SortManager {
  private sort: string;

  constructor(private readonly firstSort: string) {
    this.sort = firstSort;
  }

  getSort() {
    return this.sort;
  }

  setSort(sort: string) {
    this.sort = sort;
  }

  resetSort() {
    this.sort = this.firstSort;
  }

  getFilteredCollection(items: Collection<Model>, perPage: number) {
    const view = new PagedCollection(items).setPerPage(perPage);
    return this.sort ? view.setSort(this.sort.replace(/^-/, ''), this.sort.startsWith('-') ? 'desc' : 'asc') : view;
  }
}

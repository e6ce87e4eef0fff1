import type { SortManager } from 'site/core/models/SortManager';
import { FilterBar, type FilterBarOptions } from 'site/core/widgets/FilterBar';
import 'site/skin/pieces/catalog.css';
import { BaseCatalogView } from './BaseCatalogView';

/** The widths from which a window takes the next page size. */
const WIDTHS = [0, 479, 668, 767];

/** A catalogue with a bar in its element "#filterPanel". Every visit begins with the manager's first order. */
export abstract class SortedCatalogView extends BaseCatalogView {
  abstract override get filterManager(): SortManager;
  /** From the narrowest window to the widest; the last one serves all wider ones. */
  abstract get pageSizes(): number[];
  /** What the bar offers. */
  abstract filterBar(): Pick<FilterBarOptions, 'sortChoices' | 'filters' | 'actions'>;

  override initializeFilter() {
    this.filterManager.resetSort();
    const sortCallback = (order: string) => this.sortCatalogItems(order);
    this.addPart(new FilterBar({ el: this.$('#filterPanel')[0], sortCallback, ...this.filterBar() })).render();
  }

  override getNumberOfElementsPerPage() {
    return this.pageSizes.filter((_, index) => window.innerWidth >= WIDTHS[index]!).at(-1)!;
  }
}

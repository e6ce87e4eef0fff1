import type { Collection, Model } from 'site/core/framework';
import { SortManager } from 'site/core/models/SortManager';

/** Prices are cents, as texts. An empty list lets every game pass. */
interface GameFilters {
  price: string[];
  themes: string[];
}

const hasOneOf = (wanted: string[], field: string) => (game: Model) =>
  !wanted.length || (game.get(field) ?? []).some((value: unknown) => wanted.includes(String(value)));

/** The catalogue's order, and which of its games are shown. */
class GameFilterManager extends SortManager {
  private filters: GameFilters = { price: [], themes: [] };

  setFilters(filters: GameFilters) {
    this.filters = filters;
  }

  resetFilters() {
    this.filters = { price: [], themes: [] };
  }

  override getFilteredCollection(items: Collection<Model>, perPage: number) {
    return super
      .getFilteredCollection(items, perPage)
      .filterBy('price', hasOneOf(this.filters.price, 'availablePrices'))
      .filterBy('themes', hasOneOf(this.filters.themes, 'themes'));
  }
}

export const EinstantsFilterManager = new GameFilterManager('');

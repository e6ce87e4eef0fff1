/*
 * Shows ninety generated games in a list that can be filtered by price and sorted. The filter
 * panel is given one module-level manager object, which holds the chosen filters and sort. A
 * 'gamesPanel:filter' message calls renderItems, and getFilteredCollection applies the manager's
 * current state to the items. Because that object lives outside the class, a choice outlasts a
 * single view.
 */
import { Collection, type Fields } from 'site/core/framework';
import { PagedCollection } from 'site/core/models/PagedCollection';
import { BaseCatalogView } from 'site/core/views/BaseCatalogView';
import { type FilterManager, FilterPanelView } from 'site/core/views/FilterPanelView';
import ticket from 'site/skin/images/scratch-ember.svg?no-inline';

/**
 * Prices cycle through 1, 6, 11 and 16: id 5 gives 5 % 4 = 1, then 1 * 5 + 1 = 6, under the name
 * "Game 6". The strings below must name the same values, or a checkbox would match no game.
 */
const games = Array.from({ length: 90 }, (_, id) => ({ id, name: `Game ${id + 1}`, price: (id % 4) * 5 + 1 }));
const prices = ['1', '6', '11', '16'];

const manager = {
  filters: {} as Fields,
  sort: '',
  subfilterTmpls: {
    '#price': ({ filters }: Fields) =>
      `<form data-filter="price">${prices
        .map((price) => {
          const isChecked = filters.price?.includes(price) ? 'checked' : '';
          return `<label class="check"><input type="checkbox" name="price[]" value="${price}" ${isChecked} />$${price}</label>`;
        })
        .join('')}</form>`,
    '#sort': ({ sort }: Fields) =>
      `<form data-filter="sort">${['price', '-price']
        .map((order) => {
          const isChecked = order === sort ? 'checked' : '';
          const name = order === 'price' ? 'Lowest price first' : 'Highest price first';
          return `<label class="check"><input type="radio" name="sort[]" value="${order}" ${isChecked} />${name}</label>`;
        })
        .join('')}</form>`,
    '#date': ({ filters }: Fields) =>
      `<form data-filter="date"><div data-filtercontrol="FilterPanelCustomDateControl" data-yearfrom="2020" data-yearto="${new Date().getFullYear()}" data-chosen="${filters['customDate-year'] ?? ''}"></div></form>`,
  },
  // Reads the property at call time, because setFilters and resetFilters put a new object in its
  // place.
  getFilters: () => manager.filters,
  // Replaces the whole object instead of merging, so a key left out of the argument is dropped.
  setFilters: (filters: Fields) => Object.assign(manager, { filters }),
  resetFilters: () => Object.assign(manager, { filters: {} }),
  getSort: () => manager.sort,
  setSort: (sort: unknown) => Object.assign(manager, { sort }),
  resetSort: () => Object.assign(manager, { sort: '' }),
  getSortDisplayLabel: () => manager.sort || 'None',
  getFilterDisplayLabels: () => ({ price: manager.filters.price?.join(', ') || 'All' }),
  getFilteredCollection(items, perPage) {
    // After a reset there is no price key; the empty default then skips the filter and keeps the
    // list whole.
    const { price = [] } = manager.filters;
    const view = new PagedCollection(items).setPerPage(perPage);
    // Checkbox values are strings and a game's price is a number, hence String(). With ['6']
    // chosen, ids 1, 5, 9 and so on up to 89 match, 23 games.
    if (price.length) view.filterBy('price', (game) => price.includes(String(game.get('price'))));
    // The leading minus of '-price' means descending; an empty sort leaves the order alone.
    if (manager.sort) view.setSort('price', manager.sort.startsWith('-') ? 'desc' : 'asc');
    return view;
  },
} satisfies FilterManager & Fields as FilterManager & Fields;

/**
 * The href is a key of subfilterTmpls, such as '#price', so the two must be renamed together.
 */
const entry = (href: string, name: string, value: string) =>
  `<li><button type="button" class="row row--next" data-href="${href}"><span class="row__text">${name}</span><span class="row__value">${value}</span></button></li>`;

export class CatalogView extends BaseCatalogView {
  override get className() {
    return 'stack';
  }

  override get filterManager() {
    return manager;
  }

  override get i18n() {
    return { filterNoResults: 'No results found.', filterAlertTitle: 'Filter' };
  }

  override get template() {
    return () => `<div class="section-head"><h1 id="filters">Games: <span></span></h1>
      <button type="button" class="button button--small" data-refine>Refine</button></div>
      <ul class="card list" data-qz="catalog-list"></ul>`;
  }

  override get itemTemplate() {
    // The id as a query string gives each row its own image address, ending in ?5 for id 5.
    return ({ item }: Fields) =>
      `<li class="row"><img src="${ticket}?${item.id}" alt="" width="44" height="44" /><span class="row__text">${item.name}</span><span class="row__value">$${item.price}</span></li>`;
  }

  override events() {
    return { 'click [data-refine]': this.openFilterPanel };
  }

  override messageBusEventHandlers() {
    // Spreads the base handlers so that they stay registered. The part before the colon is the
    // filterPanelId set in initializeFilter.
    return { ...super.messageBusEventHandlers(), 'gamesPanel:filter': this.renderItems };
  }

  override async itemProvider() {
    return new Collection(games);
  }

  override initializeFilter() {
    this.filterView = this.addPart(
      new FilterPanelView({
        filterPanelId: 'gamesPanel',
        filterManager: manager,
        mainFilterPanelTmpl: ({ sort, filterDisplayLabels }: Fields) => `<ul class="list">
          ${entry('#sort', 'Sort', sort)}${entry('#price', 'Price', filterDisplayLabels.price)}${entry('#date', 'Date', '')}
          <li><button type="button" class="row reset">Reset</button></li></ul>`,
      }),
    );
  }
}

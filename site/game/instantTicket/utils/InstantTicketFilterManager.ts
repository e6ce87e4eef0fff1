/*
 * Keeps the order and the refine choices of the scratch game catalogue, and turns them into panel
 * forms and labels. One shared instance holds this state, so the panel and whoever else imports it
 * see the same choices.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import type { Fields } from 'site/core/framework';
import { SortManager } from 'site/core/models/SortManager';
import { inDollars } from 'site/core/utils/common/money';
import type { FilterManager } from 'site/core/views/FilterPanelView';
import { texts } from 'site/nls/i18n';
import InstantGamesSubFilterPanelTmpl from '../templates/filters/InstantGamesSubFilterPanelTmpl.html';

type Names = Record<string, string>;

// By their amounts in cents.
const PRICES: Names = Object.fromEntries([100, 200, 300, 400, 500].map((cents) => [cents, inDollars(cents)]));
/**
 * The keys are ranges in cents, the names in dollars: 50000000 cents are 500000$.
 */
const TOP_PRIZES: Names = { '0-50000000': '0$ - 500000$', '50000100-100000000': '500001$ - 1000000$' };

const sortNames = (): Names =>
  Object.fromEntries(MobileConfig.instantTicketCatalogFilters.sort.map(({ order, name }) => [order, name]));

/** The catalogue's order, and the choices of its refine panel. Those are kept and named, but narrow nothing. */
class InstantTicketFilters extends SortManager implements FilterManager {
  private filters: Record<string, string[]> = {};

  /**
   * These are functions so that each form is made with what is chosen at that moment.
   */
  readonly subfilterTmpls = {
    '#sort': () =>
      form({ field: 'sort', type: 'radio', legend: texts.sort, names: sortNames(), chosen: [this.getSort()] }),
    '#cost': () => form({ field: 'price', legend: texts.cost, names: PRICES, chosen: this.filters.price }),
    '#prize': () => form({ field: 'topPrize', legend: texts.prize, names: TOP_PRIZES, chosen: this.filters.topPrize }),
  };

  getFilters() {
    return this.filters;
  }

  setFilters(filters: Fields) {
    this.filters = filters;
  }

  resetFilters() {
    // Only the refine choices go; the order stays.
    this.filters = {};
  }

  getSortDisplayLabel() {
    return sortNames()[this.getSort()] ?? texts.none;
  }

  getFilterDisplayLabels() {
    // Several names are joined by commas. No choice joins to an empty text, which gives way to the
    // `anyChoice` text.
    const label = (names: Names, chosen: string[] = []) =>
      chosen.map((value) => names[value]).join() || texts.instantTicket.anyChoice;
    return { price: label(PRICES, this.filters.price), topPrize: label(TOP_PRIZES, this.filters.topPrize) };
  }
}

/**
 * The defaults serve a field with nothing stored yet: checkboxes, none of them ticked.
 */
const form = ({ type = 'checkbox', chosen = [], ...choice }: Fields) =>
  InstantGamesSubFilterPanelTmpl({ ...choice, type, chosen });

export const InstantTicketFilterManager = new InstantTicketFilters('-launchDate');

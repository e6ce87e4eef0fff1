import type { EventCallback } from 'site/core/framework';
import { failureText } from 'site/core/utils/messages/MessageNotifier';
import { type Filter, type FilterSettings, SecondChanceFilterWidget } from '../filters/SecondChanceFilterWidget';
import FilteredListTmpl from '../templates/FilteredListTmpl.html';
import NoResultsTmpl from '../templates/NoResultsTmpl.html';
import { SecondChanceView } from './SecondChanceView';

/** A list below a filter bar. Every visit begins unfiltered. */
export abstract class FilteredListView extends SecondChanceView {
  declare private filter: Filter;

  abstract get title(): string;
  abstract filterSettings(): FilterSettings;
  /** Fills `list`, as long as no other filter has been chosen meanwhile. */
  protected abstract load(filter: Filter, isLatest: () => boolean): Promise<unknown>;

  override events(): Record<string, EventCallback> {
    return { 'click [data-qz-selector=tryAgain]': () => this.filterCatalogItems({ ...this.filter }) };
  }

  override render() {
    this.renderPanels({ title: this.title, backUrl: '#secondChance' }).renderTemplate(FilteredListTmpl);
    const filterCallback = (filter: Filter) => this.filterCatalogItems(filter);
    const el = this.$('#filterPanel')[0];
    this.addPart(new SecondChanceFilterWidget({ el, filterCallback, ...this.filterSettings() })).render();
    return this;
  }

  async filterCatalogItems(filter: Filter) {
    this.filter = filter;
    const isLatest = () => filter === this.filter;
    this.list.html('<div class="card"><div class="skeleton" aria-hidden="true"><i></i><i></i><i></i></div></div>');
    try {
      await this.load(filter, isLatest);
    } catch (error) {
      if (isLatest()) this.list.html(this.failureMarkup(error));
    }
  }

  protected get list() {
    return this.$('#drawsList');
  }

  protected emptyMarkup() {
    return this.compileTemplate(NoResultsTmpl);
  }

  protected failureMarkup(error: unknown) {
    return this.compileTemplate(NoResultsTmpl, { failure: failureText(error) });
  }
}

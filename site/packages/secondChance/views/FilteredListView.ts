/*
 * Draws a page with a filter bar above a list, and leaves it to subclasses to say what the bar
 * offers and how the list is filled. A chosen filter goes from the widget through a callback to
 * filterCatalogItems, which is expected to write into the list element.
 */
import { type Filter, type FilterSettings, SecondChanceFilterWidget } from '../filters/SecondChanceFilterWidget';
import FilteredListTmpl from '../templates/FilteredListTmpl.html';
import NoResultsTmpl from '../templates/NoResultsTmpl.html';
import { SecondChanceView } from './SecondChanceView';

/** A list below a filter bar. Every visit begins unfiltered. */
export abstract class FilteredListView extends SecondChanceView {
  abstract get title(): string;
  abstract filterSettings(): FilterSettings;
  /** Fills `list` anew. */
  abstract filterCatalogItems(filter: Filter): unknown;

  override render() {
    this.renderPanels({ title: this.title, backUrl: '#secondChance' }).renderTemplate(FilteredListTmpl);
    const filterCallback = (filter: Filter) => this.filterCatalogItems(filter);
    const el = this.$('#filterPanel')[0];
    // The panel exists only once the template is rendered, so the widget has to come after it.
    this.addPart(new SecondChanceFilterWidget({ el, filterCallback, ...this.filterSettings() })).render();
    return this;
  }

  protected get list() {
    return this.$('#drawsList');
  }

  protected emptyMarkup() {
    return this.compileTemplate(NoResultsTmpl);
  }
}

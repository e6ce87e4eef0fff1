import type { Collection, DomEvent, EventCallback, Fields, Model } from 'site/core/framework';
import type { PagedCollection } from 'site/core/models/PagedCollection';
import FilterPanelTmpl from 'site/core/templates/FilterPanelTmpl.html';
import { MessageBus } from 'site/core/utils/messages/MessageBus';
import { BasePanelView } from './BasePanelView';
import type { Template } from './CommonBaseView';
import { FilterPanelCustomDateControl } from './FilterPanelCustomDateControl';

/** Keeps a list's filters and sort. */
export interface FilterManager {
  getFilters(): Fields;
  setFilters(filters: Fields): void;
  resetFilters(): void;
  getFilterDisplayLabels?(): Fields;
  /** An attribute, with "-" in front for descending, or a record of the manager's own. */
  getSort(): unknown;
  setSort(sort: unknown): void;
  resetSort(): void;
  getSortDisplayLabel(): string;
  /** What the main list's entries open, by their `data-href`: each a form with the filter's key in `data-filter`. */
  subfilterTmpls: Record<string, Template>;
  getFilteredCollection(items: Collection<Model>, perPage: number): PagedCollection;
}

interface FilterPanelOptions {
  filterPanelId: string;
  filterManager: FilterManager;
  /** The list of what can be chosen; it finds `sort` and `filterDisplayLabels`. */
  mainFilterPanelTmpl: Template;
}

/**
 * A sheet to refine a list. "Done" and "Reset" publish the panel's id followed by ":filter", with {filters, sort} of the
 * filter manager; closing it in any other way leaves the choices as they are.
 */
export class FilterPanelView extends BasePanelView {
  declare options: FilterPanelOptions;

  override get tagName() {
    return 'dialog';
  }

  override get id() {
    return this.options.filterPanelId;
  }

  override get className() {
    return 'popup filter-panel';
  }

  override events(): Record<string, EventCallback> {
    return {
      'click [data-href]': this.openSubFilterPanel,
      'click .reset': this.resetFilters,
      'click [data-qz=filterBack]': this.closeSubFilterPanel,
      'click [data-qz=filterDone]': this.closePanelDone,
      close: this.close,
    };
  }

  override render() {
    this.renderTemplate(FilterPanelTmpl);
    this.renderMainFilterPanel();
    return this;
  }

  open() {
    // In the page area, so that it goes with the screen.
    document.querySelector('#pageContent')?.append(this.el);
    this.render();
    (this.el as HTMLDialogElement).showModal();
  }

  override close() {
    (this.el as HTMLDialogElement).close();
    this.el.remove();
  }

  private renderMainFilterPanel() {
    const { filterManager, mainFilterPanelTmpl } = this.options;
    const sort = filterManager.getSortDisplayLabel();
    const filterDisplayLabels = filterManager.getFilterDisplayLabels?.();
    this.$('[data-qz=filterMain]').html(this.compileTemplate(mainFilterPanelTmpl, { sort, filterDisplayLabels }));
    this.show('filterMain');
  }

  private openSubFilterPanel(event: DomEvent) {
    event.preventDefault();
    const { filterManager } = this.options;
    const template = filterManager.subfilterTmpls[event.currentTarget.dataset.href ?? ''];
    if (!template) return;
    const filters = filterManager.getFilters();
    const choices = this.$('[data-qz=filterChoices]');
    choices.html(this.compileTemplate(template, { filters, sort: filterManager.getSort() }));
    for (const el of choices.find('[data-filtercontrol=FilterPanelCustomDateControl]').get()) {
      new FilterPanelCustomDateControl({ el, filters }).render();
    }
    this.show('filterChoices');
  }

  private closeSubFilterPanel() {
    this.takeChoices();
    this.renderMainFilterPanel();
  }

  private closePanelDone() {
    this.takeChoices();
    this.close();
    const { filterPanelId, filterManager } = this.options;
    const [filters, sort] = [filterManager.getFilters(), filterManager.getSort()];
    MessageBus.publish(`${filterPanelId}:filter`, { filters, sort });
  }

  private resetFilters(event: DomEvent) {
    event.preventDefault();
    this.options.filterManager.resetFilters();
    this.options.filterManager.resetSort();
    this.closePanelDone();
  }

  private takeChoices() {
    const form = this.$('[data-qz=filterChoices] form')[0] as HTMLFormElement | undefined;
    if (!form) return;
    const { filterManager } = this.options;
    const chosen = readChoices(form);
    const key = form.dataset.filter ?? '';
    if (key !== 'sort') filterManager.setFilters({ ...filterManager.getFilters(), [key]: [], ...chosen });
    else if (Array.isArray(chosen.sort)) filterManager.setSort(chosen.sort[0]);
    else filterManager.setSort({ ...(filterManager.getSort() as Fields), ...chosen });
    form.remove();
  }

  private show(part: 'filterMain' | 'filterChoices') {
    const isMain = part === 'filterMain';
    this.$('[data-qz=filterMain]').prop('hidden', !isMain);
    this.$('[data-qz=filterChoices], [data-qz=filterBack]').prop('hidden', isMain);
    this.$(`[data-qz=${part}]`).find('a, button, input, select').first().trigger('focus');
  }
}

/** Fields named "price[]" give a list, others their value; empty ones are left out. */
function readChoices(form: HTMLFormElement): Fields {
  const data = new FormData(form);
  const fields = [...new Set(data.keys())].map((name) => {
    const values = data.getAll(name).filter(Boolean);
    return name.endsWith('[]') ? [name.slice(0, -2), values] : [name, values.at(-1)];
  });
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}

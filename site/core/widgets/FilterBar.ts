import type { SortChoice } from 'site/config/choices';
import type { DomEvent, EventCallback, Fields } from 'site/core/framework';
import FilterBarTmpl from 'site/core/templates/FilterBarTmpl.html';
import { BaseSubView } from 'site/core/views/BaseSubView';
import 'site/skin/pieces/filter-bar.css';

export interface FilterBarOptions extends Fields {
  el: HTMLElement | undefined;
  sortChoices?: SortChoice[];
  /** The one that is marked at first. */
  order?: string;
  sortCallback?(order: string): unknown;
  /** Markup for a panel of filters, and for the button that opens it. */
  filters?: { label: string; panel: string };
  /** Markup for further buttons. */
  actions?: string;
}

/** The buttons above a list, each with a panel that opens below it: one to filter the list, one to sort it. */
export class FilterBar extends BaseSubView {
  declare options: FilterBarOptions;

  override events(): Record<string, EventCallback> {
    return { 'click [aria-controls]': this.togglePanel, 'click [data-qz-selector=sort-option]': this.chooseOrder };
  }

  override render() {
    this.renderTemplate(FilterBarTmpl, this.options);
    this.markOrder(this.options.order ?? '');
    return this;
  }

  private togglePanel({ currentTarget }: DomEvent) {
    this.openPanelOf(currentTarget.getAttribute('aria-expanded') === 'true' ? undefined : currentTarget);
  }

  private chooseOrder({ currentTarget }: DomEvent) {
    const { order = '' } = currentTarget.dataset;
    this.markOrder(order);
    this.openPanelOf(undefined);
    this.$('#sortBtn').trigger('focus');
    this.options.sortCallback?.(order);
  }

  /** One at a time. */
  private openPanelOf(wanted: HTMLElement | undefined) {
    for (const toggle of this.$('[aria-controls]').get()) {
      toggle.setAttribute('aria-expanded', String(toggle === wanted));
      this.$(`#${toggle.getAttribute('aria-controls')}`).prop('hidden', toggle !== wanted);
    }
  }

  private markOrder(order: string) {
    for (const option of this.$('[data-qz-selector=sort-option]').get()) {
      option.setAttribute('aria-selected', String(option.dataset.order === order));
    }
  }
}

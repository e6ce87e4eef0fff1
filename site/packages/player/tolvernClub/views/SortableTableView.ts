/*
 * Puts a table and a sort control into the two places of its template, and updates only the table
 * when an order is chosen.
 */
import type { Fields } from 'site/core/framework';
import { BaseSubView } from 'site/core/views/BaseSubView';
import { TableSubView } from 'site/core/views/TableSubView';
import { FilterBar } from 'site/core/widgets/FilterBar';
import SortableTableTmpl from '../templates/SortableTableTmpl.html';
import type { SortableTable } from '../utils/serviceTables';

/** A table below the button that sorts it. */
export class SortableTableView extends BaseSubView {
  declare options: Fields & { table: SortableTable };

  override render() {
    const { columns, orders, rows } = this.options.table;
    this.renderTemplate(SortableTableTmpl, { name: columns[0] });
    const table = this.addPart(new TableSubView({ el: this.$('[data-qz-selector=table]')[0] }));
    const sortCallback = (order?: string) => table.updateData({ columns, rows: rows(order) });
    // An entry such as asc: "Oldest" becomes the choice with order "asc" and name "Oldest".
    const sortChoices = Object.entries(orders).map(([order, name]) => ({ order, name }));
    this.addPart(new FilterBar({ el: this.$('[data-qz-selector=sort]')[0], sortChoices, sortCallback })).render();
    // Fills the table for the first time; no order is given, so `rows` has to cope with undefined.
    sortCallback();
    return this;
  }
}

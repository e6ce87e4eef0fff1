import TableSubTmpl from 'site/core/templates/TableSubTmpl.html';
import { BaseSubView } from './BaseSubView';

/** Headers and cells are markup. */
export interface TableData {
  columns: string[];
  rows: string[][];
}

/** A table; made with its data among the options. */
export class TableSubView extends BaseSubView {
  override render() {
    return this.renderTemplate(TableSubTmpl, { columns: [], rows: [], ...this.options });
  }

  updateData(data: TableData) {
    this.options = { ...this.options, ...data };
    return this.render();
  }
}

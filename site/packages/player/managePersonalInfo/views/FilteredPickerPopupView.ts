/*
 * Narrows a list of choices as the player types and hands the chosen value to `successCallback`.
 * Rows are hidden, not removed, so deleting letters brings them back.
 */
import type { DomEvent } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import FilteredPickerPopupTmpl from '../templates/FilteredPickerPopupTmpl.html';
import './forms.css';

/** One of a long list, which grows shorter as the player types. */
export class FilteredPickerPopupView extends BasePopupView {
  override events() {
    return { 'input [type=search]': this.filter, 'click [data-qz-selector=choice]': this.choose };
  }

  override getTemplate() {
    return FilteredPickerPopupTmpl;
  }

  override afterOpen() {
    this.$('.is-selected')[0]?.scrollIntoView({ block: 'nearest' });
  }

  filter({ currentTarget }: DomEvent) {
    const typed = (currentTarget as HTMLInputElement).value.trim().toLowerCase();
    const rows = this.$('li').get();
    for (const row of rows) {
      const { value, textContent } = row.firstElementChild as HTMLButtonElement;
      // A row also stays when its value is typed exactly: "tx" keeps a choice "Texas" with the
      // value "TX", though the label lacks "tx". Empty input matches every row.
      row.hidden = !textContent?.toLowerCase().includes(typed) && value.toLowerCase() !== typed;
    }
    this.$('[data-qz-selector=noChoice]').prop(
      'hidden',
      rows.some(({ hidden }) => !hidden),
    );
  }

  choose(event: DomEvent) {
    // The popup closes before the callback runs.
    this.close(event, false);
    this.options.successCallback((event.currentTarget as HTMLButtonElement).value);
  }
}

/*
 * Draws the year and month choices of a date filter, and draws them again when the year changes,
 * since the months on offer depend on it. The choices live in `options.filters`, which is shared
 * with whoever created the control.
 */
import type { DomEvent } from 'site/core/framework';
import FilterPanelCustomDateControlTmpl from 'site/core/templates/FilterPanelCustomDateControlTmpl.html';
import { BaseSubView } from './BaseSubView';

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

/** Year and month for a filter by date, newest first. The element names its years in `data-yearfrom` and `data-yearto`. */
export class FilterPanelCustomDateControl extends BaseSubView {
  override events() {
    return { 'change [name=customDate-year]': this.changeYear };
  }

  override render() {
    const { 'customDate-year': year, 'customDate-month': month } = this.options.filters;
    const { yearfrom, yearto } = this.el.dataset;
    // Counts down with both ends included: 2021 to 2023 gives 3 entries, 2023, 2022 and 2021.
    const years = Array.from({ length: Number(yearto) - Number(yearfrom) + 1 }, (_, index) => Number(yearto) - index);
    const now = new Date();
    // No year chosen counts as this year, which stops at the current month: in March `getMonth()`
    // is 2, so three months remain.
    const isThisYear = !year || Number(year) === now.getFullYear();
    const months = MONTHS.map((name, index) => ({ name, value: index + 1 })).slice(
      0,
      isThisYear ? now.getMonth() + 1 : 12,
    );
    return this.renderTemplate(FilterPanelCustomDateControlTmpl, { years, year, months: months.reverse(), month });
  }

  private changeYear(event: DomEvent) {
    // Must come before `render`, which reads the year back from here.
    this.options.filters['customDate-year'] = (event.currentTarget as HTMLElement as HTMLSelectElement).value;
    this.render();
  }
}

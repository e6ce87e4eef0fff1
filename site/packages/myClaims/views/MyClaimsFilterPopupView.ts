/*
 * Lets the player narrow the claims by game, status and days. The form itself holds the choice:
 * `fill` writes a filter into the fields, `chosen` reads them back, and `checkDates` compares the
 * two days. A submit closes the popup and passes the choice on, while a reset only refills the
 * fields.
 */
import type { DomEvent } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import MyClaimsFilterPopupTmpl from '../templates/MyClaimsFilterPopupTmpl.html';
import { type ClaimsFilter, NO_FILTER } from '../utils/claimsFilter';

/** Begins with its `filter` among the `filterOptions`, and gives the new one to its `successCallback`. */
export class MyClaimsFilterPopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override events() {
    return {
      'change [type=date]': ({ currentTarget }: DomEvent) => this.checkDates(currentTarget.id),
      'click [data-qz-selector=reset]': () => this.fill(NO_FILTER),
      'submit form': this.setFilter,
    };
  }

  override getTemplate() {
    return MyClaimsFilterPopupTmpl;
  }

  override afterOpen() {
    this.fill(this.templateParams.filter);
  }

  private fill(filter: ClaimsFilter) {
    const { dateMin, dateMax } = this.templateParams;
    // A side left open shows the earliest or latest day on offer, so an untouched form hands back
    // those days, not empty strings.
    const dates = {
      filter_date_from: filter.filter_date_from || dateMin,
      filter_date_to: filter.filter_date_to || dateMax,
    };
    // A filter's key is the field's id here and its name in `chosen`, so the template must use the
    // same word for both.
    for (const [name, value] of Object.entries({ ...filter, ...dates })) this.$(`#${name}`).val(value);
    this.checkDates();
  }

  /** Days in the wrong order are told at the field that was changed last. */
  private checkDates(changed?: string) {
    const { filter_date_from: from, filter_date_to: to } = this.chosen;
    // "YYYY-MM-DD" sorts as text in the order of time. An emptied end is open, so no start is too
    // late for it.
    const isWrong = Boolean(to) && from > to;
    for (const input of this.$('[type=date]').get()) {
      const isBlamed = isWrong && input.id === changed;
      input.setAttribute('aria-invalid', String(isBlamed));
      this.$(`.field:has(#${input.id})`).toggleClass('is-invalid', isBlamed).find('p').prop('hidden', !isBlamed);
    }
    // Wrong days block the submit even when no field is blamed, as after a `fill`.
    this.$('[type=submit]').prop('disabled', isWrong);
  }

  private setFilter(event: DomEvent) {
    // Read first, so that the choice doesn't depend on what closing does to the form.
    const { chosen } = this;
    this.close(event, false);
    this.options.successCallback(chosen);
  }

  private get chosen() {
    return Object.fromEntries(new FormData(this.$('form')[0] as HTMLFormElement)) as ClaimsFilter;
  }
}

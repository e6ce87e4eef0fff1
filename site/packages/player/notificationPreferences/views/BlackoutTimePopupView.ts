/*
 * Shows a start and an end as fields for hours and minutes, and hands them as two clock times to
 * the confirmCallback in its template parameters. It saves nothing itself; what becomes of the
 * times is up to whoever opened it.
 */
import type { DomEvent, Fields } from 'site/core/framework';
import { BasePopupView } from 'site/core/views/BasePopupView';
import BlackoutTimePopupTmpl from '../templates/BlackoutTimePopupTmpl.html';
import { toClockTime, toMinutes } from '../utils/communicationPreferences';

/** One quiet time; the lottery's own can only be looked at. */
export class BlackoutTimePopupView extends BasePopupView {
  override get popupType() {
    return 'centered';
  }

  override getTemplate() {
    return (data: Fields) => BlackoutTimePopupTmpl({ ...data, toMinutes });
  }

  override events() {
    return {
      'input input': this.keepTwoDigits,
      'click [data-qz-selector=clearAll]': this.resetData,
      'submit form': this.confirmCallback,
    };
  }

  keepTwoDigits({ currentTarget }: DomEvent) {
    const field = currentTarget as HTMLInputElement;
    field.value = field.value.replace(/\D/g, '').slice(0, 2);
  }

  resetData() {
    // Only the fields change here; the times are handed over when the form is submitted.
    this.$('input').val('0');
  }

  confirmCallback(event: DomEvent) {
    const numberIn = (id: string) => Number(this.$(`#${id}`).val());
    // Both fields become minutes since midnight: 22 and 30 give 22 * 60 + 30 = 1350. An empty
    // field counts as 0.
    const timeOf = (name: string) => toClockTime(numberIn(`${name}Hours`) * 60 + numberIn(`${name}Minutes`));
    this.templateParams.confirmCallback(timeOf('startTime'), timeOf('endTime'));
    this.close(event);
  }
}

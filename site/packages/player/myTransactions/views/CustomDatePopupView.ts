import type { DomEvent, Fields } from 'site/core/framework';
import { formatDate } from 'site/core/utils/common/dates';
import { BasePopupView } from 'site/core/views/BasePopupView';
import { texts } from 'site/nls/i18n';
import type { Days } from '../filter/MyTransactionsFilterManager';
import CustomDatePopupTmpl from '../templates/CustomDatePopupTmpl.html';

/** Asks for the first and the last day of a history, beginning with its `days`. */
export class CustomDatePopupView extends BasePopupView {
  declare options: Fields & { callBackDateRange(days: Days): unknown };

  override get popupType() {
    return 'centered';
  }

  override events() {
    return { 'submit form': this.submit };
  }

  override getTemplate() {
    const today = formatDate(Date.now(), texts.dateFormats.myTransactionCustomDateFormat);
    return (data?: Fields) => CustomDatePopupTmpl({ ...data, today });
  }

  private submit(event: DomEvent) {
    event.preventDefault();
    const [from, to] = [String(this.$('#fromDate').val()), String(this.$('#toDate').val())];
    // A day after today can be typed, though not picked.
    if (!from || !to || from > to || this.$('input:invalid').length)
      return this.addNotification(texts.invalidDateRangeError);
    this.close();
    this.options.callBackDateRange({ from, to });
  }
}

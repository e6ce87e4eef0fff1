import { formatDate } from 'site/core/utils/common/dates';
import { dayjs } from 'site/core/utils/common/dayjs';
import { isIOSPlatform, isMobilePlatform } from 'site/core/utils/common/platform';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import { texts } from 'site/nls/i18n';

/** In years: as far back as anyone's birth. */
const OLDEST = 113;
/** In milliseconds. Android tells of one tap twice, as focus and as click. */
const OPENING = 500;
/** In pixels. */
const POPOVER = { x: 384, belowField: 32, y: 285, yOnFineScreens: 305 };

type Tap = Pick<Event, 'currentTarget' | 'preventDefault'>;

/** Date fields: text with the phone's own picker behind it, and in a browser its own kind of field, whose days are UTC. */
export const NativeDatePickerWidget = {
  openingWidget: false,

  /** For the field's markup. */
  getDatePickerFieldType: () => (isMobilePlatform() ? 'type="text"' : 'type="date"'),

  setDate(date: Date | string | number, field: HTMLInputElement) {
    field.value = isMobilePlatform() ? formatDate(date, pattern()) : dayOf(date);
  },

  /** The first and last day that a browser offers. */
  setRange(field: HTMLInputElement, latest: Date, earliest?: Date) {
    field.min = dayOf(earliest ?? dayjs(latest).subtract(OLDEST, 'year').toDate());
    field.max = dayOf(latest);
  },

  /** For a tap on the field; begins with the day that stands there. Android offers no day after today. */
  showNativeDatePicker(tap: Tap, defaultDate: Date, latest: Date, y?: number | 'auto') {
    const picker = phonePlugin('datePicker');
    if (!isMobilePlatform() || !picker || NativeDatePickerWidget.openingWidget) return;
    const field = tap.currentTarget as HTMLInputElement;
    const date = readDay(field.value) ?? defaultDate;
    const write = (day: Date | string) => {
      // The day is one of the phone's calendar: in the zone of the draws it might be the day before.
      field.value = typeof day === 'string' ? day : dayjs(day).format(pattern());
      field.dispatchEvent(new Event('change', { bubbles: true }));
      field.blur();
    };
    const leave = () => field.blur();

    if (isIOSPlatform()) {
      tap.preventDefault();
      const minDate = dayjs()
        .year(defaultDate.getFullYear() - OLDEST)
        .toDate();
      picker.show({ date, minDate, maxDate: latest, x: POPOVER.x, y: heightOf(field, y) }, write, leave);
    } else {
      NativeDatePickerWidget.openingWidget = true;
      setTimeout(() => {
        NativeDatePickerWidget.openingWidget = false;
      }, OPENING);
      picker.show({ date, maxDate: new Date() }, write, leave);
    }
  },
};

const dayOf = (date: Date | string | number) => new Date(date).toISOString().slice(0, 10);

const pattern = () =>
  isIOSPlatform() ? texts.dateFormats.nativeDatePickerWidgetIOS : texts.dateFormats.nativeDatePickerWidget;

function readDay(text: string) {
  const day = dayjs(text);
  return day.isValid() ? day.toDate() : undefined;
}

function heightOf(field: HTMLElement, y: number | 'auto' | undefined) {
  if (y === 'auto') return field.getBoundingClientRect().top + POPOVER.belowField;
  return y ?? (devicePixelRatio === 1 ? POPOVER.y : POPOVER.yOnFineScreens);
}

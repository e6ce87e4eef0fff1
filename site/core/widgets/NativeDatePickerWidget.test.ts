/*
 * Clicks one shared input and reads what reaches a mocked phone picker. Each test sets the
 * platform, which decides the written format and whether a picker opens. The clock stands still,
 * so limits reckoned from today are fixed.
 */
import type { PhonePlugins } from 'site/core/utils/plugins/phone';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { NativeDatePickerWidget } from './NativeDatePickerWidget';

const show = vi.fn<PhonePlugins['datePicker']['show']>();
const [DEFAULT, LATEST] = [new Date(2000, 0, 1), new Date(2008, 5, 1)];
const field = document.createElement('input');
field.onclick = (tap) => NativeDatePickerWidget.showNativeDatePicker(tap, DEFAULT, LATEST);

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 2, 9) });
  window.plugins = { datePicker: { show: show.mockReset() } };
  field.value = '';
});
afterEach(() => {
  // Ends the half second begun by an Android tap; otherwise `openingWidget`, which outlives a
  // test, would stay true and block the next one.
  vi.runAllTimers();
  vi.useRealTimers();
  window.platform = '';
});

test.each([
  ['', '2024-07-04', undefined],
  ['iOS', '07/04/2024', new Date(2024, 6, 4)],
  ['Android', 'Thu Jul. 04, 2024', new Date(2024, 6, 4)],
] as const)('on "%s" a day is written as %s, and the picker begins there', (platform, written, start) => {
  window.platform = platform;
  NativeDatePickerWidget.setDate(Date.UTC(2024, 6, 4, 16), field);
  expect(field.value).toBe(written);
  field.click();
  // Undefined in a browser, where the tap never reaches the picker.
  expect(show.mock.lastCall?.[0].date).toEqual(start);
});

test('iOS offers a lifetime before the default day, and writes the day that was chosen on the phone', () => {
  window.platform = 'iOS';
  field.value = 'no date';
  field.click();
  const [options, chosen, cancelled] = show.mock.lastCall!;
  // The default year 2000 less 113 gives 1887; month and day come from the clock, 9 March.
  expect(options).toMatchObject({ date: DEFAULT, minDate: new Date(1887, 2, 9), maxDate: LATEST });
  cancelled();
  expect(field.value).toBe('no date');
  chosen(new Date(1990, 4, 17));
  expect(field.value).toBe('05/17/1990');
});

test('Android opens once for two taps in half a second', () => {
  window.platform = 'Android';
  // Taps fall at 0, 100 and 500 ms: the second is ignored, the third comes once the flag has
  // dropped.
  for (const pause of [100, 400, 0]) {
    field.click();
    vi.advanceTimersByTime(pause);
  }
  expect(show).toHaveBeenCalledTimes(2);
});

/*
 * Compares the computed offsets with the calendar built into the runtime, which serves as the
 * reference.
 */
import { expect, test } from 'vitest';
import { zoneOffset } from './zoneOffset';

const HOUR = 3_600_000;

test('the rule of the draws agrees with the calendar, hour by hour around every change', () => {
  const clock = new Intl.DateTimeFormat('en-US', { timeZone: 'America/New_York', timeZoneName: 'longOffset' });
  // Starts before 2007, so the years that the rule doesn't cover are checked too.
  for (let year = 2005; year <= 2035; year++) {
    // Months count from 0: these are March, April, October and November.
    for (const month of [2, 3, 9, 10]) {
      for (let time = Date.UTC(year, month); time < Date.UTC(year, month + 1); time += HOUR) {
        const summer = clock.format(time).includes('-04');
        if (zoneOffset(time, 'America/New_York') !== (summer ? -240 : -300)) expect.fail(new Date(time).toISOString());
      }
    }
  }
});

// Kolkata covers the half hour: 5 * 60 + 30 = 330.
test.each([
  ['Asia/Kolkata', 330],
  ['America/Chicago', -360],
  ['UTC', 0],
])('%s goes by the calendar', (zone, minutes) => expect(zoneOffset(Date.UTC(2026, 0, 1), zone)).toBe(minutes));

/*
 * Shows a date field on a sheet; cancelling and leaving the field empty both count as cancelled.
 */
import { element } from '../element';
import { type PhonePart, platform } from '../phone';
import { showSheet } from '../sheet';

/** Year, month and day by the phone's calendar, as a date field holds them. */
const dayOf = (date?: Date) => date?.toLocaleDateString('sv-SE') ?? '';

export default {
  plugins: () => ({
    datePicker: {
      async show({ date, minDate, maxDate }, chosen, cancelled) {
        const input = element('input', { type: 'date', value: dayOf(date), min: dayOf(minDate), max: dayOf(maxDate) });
        const answer = await showSheet('Choose a date', [element('label', {}, 'Date', input)], ['Done', 'Cancel'])
          .answer;
        if (answer === 'Cancel' || !input.value) return cancelled();
        // The time makes this local midnight. A bare date would be read as UTC and fall on the day
        // before west of Greenwich.
        const day = new Date(`${input.value}T00:00`);
        // Android gets text such as "Sun Mar. 09, 2025".
        chosen(platform() === 'iOS' ? day : day.toDateString().replace(/ (\d\d) /, '. $1, '));
      },
    },
  }),
} satisfies PhonePart;

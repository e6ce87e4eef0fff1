const dayOf = (date: Date | string | number) => new Date(date).toISOString().slice(0, 10);

/** Date fields have the picker of the browser or the phone. Days are those of UTC. */
export const NativeDatePickerWidget = {
  /** For the field's markup. */
  getDatePickerFieldType: () => 'type="date"',

  setDate(date: Date | string | number, field: HTMLInputElement) {
    field.value = dayOf(date);
  },

  /** The first and last day that can be chosen; without a first one, as far back as anyone's birth. */
  setRange(field: HTMLInputElement, latest: Date, earliest?: Date) {
    const oldest = new Date(latest);
    oldest.setUTCFullYear(latest.getUTCFullYear() - 113);
    field.min = dayOf(earliest ?? oldest);
    field.max = dayOf(latest);
  },
};

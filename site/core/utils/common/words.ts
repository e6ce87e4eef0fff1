/** "WAGER" and "wager" become "Wager". */
export const asWord = (text?: string | null) =>
  text ? text.charAt(0).toUpperCase() + text.slice(1).toLowerCase() : '';

export const twoDigits = (number: number | string) => String(number).padStart(2, '0');

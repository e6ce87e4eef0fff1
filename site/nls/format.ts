const ESCAPES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#x27;' };

/** Makes plain text safe to stand in markup, also inside a quoted attribute. */
export function escapeHtml(value: unknown): string {
  return String(value ?? '').replace(/[&<>"']/g, (mark) => ESCAPES[mark] as string);
}

// The filling goes through a function: amounts hold "$", which a replacement text would read as a mark.
const fillFirst = (text: string, values: unknown[], write: (value: unknown) => string) =>
  values.reduce<string>((filled, value, index) => filled.replace(`{${index}}`, () => write(value)), text);

/** Fills the first "{0}", "{1}" and so on of a text that goes into the page as markup; what it fills in is escaped. */
export const format = (text: string, ...values: unknown[]) => fillFirst(text, values, escapeHtml);

/** `format` for texts that are sent, or stand in titles and attributes, where nothing is read as markup. */
export const formatPlain = (text: string, ...values: unknown[]) =>
  fillFirst(text, values, (value) => String(value ?? ''));

/** Fills every "{0}", "{1}" and so on; a place without a value stays as it is. */
export const formatMessage = (text: string, ...values: unknown[]) =>
  text.replace(/\{(\d+)\}/g, (place, index) =>
    Number(index) < values.length ? escapeHtml(values[Number(index)]) : place,
  );
